import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { NetError } from '@/core/server/request';
import { wt } from '@/core/server/webDict';
import { inWords } from '@/features/purchasing/fault';
import { readShippingBoot, type ShippingBoot } from '../records';

/** Whether what a change is about is still as the user saw it. */
type Check = (now: ShippingBoot) => boolean;

const withoutResult = (boot: ShippingBoot | null) => ({ ...boot, result: undefined });

/** The shipping of a project. Every change answers with all of it. */
export function useBoard(pid: number) {
  const path = (action: string) => `/api/ship.php?a=${action}&pid=${pid}`;
  const load = () => api(path('boot')).then(readShippingBoot);
  const query = useData(load, [pid], { focus: true, changes: 'drop' });
  // Several changes in a row begin before the screen is drawn again.
  const latest = useRef(query.data);
  latest.current = query.data;
  /** What the user saw when the answer to his last change was lost: it may have been made. */
  const unsure = useRef<ShippingBoot | null>(null);

  /**
   * Sends a change, and shows what becomes of it. With a check, or after a lost answer, the board is read afresh first:
   * where it has changed, it is shown, and nothing is sent. Undefined while another change is on its way.
   */
  async function change(action: string, body: object, check?: Check): Promise<ShippingBoot | undefined> {
    const shown = latest.current;
    let hasChanged = false;
    async function send() {
      const before = unsure.current;
      if (check || before) {
        const now = await load();
        unsure.current = null;
        hasChanged = check?.(now) === false || (!!before && !isSame(withoutResult(now), withoutResult(before)));
        if (hasChanged) return now;
      }
      return api(path(action), body)
        .then(readShippingBoot)
        .catch(error => {
          if (error instanceof NetError) unsure.current = shown;
          throw error;
        });
    }
    const boot = await inWords(query.change(send, 'reply'));
    if (boot) latest.current = boot;
    if (hasChanged) throw new Error(wt('p5.ship.err.state'));
    return boot;
  }

  return { query, change };
}
