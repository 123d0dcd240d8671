import { useCallback, useRef } from 'react';

/** The same function for good, which calls the latest one: rows that get it aren't drawn again when their list is. */
export function useStable<Given extends unknown[], Reply>(call: (...given: Given) => Reply) {
  const latest = useRef(call);
  latest.current = call;
  return useCallback((...given: Given) => latest.current(...given), []);
}
