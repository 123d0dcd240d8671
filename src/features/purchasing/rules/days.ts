import { addDays, dayOfWeek, daysBetween, isDay } from '@/core/dates';

/** How far the dates of a purchase may lie from the server's day: two years. */
export function yearsAround(today: string): { min: string; max: string } {
  const shifted = (years: number) => `${Number(today.slice(0, 4)) + years}${today.slice(4)}`;
  return { min: shifted(-2), max: shifted(2) };
}

export function isWithinYears(day: string, today: string): boolean {
  const { min, max } = yearsAround(today);
  return isDay(day) && day >= min && day <= max;
}

type Day = string | null | undefined;

/** Both ends included; 0 when one is missing, or the end comes first. */
export const daysWithin = (from: Day, to: Day) => (from && to ? Math.max(0, daysBetween(from, to) + 1 || 0) : 0);

/** Those of them from Monday to Friday. */
export function workDaysWithin(from: Day, to: Day): number {
  const days = daysWithin(from, to);
  const rest = Array.from({ length: days % 7 }, (_, i) => dayOfWeek(addDays(from ?? '', i)));
  return Math.floor(days / 7) * 5 + rest.filter(day => day !== 0 && day !== 6).length;
}
