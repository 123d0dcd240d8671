import { useEffect, useReducer } from 'react';
import { AppState } from 'react-native';
import { latestDay } from './when';

/** The day that it is, also when the phone comes out of the pocket in the morning with the screen as it was left. */
export function useLatestDay(loaded: string): string {
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => state === 'active' && drawAgain());
    return () => subscription.remove();
  }, []);
  return latestDay(loaded);
}
