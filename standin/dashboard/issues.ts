import type { IssueItem, Issues, OverviewKpi } from '../../src/features/dashboard/records';
import { today, workday } from '../days';
import { isOpen, ncrs } from '../ncr/ncrs';
import { openChecks, titleOf } from '../quality/open';
import type { Account, State } from '../state';
import { openTasks } from '../tasks/tasks';
import { ROLES, roleOf } from '../users/roles';

/** What is open in the pages that the user may see, the most urgent first. */
export function issuesOf(state: State, user: Account, pid: number, pages: Set<string>): Issues {
  const group = (items: (IssueItem & { due: string })[], href: string) => {
    const rows = items
      .sort((a, b) => ((a.due || '9') < (b.due || '9') ? -1 : 1))
      .map(item => ({ ...item, late: !!item.due && item.due < workday(today(), 0), href: item.href ?? href }));
    return { open: rows.length, late: rows.filter(({ late }) => late).length, href, items: rows };
  };
  const tasks = openTasks(state, pid).map(({ no, title, who, due }) => ({
    ...{ no, title, due },
    who: state.users.find(({ id }) => id === who)?.name,
  }));
  const checks = openChecks(state, pid).map(check => ({
    no: `D-${check.seq}`,
    label: titleOf(check, user.lang),
    who: check.assigned_to_name,
    area: check.area,
    due: check.due_on,
  }));
  const reports = ncrs(state, pid)
    .filter(isOpen)
    .map(({ key, code, label, descr, status, responsible, area_sel, due_on }) => ({
      no: code,
      label,
      descr,
      status,
      who: responsible,
      area: area_sel,
      due: due_on,
      href: `/ncr.php?pid=${pid}&open=${key}`,
    }));
  return {
    tasks: ROLES[roleOf(user)].hides?.includes('tasks') ? null : group(tasks, `/meetings.php?pid=${pid}`),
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
