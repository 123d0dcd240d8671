import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { readShippingBoot, type ShippingBoot } from '../records';

/** Whether what a change is about is still as the user saw it. */
type Check = (now: ShippingBoot) => boolean;

/** How the board shows that a change was made: by what it says then of something, and said before. */
export type Made = { read: (boot: ShippingBoot) => number[]; isMade: (now: number[], before: number[]) => boolean };

/** The last change, while nobody has heard its answer: also when the app has ended since. */
const changes = ownWork<{ request: unknown; before: number[] } | null>(null, 'shipping change');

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
  const unheard = changes(pid);

  /**
   * Sends a change, and shows what becomes of it. With a check, or after a lost answer, the board is read afresh first:
   * where it has changed, it is shown, and nothing is sent. What `made` finds there of the same change is its answer.
   */
  async function send(action: string, body: object, check?: Check, made?: Made): Promise<ShippingBoot | undefined> {
    let hasChanged = false;
    async function request() {
      let known = latest.current;
      const lost = unheard.read();
      if (check || lost) {
        const now = await load();
        unheard.write(null);
        if (lost && isSame(lost.request, [action, body]) && made?.isMade(made.read(now), lost.before)) {
          latest.current = now;
          return now;
        }
        hasChanged = check?.(now) === false || (!!lost && !isSame(withoutResult(now), withoutResult(known)));
        if (hasChanged) return now;
        known = now;
      }
      unheard.write({ request: [action, body], before: (known && made?.read(known)) ?? [] });
      try {
        latest.current = readShippingBoot(await api(path(action), body));
        unheard.write(null);
        return latest.current;
      } catch (error) {
        if (isRefusal(error)) unheard.write(null);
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

  /** For forms and deeds that compare for themselves what a lost answer has left. */
  async function look() {
    latest.current = await query.look();
    unheard.write(null);
    return latest.current;
  }

  return { query, look, send };
}
