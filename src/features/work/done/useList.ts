import { useDeferredValue, useMemo, useState } from 'react';
import { workByAssembly } from '../units/model';
import { workQuick } from '../units/prefs';
import type { WorkDoneData } from '../units/records';
import { NO_FILTER, type WorkFilter, type WorkGroup, workRows, workVisibleGroups } from '../units/rows';

const FIRST = 60;
const MORE = 100;

const NONE: ReadonlySet<string> = new Set();

/** The set with the key, or without it when it was in there. */
export const toggled = (keys: ReadonlySet<string>, key: string): ReadonlySet<string> =>
  new Set(keys.has(key) ? [...keys].filter(each => each !== key) : [...keys, key]);

/** What the user has chosen to see. It outlives a change of the area or the day. */
export function useChosen() {
  const [filter, setFilter] = useState<WorkFilter>(() => ({ ...NO_FILTER, quick: workQuick() }));
  const [folded, setFolded] = useState(NONE);
  const [reopened, setReopened] = useState(NONE);
  return { filter, setFilter, folded, setFolded, reopened, setReopened };
}

export type Chosen = ReturnType<typeof useChosen>;

/** The parts to list, by their groups; at first not all of them. */
export function useList(data: WorkDoneData | null, { filter, folded }: Pick<Chosen, 'filter' | 'folded'>) {
  const [most, setMost] = useState({ filter, n: FIRST });
  const wanted = useDeferredValue(filter);
  const rows = useMemo(() => (data ? workRows(data, wanted) : []), [data, wanted]);
  const groups = useMemo(() => (data ? workVisibleGroups(data, rows) : []), [data, rows]);
  const n = most.filter === filter ? most.n : FIRST;

  const open = groups.flatMap(({ key, rows }) => (folded.has(key) ? [] : rows));
  let left = n;
  const shown = groups.flatMap((group): (WorkGroup & { shown: WorkGroup['rows'] })[] => {
    const own = folded.has(group.key) ? [] : group.rows.slice(0, left);
    left -= own.length;
    return own.length || folded.has(group.key) ? [{ ...group, shown: own }] : [];
  });
  return {
    rows,
    /** Those that can be selected. */
    open,
    groups: shown,
    byAssembly: useMemo(() => !!data && workByAssembly(data), [data]),
    hidden: Math.max(0, open.length - n),
    showMore: () => setMost({ filter, n: n + MORE }),
  };
}

export type List = ReturnType<typeof useList>;
