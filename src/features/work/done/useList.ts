import { useDeferredValue, useMemo, useState } from 'react';
import type { WorkUnit } from '@/steel/workRecords';
import { workByAssembly } from '../units/model';
import { workQuick } from '../units/prefs';
import type { WorkDoneData } from '../units/records';
import { NO_FILTER, type WorkFilter, type WorkGroup, workRows, workVisibleGroups } from '../units/rows';

const FIRST = 60;
const MORE = 100;

const NONE: ReadonlySet<string> = new Set();
const NO_FOLDS: ReadonlyMap<string, boolean> = new Map();

/** The set with the key, or without it when it was in there. */
export const toggled = (keys: ReadonlySet<string>, key: string): ReadonlySet<string> =>
  new Set(keys.has(key) ? [...keys].filter(each => each !== key) : [...keys, key]);

/** What the user has chosen to see. It outlives a change of the area or the day. */
export function useChosen() {
  const [filter, setFilter] = useState<WorkFilter>(() => ({ ...NO_FILTER, quick: workQuick() }));
  /** The groups that he has folded or opened. */
  const [folds, setFolds] = useState(NO_FOLDS);
  const [reopened, setReopened] = useState(NONE);
  return { filter, setFilter, folds, setFolds, reopened, setReopened };
}

export type Chosen = ReturnType<typeof useChosen>;

/** The parts to list, by their groups; at first not all of them. */
export function useList(data: WorkDoneData | null, { filter, folds }: Pick<Chosen, 'filter' | 'folds'>) {
  const [most, setMost] = useState({ filter, n: FIRST });
  const wanted = useDeferredValue(filter);
  const rows = useMemo(() => (data ? workRows(data, wanted) : []), [data, wanted]);
  const n = most.filter === filter ? most.n : FIRST;
  const byAssembly = useMemo(() => !!data && workByAssembly(data), [data]);
  const groups = useMemo(() => (data ? workVisibleGroups(data, rows, byAssembly) : []), [data, rows]);
  const isFiltered = Object.values(wanted).some(Boolean);
  // Found out with each load only: what is finished now doesn't vanish under the thumb.
  const finished = useMemo(
    () => new Set(groups.flatMap(({ key, isDone }) => (!isFiltered && isDone ? key : []))),
    [data?.cols, isFiltered],
  );
  const lists = useMemo(() => {
    const folded = new Set(groups.flatMap(({ key }) => ((folds.get(key) ?? finished.has(key)) ? key : [])));
    const open = groups.filter(({ key }) => !folded.has(key)).flatMap(group => group.rows);
    let left = n;
    const lines = groups.flatMap((group): (WorkGroup | WorkUnit)[] => {
      const own = folded.has(group.key) ? [] : group.rows.slice(0, left);
      left -= own.length;
      return own.length || folded.has(group.key) ? [group, ...own] : [];
    });
    return {
      /** The heads of the groups, each with its parts after it. */
      lines,
      /** Those that can be selected. */
      pickable: open.filter(({ cancelled }) => !cancelled).map(({ key }) => key),
      hidden: Math.max(0, open.length - n),
      folded,
    };
  }, [groups, folds, finished, n]);
  return { ...lists, rows, byAssembly, showMore: () => setMost({ filter, n: n + MORE }) };
}

export type List = ReturnType<typeof useList>;
