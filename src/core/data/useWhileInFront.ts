import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { AppState } from 'react-native';

/**
 * Asks again every so many milliseconds while the page is in front, and at once when the user comes back to the app. The
 * next question waits for the answer, and a failed one for its turn. `ask` can find out whether its answer still counts:
 *
 *     useWhileInFront(async isInFront => {
 *       const { ver } = await api<{ ver: number }>('…');
 *       if (isInFront() && ver !== query.data?.ver) await query.reload();
 *     }, 5000);
 */
export function useWhileInFront(ask: (isInFront: () => boolean) => Promise<unknown>, every: number) {
  const latest = useRef(ask);
  latest.current = ask;
  /** Also for a page that is left and opened again before the answer is there. */
  const isAsking = useRef(false);

  useFocusEffect(
    useCallback(() => {
      let isHere = true;
      const isInFront = () => isHere && AppState.currentState !== 'background';

      async function look() {
        if (isAsking.current || !isInFront()) return;
        isAsking.current = true;
        try {
          await latest.current(isInFront);
        } catch {
          // The next one may get through.
        }
        isAsking.current = false;
      }

      const timer = setInterval(look, every);
      const app = AppState.addEventListener('change', look);
      return () => {
        isHere = false;
        clearInterval(timer);
        app.remove();
      };
    }, [every]),
  );
}
