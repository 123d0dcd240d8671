import type { State } from '../state';
import { mondayOf, today } from '../steel/days';
import { sum } from '../steel/figures';
import { store } from '../store';
import type { Day } from './records';
import { bookedDays } from './sample';

/** The days of a project, the oldest first. */
export const days = store((state, pid: number) => bookedDays(state, pid));

export const hoursOf = ({ worker_hours }: Day) => sum(Object.values(worker_hours), hours => hours);

export type WorkWeek = { monday: string; area: Day['area']; heads: number; hours: number };

/** Who worked how long, week by week. */
export function workWeeks(state: State, pid: number): WorkWeek[] {
  const weeks = new Map<string, { monday: string; area: Day['area']; workers: Set<string>; hours: number }>();
  for (const day of days(state, pid)) {
    const { area } = day;
    const monday = mondayOf(day.work_date);
    const key = `${monday} ${area}`;
    const week = weeks.get(key) ?? { monday, area, workers: new Set(), hours: 0 };
    weeks.set(key, week);
    for (const worker of Object.keys(day.worker_hours)) week.workers.add(worker);
    week.hours += hoursOf(day);
  }
  return [...weeks.values()].map(({ workers, ...week }) => ({ ...week, heads: workers.size }));
}

const NOBODY = { heads: 0, hours: 0 };

/** The current week of an area. */
export const workNow = (state: State, pid: number, area: Day['area']) =>
  workWeeks(state, pid).find(week => week.area === area && week.monday === mondayOf(today())) ?? NOBODY;
