import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid } from '@/kit/KpiGrid';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { useClaimsHost } from '../host';
import { EndSheet } from '../internal/EndSheet';
import { HindranceSheet } from '../internal/HindranceSheet';
import type { ClaimsData, Obstruction } from '../model/records';
import { askClaims } from '../model/request';
import { useLinked } from '../model/useLinked';
import { NoticeRow } from './NoticeRow';
import { NoticeSheet } from './NoticeSheet';
import { daysText } from './rules';

type Open = { sheet: 'notice'; notice?: Obstruction } | { sheet: 'internal' } | { sheet: 'end'; notice: Obstruction };

/** What hinders the work of a project, and what the client was told of it. */
export default function Behinderung() {
  const { pid } = useHere();
  const dict = useWebDict('eg.', 'cl.', 'ek.', 'rk.', 'hi.', 'rp.', 'common.');
  const query = useData(() => askClaims(pid), [pid], { focus: true, offline: `claims|${pid}` });
  const [open, show, close] = usePageSheet<Open>(`notices ${pid}`);
  const [banner, tell] = useNews();
  const data = dict.ready ? query.data : null;
  const host = useClaimsHost(pid, query, tell);
  useLinked(data, (id, { hind }) => {
    if (open) return true;
    const notice = hind.find(each => each.id === id);
    if (notice) return show({ sheet: 'notice', notice });
    // Without a line the list is an old one.
    return !query.asOf && say(t('Bu kayıt artık yok.'));
  });
  const page = `/project_reports.php?pid=${pid}`;

  function buttons({ hind, can }: ClaimsData) {
    const isInternal = !can.hind_write;
    return (
      <>
        {hind.length > 0 && <PdfButton a11y={wt('ek.list_pdf')} onPress={() => openSite(`${page}#h-pdf`)} />}
        {(can.hind_write || can.hind_int) && (
          <Button
            kind="pri"
            icon="plus"
            title={wt(isInternal ? 'hi.new' : 'eg.new')}
            onPress={() => show({ sheet: isInternal ? 'internal' : 'notice' })}
          />
        )}
      </>
    );
  }

  function finish(text: string) {
    tell(text);
    return query.reload();
  }

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead pid={pid} title={wt('cl.h.title') || ' '} sub={wt('cl.h.hint')} right={data && buttons(data)} />
        }
      >
        {shown => (
          <>
            <Tiles data={shown} />
            <Panel flush>
              {!shown.hind.length && <EmptyList none={wt('cl.h.empty')} noMatch={null} done={null} />}
              <LongRows
                rows={shown.hind}
                draw={(notice, i) => (
                  <NoticeRow
                    key={notice.id}
                    data={shown}
                    notice={notice}
                    isFirst={!i}
                    onPress={() => show({ sheet: 'notice', notice })}
                    onLetter={() => openSite(`${page}#letter-${notice.id}`)}
                    onEnd={() => show({ sheet: 'end', notice })}
                  />
                )}
              />
            </Panel>
            <NoteBox>{wt('eg.note')}</NoteBox>
          </>
        )}
      </DataPage>
      {banner}
      {host && open?.sheet === 'notice' && (
        <NoticeSheet key={open.notice?.id ?? 0} {...host} notice={open.notice} onClose={close} />
      )}
      {data && open?.sheet === 'internal' && (
        <HindranceSheet pid={pid} onDone={({ no }) => finish(wt('hi.saved', { n: no }))} onClose={close} />
      )}
      {data && open?.sheet === 'end' && (
        <EndSheet
          pid={pid}
          hindrance={withEnd(open.notice)}
          look={async () => (await query.look()).hind.map(withEnd).find(({ id }) => id === open.notice.id)}
          onDone={() => finish(wt('hi.ended_ok'))}
          onClose={close}
        />
      )}
    </>
  );
}

const withEnd = (notice: Obstruction) => ({ ...notice, from: notice.date_from, end: notice.ended_on ?? '' });

function Tiles({ data: { hind_sum, can } }: { data: ClaimsData }) {
  const { open, total, no_letter, days_claimable, cost_claimable, client_ok_eur } = hind_sum ?? {};
  const euros = (value: unknown) => money(toNumber(value), 'whole');
  return (
    <KpiGrid
      line
      style={{ marginBottom: 0 }}
      items={[
        { label: wt('eg.k.open'), main: [[toNumber(open)]], subs: [{ t: wt('eg.k.open_s', { n: toNumber(total) }) }] },
        {
          label: wt('eg.k.noletter'),
          main: [[toNumber(no_letter)]],
          bad: toNumber(no_letter) > 0,
          subs: [{ t: wt('eg.k.noletter_s') }],
        },
        {
          label: wt('eg.k.days'),
          main: [[wt('eg.k.days_v', { n: daysText(days_claimable) })]],
          subs: [{ t: wt('eg.k.nottavik') }],
        },
        can.money && {
          label: wt('eg.k.cost'),
          main: [[euros(cost_claimable)]],
          subs: [{ t: wt('eg.k.nottavik') }],
        },
        can.money && { label: wt('eg.k.ok'), main: [[euros(client_ok_eur)]], subs: [{ t: wt('eg.k.ok_s') }] },
      ]}
    />
  );
}
