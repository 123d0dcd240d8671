import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { type AwReportRow, readAwNcrs, readAwReports } from '@/features/work/board/records';
import { loadPlan } from '../plan/usePlan';
import type { ItpPlan } from '../records';
import { type DueCheck, type QualityContext, type QualityRates, readDueList, readQualityRates } from './records';
import { byCheck, type QualityTab, withoutSamples } from './rules';

/** What a tab shows that the screen itself doesn't load. */
export type Section =
  | { tab: 'mine' | 'rep'; reports: AwReportRow[] }
  | { tab: 'itp'; plan: ItpPlan }
  | { tab: 'rates'; rates: QualityRates };

export type DeskData = Awaited<ReturnType<typeof loadDesk>>;

const list = (pid: number, view: string) => api(`/api/awform.php?a=list&pid=${pid}&v=${view}`);

async function loadDesk(pid: number) {
  const [context, pending, ncrs] = await Promise.all([
    api<QualityContext>(`/api/quality_context.php?pid=${pid}`),
    list(pid, 'pending').then(readDueList),
    list(pid, 'ncr').then(readAwNcrs),
  ]);
  const sample = context.role !== 'kp';
  return {
    context,
    links: context.links ?? {},
    due: byCheck(sample ? pending.rows : withoutSamples(pending.rows)),
    ncrs,
    rate: pending.rate,
    can: { ncr: !!context.ncr, rate: !!pending.can?.rate, sample },
  };
}

async function loadSection(pid: number, tab: QualityTab): Promise<Section | null> {
  switch (tab) {
    case 'mine':
    case 'rep':
      return { tab, reports: readAwReports(await list(pid, tab === 'rep' ? 'all' : tab)).rows };
    case 'itp':
      return { tab, plan: await loadPlan(pid) };
    case 'rates':
      return { tab, rates: readQualityRates(await list(pid, tab)) };
    default:
      return null;
  }
}

/** What stands on the quality desk of a project. */
export function useDesk(pid: number, tab: QualityTab) {
  /** None while it isn't known what a save has left of them. */
  const due = useRef<DueCheck[]>([]);
  const load = async () => {
    const data = await loadDesk(pid);
    due.current = data.due;
    return data;
  };
  const desk = useData(load, [pid], { focus: true, offline: `quality|${pid}` });
  const section = useData(() => loadSection(pid, tab), [pid, tab], {
    focus: true,
    offline: `quality|${pid}|${tab}`,
  });
  return {
    desk,
    /** Never that of another tab. */
    section: { ...section, data: section.data?.tab === tab ? section.data : null },
    refresh: () => Promise.all([desk.refresh(), section.refresh()]),
    /** After a save. */
    reload() {
      due.current = [];
      return Promise.all([desk.reload(), section.reload()]);
    },
    /** As loaded last; none when that has failed. */
    latestDue: () => due.current,
  };
}
