import { addDays } from '@/core/dates';

const two = (n: number) => String(n).padStart(2, '0');

/** When to remind of an unfinished timesheet: after work, else within the hour, and not at night. */
export function reminderAt(today: string, hour: number): { date: string; time: string } {
  if (hour >= 22) return { date: addDays(today, 1), time: '08:00' };
  return { date: today, time: `${two(Math.max(18, hour + 1))}:00` };
}
