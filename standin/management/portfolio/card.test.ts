import { api } from '@/core/server/client';
import type { ClaimsData } from '@/features/claims/model/records';
import type { DailyWeek } from '@/features/daily/week/records';
import type { ProjectOverview } from '@/features/dashboard/records';
import type { ProjectSummary } from '@/features/dashboard/summaryRecords';
import type { CostControl } from '@/features/finance/costControl/records';
import type { PortfolioData } from '@/features/management/portfolio/records';
import type { NcrListReply } from '@/features/ncr/records';
import { standinInTest } from '../../inTests';
import { HALL, PLAIN } from '../../sample/projects';
import { figure } from '../../words';

test.each([HALL, 12, PLAIN])('the card of project %i says what its own pages say', async pid => {
  const server = standinInTest('de');
  await server.signIn('friederike');
  const ask = <Reply>(page: string, action = 'get') => api<Reply>(`/api/${page}.php?a=${action}&pid=${pid}`);
  const card = (await ask<PortfolioData>('home', 'mgmt')).projects.find(({ id }) => id === pid);
  const { kpi, costs } = await ask<ProjectOverview>('overview');
  const { profit, revenue } = await ask<CostControl>('cost');
  const { hind_sum, nt_sum } = await ask<ClaimsData>('claims');
  const [failed] = (await ask<NcrListReply>('ncr', 'list')).insp_rate[pid] ?? [];
  const { buy } = await ask<ProjectSummary>('overview', 'summary');
  const { summary } = await ask<DailyWeek>('daily', 'week');
  const euros = (amount: unknown) => `${figure('de', Number(amount))} €`;

  const figures: Record<string, [card: unknown, page: unknown]> = {
    progress: [card?.pct, kpi.pct],
    plan: [card?.plan_pct, kpi.plan_pct],
    costs: [card?.money?.cost_raw, costs?.total],
    budget: [card?.money?.budget_total, costs?.budget_total],
    result: [card?.money?.result, revenue.contract_set ? euros(profit?.kar) : '—'],
    changeOrders: [card?.nt?.appr ?? euros(0), euros(nt_sum?.approved_eur)],
    obstructions: [card?.hind?.open ?? 0, hind_sum?.open],
    daysLost: [card?.hind?.days ?? 0, hind_sum?.days_claimable],
    withoutLetter: [card?.hind?.unnotified ?? 0, hind_sum?.no_letter],
    reports: [card?.ncr, kpi.open?.ncr],
    failed: [card?.fail_n, failed],
    inspections: [card?.insp_open, kpi.open?.insp],
    tasks: [card?.tasks, kpi.open?.tasks],
    purchases: [card?.buy_open, buy?.k?.open],
    people: [card?.crew_now, summary.heads],
  };
  expect(Object.entries(figures).filter(([, [own, theirs]]) => own !== theirs)).toEqual([]);
});
