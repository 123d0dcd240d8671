import { useMemo } from 'react';
import { store } from '@/core/deviceStore';
import { useLive } from '@/core/liveStore';
import { ownWork, userId } from '@/core/session/ownWork';
import type { Delivery, DossierCover } from './records';

/** The cover as it was handed over, and by whom; unknown while the server hasn't answered. */
type Unsent = { cover: DossierCover; by?: Delivery['by'] };

/** Undefined until it changes: then the phone's memory tells. */
const works = ownWork<Unsent | null | undefined>(undefined);

/**
 * The dossier that was handed over and hasn't reached the customer's portal yet. The phone remembers it: nobody else
 * knows that it is missing there.
 */
export function useUnsent(pid: number) {
  const key = `tavik_qd_unsent_${userId()}_${pid}`;
  const work = works(pid);
  const changed = useLive(work);
  const remembered = useMemo<Unsent | null>(() => JSON.parse(store.getNow(key) || 'null'), [key]);

  async function keep(next: Unsent | null) {
    work.write(next);
    await (next ? store.set(key, JSON.stringify(next)) : store.del(key));
  }
  return [changed === undefined ? remembered : changed, keep] as const;
}
