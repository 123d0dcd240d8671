import type { IssueItem, Issues, OverviewKpi } from '@/features/dashboard/records';
import { isLate as isNcrLate, isOpen, ncrs } from '../ncr/ncrs';
import { openChecks, titleOf } from '../quality/open';
import { isLate as isCheckLate } from '../quality/records';
import type { Account, State } from '../state';
import { hrefOf, isLate, openTasks, seesAll } from '../tasks/tasks';
import { hiddenFrom, seesRow } from '../users/rights';

/** What is open in the pages that the user may see, the most urgent first. */
export function issuesOf(state: State, user: Account, pid: number, pages: Set<string>): Issues {
  const group = (items: (IssueItem & { due: string })[], href: string) => {
    const rows = items
      .sort((a, b) => ((a.due || '9') < (b.due || '9') ? -1 : 1))
      .map(item => ({ ...item, href: item.href ?? href }));
    return { open: rows.length, late: rows.filter(({ late }) => late).length, href, items: rows };
  };
  const tasks = openTasks(state, pid).filter(task => seesAll(user) || task.who === user.id);
  const given = tasks.map(task => ({
    no: task.no,
    title: task.title,
    href: hrefOf(user, task),
    due: task.due,
    late: isLate(task),
    who: state.users.find(({ id }) => id === task.who)?.name,
  }));
  const checks = openChecks(state, pid).map(check => ({
    no: `D-${check.seq}`,
    label: titleOf(check, user.lang),
    who: check.assigned_to_name,
    area: check.area,
    due: check.due_on,
    late: isCheckLate(check),
  }));
  const reports = ncrs(state, pid)
    .filter(isOpen)
    .map(ncr => ({
      no: ncr.code,
      // Without a part the words of the report stand in its place.
      label: ncr.label || ncr.descr,
      descr: ncr.label && ncr.descr,
      status: ncr.status,
      who: ncr.responsible,
      area: ncr.area_sel,
      due: ncr.due_on,
      late: isNcrLate(ncr),
      href: `/ncr.php?pid=${pid}&open=${ncr.key}`,
    }));
  return {
    tasks: hiddenFrom(user).includes('tasks')
      ? null
      : group(given, seesRow(user, 'meetings') ? `/meetings.php?pid=${pid}` : '/gorevlerim.php'),
    insp: pages.has('inspect') ? group(checks, `/inspections.php?pid=${pid}`) : null,
    ncr: pages.has('ncr') ? group(reports, `/ncr.php?pid=${pid}`) : null,
  };
}

export const openCounts = ({ tasks, insp, ncr }: Issues): OverviewKpi['open'] => ({
  tasks: tasks?.open,
  tasks_late: tasks?.late,
  insp: insp?.open,
  insp_late: insp?.late,
  ncr: ncr?.open,
  ncr_late: ncr?.late,
});
