import type { ProjectCosts } from '../../src/features/dashboard/records';
import { days, hoursOf } from '../daily/days';
import type { Day } from '../daily/records';
import { today } from '../days';
import { people } from '../people/people';
import type { Person } from '../people/records';
import { filesOf } from '../projects/office';
import type { State } from '../state';
import { sum } from '../sum';

/** Euros for an hour of work, with everything that comes with it. */
const RATE = { shop: 46, site: 58 };

/** Besides labour: parts of the contract that each category may take, and how early it is spent. */
const OTHERS = {
  material: { part: 0.4, used: 0.93, early: 0.4 },
  equipment: { part: 0.06, used: 0.71, early: 1.2 },
  transport: { part: 0.03, used: 1.08, early: 1 },
};

/** What the project has cost so far; nothing without a contract. */
export function costsOf(state: State, pid: number): ProjectCosts | null {
  const contract = filesOf(state).find(({ entry }) => entry.id === pid)?.total_price;
  const worked = days(state, pid);
  if (!contract || !worked.length) return null;
  const months = [...new Set(worked.map(({ work_date }) => work_date.slice(0, 7)))];
  const costOf = (day: Day) => hoursOf(day) * RATE[day.area];
  const labour = (until: string) => sum(worked, day => day.work_date.slice(0, 7) <= until && costOf(day));
  const all = labour(today());
  const cum: Record<string, number[]> = { labour: months.map(labour) };
  const cats: Record<string, { used: number; budget: number; budget_pct: number; over: boolean }> = {};
  const put = (code: string, used: number, budget: number) => {
    cats[code] = { used, budget, budget_pct: (100 * used) / budget, over: used > budget };
  };
  put('labour', all, contract * 0.26);
  for (const [code, { part, used, early }] of Object.entries(OTHERS)) {
    const total = Math.round(contract * part * used * Math.min(1, (all / (contract * 0.26)) ** early));
    put(code, total, contract * part);
    cum[code] = months.map((_, i) => total * ((i + 1) / months.length) ** early);
  }
  const waiting = worked.filter(({ status }) => status !== 'approved');
  return {
    cur: 'EUR',
    defs: [
      { code: 'material', color: 'muh', tr: 'Malzeme', de: 'Material', en: 'Material' },
      { code: 'labour', color: 'atl', tr: 'İşçilik', de: 'Lohnkosten', en: 'Labour' },
      { code: 'equipment', color: 'mon', tr: 'Vinç ve ekipman', de: 'Kran und Geräte', en: 'Crane and equipment' },
      { code: 'transport', color: 'kal', tr: 'Nakliye', de: 'Transport', en: 'Transport' },
    ],
    cats,
    monthly: { months, cum },
    total: sum(Object.values(cats), ({ used }) => used),
    budget_total: sum(Object.values(cats), ({ budget }) => budget),
    labour_split: {
      any_rate: true,
      missing: [],
      hours: { tavik_tr: hoursBy(state, worked, 'tavik_tr'), tavik_de: hoursBy(state, worked, 'tavik_de') },
    },
    wait: { hours: sum(waiting, hoursOf), cost: sum(waiting, costOf) },
  };
}

/** What the people of a company have worked. */
function hoursBy(state: State, worked: Day[], employer: Person['employer']) {
  const own = people(state).filter(person => person.employer === employer);
  const hoursIn = (area: Day['area']) =>
    sum(worked, day => day.area === area && sum(own, ({ worker_id }) => day.worker_hours[worker_id]));
  return { shop: hoursIn('shop'), site: hoursIn('site') };
}
