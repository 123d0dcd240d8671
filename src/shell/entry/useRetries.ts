import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';

const EVERY_MS = 30_000;

/** Tries again by itself: when the app comes to the front, and every 30 seconds as long as something waits. */
export function useRetries(retry: () => unknown, isWaiting = true) {
  const latest = useRef(retry);
  latest.current = retry;

  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => state === 'active' && latest.current());
    return () => subscription.remove();
  }, []);

  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => latest.current(), EVERY_MS);
    return () => clearInterval(timer);
  }, [isWaiting]);
}
