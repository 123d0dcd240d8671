import { reader } from '@/core/data/reader';
import { api } from '@/core/server/client';
import type { PurchaseDetailRecord, PurchaseQuestion, PurchaseRow } from '../records';
import { latest } from '../rules/guarded';
import { buyPath } from '../rules/places';

export type SupplierQuestion = Exclude<PurchaseQuestion, { ask: 'dup' }>;

/** Null once it is done; else what the server asks back, or the record as it is by now: then nothing was changed. */
export type Outcome = SupplierQuestion | PurchaseDetailRecord | null;

const readReply = reader<SupplierQuestion>({ similar: [] });

/** The server compares only some changes with what the user saw, and none whose answer was lost. */
export async function sendAsSeen(row: PurchaseRow, operation: string, body: object): Promise<Outcome> {
  const now = await latest(row.id);
  if (now.row.upd !== row.upd) return now;
  try {
    const reply = readReply(await api(buyPath(row, operation), body));
    return reply.ask ? reply : null;
  } catch (error) {
    if ((error as { status?: number }).status !== 409) throw error;
    return latest(row.id);
  }
}
