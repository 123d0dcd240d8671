/*
 * Fetches a report from the server, for chosen people of the pool or for one project's team, and
 * opens it. If the request rejects, openReport isn't reached.
 */
import { api } from '@/core/server/client';
import { lang } from '@/core/texts';
import { openReport } from '@/shared/report/openReport';
import type { ReportModel } from '@/shared/report/records';

type Reply = { doc: ReportModel };

/** Whoever hasn't left, whatever a filter shows. */
export async function openPoolPaper(people: readonly { id: number; active?: number | boolean | null }[]) {
  const ids = people.filter(({ active }) => active).map(({ id }) => id);
  const { doc } = await api<Reply>('/api/people.php?a=pool_doc', { ids, filter: '' });
  await openReport(doc);
}

/** The team of a project. */
export async function openTeamPaper(pid: number) {
  const { doc } = await api<Reply>(`/api/people.php?a=team_doc&pid=${pid}`);
  // Coming after the spread, the current language replaces one that `doc` may carry.
  await openReport({ ...doc, lang: lang() });
}
