import { toNumber } from '@/core/figures';
import type { Made, Periods, SerialProduct } from './records';

type Prices = Pick<SerialProduct, 'mat_cost' | 'coat_cost'>;

/** What was made of a product in these weeks or months, all together. */
export function madeIn(periods: Periods, keys: readonly string[], id: number): { n: number; h: number } {
  const all = { n: 0, h: 0 };
  for (const key of keys) {
    const made = periods[key]?.[id];
    all.n += toNumber(made?.n);
    all.h += toNumber(made?.h);
  }
  return all;
}

/** What the work on one unit costs; null where something isn't known. */
export function labourCost({ n, h }: Made, rate: unknown): number | null {
  return toNumber(n) > 0 && toNumber(h) > 0 && toNumber(rate) ? (toNumber(h) / toNumber(n)) * toNumber(rate) : null;
}

/** The same with its material and coating. */
export function unitCost(made: Made, rate: unknown, { mat_cost, coat_cost }: Prices): number | null {
  const labour = labourCost(made, rate);
  return labour === null ? null : labour + toNumber(mat_cost) + toNumber(coat_cost);
}
