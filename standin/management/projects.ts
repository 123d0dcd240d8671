import type { CoCode } from '@/shared/rich/records';
import { earningsOf } from '../finance/costControl';
import { costLines } from '../finance/costs';
import { finances, USUAL_SHARE } from '../finance/finances';
import * as ncr from '../ncr/ncrs';
import { filesOf } from '../projects/office';
import { progressOf, spanOf } from '../projects/progress';
import { refuse } from '../protocol';
import type { State } from '../state';
import { overviewOf } from '../steel/overview';
import { sum } from '../sum';
import { isLate, openTasks } from '../tasks/tasks';
import { COMPANIES } from '../users/companies';
import { userNamed } from '../users/names';

// running(state, co)           the ids of the projects under way, of one company or of the whole group
// projectFigures(state, pid)   how one of them stands, in plain numbers: each asked from the area that owns it

export const running = (state: State, co: CoCode = '') =>
  filesOf(state)
    .filter(({ entry }) => state.projects.includes(entry) && !entry.completed)
    .filter(({ company }) => company === (COMPANIES[co] ?? company))
    .map(({ entry }) => entry.id);

export type ProjectFigures = ReturnType<typeof projectFigures>;

export function projectFigures(state: State, pid: number) {
  const file = filesOf(state).find(({ entry }) => entry.id === pid) ?? refuse('Proje bulunamadı', 404);
  const { number, name, type } = file.entry;
  const { pct, plan, shop, site, end, slip, forecast } = progressOf(state, pid);
  const { kpi } = overviewOf(state, pid);
  const { costs, plan_hours, result } = earningsOf(state, pid);
  const { contract, share } = finances(state, pid);
  const reports = ncr.ncrs(state, pid).filter(ncr.isOpen);
  const tasks = openTasks(state, pid);
  return {
    id: pid,
    number,
    name,
    company: (Object.keys(COMPANIES).find(code => COMPANIES[code] === file.company) ?? '') as CoCode,
    type,
    /** The account of its project manager. */
    pm: userNamed(state, file.pm_name)?.id ?? null,
    /** Days as ISO dates; null without a plan, like whatever is compared with it. */
    start: spanOf(state.steel(pid)).start || null,
    end: end || null,
    forecast: forecast || null,
    /** Days late; below 0 when it is early. */
    slip,
    pct,
    planPct: plan,
    shopPct: kpi.area_kg_total.shop ? shop : null,
    sitePct: kpi.area_kg_total.site ? site : null,
    tonnes: kpi.kg_total / 1000,
    /** Worked so far, and planned for the whole project. */
    hours: sum(costLines(state, pid), line => line.hours),
    planHours: plan_hours,
    cost: costs.total,
    /** Of all categories; 0 without one. */
    budget: costs.budget_total,
    contract,
    /** How much of the contract the work may cost, in %. */
    share: share ?? USUAL_SHARE,
    /** What is left of the income in the end; null while nobody can say, or without a contract. */
    result: contract ? result : null,
    ncrOpen: reports.length,
    ncrLate: reports.filter(ncr.isLate).length,
    tasksOpen: tasks.length,
    tasksLate: tasks.filter(isLate).length,
  };
}
