import { useContext, useEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { today } from './dates';
import { ScreenCtx, unsaved } from './leaving';

/**
 * For a page that is filled in day by day: whoever has left the app with today on screen comes back to the new day. It is
 * never another one under his hands: who works past midnight stays where he is, and so does who has left something
 * unsaved there, also in a sheet over the page.
 */
export function useNewDay(shown: string, open: (today: string) => unknown) {
  const screen = useContext(ScreenCtx);
  const latest = useRef({ shown, open });
  latest.current = { shown, open };
  useEffect(() => {
    let last = today();
    const subscription = AppState.addEventListener('change', state => {
      const before = last;
      last = today();
      if (state !== 'active' || last === before || latest.current.shown !== before) return;
      if (!unsaved.read().some(work => work.screen === screen)) latest.current.open(last);
    });
    return () => subscription.remove();
  }, []);
}
