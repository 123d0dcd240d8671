import { addDays, dayOfWeek } from '@/core/dates';
import type { ProjectRisk } from '../records';

export const TIMES = ['08:00', '09:00', '10:00', '11:00', '13:00', '14:00', '15:00', '16:00'];
export const MINUTES = [30, 60, 90, 120];
export const PLACES = ['teams', 'office', 'site'];

/** The day after; after a Friday and on a weekend the Monday. */
export function nextWorkday(today: string) {
  const weekday = dayOfWeek(today);
  return addDays(today, weekday === 5 ? 3 : weekday === 6 ? 2 : 1);
}

const minutesOf = (time: string) => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return 60 * hours + (minutes || 0);
};

/** The meetings of that day within an hour of that time; one without a time may be at any. */
export const clashes = (meets: ProjectRisk['meets'], date: string, time: string) =>
  meets.filter(({ d, t }) => d === date && (!t || Math.abs(minutesOf(t) - minutesOf(time)) < 60));

/** The typed addresses; and the first that is none. */
export function addressesIn(text: string) {
  const all = text.split(/[\s,;]+/).filter(Boolean);
  return { all, wrong: all.find(each => !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(each)) };
}
