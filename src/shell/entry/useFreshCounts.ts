import { useRef } from 'react';
import { keepLang, refresh } from '@/core/session/session';
import { loadInbox } from '../nav/inbox';
import { useRetries } from './useRetries';

const HOUR_MS = 3_600_000;

/** Whoever comes back to the app finds today's counts in the bar, and after an hour the projects that he got meanwhile. */
export function useFreshCounts() {
  const loadedAt = useRef(Date.now());
  useRetries(async () => {
    loadInbox();
    if (Date.now() - loadedAt.current < HOUR_MS) return;
    // The app takes over the server's language: that has to be the right one first.
    await keepLang();
    if (await refresh().catch(() => null)) loadedAt.current = Date.now();
  }, false);
}
