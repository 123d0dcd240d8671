import { useDeferredValue, useMemo, useState } from 'react';
import type { WorkUnit } from '@/steel/workRecords';
import { DONE, workAreaPct, workByAssembly } from '../units/model';
import { workQuick } from '../units/prefs';
import type { WorkDoneData } from '../units/records';
import { NO_FILTER, type WorkFilter, type WorkGroup, workRows, workVisibleGroups } from '../units/rows';

const FIRST = 60;
const MORE = 100;

const NONE: ReadonlySet<string> = new Set();
const NO_FOLDS: ReadonlyMap<string, boolean> = new Map();

/** Finished parts that stand together, on a single line. */
export type Finished = { key: string; finished: WorkUnit[] };

const isFinished = (data: WorkDoneData, unit: WorkUnit) => !unit.cancelled && (workAreaPct(data, unit) ?? 0) >= DONE;

function foldFinished(rows: readonly WorkUnit[], isFolded: (unit: WorkUnit) => boolean) {
  const lines: (WorkUnit | Finished)[] = [];
  for (const unit of rows) {
    const last = lines.at(-1);
    if (!isFolded(unit)) lines.push(unit);
    else if (last && 'finished' in last) last.finished.push(unit);
    else lines.push({ key: unit.key, finished: [unit] });
  }
  return lines.flatMap(line => ('finished' in line && line.finished.length === 1 ? line.finished : line));
}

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
  const done = useMemo(
    () => new Set(data && !isFiltered ? rows.flatMap(unit => (isFinished(data, unit) ? unit.key : [])) : []),
    [data?.cols, isFiltered],
  );
  /** The finished parts that he has unfolded. */
  const [opened, setOpened] = useState(NONE);
  const lists = useMemo(() => {
    // What somebody has taken back since is to be done again.
    const folded = new Set(
      groups.flatMap(({ key, isDone }) => ((folds.get(key) ?? (isDone && finished.has(key))) ? key : [])),
    );
    const isFolded = (unit: WorkUnit) =>
      !!data && done.has(unit.key) && !opened.has(unit.key) && isFinished(data, unit);
    const open = groups.map(group => ({
      group,
      // Whoever opens a finished group wants to see its parts.
      rows: folded.has(group.key) ? [] : group.isDone ? group.rows : foldFinished(group.rows, isFolded),
    }));
    const listed = open.flatMap(({ rows }) => rows);
    let left = n;
    const lines = open.flatMap(({ group, rows }): (WorkGroup | Finished | WorkUnit)[] => {
      const own = rows.slice(0, left);
      left -= own.length;
      return own.length || folded.has(group.key) ? [group, ...own] : [];
    });
    return {
      /** The heads of the groups, each with its parts after it. */
      lines,
      /** Those that can be selected: none that is folded away. */
      pickable: listed.flatMap(line => ('finished' in line || line.cancelled ? [] : line.key)),
      hidden: Math.max(0, listed.length - n),
      folded,
    };
  }, [groups, folds, finished, done, opened, n]);
  const openFinished = (units: readonly WorkUnit[]) =>
    setOpened(now => new Set([...now, ...units.map(({ key }) => key)]));
  return { ...lists, rows, byAssembly, openFinished, showMore: () => setMost({ filter, n: n + MORE }) };
}

export type List = ReturnType<typeof useList>;
