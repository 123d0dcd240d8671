import type { Area } from '@/steel/records';
import type { State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import type { CostCode, Finances } from './records';
import { sampleFinances } from './sample';

// finances(state, pid)           what was entered: contract, rates, budgets, cost items, figures of the books, trucks
// rateOf(state, pid, area)       euros for an hour of work there; 0 when nobody has set one
// siteRateOf(state, pid)         the same for site alone, as the client is charged
// budgetOf(finances, category)   its budget, and whether it was set by hand
// costsOf(state, pid)            what the project has cost, in costs.ts; costLines(state, pid) gives each single cost
// seesMoney(user)                who may see any of this, in rights.ts

export const finances = store(sampleFinances);

/** The average of the companies that have one, in the workshop those whose record it is; without an area that of both. */
export function rateOf(state: State, pid: number, area: Area | '' = '', firm = ''): number {
  const { rates, rate } = finances(state, pid);
  const set = Object.entries(rates).flatMap(([key, euros]) =>
    euros && key.startsWith(firm) && key.endsWith(area) ? euros : [],
  );
  if (set.length) return sum(set, each => each) / set.length;
  return rate || (area ? rateOf(state, pid) : 0);
}

/** The first that the setup has for work on site; 0 when it has none. */
export const siteRateOf = (state: State, pid: number) =>
  Object.entries(finances(state, pid).rates).find(([key, rate]) => key.endsWith(':site') && rate)?.[1] ?? 0;

/** How much of the contract the work may cost, in %. */
export const USUAL_SHARE = 75;

/** What each category gets of that, in %. */
const PARTS: Record<CostCode, number> = {
  material: 45,
  subcontract: 10,
  equipment: 6,
  transport: 4,
  other: 3,
  labour: 32,
};

/** `auto` is what it would be, or is, without anybody's doing; null without a contract. */
export function budgetOf({ contract, share, budgets }: Finances, category: CostCode) {
  const auto = contract && (contract * (share ?? USUAL_SHARE) * PARTS[category]) / 10_000;
  const own = budgets[category];
  return { budget: own ?? auto, auto, isManual: own !== undefined };
}
