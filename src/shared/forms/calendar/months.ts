import { addDays, addMonths, dayOfWeek, daysBetween } from '@/core/dates';

/** The months that a calendar can show, as text: "2030-05". */
export type MonthRange = { first: string; last: string };

/** Without bounds, two whole years on each side of the current one. */
export function monthRange(min: string | undefined, max: string | undefined, today: string): MonthRange {
  const year = Number(today.slice(0, 4));
  return { first: min?.slice(0, 7) || `${year - 2}-01`, last: max?.slice(0, 7) || `${year + 2}-12` };
}

export const stepMonth = (month: string, steps: number) => addMonths(`${month}-01`, steps).slice(0, 7);

export const monthWithin = (month: string, { first, last }: MonthRange) =>
  month < first ? first : month > last ? last : month;

export const yearsOf = ({ first, last }: MonthRange) => {
  const [from, to] = [first, last].map(month => Number(month.slice(0, 4))) as [number, number];
  return Array.from({ length: Math.max(0, to - from + 1) }, (_, i) => String(from + i));
};

/** The weeks of a month from Monday to Sunday, null for the places before its first day and after its last. */
export function weeksOf(month: string): (string | null)[][] {
  const first = `${month}-01`;
  const blanks = (dayOfWeek(first) + 6) % 7;
  const length = daysBetween(first, addMonths(first, 1));
  return Array.from({ length: Math.ceil((blanks + length) / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, column) => {
      const place = week * 7 + column - blanks;
      return place >= 0 && place < length ? addDays(first, place) : null;
    }),
  );
}
