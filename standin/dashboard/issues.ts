import type { IssueItem, Issues, OverviewKpi } from '../../src/features/dashboard/records';
import { TASKS } from '../home/startSample';
import { roleOf } from '../menus';
import { HALL } from '../sample/projects';
import { ROLES } from '../sample/roles';
import type { Account } from '../state';
import { addDays, today } from '../steel/days';
import { speech, type Words } from '../words';

// The most urgent first. `due` counts days from today.

type Check = { no: string; label: Words; who: string; area: 'shop' | 'site'; due: number };

const CHECKS: Check[] = [
  {
    no: 'P-58',
    label: ['Kolon düşeyliği, aks 9–12', 'Lotrechte Lage der Stützen, Achse 9–12', 'Columns plumb, axis 9–12'],
    who: 'Petra Schönfelder',
    area: 'site',
    due: -2,
  },
  {
    no: 'P-61',
    label: ['Kaynak dikişi ST-5', 'Schweißnähte ST-5', 'Welds ST-5'],
    who: 'Petra Schönfelder',
    area: 'shop',
    due: -1,
  },
  {
    no: 'P-63',
    label: ['Boya kalınlığı, parti 14', 'Schichtdicke, Los 14', 'Coating thickness, lot 14'],
    who: 'Ingrid Löwenstein',
    area: 'shop',
    due: 0,
  },
  {
    no: 'P-64',
    label: ['Cıvata sıkma momenti, aks 5–8', 'Anziehmomente, Achse 5–8', 'Bolt torque, axis 5–8'],
    who: 'Petra Schönfelder',
    area: 'site',
    due: 0,
  },
  {
    no: 'P-66',
    label: ['Ölçü kontrolü TR-8', 'Maßprüfung TR-8', 'Dimensions TR-8'],
    who: 'Ingrid Löwenstein',
    area: 'shop',
    due: 0,
  },
];

type Report = { no: string; label: Words; descr: Words; status: string; who: string; due: number };

const REPORTS: Report[] = [
  {
    no: 'NCR-031',
    label: ['Kaynak dikişi, aks 9–12', 'Schweißnaht, Achse 9–12', 'Weld, axis 9–12'],
    descr: ['Dikişte gözenek', 'Poren in der Naht', 'Porosity'],
    status: 'in_fix',
    who: 'Jonas Reuter',
    due: -5,
  },
  {
    no: 'NCR-034',
    label: ['Kolon ST-12', 'Stütze ST-12', 'Column ST-12'],
    descr: ['Delik 8 mm kaçık', 'Bohrung 8 mm versetzt', 'Hole 8 mm off'],
    status: 'open',
    who: 'Jonas Reuter',
    due: 3,
  },
  {
    no: 'NCR-035',
    label: ['Kolon K-7, ankraj', 'Stütze K-7, Verankerung', 'Column K-7, anchors'],
    descr: ['Ankraj plakası eğri', 'Ankerplatte schief', 'Base plate not level'],
    status: 'open',
    who: 'Emre Çağlayan',
    due: 6,
  },
];

const OWNERS = ['Markus Brandstätter', 'Okan Şimşek', 'Emre Çağlayan'];

/** What is open in the pages that the user may see. */
export function issuesOf(user: Account, pid: number, pages: Set<string>): Issues {
  const { say } = speech(user.lang);
  const group = (items: (IssueItem & { days: number })[], href: string) => {
    const rows = (pid === HALL ? items : []).map(({ days, ...item }) => ({
      ...item,
      due: addDays(today(), days),
      late: days < 0,
      href: item.href ?? href,
    }));
    return { open: rows.length, late: rows.filter(({ late }) => late).length, href, items: rows };
  };
  const tasks = TASKS.map(({ title, due }, i) => ({
    no: 112 + i,
    title: say(...title),
    who: OWNERS[i % 3],
    days: due,
  }));
  const checks = CHECKS.map(({ label, due, ...check }) => ({ ...check, label: say(...label), days: due }));
  const reports = REPORTS.map(({ label, descr, due, ...report }) => ({
    ...report,
    label: say(...label),
    descr: say(...descr),
    days: due,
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
