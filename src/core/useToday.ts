import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { today } from './dates';

const MINUTE_MS = 60_000;

const watchers = new Set<() => void>();
let stop = () => {};

/** All of them look at the clock together. */
function look() {
  for (const watcher of [...watchers]) watcher();
}

function watch(watcher: () => void) {
  if (!watchers.size) {
    const timer = setInterval(look, MINUTE_MS);
    const app = AppState.addEventListener('change', look);
    stop = () => {
      clearInterval(timer);
      app.remove();
    };
  }
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
    if (!watchers.size) stop();
  };
}

/**
 * The phone's own day, for what is drawn: on the next one it is drawn again, at midnight or when the phone comes out of
 * the pocket in the morning. A `memo` whose texts depend on the day needs it, or gets the day from outside.
 */
export const useToday = () => useSyncExternalStore(watch, today, today);
