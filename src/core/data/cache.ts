import { liveStore } from '../liveStore';

/** All pages of a long day: without a line they open from here. */
const MOST_ENTRIES = 200;
const FRESH_MS = 30 * 60_000;

/** In the order of writing, the oldest first. */
const cache = new Map<string, { data: unknown; at: number }>();
const clearings = new Set<() => void>();

/** What was last loaded under the key, and when, however long ago: for want of a line. */
export const cacheEntry = <T>(key: string | null) =>
  key === null ? undefined : (cache.get(key) as { data: T; at: number } | undefined);

export const isOld = (at: number) => Date.now() - at > FRESH_MS;

/** The same to be shown at once; undefined when there is nothing, or nothing fresh enough. */
export function cacheGet<T>(key: string | null): T | undefined {
  const entry = cacheEntry<T>(key);
  return entry && !isOld(entry.at) ? entry.data : undefined;
}

/** Undefined forgets the entry. */
export function cacheSet(key: string | null, data: unknown, at = Date.now()) {
  if (key === null) return;
  cache.delete(key);
  if (data === undefined) return;
  cache.set(key, { data, at });
  for (const oldest of cache.keys()) {
    if (cache.size <= MOST_ENTRIES) break;
    cache.delete(oldest);
  }
}

let turn = 0;

/** Called whenever loaded data could belong to another user, role or language. */
export function clearDataCache() {
  turn++;
  cache.clear();
  for (const clear of clearings) clear();
}

/** Stores of loaded data outside this cache empty themselves with it. */
export function onDataCleared(clear: () => void) {
  clearings.add(clear);
}

/** Loaded data that many screens follow. */
export function loadedStore<T>(none: T) {
  const store = liveStore(none);
  onDataCleared(() => store.write(none));
  return store;
}

/** What a request for data answers; null when it comes too late, after the data was cleared. */
export async function inTime<T>(answer: Promise<T>): Promise<T | null> {
  const asked = turn;
  const data = await answer;
  return asked === turn ? data : null;
}
