import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { changeAsSeen, type Deed, type ShownPurchase } from '../decide/changeAsSeen';
import { readPurchaseBoot, readPurchaseDetail } from '../records';
import { buyPath, detailPath, type Place } from '../rules/places';

type PageDeed = Omit<Deed<{ fe?: unknown }>, 'query' | 'body'> & { body?: object };

const loadBoot = (place: Place) => api(buyPath(place, 'boot')).then(readPurchaseBoot);

/** Who came from the list of another project may have no right to the request's own. */
async function load(id: number, context: number): Promise<ShownPurchase> {
  const record = id ? readPurchaseDetail(await api(detailPath(id))) : null;
  if (!record || Number(record.row?.id) !== id) throw new Error('p5.buy.err.notfound');
  const boot = await loadBoot(record.row).catch(error => {
    if (failureOf(error).status !== 403 || !context || context === Number(record.row.pid)) throw error;
    return loadBoot({ pid: context });
  });
  return { record, boot };
}

/** A request with all that can be decided on it. */
export function usePurchase(id: number, context: number) {
  const query = useData(() => load(id, context), [], {
    focus: true,
    changes: 'drop',
    offline: `purchase|${id}|${context}`,
  });

  /** Undefined when it isn't done, null when it was done before. */
  const send = ({ body, ...deed }: PageDeed) =>
    changeAsSeen({ ...deed, query, body: ({ id, upd }) => ({ id, seen: upd, ...body }) });

  /** True once it is gone, also when the answer to an earlier try was lost. */
  async function remove(shown: ShownPurchase) {
    try {
      return (await send({ shown, operation: 'req_delete', right: 'del', isLast: true })) !== undefined;
    } catch (error) {
      if (failureOf(error).status !== 404) throw error;
      return true;
    }
  }

  return { query, send, remove };
}

export type Purchase = ReturnType<typeof usePurchase>;
