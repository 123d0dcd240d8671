import { lastMonths } from '../base/months';
import type { Periods, SerialProduct } from '../base/records';
import { madeIn, unitCost } from '../base/unitCost';
import { lastWeeks } from '../base/weeks';

export type Kind = 'w' | 'm';

/** Since January. */
export const YEAR = 'ytd';

type Span = { kind: Kind /** How many periods, or `YEAR`. */; range: string; year: string };

/** The weeks or months to show, the oldest first. Of a year that is over they are those of which something is known. */
export function periodsOf(periods: Periods, { kind, range, year }: Span, day: string): string[] {
  const isIn = (key: string) => key.startsWith(year);
  if (year !== day.slice(0, 4)) return Object.keys(periods).filter(isIn).sort();
  const last = kind === 'w' ? lastWeeks : lastMonths;
  return range === YEAR ? last(kind === 'w' ? 60 : 12, day).filter(isIn) : last(Number(range), day);
}

/** The newest first. */
export const yearsOf = (months: Periods, day: string) =>
  [...new Set([...Object.keys(months), day].map(key => key.slice(0, 4)))].sort().reverse();

/** What a unit has cost in each period, and in all of them together. */
export const trendOf = (product: SerialProduct, periods: Periods, keys: string[], rate: unknown) => ({
  costs: keys.map(key => unitCost(madeIn(periods, [key], product.id), rate, product)),
  average: unitCost(madeIn(periods, keys, product.id), rate, product),
});
