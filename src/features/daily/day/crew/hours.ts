import { toNumber } from '@/core/figures';
import { allocSum, type DayForm, differ, equalSplit, itemsOf } from '../dayForm';
import type { DayRecord, DayWorker } from '../records';

/** Of an ordinary day. */
export const usualHours = ({ std_hours }: Pick<DayRecord, 'std_hours'>) => toNumber(std_hours) || 8;

/** Those of the other company who haven't been there. */
export const othersOf = ({ team_other }: DayRecord, crew: readonly DayWorker[]) =>
  team_other.filter(({ worker_id }) => !crew.some(member => member.worker_id === worker_id));

/** What counts of the hours someone types. */
export const quarters = (value: number | '') => Math.min(16, Math.max(0, Math.round(Number(value) * 4) / 4));

/** Someone was there that long, and worked on everything. */
export function setPresent(form: DayForm, worker: string, hours: number) {
  form.alloc[worker] = Object.fromEntries(form.items.map(({ key }) => [key, 0]));
  setHours(form, worker, hours);
}

export function setAway(form: DayForm, worker: string) {
  delete form.work[worker];
  delete form.alloc[worker];
}

export function setHours(form: DayForm, worker: string, hours: number) {
  form.work[worker] = hours;
  equalSplit(form, worker);
}

/** Who isn't on every item yet. */
export const missingOn = (form: DayForm) =>
  Object.keys(form.work).filter(worker => itemsOf(form, worker).length < form.items.length);

/** Puts someone on an item or takes him off it. Who wasn't there yet has come for this item alone. */
export function toggleOn(form: DayForm, worker: string, item: string, usual: number) {
  const { [item]: share, ...others } = form.alloc[worker] ?? {};
  form.alloc[worker] = share === undefined ? { ...others, [item]: 0 } : others;
  setHours(form, worker, form.work[worker] ?? usual);
}

/** How the hours of someone with several items are divided. */
export type Split = {
  worker: string;
  name: string;
  hours: number;
  sum: number;
  isWrong: boolean;
  shares: { item: string; label: string; hours: number }[];
};

export const splitsOf = (form: DayForm, crew: readonly DayWorker[]): Split[] =>
  crew.flatMap(({ worker_id: worker, name }) => {
    const items = itemsOf(form, worker);
    if (items.length < 2) return [];
    const hours = form.work[worker] ?? 0;
    const sum = allocSum(form, worker);
    const shares = items.map(({ key, label }) => ({ item: key, label, hours: form.alloc[worker]?.[key] ?? 0 }));
    return [{ worker, name, hours, sum, isWrong: differ(sum, hours), shares }];
  });
