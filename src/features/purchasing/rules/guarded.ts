import { reader } from '@/core/data/reader';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import {
  type PurchaseAction,
  type PurchaseDetailRecord,
  type PurchaseQuestion,
  type PurchaseRow,
  readPurchaseDetail,
} from '../records';
import { buyPath, detailPath } from './places';

/** What can be changed of a request, each with the right it needs. */
const RIGHTS = {
  quote_add: 'quote',
  quote_multi: 'quote',
  order: 'order',
  order_edit: 'edit',
  short_close: 'short',
  reject: 'reject',
  rent: 'rent',
  withdraw: 'withdraw',
  req_delete: 'del',
} satisfies Record<string, PurchaseAction>;

export type Change = keyof typeof RIGHTS;

/** Of these the server says in so many words that they are done. */
const CONFIRMED: readonly Change[] = ['order_edit', 'withdraw', 'req_delete'];

const isAllowed = (change: Change, { can }: PurchaseDetailRecord) => !!can?.[RIGHTS[change]];

export type SupplierQuestion = Exclude<PurchaseQuestion, { ask: 'dup' }>;

/** Null once it is done; else what the server asks back, or the record as it is by now: then nothing was changed. */
export type Outcome = SupplierQuestion | PurchaseDetailRecord | null;

const readReply = reader<SupplierQuestion & { ok?: boolean }>({ similar: [] });

export async function latest(id: number, otherwise = 'p5.err.perm'): Promise<PurchaseDetailRecord> {
  const record = id ? readPurchaseDetail(await api(detailPath(id))) : null;
  if (!record || Number(record.row?.id) !== id) throw new Error(otherwise);
  return record;
}

/**
 * Changes a request only while it is as the user saw it: the server itself compares only some changes with that. `send`
 * keeps in mind what was sent.
 */
export async function changeAsSeen(
  change: Change,
  row: PurchaseRow,
  body: object,
  send = <R>(request: () => Promise<R>) => request(),
): Promise<Outcome> {
  const now = await latest(row.id);
  if (now.row.upd !== row.upd || now.row.st !== row.st || !isAllowed(change, now)) return now;
  try {
    const reply = readReply(await send(() => api(buyPath(row, change), body)));
    if (CONFIRMED.includes(change) && !reply.ok) throw new Error('p5.err.save');
    return reply.ask ? reply : null;
  } catch (error) {
    if ((error as { status?: number }).status === 409) return latest(row.id);
    throw error;
  }
}

export const changedMeanwhile = () => t('Kayıt değişti. Güncel bilgileri kontrol edin; taslağınız korunuyor.');

/** Why it wasn't done. */
export const whyNot = (change: Change, now: PurchaseDetailRecord) =>
  CONFIRMED.includes(change) && !isAllowed(change, now) ? wt('p5.err.perm') : changedMeanwhile();
