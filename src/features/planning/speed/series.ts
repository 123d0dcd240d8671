import { addDays, daysBetween, mondayOf, weekKey } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import type { Area } from '@/steel/records';
import type { SpeedRecord } from './records';

export const AREAS: Area[] = ['shop', 'site'];

/** Less than this is a rounding error. */
export const LEAST = 0.05;

const MOST_WEEKS = 52;

/** So long after the last entry, the chart still goes on to the current week. */
const MOST_IDLE_DAYS = 12 * 7;

type Work = { kg: number; h: number };

/** Of an area, by week: what was done, the speed since the start and that of the last four weeks. */
export type AreaSeries = { kg: number[]; h: number[]; cum: (number | null)[]; roll: (number | null)[] };

export type SpeedSeries = {
  /** "2030-07", the oldest first. */
  keys: string[];
  areas: Record<Area, AreaSeries>;
  /** The place of the current week; null outside. */
  now: number | null;
  /** What was done before these weeks, and the last week of that. */
  before: { kg: number; week: string };
};

/** The Monday of "2030-07". */
const mondayIn = (key: string) => addDays(mondayOf(`${key.slice(0, 4)}-01-04`), 7 * (Number(key.slice(5)) - 1));

export const weekNumber = (key: string) => Number(key.slice(5));

const speedIn = (weeks: Work[]) => {
  const hours = sum(weeks, ({ h }) => h);
  return hours > 0 ? sum(weeks, ({ kg }) => kg) / hours : null;
};

/** The last weeks on which somebody has worked, at most a year; null when there are none. */
export function speedSeries({ weeks }: Pick<SpeedRecord, 'weeks'>, today: string): SpeedSeries | null {
  const records = new Map(weeks.map(week => [week.w, week]));
  const known = [...records.keys()].sort();
  const workIn = (key: string, area: Area) => {
    const work = records.get(key)?.[area];
    return { kg: toNumber(work?.kg), h: toNumber(work?.h) };
  };
  const hasHours = (key: string) => AREAS.some(area => workIn(key, area).h > 0);
  const hasWeight = (key: string) => AREAS.some(area => Math.abs(workIn(key, area).kg) > LEAST);
  const active = known.filter(key => hasHours(key) || hasWeight(key));
  const first = active.find(hasHours) ?? active[0];
  const last = active.at(-1);
  if (!first || !last) return null;

  const current = weekKey(today);
  const isRecent = current > last && daysBetween(mondayIn(last), mondayIn(current)) <= MOST_IDLE_DAYS;
  const end = mondayIn(isRecent ? current : last);
  // Counted back from the end: one entry with a wrong year must not push today's weeks out.
  const keys = Array.from({ length: MOST_WEEKS }, (_, i) => weekKey(addDays(end, -7 * i)))
    .filter(key => key >= first)
    .reverse();
  const earlier = known.filter(key => key < (keys[0] ?? ''));

  function seriesOf(area: Area): AreaSeries {
    const [before, own] = [earlier, keys].map(weeks => weeks.map(key => workIn(key, area))) as [Work[], Work[]];
    return {
      kg: own.map(({ kg }) => kg),
      h: own.map(({ h }) => h),
      cum: own.map((_, i) => speedIn([...before, ...own.slice(0, i + 1)])),
      roll: own.map((_, i) => speedIn(own.slice(Math.max(0, i - 3), i + 1))),
    };
  }
  const now = keys.indexOf(current);
  return {
    keys,
    areas: { shop: seriesOf('shop'), site: seriesOf('site') },
    now: now < 0 ? null : now,
    before: { kg: sum(earlier, key => sum(AREAS, area => workIn(key, area).kg)), week: earlier.at(-1) ?? '' },
  };
}
