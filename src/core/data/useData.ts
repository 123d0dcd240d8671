import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { messageOf } from '../messageOf';
import { cacheGet, cacheSet } from './cache';

type Loaded<T> = {
  /** Null until the first answer; a later failure keeps it. */
  data: T | null;
  /** The last failure, ready for the user. */
  err: string;
  /** Its HTTP status; 0 when no answer came. */
  status?: number;
  /** Nothing to show yet. */
  loading: boolean;
  refreshing: boolean;
};

export type DataQuery<T> = Loaded<T> & {
  reload(): Promise<void>;
  /** For pull to refresh. */
  refresh(): Promise<void>;
  /** Shows this until the next answer, for instance the server's reply to a change. */
  setData(next: T | ((data: T | null) => T)): void;
};

const settled = <T>(data: T): Loaded<T> => ({ data, err: '', loading: false, refreshing: false });

/**
 * The data of a screen: loaded when it opens and whenever a dependency changes, with `focus` also on every return to
 * it. With a `key` the last answer shows at once while the fresh one is on its way. Only the load begun last counts.
 */
export function useData<T>(
  load: () => Promise<T>,
  deps: readonly unknown[] = [],
  { focus = false, key }: { focus?: boolean; key?: unknown } = {},
): DataQuery<T> {
  const cacheKey = key === undefined || key === null ? null : String(key);
  const watched = [...deps, cacheKey];
  const loader = useCallback(load, watched);

  const [state, setState] = useState<Loaded<T>>(() => {
    const cached = cacheGet<T>(cacheKey);
    return cached === undefined ? { data: null, err: '', loading: true, refreshing: false } : settled(cached);
  });
  const own = useRef({ state, shownKey: state.data === null ? null : cacheKey, latest: 0, isMounted: true }).current;

  function put(next: Loaded<T>) {
    own.state = next;
    setState(next);
  }

  async function run(isRefresh: boolean) {
    const request = ++own.latest;
    const isCurrent = () => own.isMounted && own.latest === request;
    const cached = isRefresh || own.shownKey === cacheKey ? undefined : cacheGet<T>(cacheKey);
    if (cached !== undefined) {
      own.shownKey = cacheKey;
      put(settled(cached));
    } else {
      const { data, loading } = own.state;
      put({ ...own.state, err: '', refreshing: isRefresh, loading: loading || (!isRefresh && data === null) });
    }
    try {
      const data = await loader();
      if (!isCurrent()) return;
      cacheSet(cacheKey, data);
      own.shownKey = cacheKey;
      put(settled(data));
    } catch (error) {
      if (!isCurrent()) return;
      const { status = 0 } = error as { status?: number };
      put({ ...own.state, err: messageOf(error), status, loading: false, refreshing: false });
    }
  }

  useEffect(() => {
    own.isMounted = true;
    return () => {
      own.isMounted = false;
    };
  }, [own]);

  // A screen never changes its mind about `focus`, so the order of hooks stays the same.
  const useTrigger = focus ? useFocusEffect : useChange;
  useTrigger(
    useCallback(() => {
      run(false);
    }, watched),
  );

  return {
    ...state,
    reload: () => run(false),
    refresh: () => run(true),
    setData(next) {
      const data = next instanceof Function ? next(own.state.data) : next;
      if (own.shownKey === cacheKey) cacheSet(cacheKey, data);
      put({ ...own.state, data });
    },
  };
}

/** Runs the effect when the screen opens and whenever the effect itself is another one. */
const useChange = (effect: () => void) => useEffect(effect, [effect]);
