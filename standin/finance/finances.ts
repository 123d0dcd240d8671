import type { Area } from '@/steel/records';
import { takeBack } from '../notifications/notifications';
import { firmsOf } from '../setup/companies';
import type { State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import type { CostCode, Finances } from './records';
import { sampleFinances } from './sample';

// finances(state, pid)           what was entered: contract, rates, budgets, cost items, figures of the books, trucks
// rateOf(state, pid, area)       euros for an hour of work there; 0 when nobody has set one
// siteRateOf(state, pid)         the same for site alone, as the client is charged
// setShare(state, pid, share)    how much of the contract the work may cost
// budgetOf(finances, category)   its budget, and whether it was set by hand
// costsOf(state, pid)            what the project has cost, in costs.ts; costLines(state, pid) gives each single cost
// seesMoney(user)                who may see any of this, in rights.ts

export const finances = store(sampleFinances);

/** Of the companies that do the work. Whoever no longer does keeps his. */
export function ratesOf(state: State, pid: number): [key: string, euros: number][] {
  const { rates } = finances(state, pid);
  const { fab_sites, mont } = firmsOf(state, pid);
  const keys = [...fab_sites.map(firm => `${firm}:shop`), `${mont}:site`];
  return keys.flatMap(key => (rates[key] ? [[key, rates[key]]] : []));
}

/** The average of the companies that have one; with `firm` only that one's, whose record it is. */
export function rateOf(state: State, pid: number, area: Area | '' = '', firm = ''): number {
  const set = ratesOf(state, pid).filter(([key]) => key.startsWith(firm) && key.endsWith(area));
  if (set.length) return sum(set, ([, euros]) => euros) / set.length;
  return finances(state, pid).rate || (area ? rateOf(state, pid) : 0);
}

/** 0 when the setup has none. */
export const siteRateOf = (state: State, pid: number) =>
  ratesOf(state, pid).find(([key]) => key.endsWith(':site'))?.[1] ?? 0;

/** Whoever was asked for it hears no more of that. */
export function setShare(state: State, pid: number, share: number) {
  finances(state, pid).share = share;
  takeBack(state, shareNotice(pid));
}

export const shareNotice = (pid: number) => `budget share ${pid}`;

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
