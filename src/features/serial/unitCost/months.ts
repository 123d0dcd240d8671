/*
 * Gives the months that can be chosen and the costs of a product in one of them. A closed month is
 * read from its own row, another one from the history with today's rate and prices.
 */
import { toNumber } from '@/core/figures';
import type { ClosedMonth, SerialProduct, SeriesBoot } from '../base/records';
import { labourCost, unitCost } from '../base/unitCost';

/** The closed months and the current one, the newest first. */
export const monthsOf = (closed: ClosedMonth[], day: string) =>
  [...new Set([...closed.map(({ ym }) => ym), day.slice(0, 7)])].sort().reverse();

/** A closed month keeps its own rate and prices. */
export function monthOf({ months, hist, rate }: SeriesBoot, month: string, product: SerialProduct) {
  // The id may come as text, so it is made a number before it is compared.
  const closed = months?.find(({ ym, product_id }) => ym === month && Number(product_id) === product.id);
  const live = hist?.m[month]?.[product.id];
  const made = closed
    ? { n: toNumber(closed.made), h: toNumber(closed.hours) }
    : { n: toNumber(live?.n), h: toNumber(live?.h) };
  const prices = closed ?? product;
  // A closed row without a rate counts as 0 and doesn't borrow today's, which would change a past
  // cost.
  const hourly = toNumber(closed ? closed.rate : rate);
  return {
    made,
    rate: hourly,
    material: toNumber(prices.mat_cost),
    coating: toNumber(prices.coat_cost),
    labour: labourCost(made, hourly),
    cost: unitCost(made, hourly, prices),
  };
}
