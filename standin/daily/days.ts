import { mondayOf, stamp, today } from '../days';
import { tell } from '../notifications/deeds';
import { isSample } from '../sample/projects';
import type { Account, State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import { date } from '../words';
import type { Day, DayKey } from './records';
import { bookedDays } from './sample';

/** The days of a project, the oldest first. */
export const days = store((state, pid: number) => (isSample(pid) ? bookedDays(state, pid) : []));

export const hoursOf = ({ worker_hours }: Day) => sum(Object.values(worker_hours), hours => hours);

/** For approval. */
export const isWaiting = (day: Day) => day.status === 'saved' && hoursOf(day) > 0;

/** Each day once, whatever extra work it has: it is approved when all its records are. */
export function wholeDays(all: Day[]): Omit<Day, 'sub'>[] {
  const days = new Map<string, Day>();
  for (const day of all) {
    const key = [day.work_date, day.area, day.site].join();
    if (!days.has(key) || day.status === 'saved') days.set(key, day);
  }
  return [...days.values()];
}

/** The dates with hours that still wait for approval, the oldest first. */
export const openDays = (state: State, pid: number) =>
  wholeDays(days(state, pid).filter(hoursOf)).flatMap(({ status, work_date }) =>
    status === 'saved' ? [work_date] : [],
  );

/** Each worker's hours by day, whatever record they stand in. */
export function workedIn(all: Day[]) {
  const worked: Record<string, Record<string, number>> = {};
  for (const { work_date, worker_hours } of all) {
    for (const [worker, hours] of Object.entries(worker_hours)) {
      worked[worker] ??= {};
      worked[worker][work_date] = (worked[worker][work_date] ?? 0) + hours;
    }
  }
  return worked;
}

/** What isn't split over any work. */
export const unsplitOf = (day: Day) => hoursOf(day) - sum(day.entries, ({ hours }) => hours);

export const findDay = (state: State, pid: number, { work_date, area, site, sub }: DayKey) =>
  days(state, pid).find(
    day => day.work_date === work_date && day.area === area && day.site === site && day.sub === sub,
  );

/** Writes into a day, made when it is the first time. It gets a new stamp, so that others notice. */
export function changeDay(state: State, pid: number, user: Account, key: DayKey, change: (day: Day) => void) {
  const all = days(state, pid);
  const known = findDay(state, pid, key);
  const { work_date, area, site, sub } = key;
  const day: Day = known ?? {
    work_date,
    area,
    site,
    sub,
    status: 'saved',
    saved_at: '',
    saved_by: '',
    note: '',
    worker_hours: {},
    entries: [],
  };
  const isKnown = isWaiting(day);
  change(day);
  if (!isKnown && isWaiting(day)) tellManager(state, pid, user, day);
  const now = stamp();
  const second = day.saved_at.startsWith(now) ? Number(day.saved_at.slice(17)) + 1 : 0;
  day.saved_at = `${now}:${String(second).padStart(2, '0')}`;
  day.saved_by = user.name;
  if (known) return day;
  all.push(day);
  all.sort((a, b) => (a.work_date < b.work_date ? -1 : 1));
  return day;
}

/** What a notification tells of that a day waits. */
export const waitOf = (pid: number, { work_date, area, site }: DayKey) => `day ${pid} ${area} ${site} ${work_date}`;

function tellManager(state: State, pid: number, by: Account, day: Day) {
  const { work_date, area } = day;
  tell(state, {
    of: waitOf(pid, day),
    by: by.name,
    posts: ['pm'],
    type: 'daily',
    title: ['Gün onay bekliyor', 'Ein Tag wartet auf Freigabe', 'A day waits for approval'],
    body: [date('tr', work_date), date('de', work_date), date('en', work_date)],
    pid,
    route: `/daily_work.php?pid=${pid}&area=${area}&date=${work_date}`,
  });
}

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
