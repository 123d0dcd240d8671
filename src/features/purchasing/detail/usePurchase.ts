import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { inWords } from '../fault';
import {
  type PurchaseBoot,
  type PurchaseDetailRecord,
  type PurchaseRow,
  readPurchaseBoot,
  readPurchaseDetail,
} from '../records';
import { changeAsSeen, changedMeanwhile, whyNot } from '../rules/guarded';
import { buyPath, detailPath, type Place } from '../rules/places';

/** A request, and what its place offers for it. */
export type ShownPurchase = { record: PurchaseDetailRecord; boot: PurchaseBoot };

type Failure = Error & { status?: number };

async function loadRecord(id: number): Promise<PurchaseDetailRecord> {
  const record = id ? readPurchaseDetail(await api(detailPath(id))) : null;
  if (record?.row?.id !== id) throw new Error('p5.buy.err.notfound');
  return record;
}

const loadBoot = (place: Place) => api(buyPath(place, 'boot')).then(readPurchaseBoot);

/** Who came from the list of another project may have no right to the request's own. */
async function load(id: number, context: number): Promise<ShownPurchase> {
  const record = await loadRecord(id);
  const boot = await loadBoot(record.row).catch((error: Failure) => {
    if (error.status !== 403 || !context || context === Number(record.row.pid)) throw error;
    return loadBoot({ pid: context });
  });
  return { record, boot };
}

/** A request with all that can be decided on it. Each change is made to `row`: the request as the user saw it. */
export function usePurchase(id: number, context: number) {
  const query = useData(() => load(id, context), [], { focus: true, changes: 'drop' });

  /** Whoever reads that the request has changed finds it on his screen as it is by then. */
  async function send(row: PurchaseRow, operation: string, body: object = {}) {
    const request = () => api<{ fe?: unknown }>(buyPath(row, operation), { id: row.id, seen: row.upd, ...body });
    try {
      return await inWords(query.change(request));
    } catch (error) {
      if ((error as Failure).status !== 409) throw error;
      await query.reload();
      throw new Error(changedMeanwhile());
    }
  }

  /** True once it is done. */
  async function giveUp(row: PurchaseRow, operation: 'withdraw' | 'req_delete') {
    const isDeletion = operation === 'req_delete';

    async function request() {
      try {
        return { now: await changeAsSeen(operation, row) };
      } catch (error) {
        // Whatever became of an earlier answer: it is gone.
        if (isDeletion && (error as Failure).status === 404) return { now: null };
        throw error;
      }
    }

    // What was deleted can't be loaded again.
    const keep = (shown: ShownPurchase, { now }: { now: PurchaseDetailRecord | null }) =>
      now ? { ...shown, record: now } : shown;
    const reply = await inWords(query.change(request, isDeletion ? keep : undefined));
    if (reply?.now) throw new Error(whyNot(operation, reply.now));
    return !!reply;
  }

  return { query, send, giveUp };
}

export type Purchase = ReturnType<typeof usePurchase>;
