import { stamp, today } from '../days';
import { refuse } from '../protocol';
import type { State } from '../state';
import { nextId, store } from '../store';
import { sum } from '../sum';
import type { Words } from '../words';
import { type NewPurchase, newPurchase, type Purchase } from './records';
import { samplePurchases } from './sample';

/** Those of all projects and series, the oldest first. */
export const allPurchases = store(() => samplePurchases());

/** The requests of a project, the oldest first. */
export const purchases = (state: State, pid: number) => allPurchases(state).filter(row => !row.sid && row.pid === pid);

/** Somebody still waits for it. */
export const isUnderWay = ({ st }: Pick<Purchase, 'st'>) => ['req', 'quote', 'appr', 'ord'].includes(st);

/** Ordered, and past the supplier's date; where he gave none, past the day of need. */
export const isOverdue = ({ st, ord, need }: Pick<Purchase, 'st' | 'ord' | 'need'>) =>
  st === 'ord' && !!(ord?.eta || need) && (ord?.eta || need) < today();

/** Nothing is ordered yet. */
export const isToOrder = (row: Pick<Purchase, 'st'>) => isUnderWay(row) && row.st !== 'ord';

export const purchase = (state: State, id: unknown) =>
  allPurchases(state).find(row => row.id === Number(id)) ?? refuse('p5.buy.err.notfound', 404);

export function grouped<T>(rows: T[], keyOf: (row: T) => string) {
  const groups = new Map<string, T[]>();
  for (const row of rows) {
    const group = groups.get(keyOf(row));
    if (group) group.push(row);
    else groups.set(keyOf(row), [row]);
  }
  return groups;
}

/** What the cheapest quote comes to. */
export function lowestPrice({ quotes }: Purchase) {
  const prices = quotes.filter(({ old }) => !old).map(({ price }) => price);
  return prices.sort((a, b) => a - b)[0] ?? 0;
}

export const deliveredOf = ({ deliveries }: Purchase) => sum(deliveries, ({ qty }) => qty);

/** Writes a change into the history. Whoever read the record before can't change it any more without looking again. */
export function note(row: Purchase, by_name: string, ...words: Words) {
  row.upd += 1;
  row.log.push({ words, by_name, at: stamp() });
}

/** Files a request; its history begins with it. */
export function addPurchase(state: State, row: NewPurchase, by: string) {
  const all = allPurchases(state);
  const added = newPurchase(nextId(all), row);
  note(added, by, 'Talep açıldı', 'Angefordert', 'Requested');
  all.push(added);
  return added;
}
