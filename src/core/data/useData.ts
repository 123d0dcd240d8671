import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { today } from '../dates';
import { messageOf } from '../messageOf';
import { oneByOne } from '../oneByOne';
import { reuse } from '../reuse';
import { failureOf } from '../server/failure';
import { whenReached } from '../server/request';
import { useToday } from '../useToday';
import { cacheEntry, cacheGet, cacheSet, isOld } from './cache';
import { ofToday } from './ofToday';
import { useOldData } from './oldData';

type Loaded<T> = {
  /** Null until the first answer; a later failure keeps it, unless it is a refusal. Its `today` is always that day. */
  data: T | null;
  /** When it was loaded; 0 for nothing. */
  at: number;
  /** The last failure, ready for the user. */
  err: string;
  /** Its HTTP status; 0 when no answer came. */
  status?: number;
  /** Nothing to show yet. */
  loading: boolean;
  refreshing: boolean;
  /** When it was loaded, if that is long ago: the server is out of reach. The shell tells it above the page. */
  asOf?: number;
};

export type DataQuery<T> = Loaded<T> & {
  /** The phone's day when it was loaded. */
  day: string;
  reload(): Promise<void>;
  /** For pull to refresh. */
  refresh(): Promise<void>;
  /** Loads again, shows it and gives it: before a change of what others change too. A failure is the caller's. */
  look(): Promise<T>;
  /** A change is being sent, or prepared by a look. */
  busy: boolean;
  /**
   * Sends a change of this data and shows what becomes of it: `take` puts the reply into the data ("reply" when it is
   * the whole of it), else the data is loaded again. No load from before the change can undo it. A failure is the
   * caller's. Changes asked for meanwhile wait for their turn, or are dropped (undefined) where the screen says so.
   */
  change<R>(request: () => Promise<R>, take?: Take<T, R>): Promise<R | undefined>;
  /** Shows this until the next answer, for instance the server's reply to a change. */
  setData(next: T | ((data: T | null) => T)): void;
};

export type Take<T, R> = 'reply' | ((data: T, reply: R) => T);

const settled = <T>(data: T, at = Date.now()): Loaded<T> => ({
  data,
  at,
  err: '',
  loading: false,
  refreshing: false,
});

/** So old, an answer is asked for again when the phone comes out of the pocket. A look at the camera takes less. */
const OLD_MS = 60_000;

type Options = { focus?: boolean; key?: unknown; offline?: string; changes?: 'queue' | 'drop' };

/** So long the server may take before an old answer shows in its place. */
const PATIENCE_MS = 3_000;

/** Between two tries for an answer that is still missing once the line is back. */
const PAUSE_MS = 10_000;

/**
 * The data of a screen: loaded when it opens and whenever a dependency changes, with `focus` also on every return to
 * it or to the app. Only the load begun last counts.
 *
 * With a `key` the last answer shows at once while the fresh one is on its way. With `offline`, a key too, it shows only
 * where there is no line: for a page that is opened by links to what is new, or where work is ticked off.
 */
