import type { ProjectCosts } from '../../src/features/dashboard/records';
import { today } from '../steel/days';
import { sum } from '../steel/figures';
import type { Steel } from '../steel/records';

/** Euros for an hour of work, with everything that comes with it. */
const RATE = { imalat: 46, montaj: 58 };

/** Besides labour: parts of the contract that each category may take, and how early it is spent. */
const OTHERS = {
  material: { part: 0.4, used: 0.93, early: 0.4 },
  equipment: { part: 0.06, used: 0.71, early: 1.2 },
  transport: { part: 0.03, used: 1.08, early: 1 },
};

/** What the project has cost so far; nothing without a contract. */
export function costsOf({ weekly_hours }: Steel, contract?: number | null): ProjectCosts | null {
  if (!contract || !weekly_hours.length) return null;
  const months = [...new Set(weekly_hours.map(({ monday }) => monday.slice(0, 7)))].sort();
  const labour = (until: string) =>
    sum(
      weekly_hours,
      ({ monday, area, hours }) => monday.slice(0, 7) <= until && hours * RATE[area as keyof typeof RATE],
    );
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
  const hoursIn = (area: string) => sum(weekly_hours, week => week.area === area && week.hours);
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
      hours: { tavik_tr: { shop: hoursIn('imalat') }, tavik_de: { site: hoursIn('montaj') } },
    },
    wait: { hours: 38, cost: 38 * RATE.montaj },
  };
}
