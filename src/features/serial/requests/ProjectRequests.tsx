/*
 * Shows the stock requests of one project, all drawn from a single boot reply that also carries
 * the series, the places and the right to write. hostOf turns that reply into a RequestHost, and
 * the board, the detail and both sheets read and send through it. An order from the new-request
 * sheet hands its id back to `first`, which is also the board's key, so the board mounts again
 * with that request chosen and with its earlier filter and person dropped. An arrival is counted
 * in ReceiptSheet, opened from the detail with the request it is about.
 */
import { useState } from 'react';
import { type PageHost, usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import type { StockRequest } from '../base/records';
import type { RequestHost } from './host';
import { ReceiptSheet } from './ReceiptSheet';
import { RequestBoard } from './RequestBoard';
import { NamedLine, RequestDetail } from './RequestDetail';
import { RequestSheet } from './RequestSheet';
import { type ProjectRequestsBoot, type ProjectSeries, readProjectRequests } from './records';
import { isOpen, progressText } from './rules';

/**
 * Reading and sending share one address and differ in the operation: `pathOf('boot', 12)` gives
 * `/api/stdreq.php?a=boot&pid=12`. The operation is put in unescaped, so it has to be a plain
 * word.
 */
const pathOf = (operation: string, pid: number) => `/api/stdreq.php?a=${operation}&pid=${pid}`;

/**
 * The request carried by 'recv' is the one that was on screen when the button was pressed.
 * ReceiptSheet looks it up again by id, so it may have changed or gone since.
 */
type ProjectSheet = { k: 'new' } | { k: 'recv'; request: StockRequest };

/** What a project has asked for from the stock of all series. */
export default function ProjectRequests() {
  const { pid, params } = useHere();
  const dict = useWebDict('p5.', 'common.');
  // The same text is the address, the dependency and the key of the query, so another project
  // means another path in all three places.
  const path = pathOf('boot', pid);
  const query = useData(() => api(path).then(readProjectRequests), [path], { focus: true, key: path });
  const [news, tell] = useNews();
  const [sheet, openSheet, closeSheet] = usePageSheet<ProjectSheet>(`stock ${pid}`);
  /** The request of the link, or the one just made. */
  const [first, setFirst] = useState(Number(params.r) || 0);
  // The name of a deed becomes the operation in the address, so 'receive' is posted to `a=receive`
  // with this project's pid.
  const page = usePageHost(query, { tell, post: (deed, body) => api<object>(pathOf(deed, pid), body) });
  const { data } = query;
  // Without data this is empty, and offersOf also empties it for a reader who may not write. The
  // button and the new-request sheet therefore test its length and need no check of the right
  // themselves.
  const offers = data ? offersOf(data) : [];

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            title={data?.title || ' '}
            pid={pid}
            right={
              dict.ready &&
              offers.length > 0 && (
                <Button kind="pri" icon="plus" title={wt('p5.ser.req_new')} onPress={() => openSheet({ k: 'new' })} />
              )
            }
          />
        }
      >
        {boot => {
          // The host of the page can still be empty here, and hostOf takes it apart, so nothing is
          // drawn until it exists.
          if (!page) return null;
          const host = hostOf(page, pid);
          return (
            <>
              <TrText style={WT.note}>
                {wt(boot.can_write ? 'p5.sq.who_w' : 'p5.sq.who_r', { r: boot.role_name })}
              </TrText>
              <TrText style={WT.note}>{wt('p5.sq.lead')}</TrText>
              {boot.can_write && !offers.length && <NoteBox>{wt('p5.sq.no_serial')}</NoteBox>}
              {boot.requests.length ? (
                <Board
                  key={first}
                  {...{ boot, host, first }}
                  onReceive={request => openSheet({ k: 'recv', request })}
                />
              ) : (
                <Panel>
                  <EmptyList none={wt(boot.can_write ? 'p5.sq.empty_w' : 'p5.sq.empty')} noMatch={null} done={null} />
                </Panel>
              )}
              {sheet?.k === 'new' && offers.length > 0 && (
                <RequestSheet
                  {...{ host, offers }}
                  of={`project ${pid}`}
                  sub={boot.title}
                  places={boot.places}
                  earliest={boot.today}
                  onSent={setFirst}
                  onClose={closeSheet}
                />
              )}
              {sheet?.k === 'recv' && <ReceiptSheet host={host} request={sheet.request} onClose={closeSheet} />}
            </>
          );
        }}
      </DataPage>
      {news}
    </>
  );
}

