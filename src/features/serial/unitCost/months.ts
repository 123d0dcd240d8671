import { n0 } from '@/core/figures';
import type { ClosedMonth, SerialProduct, SeriesBoot } from '../base/records';
import { labourCost, unitCost } from '../base/unitCost';

/** The closed months and the current one, the newest first. */
export const monthsOf = (closed: ClosedMonth[], day: string) =>
  [...new Set([...closed.map(({ ym }) => ym), day.slice(0, 7)])].sort().reverse();

/** A closed month keeps its own rate and prices. */
export function monthOf({ months, hist, rate }: SeriesBoot, month: string, product: SerialProduct) {
  const closed = months?.find(({ ym, product_id }) => ym === month && Number(product_id) === product.id);
  const live = hist?.m[month]?.[product.id];
  const made = closed ? { n: n0(closed.made), h: n0(closed.hours) } : { n: n0(live?.n), h: n0(live?.h) };
  const prices = closed ?? product;
  const hourly = n0(closed ? closed.rate : rate);
  return {
    made,
    rate: hourly,
    material: n0(prices.mat_cost),
    coating: n0(prices.coat_cost),
    labour: labourCost(made, hourly),
    cost: unitCost(made, hourly, prices),
  };
}