export function useData<T>(
  load: () => Promise<T>,
  deps: readonly unknown[] = [],
  { focus = false, key, offline, changes = 'queue' }: Options = {},
): DataQuery<T> {
  const name = key ?? offline;
  const cacheKey = name == null ? null : String(name);
  const shownAtOnce = key == null ? null : cacheKey;
  const watched = [...deps, cacheKey];
  const loader = useCallback(load, watched);

  const [state, setState] = useState<Loaded<T>>(() => {
    const cached = cacheGet<T>(shownAtOnce);
    return cached === undefined ? { ...settled(null, 0), loading: true } : settled(cached, cacheEntry(shownAtOnce)?.at);
  });
  const own = useRef({
    state,
    shownKey: state.data === null ? null : cacheKey,
    /** The number of the load begun last, and of the one that was answered last. */
    latest: 0,
    answered: 0,
    arrivedAt: 0,
    isMounted: true,
    inTurn: oneByOne(),
    changes: 0,
    isLoadDue: false,
    loader,
    run,
  }).current;
  own.loader = loader;
  own.run = run;
  useOldData(state.asOf);
  const now = useToday();
  const day = today(new Date(state.at));
  const data = useMemo(() => (day < now ? ofToday(state.data, now) : state.data), [state.data, day, now]);
  const [busy, setBusy] = useState(false);
  const [looks, setLooks] = useState(0);

  function put(next: Loaded<T>) {
    own.state = next;
    setState(next);
  }

  function arrive(data: T) {
    // Each reply is an object of its own, but what reads as before in it isn't.
    reuse<T | null>(own.state.data, data);
    cacheSet(cacheKey, data);
    own.shownKey = cacheKey;
    own.arrivedAt = Date.now();
    put(settled(data));
  }

  async function run(isRefresh: boolean) {
    const request = ++own.latest;
    const isCurrent = () => own.isMounted && own.latest === request;
    const cached = isRefresh || own.shownKey === cacheKey ? undefined : cacheGet<T>(shownAtOnce);
    if (cached !== undefined) {
      own.shownKey = cacheKey;
      put(settled(cached, cacheEntry(shownAtOnce)?.at));
    } else {
      const { data, loading } = own.state;
      put({ ...own.state, err: '', refreshing: isRefresh, loading: loading || (!isRefresh && data === null) });
    }
    const patience = cacheEntry(shownAtOnce) && setTimeout(() => isCurrent() && showOld(), PATIENCE_MS);
    try {
      const data = await loader();
      if (!isCurrent()) return;
      own.answered = request;
      arrive(data);
    } catch (error) {
      if (!isCurrent()) return;
      own.answered = request;
      fail(error);
    } finally {
      clearTimeout(patience);
    }
  }

  /** Where nothing of this key is on screen. */
  function showOld() {
    const old = own.shownKey === cacheKey ? undefined : cacheEntry<T>(cacheKey);
    if (!old) return;
    own.shownKey = cacheKey;
    put({ ...settled(old.data, old.at), asOf: old.at });
  }

  /** Who may no longer read it has nothing left of what he has read before; who is out of reach reads just that. */
  function fail(error: unknown) {
    const { status, kind } = failureOf(error);
    const failure = { err: messageOf(error), status, loading: false, refreshing: false };
    if (status === 403) {
      cacheSet(cacheKey, undefined);
      own.shownKey = null;
      return put({ ...settled(null, 0), ...failure });
    }
    const isOut = kind === 'net' || kind === 'server';
    if (isOut) showOld();
    const { at, asOf } = own.state;
    const isOldByNow = isOut && at > 0 && isOld(at);
    put({ ...own.state, asOf: asOf ?? (isOldByNow ? at : undefined), ...failure });
  }

  function show(data: T, err = own.state.err) {
    reuse<T | null>(own.state.data, data);
    if (own.shownKey === cacheKey) cacheSet(cacheKey, data, own.state.asOf);
    put({ ...own.state, at: own.state.at || Date.now(), data, err });
  }

  async function change<R>(request: () => Promise<R>, take?: Take<T, R>): Promise<R | undefined> {
    if (changes === 'drop' && own.changes) return undefined;
    own.changes++;
    setBusy(true);
    try {
      const reply = await own.inTurn(request);
      const isLoading = own.answered !== own.latest;
      own.answered = ++own.latest;
      // By now the screen may show another record, or nothing at all.
      const isShown = own.isMounted && own.loader === loader && own.state.data !== null;
      if (isShown && take) {
        if (take === 'reply') arrive(reply as unknown as T);
        // What failed before is made good by now.
        else show(take(own.state.data as T, reply), '');
      }
      own.isLoadDue ||= !isShown || !take || (isLoading && take !== 'reply');
      return reply;
    } catch (error) {
      // He may have lost more than the right to this: the page shows what is left to him.
      own.isLoadDue ||= failureOf(error).status === 403;
      throw error;
    } finally {
      own.changes--;
      if (!own.changes) await loadAfterChanges();
    }
  }

  async function look(): Promise<T> {
    const { latest } = own;
    // What was begun or changed since is newer.
    const isCurrent = () => own.isMounted && own.loader === loader && own.latest === latest;
    setLooks(count => count + 1);
    try {
      const data = await loader();
      if (isCurrent()) {
        own.answered = ++own.latest;
        arrive(data);
      }
      return data;
    } catch (error) {
      if (isCurrent() && failureOf(error).status === 403) fail(error);
      throw error;
    } finally {
      setLooks(count => count - 1);
    }
  }

  /** Nobody presses again before he sees what has become of his changes. */
  async function loadAfterChanges() {
    if (own.isLoadDue) {
      own.isLoadDue = false;
      if (own.isMounted) await own.run(false);
      else cacheSet(cacheKey, undefined);
    }
    if (!own.changes) setBusy(false);
  }

  useEffect(() => {
    own.isMounted = true;
    return () => {
      own.isMounted = false;
    };
  }, [own]);

  const isOut = !!state.asOf;
  useEffect(() => {
    if (!isOut) return;
    let last = 0;
    // The line is back, but the server may still fail on this.
    return whenReached(() => {
      if (Date.now() - last < PAUSE_MS) return;
      last = Date.now();
      own.run(false);
    });
  }, [isOut]);

  // A screen never changes its mind about `focus`, so the order of hooks stays the same.
  const useTrigger = focus ? useReturn : useChange;
  useTrigger(
    useCallback((isBackInApp = false) => {
      if (!isBackInApp || Date.now() - own.arrivedAt > OLD_MS) run(false);
    }, watched),
  );

  return {
    ...state,
    day,
    data,
    // Whoever has waited for something loads what the screen shows by then.
    reload: () => own.run(false),
    refresh: () => own.run(true),
    look,
    setData: next => show(next instanceof Function ? next(own.state.data) : next),
    busy: busy || looks > 0,
    change,
  };
}

type Trigger = (isBackInApp?: boolean) => void;

/** Runs the effect when the screen opens and whenever the effect itself is another one. */
const useChange = (effect: Trigger) => useEffect(() => effect(), [effect]);

/** The same, and on every return to the screen from another one, or from another app. */
const useReturn = (effect: Trigger) =>
  useFocusEffect(
    useCallback(() => {
      effect();
      const subscription = AppState.addEventListener('change', state => state === 'active' && effect(true));
      return () => subscription.remove();
    }, [effect]),
  );
