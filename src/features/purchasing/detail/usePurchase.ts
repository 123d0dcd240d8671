import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import type { ShownPurchase } from '../decide/useDecision';
import { type PurchaseDetailRecord, type PurchaseRow, readPurchaseBoot } from '../records';
import { changeAsSeen, changedMeanwhile, latest, whyNot } from '../rules/guarded';
import { buyPath, type Place } from '../rules/places';

type Failure = Error & { status?: number };

const loadBoot = (place: Place) => api(buyPath(place, 'boot')).then(readPurchaseBoot);

/** Who came from the list of another project may have no right to the request's own. */
async function load(id: number, context: number): Promise<ShownPurchase> {
  const record = await latest(id, 'p5.buy.err.notfound');
  const boot = await loadBoot(record.row).catch((error: Failure) => {
    if (error.status !== 403 || !context || context === Number(record.row.pid)) throw error;
    return loadBoot({ pid: context });
  });
  return { record, boot };
}

/** A request with all that can be decided on it. Each change is made to `row`: the request as the user saw it. */
export function usePurchase(id: number, context: number) {
  const query = useData(() => load(id, context), [], { focus: true, changes: 'drop' });

  /** Whoever reads that the request has changed, or that he may not, finds it on his screen as it is by then. */
  async function send(row: PurchaseRow, operation: string, body: object = {}) {
    const request = () => api<{ fe?: unknown }>(buyPath(row, operation), { id: row.id, seen: row.upd, ...body });
    try {
      return await inWords(query.change(request));
    } catch (error) {
      const { status } = error as Failure;
      if (status === 409 || status === 403) await query.reload();
      throw status === 409 ? new Error(changedMeanwhile()) : error;
    }
  }

  /** True once it is done. */
  async function giveUp(row: PurchaseRow, change: 'withdraw' | 'req_delete') {
    const isDeletion = change === 'req_delete';

    /** Gives the request as it is by now when it could not be given up. */
    async function request(): Promise<{ now?: PurchaseDetailRecord }> {
      try {
        const now = await changeAsSeen(change, row, { id: row.id, seen: row.upd });
        // The answer to an earlier try may have been lost.
        const isDone = !now || !('row' in now) || (!isDeletion && now.row.st === 'can');
        return isDone ? {} : { now };
      } catch (error) {
        if (isDeletion && (error as Failure).status === 404) return {};
        throw error;
      }
    }

    // What was deleted can't be loaded again.
    const keep = (shown: ShownPurchase, { now }: { now?: PurchaseDetailRecord }) =>
      now ? { ...shown, record: now } : shown;
    const reply = await inWords(query.change(request, isDeletion ? keep : undefined));
    if (reply?.now) throw new Error(whyNot(change, reply.now));
    return !!reply;
  }

  return { query, send, giveUp };
}

export type Purchase = ReturnType<typeof usePurchase>;
