import type { Made, Periods, SerialProduct } from './records';

/** As in `core/figures`, which the stand-in can't load: it reckons with this file too. */
const n0 = (value: unknown) => Number(value) || 0;

type Prices = Pick<SerialProduct, 'mat_cost' | 'coat_cost'>;

/** What was made of a product in these weeks or months, all together. */
export function madeIn(periods: Periods, keys: readonly string[], id: number): { n: number; h: number } {
  const all = { n: 0, h: 0 };
  for (const key of keys) {
    const made = periods[key]?.[id];
    all.n += n0(made?.n);
    all.h += n0(made?.h);
  }
  return all;
}

/** What the work on one unit costs; null where something isn't known. */
export function labourCost({ n, h }: Made, rate: unknown): number | null {
  return n0(n) > 0 && n0(h) > 0 && n0(rate) ? (n0(h) / n0(n)) * n0(rate) : null;
}

/** The same with its material and coating. */
export function unitCost(made: Made, rate: unknown, { mat_cost, coat_cost }: Prices): number | null {
  const labour = labourCost(made, rate);
  return labour === null ? null : labour + n0(mat_cost) + n0(coat_cost);
}
