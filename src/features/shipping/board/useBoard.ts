import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { useTries } from '@/core/offline/useTries';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { readShippingBoot, type ShippingBoot } from '../records';

/** Whether what a change is about is still as the user saw it. */
type Check = (now: ShippingBoot) => boolean;

/** What a form has sent without hearing what became of it, and what the board said before. */
export const useBoardTries = useTries<{ body: object; before: number[] }>;
export type Tries = ReturnType<typeof useBoardTries>;

/** How the board shows that a form's change was made: by what it says then of something, and said before. */
export type Made = {
  tries: Tries;
  read: (boot: ShippingBoot) => number[];
  isMade: (now: number[], before: number[]) => boolean;
};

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
  /** Nobody has heard the answer to the last change: what the screen shows may be older. */
  const isUnheard = useRef(false);

  /**
   * Sends a change, and shows what becomes of it. With a check, or after a lost answer, the board is read afresh first:
   * where it has changed, it is shown, and nothing is sent. What `made` finds there of the same change is its answer.
   */
  async function send(action: string, body: object, check?: Check, made?: Made): Promise<ShippingBoot | undefined> {
    let hasChanged = false;
    async function request() {
      let known = latest.current;
      const wasUnheard = isUnheard.current;
      const tried = made?.tries.unheard().at(-1);
      if (check || wasUnheard || tried) {
        const now = await load();
        isUnheard.current = false;
        if (tried && isSame(tried.body, body) && made?.isMade(made.read(now), tried.before)) {
          made.tries.forget();
          latest.current = now;
          return now;
        }
        hasChanged = check?.(now) === false || (wasUnheard && !isSame(withoutResult(now), withoutResult(known)));
        if (hasChanged) return now;
        known = now;
      }
      const post = () => api(path(action), body).then(readShippingBoot);
      try {
        latest.current = await (made ? made.tries.send({ body, before: known ? made.read(known) : [] }, post) : post());
        return latest.current;
      } catch (error) {
        isUnheard.current = !isRefusal(error);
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
    isUnheard.current = false;
    return latest.current;
  }

  return { query, look, send };
}
