import { onDataCleared } from '@/core/data/cache';
import { isSame } from '@/core/isSame';
import type { LiveStore } from '@/core/liveStore';

export const FRESH_MS = 30_000;

type Load = { at: number; isRunning: boolean };

/**
 * Decides when the navigation's records are loaded again: one load of a key at a time, and none while the last is
 * younger than 30 seconds, unless forced. A failure stays silent. An answer for an earlier user or language is dropped.
 */
export function freshLoads() {
  let loads = new Map<string, Load>();
  onDataCleared(() => {
    loads = new Map();
  });

  return {
    async load<T>(
      key: string,
      force: boolean,
      fetch: () => Promise<T>,
      keep: (answer: T) => void,
      fail?: (error: unknown) => void,
    ) {
      const begun = loads;
      const load: Load = begun.get(key) ?? { at: 0, isRunning: false };
      if (load.isRunning || (!force && Date.now() - load.at < FRESH_MS)) return;
      begun.set(key, load);
      load.isRunning = true;
      try {
        const answer = await fetch();
        if (begun !== loads) return;
        load.at = Date.now();
        keep(answer);
      } catch (error) {
        // What was shown before stays; the next one who needs it asks again.
        if (begun === loads) fail?.(error);
      } finally {
        load.isRunning = false;
      }
    },
    /** Another answer has just brought this one too. */
    markFresh(key: string) {
      loads.set(key, { at: Date.now(), isRunning: false });
    },
  };
}

/** Most answers bring nothing new; then nothing that follows the store is drawn again. */
export function writeIfNew<T>(store: LiveStore<T>, next: T) {
  if (!isSame(next, store.read())) store.write(next);
}
