import { addDays, addMonths, dayOfWeek, mondayOf } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { decimalParse } from '@/core/numbers';
import { upper } from '@/core/order';
import type { TimesheetMonth } from './records';

export type View = 'day' | 'week' | 'month';

/** What stands in a cell: hours, or an absence. */
export type CellValue = { hours: number; kind: '' | 'leave' | 'sick' };

/** Hours of a worker's day by kind of work. */
export type HoursByType = Record<string, number>;

const LONGEST_DAY = 16;

/** Hours without a kind of work. */
const NO_TYPE = '_other';

export const isWeekend = (day: string) => [0, 6].includes(dayOfWeek(day));

const firstOfMonth = (day: string) => `${day.slice(0, 7)}-01`;

export function shownDays(view: View, day: string): string[] {
  if (view === 'day') return [day];
  const first = view === 'week' ? mondayOf(day) : firstOfMonth(day);
  const end = view === 'week' ? addDays(first, 7) : addMonths(first, 1);
  const days: string[] = [];
  for (let each = first; each < end; each = addDays(each, 1)) days.push(each);
  return days;
}

/** The day to show after paging. Single days end with today, and its own month opens on it. */
export function moveBy(view: View, day: string, step: 1 | -1, today: string): string {
  if (view === 'week') return addDays(mondayOf(day), 7 * step);
  if (view === 'day') {
    const moved = addDays(day, step);
    return moved < today ? moved : today;
  }
  const first = addMonths(firstOfMonth(day), step);
  return first === firstOfMonth(today) ? today : first;
}

export function previousWorkday(day: string): string {
  const before = addDays(day, -1);
  return isWeekend(before) ? previousWorkday(before) : before;
}

/** The months that a view spans as one: what isn't kept by day is the first one's. */
export const mergeMonths = (months: TimesheetMonth[]): TimesheetMonth => months.reduce(merge);

const merge = (all: TimesheetMonth, next: TimesheetMonth): TimesheetMonth => ({
  ...all,
  hours: byWorker(all.hours, next.hours),
  alloc: byWorker(all.alloc, next.alloc),
  absent: byWorker(all.absent, next.absent),
  xhours: byWorker(all.xhours, next.xhours),
  days: { ...all.days, ...next.days },
  work: { ...all.work, ...next.work },
  dem_kg: { ...all.dem_kg, ...next.dem_kg },
  team: [...all.team, ...next.team.filter(({ worker_id }) => !all.team.some(each => each.worker_id === worker_id))],
});

function byWorker<T>(all: Record<string, Record<string, T>>, next: Record<string, Record<string, T>>) {
  const workers = Object.keys({ ...all, ...next });
  return Object.fromEntries(workers.map(worker => [worker, { ...all[worker], ...next[worker] }]));
}

export const hoursOf = ({ hours }: TimesheetMonth, worker: string, day: string) => toNumber(hours[worker]?.[day]);

export const totalOf = (month: TimesheetMonth, workers: readonly string[], days: readonly string[]) =>
  sum(workers, worker => sum(days, day => hoursOf(month, worker, day)));

export function valueAt(month: TimesheetMonth, worker: string, day: string): CellValue {
  const kind = month.absent[worker]?.[day];
  return { kind: kind === 'leave' || kind === 'sick' ? kind : '', hours: hoursOf(month, worker, day) };
}

/** The month with another value in one cell. Only that worker's records are made anew. */
export function withValue(month: TimesheetMonth, worker: string, day: string, { hours, kind }: CellValue) {
  const { [day]: _, ...absent } = month.absent[worker] ?? {};
  return {
    ...month,
    hours: { ...month.hours, [worker]: { ...month.hours[worker], [day]: hours } },
    absent: { ...month.absent, [worker]: kind ? { ...absent, [day]: kind } : absent },
  };
}

/** What was typed into a cell; null when it is neither hours nor one of the two letters. Empty clears the cell. */
export function readCell(text: string, leaveLetter: string, sickLetter: string): CellValue | null {
  const typed = upper(text.trim());
  // A capital I is what keyboards make of the Turkish İ for leave.
  if (typed === 'I' || typed === upper(leaveLetter)) return { hours: 0, kind: 'leave' };
  if (typed === upper(sickLetter)) return { hours: 0, kind: 'sick' };
  const hours = readHours(typed);
  return hours === null || hours > LONGEST_DAY ? null : { hours, kind: '' };
}

/** At most two digits before and after the comma; null for anything else. */
export const readHours = (text: string): number | null =>
  /^(\d{1,2}([.,]\d{1,2})?)?$/.test(text) ? (decimalParse(text) ?? 0) : null;

/** How a worker's day is split over kinds of work: never more than he was there. */
export function typesOf(month: TimesheetMonth, worker: string, day: string): HoursByType {
  const booked = Object.entries(month.alloc[worker]?.[day] ?? {})
    .map(([type, hours]) => [type, toNumber(hours)] as const)
    .filter(([type, hours]) => type !== NO_TYPE && hours > 0);
  const hours = hoursOf(month, worker, day);
  const all = sum(booked, ([, each]) => each);
  const share = all > hours ? hours / all : 1;
  return Object.fromEntries(booked.map(([type, each]) => [type, each * share]));
}

/**
 * The split after a kind of work was given these hours, or the whole day without any. His other kinds share the rest of
 * the day as they did before. Without the kind its hours are free.
 */
export function assign(month: TimesheetMonth, worker: string, day: string, type: string, isOn: boolean, text = '') {
  const before = typesOf(month, worker, day);
  const { [type]: _, ...others } = before;
  if (!isOn) return others;
  const hours = hoursOf(month, worker, day);
  const target = Math.min(decimalParse(text) ?? hours, hours);
  if (!(target > 0)) return before;
  const rest = hours - target;
  const all = sum(Object.values(others), each => each);
  const shares = rest > 0 ? Object.entries(others).map(([other, each]) => [other, (rest * each) / all]) : [];
  return { ...Object.fromEntries(shares), [type]: target } as HoursByType;
}

/** Hours and quantities of all these days by kind of work. */
export function sumsOf(month: TimesheetMonth, days: readonly string[]) {
  const hours: HoursByType = {};
  const quantities: HoursByType = {};
  for (const day of days) {
    for (const { worker_id } of month.team) {
      for (const [type, each] of Object.entries(typesOf(month, worker_id, day)))
        hours[type] = toNumber(hours[type]) + each;
    }
    for (const [type, { q }] of Object.entries(month.work[day] ?? {}))
      quantities[type] = toNumber(quantities[type]) + toNumber(q);
  }
  return { hours, quantities };
}

/** A working day that has passed without any entry. */
export function isMissing(month: TimesheetMonth, day: string, today: string): boolean {
  const { first_day, days, team } = month;
  const hasBegun = !!first_day && day >= first_day;
  if (!hasBegun || day >= today || isWeekend(day) || days[day] || !team.length) return false;
  return team.every(({ worker_id }) => {
    const { hours, kind } = valueAt(month, worker_id, day);
    return !hours && !kind;
  });
}

/** Saved days that wait for approval. */
export const unapproved = ({ days: saved, today }: TimesheetMonth, days: readonly string[]) =>
  days.filter(day => day <= today && saved[day] && saved[day].status !== 'approved');
