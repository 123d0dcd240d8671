import { fmtD } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import type { PurchaseBoot, PurchaseRow } from '../records';
import { countText } from './goods';
import { buyPath, idFrom, type Place, placeOf } from './places';
import { isToOrder } from './tabs';

const GIVEN = ['title', 'kg', 'rev', 'need', 'dest', 'dest_text', 'note'];

/** What a screen's address says of a place. */
export const paramsOf = ({ sid, pid }: Place): Record<string, string> =>
  sid ? { serial: `${sid}` } : pid ? { pid: `${pid}` } : {};

/** The goods receipt, where an order arrives: what goes to an address of its own stands with the site's. */
export const receiptOf = ({ sid, pid, dest }: Pick<PurchaseRow, 'sid' | 'pid' | 'dest'>) => ({
  pathname: '/incomingmaterials',
  params: { ...paramsOf({ sid, pid }), ...(dest && { area: dest === 'shop' ? 'shop' : 'site' }) },
});

/** A link to the list may mean one of its requests, or a new one: the screen for that; null for the list itself. */
export function screenFor(params: Record<string, string | undefined>) {
  const place = paramsOf(placeOf(params));
  const id = idFrom(params.id || params.open);
  if (id) return { pathname: '/purchasedetail', params: { ...place, id: `${id}` } };
  if (!params.new) return null;
  const given = Object.entries(params).filter(([name, value]) => value && GIVEN.includes(name));
  return { pathname: '/purchaserequest', params: { ...place, ...Object.fromEntries(given) } };
}

/** Whether the user receives goods where this order goes. */
export function canReceive({ can, me, scope }: PurchaseBoot, { st, dest }: PurchaseRow): boolean {
  if (st !== 'ord' || !can?.recv) return false;
  const { admin, role } = me;
  return (
    !!admin ||
    role === 'pm' ||
    role === 'sa' ||
    (role === 'as' && (dest !== 'site' || scope === 'serial')) ||
    (role === 'ss' && dest !== 'shop') ||
    (role === 'yo' && scope === 'serial')
  );
}

/** Those of the selected requests that can still be rejected. */
export function selectedIn(rows: PurchaseRow[], selected: number[]): number[] {
  const wanted = new Set(selected);
  return rows.filter(row => isToOrder(row) && wanted.has(row.id)).map(({ id }) => id);
}

/** What a request asks for. */
export const wordsOf = ({ title, desc, note, qty, unit, need, dest_text, quotes }: PurchaseRow) => [
  title,
  desc,
  note,
  !!qty && countText(qty, unit),
  fmtD(need),
  dest_text,
  ...quotes.slice(-1).map(({ sup }) => sup),
];

/** How many of them have been rejected for that reason. */
export function rejectedFor(rows: PurchaseRow[], ids: number[], reason: string): number {
  const wanted = new Set(ids);
  const isSame = ({ st, reject }: PurchaseRow) => st === 'rej' && String(reject).trim() === reason.trim();
  return rows.filter(row => wanted.has(row.id) && isSame(row)).length;
}

/** The selection with all of these rows, or without any of them. */
export function selectAll(rows: PurchaseRow[], selected: number[], isOn: boolean): number[] {
  const ids = new Set(rows.filter(isToOrder).map(({ id }) => id));
  return isOn ? [...new Set([...selected, ...ids])] : selected.filter(id => !ids.has(id));
}

/** The server takes no more in one request. */
const MOST_AT_ONCE = 300;

/** Rejects requests for the same reason; undefined once the user has left. What a failure leaves done stays done. */
export async function rejectAll(place: Place, ids: number[], reason: string, isShown: () => boolean) {
  if (!reason.trim()) throw new Error(wt('p5.buy.err.why'));
  const all = [...new Set(ids)];
  const result = { done: 0, skipped: 0 };
  for (let start = 0; start < all.length; start += MOST_AT_ONCE) {
    if (!isShown()) return undefined;
    const batch = all.slice(start, start + MOST_AT_ONCE);
    const { done, skipped } = await api<typeof result>(buyPath(place, 'reject_many'), { ids: batch, reason });
    if (done + skipped !== batch.length) throw new Error(wt('p5.err.save'));
    result.done += done;
    result.skipped += skipped;
  }
  return isShown() ? result : undefined;
}
