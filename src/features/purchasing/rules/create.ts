import { reader } from '@/core/data/reader';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import type { PurchaseQuestion, SimilarRequest } from '../records';
import { buyPath, idFrom, type Place } from './places';
import type { RequestBody } from './request';

type Reply = {
  ok?: boolean;
  ids: number[];
  rows: { id: number; no: string }[];
  ask?: PurchaseQuestion['ask'];
  similar: SimilarRequest[];
};

const readReply = reader<Reply>({ ids: [], rows: [], similar: [] });

/** The requests that were made, or those that look the same: then nothing was, until the user says so. */
export type Created = { created: { id: number; no: string }[] } | { similar: SimilarRequest[] };

export async function createRequests(place: Place, body: RequestBody & { dup_ok?: 1 }): Promise<Created> {
  const { ok, ask, ids, rows, similar } = readReply(await api(buyPath(place, 'create'), body));
  if (ask === 'dup' && !body.dup_ok) return { similar };
  if (ok !== true || ask || !ids.length || !ids.every(idFrom)) throw new Error(wt('p5.err.save'));
  const numbers = new Map(rows.map(({ id, no }) => [Number(id), no]));
  return { created: ids.map(id => ({ id: Number(id), no: numbers.get(Number(id)) ?? String(id) })) };
}
