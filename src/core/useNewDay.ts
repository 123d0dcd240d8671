import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { today } from './dates';

/**
 * For a page that is filled in day by day: whoever has left the app with today on screen comes back to the new day. It is
 * never another one under his hands: who works past midnight stays where he is.
 */
export function useNewDay(shown: string, open: (today: string) => unknown) {
  const latest = useRef({ shown, open });
  latest.current = { shown, open };
  useEffect(() => {
    let last = today();
    const subscription = AppState.addEventListener('change', state => {
      const before = last;
      last = today();
      if (state === 'active' && last !== before && latest.current.shown === before) latest.current.open(last);
    });
    return () => subscription.remove();
  }, []);
}
