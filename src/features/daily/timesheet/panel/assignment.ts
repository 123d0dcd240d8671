import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { shortHours } from '../../day/dayForm';
import type { TimesheetMonth } from '../records';
import { assign, type HoursByType, hoursOf, readHours, typesOf } from '../timesheetModel';

/** Whether someone worked on a kind of work, and how long as typed. */
export type Choice = { isOn: boolean; hours: string };

/** By worker. */
export type Choices = Record<string, Choice>;

export const presentOn = (month: TimesheetMonth, day: string) =>
  month.team.filter(({ worker_id }) => hoursOf(month, worker_id, day) > 0);

/** Hours of a worker's day that have no kind of work. */
export function freeHours(month: TimesheetMonth, worker: string, day: string): number {
  const free = hoursOf(month, worker, day) - sum(Object.values(typesOf(month, worker, day)), hours => hours);
  return free > 0.01 ? free : 0;
}

/** Who works on it now. For everyone else the hours that he could still give it. */
export const choicesFor = (month: TimesheetMonth, day: string, type: string): Choices =>
  Object.fromEntries(
    presentOn(month, day).map(({ worker_id }) => {
      const own = typesOf(month, worker_id, day)[type] ?? 0;
      const hours = own || freeHours(month, worker_id, day);
      return [worker_id, { isOn: own > 0, hours: hours ? shortHours(hours) : '' }];
    }),
  );

/** The new days of those whose choice was changed. */
export function assigned(month: TimesheetMonth, day: string, type: string, changed: Choices) {
  const people: Record<string, HoursByType> = {};
  for (const [worker, { isOn, hours }] of Object.entries(changed)) {
    if (isOn && readHours(hours) === null) throw new Error(wt('hg.pj_max'));
    if (isOn || type in typesOf(month, worker, day)) people[worker] = assign(month, worker, day, type, isOn, hours);
  }
  return people;
}
