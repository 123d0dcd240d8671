import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { readShippingBoot, type ShippingBoot } from '../records';

/** Whether what a change is about is still as the user saw it. */
type Check = (now: ShippingBoot) => boolean;

/** Whether the board shows by now that a change was made. */
type Made = (now: ShippingBoot, before: ShippingBoot) => boolean;

const withoutResult = (boot: ShippingBoot | null) => ({ ...boot, result: undefined });

/** Whether the server has said no. Without its own words, the change may have been made all the same. */
function isRefusal(error: unknown) {
  const { kind, status } = failureOf(error);
  return kind === 'reject' && status > 0;
}

/** The shipping of a project. Every change answers with all of it. */
export function useBoard(pid: number) {
  const path = (action: string) => `/api/ship.php?a=${action}&pid=${pid}`;
  const load = () => api(path('boot')).then(readShippingBoot);
  const query = useData(load, [pid], { focus: true, offline: `shipping|${pid}` });
  // Several changes in a row begin before the screen is drawn again.
  const latest = useRef(query.data);
  latest.current = query.data;
  /** The last change, while its answer is lost, and the board before it: what the screen shows may be older. */
  const unheard = useRef<{ request: unknown; before: ShippingBoot | null }>(null);

  /**
   * Sends a change, and shows what becomes of it. With a check, or after a lost answer, the board is read afresh first:
   * where it has changed, it is shown, and nothing is sent. What `isMade` finds there of the same change is its answer.
   */
  async function send(action: string, body: object, check?: Check, isMade?: Made): Promise<ShippingBoot | undefined> {
    let hasChanged = false;
    async function request() {
      let known = latest.current;
      const lost = unheard.current;
      if (check || lost) {
        const now = await load();
        unheard.current = null;
        if (lost?.before && isSame(lost.request, [action, body]) && isMade?.(now, lost.before)) {
          latest.current = now;
          return now;
        }
        hasChanged = check?.(now) === false || (!!lost && !isSame(withoutResult(now), withoutResult(known)));
        if (hasChanged) return now;
        known = now;
      }
      try {
        latest.current = readShippingBoot(await api(path(action), body));
        return latest.current;
      } catch (error) {
        if (!isRefusal(error)) unheard.current = { request: [action, body], before: known };
        throw error;
      }
    }
    const boot = await inWords(query.change(request, 'reply')).catch(error => {
      // Most refusals come from what a colleague has done meanwhile.
      if (isRefusal(error)) query.reload();
      throw error;
    });
    if (hasChanged) throw new Error(wt('p5.ship.err.state'));
    return boot;
  }

  return { query, send };
}
