import { addDays } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { progressItem } from '@/steel/progress';
import type { ProgressItem } from '@/steel/records';
import { partKey, searchText } from '../../day/dayForm';
import type { DayPart, DayPartList } from '../../day/records';
import { isWeekend } from '../../timesheet/timesheetModel';
import type { DailyWeek } from '../records';

/** A new percentage of a step, and the one that its user saw; without that, the one that is known now. */
type Edit = { part: string; step: string; pct: number; old?: number };

/** By part and step. */
export type Edits = Record<string, Edit>;

/** The day that progress is entered for, unless another one is chosen: the last working day. None in a week to come. */
export function workDate({ mon, today }: DailyWeek): string {
  if (mon > today) return '';
  const friday = addDays(mon, 4);
  let date = friday < today ? friday : today;
  while (date > mon && isWeekend(date)) date = addDays(date, -1);
  return date;
}

/** Nothing is left to do, or there is nothing to do in this area. */
const isDone = ({ pct, off }: DayPart, steps: DayPartList['steps']) =>
  steps.every(({ key }) => off.includes(key) || toNumber(pct[key]) >= 99.95);

export type Wanted = { search: string; type: string; stage: string; isOpen: boolean };

/** Finds parts among thousands at each key: the texts to search are put together once. */
export function partFinder({ parts, steps, type_names }: DayPartList) {
  const all = parts.map(part => ({
    part,
    text: searchText(part, type_names),
    done: isDone(part, steps),
  }));
  return ({ search, type, stage, isOpen }: Wanted, edits: Edits): DayPart[] => {
    const edited = new Set(Object.values(edits).map(edit => edit.part));
    const wanted = foldTr(search.trim());
    return all
      .filter(
        ({ part, text, done }) =>
          (!type || part.type_key === type) &&
          (!stage || String(part.stage ?? '') === stage) &&
          text.includes(wanted) &&
          !(isOpen && done && !edited.has(partKey(part))),
      )
      .map(({ part }) => part);
  };
}

/** What is to be sent, and how many of it are lower than before. */
export function changesOf(parts: ReadonlyMap<string, DayPart>, edits: Edits, work_date: string, reason?: string) {
  const items: ProgressItem[] = [];
  let lowered = 0;
  for (const { part: key, step: step_key, pct, old } of Object.values(edits)) {
    const part = parts.get(key);
    const now = toNumber(part?.pct[step_key]);
    if (!part || pct === now) continue;
    const isLower = pct < now;
    if (isLower) lowered++;
    items.push(progressItem(part, { step_key, pct, old: old ?? now }, { work_date, reason: isLower ? reason : '' }));
  }
  return { items, lowered };
}

/** Without those that the server has by now. */
export const notYetSaved = (parts: ReadonlyMap<string, DayPart>, edits: Edits): Edits =>
  Object.fromEntries(
    Object.entries(edits).filter(([, { part, step, pct }]) => toNumber(parts.get(part)?.pct[step]) !== pct),
  );
