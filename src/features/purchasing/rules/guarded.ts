import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { type PurchaseAction, type PurchaseDetailRecord, type PurchaseRow, readPurchaseDetail } from '../records';
import { buyPath, detailPath } from './places';

/** Changes that nobody may make on an older state than he sees, each with the right it needs. */
const RIGHTS = { order_edit: 'edit', withdraw: 'withdraw', req_delete: 'del' } satisfies Record<string, PurchaseAction>;

export type GuardedChange = keyof typeof RIGHTS;

const isAllowed = (change: GuardedChange, { can }: PurchaseDetailRecord) => !!can?.[RIGHTS[change]];

export async function latest(id: number): Promise<PurchaseDetailRecord> {
  const record = readPurchaseDetail(await api(detailPath(id)));
  if (record.row?.id !== id) throw new Error(wt('p5.err.perm'));
  return record;
}

/**
 * Changes a request only while it is as the user saw it. Gives null when that is done, else the record as it is by now,
 * and has changed nothing.
 */
export async function changeAsSeen(change: GuardedChange, row: PurchaseRow, body: object = {}) {
  const now = await latest(row.id);
  const isAsSeen = !!row.upd && now.row.upd === row.upd && now.row.st === row.st;
  if (!isAsSeen || !isAllowed(change, now)) return now;
  try {
    const { ok } = await api<{ ok?: boolean }>(buyPath(row, change), { ...body, id: row.id, seen: row.upd });
    if (!ok) throw new Error(wt('p5.err.save'));
    return null;
  } catch (error) {
    if ((error as { status?: number }).status !== 409) throw error;
    return latest(row.id);
  }
}

export const changedMeanwhile = () => t('Kayıt değişti. Güncel bilgileri kontrol edin; taslağınız korunuyor.');

/** Why it wasn't done. */
export const whyNot = (change: GuardedChange, now: PurchaseDetailRecord) =>
  isAllowed(change, now) ? changedMeanwhile() : wt('p5.err.perm');
