import { useEffect } from 'react';
import { type Place, usePlace } from '@/core/frontPage';
import { failureOf } from '@/core/server/failure';
import { ownWork } from '@/core/session/ownWork';

const unheard = ownWork<Place | null>(null, 'week', undefined, place => place && { n: 1, ...place });

const weekOf = (pid: number, monday = '') => unheard(`${pid} ${monday}`);

/** For the guards of these tables: what waits may also stay. Whoever leaves without it gives up both of them. */
export function unheardGuard(pid: number, monday: string | undefined, drop: () => void) {
  const waits = weekOf(pid, monday);
  return {
    waits: () => waits.read() !== null,
    forget() {
      drop();
      waits.write(null);
    },
  };
}

/** Sends what is typed into a week's tables. While nobody has answered, the shell counts it and leads back to that week. */
export function useUnheard(pid: number, monday: string, isTyped: boolean) {
  const waits = weekOf(pid, monday);
  const placeNow = usePlace();
  useEffect(() => {
    if (!isTyped) waits.write(null);
  }, [waits, isTyped]);

  return async (run: Promise<unknown>) => {
    const here = placeNow();
    try {
      await run;
    } catch (error) {
      if (failureOf(error).kind !== 'reject') waits.write(here);
      throw error;
    }
  };
}
