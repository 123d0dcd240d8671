import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import type { SeriesHost } from '../base/host';
import type { Step } from './useDayDraft';

/** Opens the other step of the day once something is saved, unless the user has gone elsewhere by then. */
export function useGoOn({ data: boot, go }: SeriesHost) {
  const isHere = useRef(false);
  useFocusEffect(
    useCallback(() => {
      isHere.current = true;
      return () => {
        isHere.current = false;
      };
    }, []),
  );
  return (step: Step) => isHere.current && go(step, { d: boot.date ?? '' });
}
