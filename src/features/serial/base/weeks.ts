import { addDays, isoWeekOf, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';

/** "2030-W07", as a series names its weeks. */
export function seriesWeek(day: string): string {
  const { yr, kw } = isoWeekOf(day.slice(0, 10));
  return `${yr}-W${String(kw).padStart(2, '0')}`;
}

/** The oldest first; the last is that of the day. */
export const lastWeeks = (count: number, day = today()) =>
  Array.from({ length: count }, (_, i) => seriesWeek(addDays(day, (i + 1 - count) * 7)));

/** Without a zero in front. */
export const weekNumber = (key: string) => String(Number(key.slice(-2)));

/** "KW 7 2030" */
export const weekName = (key: string) => `${wt('p5.ser.wk', { n: weekNumber(key) })} ${key.slice(0, 4)}`;
