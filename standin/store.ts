import type { State } from './state';

/**
 * Records of an area: made when they are first asked for, and kept as long as their server.
 *
 *     const purchases = store((state, pid: number) => sample(pid));    // of each project
 *     const suppliers = store(() => structuredClone(SUPPLIERS));       // of the company
 */
export function store<T, Of extends [pid?: number] = []>(make: (state: State, ...of: Of) => T) {
  const kept = new WeakMap<State, Map<number | undefined, T>>();
  return (state: State, ...of: Of): T => {
    const all = kept.get(state) ?? new Map<number | undefined, T>();
    kept.set(state, all);
    const [pid] = of;
    if (!all.has(pid)) all.set(pid, make(state, ...of));
    return all.get(pid) as T;
  };
}

/** The id of a new record among these. */
export const nextId = (records: readonly { id?: number | null }[]) =>
  Math.max(0, ...records.map(({ id }) => id ?? 0)) + 1;
