import { sortNatural } from '@/core/order';
import { isOpen } from '../model/names';
import type { NcrListItem, NcrListReply } from '../records';

/** A non-conformance of which parts wait, or which the user follows or answers for. */
export type WaitRow = {
  key: string;
  code: string;
  ncr?: string | null;
  /** Parts that wait for their check, under repair, and rejected before. */
  waiting: number;
  inWork: number;
  rejected: number;
  /** Of the latest change. */
  by?: string | null;
  at?: string | null;
  /** One of his own that knows no parts: its state is all there is to say. */
  status?: NcrListItem['status'];
};

export function waitRows({ wait, items, me }: Pick<NcrListReply, 'wait' | 'items' | 'me'>): WaitRow[] {
  const rows = new Map<string, WaitRow>();
  for (const { key, code, ncr, st, rej, by, at } of wait) {
    const row = rows.get(key) ?? { key, code, ncr, waiting: 0, inWork: 0, rejected: 0, by, at };
    rows.set(key, row);
    if (!st || st === 'wait') row.waiting++;
    else row.inWork++;
    if (rej) row.rejected++;
    if ((at ?? '') > (row.at ?? '')) Object.assign(row, { by, at });
  }
  for (const item of items) {
    const { key, code, label: ncr, fol, responsible, status, parts_n = 0, parts_done = 0 } = item;
    const inWork = Math.max(0, parts_n - parts_done);
    const isOwn = fol || (!!me && responsible === me);
    if (!isOwn || rows.has(key) || !isOpen(item) || (parts_n && !inWork)) continue;
    rows.set(key, { key, code, ncr, waiting: 0, inWork, rejected: 0, status: parts_n ? undefined : status });
  }
  return sortNatural([...rows.values()], ({ code }) => code);
}