/** The open series, each with what can be asked of it. */
const offersOf = ({ can_write, serials }: ProjectRequestsBoot) =>
  serials
    .filter(({ open }) => can_write && open)
    .map(series => ({ ...series, products: series.products.filter(({ active }) => active) }))
    .filter(({ products }) => products.length);

/**
 * Both ids go through Number, so '31' and 31 are the same series. A request whose series is not in
 * the reply gives undefined, which the callers must allow for.
 */
const seriesIn = ({ serials }: ProjectRequestsBoot, { serial_id }: StockRequest): ProjectSeries | undefined =>
  serials.find(({ id }) => Number(id) === Number(serial_id));

/**
 * Narrows the page's host to what the request components expect and passes the rest through
 * unchanged. That seriesOf is set at all matters too: the board then shows the code of the series
 * and drops `pno`.
 */
const hostOf = ({ data: boot, look, ...page }: PageHost<ProjectRequestsBoot>, pid: number): RequestHost => ({
  ...page,
  data: boot.requests,
  // A fresh reading is cut down to the same list as `data`, because ReceiptSheet runs one and the
  // same lookup over both.
  look: async () => (await look()).requests,
  // A request without a known series gets an empty list instead of undefined, so productIn has a
  // list to search in every case.
  productsOf: request => seriesIn(boot, request)?.products ?? [],
  seriesOf: request => seriesIn(boot, request),
  // The id goes into `r`, the parameter from which the page takes its first request when it opens.
  hrefOf: ({ id }) => `/standart_talepler.php?pid=${pid}&r=${id}`,
  mayComment: !!boot.can_write,
});

type BoardProps = {
  boot: ProjectRequestsBoot;
  host: RequestHost;
  /**
   * An id, or 0 when the link names none and nothing has been sent yet.
   */
  first: number;
  onReceive: (request: StockRequest) => void;
};

/**
 * Fits the general board to a project. Without a selection, or with an open one, it starts on
 * 'open'; a request that is no longer open starts it on 'all', not on 'done', so the open ones
 * stay listed beside it.
 */
function Board({ boot, host, first, onReceive }: BoardProps) {
  return (
    <RequestBoard
      {...{ host, first }}
      filters={[
        { name: 'open', label: wt('p5.ser.open'), has: isOpen },
        { name: 'done', label: wt('p5.ser.done'), has: request => !isOpen(request) },
        { name: 'all', label: wt('p5.sq.all'), has: () => true },
      ]}
      // What has just arrived stays in view.
      firstFilter={selected => (!selected || isOpen(selected) ? 'open' : 'all')}
      byLabel={wt('p5.sq.by')}
      tagText={progressText}
      detail={(request, isWanted) => {
        // Looked up in the boot data for each detail drawn. When it is undefined, the line naming
        // the series and the tracking button are both left out.
        const series = seriesIn(boot, request);
        // The state must be 'yolda', the same one ReceiptSheet asks for before it offers to save.
        // A reader without the right to write sees no button in any state.
        const canReceive = !!boot.can_write && request.st === 'yolda';
        return (
          <RequestDetail
            {...{ host, request, isWanted }}
            head={
              series && (
                <NamedLine
                  label={wt('p5.ser.list')}
                  name={dotted(series.code, series.name)}
                  more={series.location_name}
                />
              )
            }
            deeds={
              (canReceive || series?.track) && (
                <Row>
                  {canReceive && <Button title={wt('p5.buy.recv_btn')} onPress={() => onReceive(request)} />}
                  {series?.track && (
                    <Button
                      title={wt('p5.sq.track')}
                      onPress={() => openHref(`/seri_uretim.php?id=${series.id}&v=req&r=${request.id}`)}
                    />
                  )}
                </Row>
              )
            }
          />
        );
      }}
    />
  );
}
