import { useRef } from 'react';
import { refresh } from '@/core/session/session';
import { loadInbox } from '../nav/inbox';
import { useRetries } from './useRetries';

const HOUR_MS = 3_600_000;

/** Whoever comes back to the app finds today's counts in the bar, and after an hour the projects that he got meanwhile. */
export function useFreshCounts() {
  const loadedAt = useRef(Date.now());
  useRetries(async () => {
    loadInbox();
    const isOld = Date.now() - loadedAt.current > HOUR_MS;
    if (isOld && (await refresh().catch(() => null))) loadedAt.current = Date.now();
  }, false);
}
