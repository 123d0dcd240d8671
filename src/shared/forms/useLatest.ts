import { useEffect, useRef } from 'react';

/**
 * What a form has by now, and null once it is closed: for whatever takes a while, such as a photo that is prepared or on
 * its way.
 */
export function useLatest<T>(value: T) {
  const latest = useRef<T | null>(null);
  latest.current = value;
  useEffect(
    () => () => {
      latest.current = null;
    },
    [],
  );
  return latest;
}
