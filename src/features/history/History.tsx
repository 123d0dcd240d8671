import { router } from 'expo-router';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { PdfButton } from '@/kit/PdfButton';
import { openReport } from '@/shared/report/openReport';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { FilterForm } from './FilterForm';
import { type HistoryFilterSet, historyFilters, historyNextLimit, historyQuery, MOST_ROWS } from './filters';
import { HistoryList } from './HistoryList';
import { historyOutput } from './historyOutput';
import { readHistory } from './records';

/** Who changed what, in one project or in all that the user may see. */
export default function History() {
  const { pid, params } = useHere();
  const filters = historyFilters(params);
  // With more rows it stays the same page, and the user where he is.
  return <HistoryPage key={historyQuery(pid, { ...filters, n: '' })} pid={pid} filters={filters} />;
}

function HistoryPage({ pid, filters }: { pid: number; filters: HistoryFilterSet }) {
  const dict = useWebDict('hist.');
  const asked = historyQuery(pid, filters);
  const history = useData(
    async () => ({ asked, reply: readHistory(await api(`/history.php?json=1${asked && `&${asked}`}`)) }),
    [asked],
    { focus: true, offline: `history|${asked}` },
  );
  const reply = dict.ready ? history.data?.reply : null;
  const isMoreDue = !history.err && history.data?.asked !== asked;

  /** Shows the rows of these filters; the same ones load again. */
  function show(next: HistoryFilterSet) {
    if (historyQuery(pid, next) === asked) return history.reload();
    // The router decodes once more what a screen reads.
    router.setParams({ ...next, q: next.q.replaceAll('%', '%25') });
  }

  function filter(next: HistoryFilterSet) {
    const isSame = historyQuery(pid, { ...next, n: filters.n }) === asked;
    return show({ ...next, n: isSame ? filters.n : '' });
  }

  const print = reply && <PdfButton disabled={!reply.rows.length} onPress={() => openReport(historyOutput(reply))} />;
  const title = wt(pid ? 'hist.title' : 'hist.title_all') || ' ';
  return (
    <DataPage
      q={history}
      dict={dict}
      head={<PageHead pid={pid} title={title} sub={reply ? wt('hist.lead') : ''} right={print} />}
    >
      {({ reply: shown }) => {
        const inEffect = historyFilters(shown.f ?? filters);
        const canLoadMore = shown.more && Number(inEffect.n) < MOST_ROWS;
        const showMore = () => show({ ...filters, n: String(historyNextLimit(inEffect.n)) });
        return (
          <>
            <FilterForm reply={shown} inEffect={inEffect} onFilter={filter} />
            <HistoryList
              rows={shown.rows}
              isFiltered={historyQuery(0, { ...inEffect, n: '' }) !== ''}
              hasMore={!!shown.more}
              isMoreDue={isMoreDue}
              onMore={canLoadMore ? showMore : undefined}
            />
          </>
        );
      }}
    </DataPage>
  );
}
