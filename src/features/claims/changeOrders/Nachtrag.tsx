import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { useWebDict, wt } from '@/core/server/webDict';
import { money, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { LongRows } from '@/kit/LongRows';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { useClaimsHost } from '../host';
import type { ChangeOrderRow, ClaimsData, OrderStatus } from '../model/records';
import { askClaims } from '../model/request';
import { useLinked } from '../model/useLinked';
import { OrderRow } from './OrderRow';
import { OrderSheet } from './OrderSheet';
import { RequestSheet } from './RequestSheet';
import { approvalRate, found, rowKey, STATUS_TONES } from './rules';
import { StatusSheet } from './StatusSheet';

type Open = { sheet: 'request' } | { sheet: 'order'; id: number } | { sheet: 'status'; row: ChangeOrderRow };

/** What a project's client is to pay beside the contract. */
export default function Nachtrag() {
  const { pid } = useHere();
  const dict = useWebDict('ek.', 'cl.', 'rk.', 'rp.', 'common.', 'perm.');
  const query = useData(() => askClaims(pid), [pid], { focus: true, offline: `claims|${pid}` });
  const [filter, setFilter] = useState<OrderStatus | ''>('');
  const [typed, type] = useState('');
  const [open, show, close] = usePageSheet<Open>(`change orders ${pid}`);
  const [banner, tell] = useNews();
  const data = dict.ready ? query.data : null;
  const host = useClaimsHost(pid, query, tell);

  useLinked(data, id => open || show({ sheet: 'order', id }));

  const create = data?.can.nt_write && (
    <Button kind="pri" icon="plus" title={wt('ek.new')} onPress={() => show({ sheet: 'order', id: 0 })} />
  );
  const others = ({ nachtrag, can }: ClaimsData) => (
    <>
      {can.nt_write && <Button title={wt('ek.req')} onPress={() => show({ sheet: 'request' })} />}
      {nachtrag.length > 0 && (
        <PdfButton a11y={wt('ek.list_pdf')} onPress={() => openSite(`/project_reports.php?pid=${pid}#nt-pdf`)} />
      )}
    </>
  );

  const openRow = (row: ChangeOrderRow) =>
    show(row.src === 'ek' ? { sheet: 'order', id: toNumber(row.id) } : { sheet: 'status', row });

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={<PageHead pid={pid} title={wt('cl.nt.title') || ' '} sub={wt('cl.nt.hint')} right={create} />}
      >
        {shown => {
          if (!shown.can.nt_read) return <AlertBox>{wt('perm.denied') || '—'}</AlertBox>;
          const rows = found(shown.nachtrag, filter, typed);
          const uncounted = toNumber(shown.nt_sum?.other_currency);
          return (
            <>
              <Tiles data={shown} filter={filter} onFilter={setFilter} />
              <FilterBar
                style={{ marginBottom: 0 }}
                search={typed}
                onSearch={shown.nachtrag.length > 0 ? type : undefined}
                placeholder={wt('common.search')}
                right={others(shown)}
              />
              {!!filter && (
                <Row>
                  <Tag tone={STATUS_TONES[filter]} text={wt(`cl.st.${filter}`)} />
                  <Button sm kind="ghost" title={wt('common.clear_filters')} onPress={() => setFilter('')} />
                </Row>
              )}
              <Panel flush>
                {!rows.length && (
                  <EmptyList
                    none={wt('cl.nt.empty')}
                    noMatch={wt('common.empty_filter')}
                    done={null}
                    hasAny={shown.nachtrag.length > 0}
                  />
                )}
                <LongRows
                  rows={rows}
                  draw={(row, i) => (
                    <OrderRow key={rowKey(row)} pid={pid} row={row} isFirst={!i} onPress={() => openRow(row)} />
                  )}
                />
              </Panel>
              {uncounted > 0 && <TrText style={WT.note}>{wt('cl.nt.other_cur', { n: uncounted })}</TrText>}
              <NoteBox>{wt('ek.note')}</NoteBox>
            </>
          );
        }}
      </DataPage>
      {banner}
      {host && open?.sheet === 'request' && <RequestSheet {...host} onClose={close} />}
      {host && open?.sheet === 'status' && <StatusSheet {...host} row={open.row} onClose={close} />}
      {host && open?.sheet === 'order' && <OrderSheet key={open.id} {...host} id={open.id} onClose={close} />}
    </>
  );
}

type TilesProps = { data: ClaimsData; filter: OrderStatus | ''; onFilter: (filter: OrderStatus | '') => void };

/** The sums; a press shows what stands behind one. */
function Tiles({ data, filter, onFilter }: TilesProps) {
  const sums = data.nt_sum ?? {};
  const count = (...of: OrderStatus[]) => of.reduce((all, status) => all + toNumber(sums.by_status?.[status]), 0);
  const euros = (value: unknown) => money(toNumber(value), 'whole');
  const tile = (status: OrderStatus, rest: Omit<KpiTile, 'onPress'>): KpiTile => ({
    ...rest,
    onPress: () => onFilter(filter === status ? '' : status),
  });
  const rejected = count('rejected');
  return (
    <KpiGrid
      line
      style={{ marginBottom: 0 }}
      items={[
        {
          label: wt('ek.k.total'),
          main: [[euros(sums.claimed_eur)]],
          subs: [{ t: wt('ek.k.total_s', { n: toNumber(sums.count) }) }],
          onPress: () => onFilter(''),
        },
        tile('draft', {
          label: wt('ek.k.draft'),
          main: [[count('draft')]],
          subs: [{ t: wt('ek.k.draft_s', { v: euros(sums.draft_eur) }) }],
        }),
        tile('sent', {
          label: wt('ek.k.sent'),
          main: [[count('sent')]],
          subs: [{ t: wt('ek.k.sent_s', { v: euros(sums.sent_eur) }) }],
        }),
        tile('approved', {
          label: wt('ek.k.ok'),
          main: [[euros(sums.approved_eur)]],
          subs: [{ t: wt('ek.k.ok_s', { p: percentText(approvalRate(data)), n: count('approved', 'partial') }) }],
        }),
        tile('rejected', {
          label: wt('ek.k.rej'),
          main: [[euros(sums.rejected_eur)]],
          bad: rejected > 0,
          subs: [{ t: wt('ek.k.rej_s', { n: rejected }) }],
        }),
      ]}
    />
  );
}
