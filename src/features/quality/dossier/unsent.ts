import { useState } from 'react';
import { store } from '@/core/deviceStore';
import { userId } from '@/core/session/ownWork';
import type { DossierCover } from './records';

/**
 * The dossier that was handed over and hasn't reached the customer's portal yet, as it was then. The phone remembers it:
 * nobody else knows that it is missing there.
 */
export function useUnsent(pid: number) {
  const key = `tavik_qd_unsent_${userId()}_${pid}`;
  const [cover, show] = useState<DossierCover | null>(() => JSON.parse(store.getNow(key) || 'null'));

  async function keep(next: DossierCover | null) {
    show(next);
    await (next ? store.set(key, JSON.stringify(next)) : store.del(key));
  }
  return [cover, keep] as const;
}
