import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { unitOf } from '../base/quantities';
import type { Periods, SerialProduct } from '../base/records';

const COLORS = [
  '#2F6FD1',
  '#C2611F',
  '#2E8B6E',
  '#6E4BC4',
  '#178A9A',
  '#B98310',
  '#5E6B7A',
  '#9B5DE5',
  '#4C7A9E',
  '#6B8F3A',
];
const OTHERS = '#B7B3C9';

/** The same one wherever the product is marked. */
export const colorOf = (products: SerialProduct[], product: SerialProduct) =>
  COLORS[products.indexOf(product) % COLORS.length] ?? OTHERS;

export const unitsOf = (products: SerialProduct[]) => [...new Set(products.map(unitOf))];

/** That of most products. */
export function mainUnit(products: SerialProduct[]): string {
  const count = (unit: string) => products.filter(product => unitOf(product) === unit).length;
  return unitsOf(products).sort((a, b) => count(b) - count(a))[0] ?? 'adet';
}

const MOST_SHOWN = 5;

/** Those of which most was made. */
export const mainProducts = (products: SerialProduct[]) =>
  [...products]
    .sort((a, b) => toNumber(b.made) - toNumber(a.made))
    .slice(0, MOST_SHOWN)
    .map(({ id }) => id);

/** What lies in each column of the chart: a product, or several together. */
export type Layer = { name: string; color: string; values: number[] };

/** What was made of each chosen product week by week, and of all others of its unit together. */
export function outputOf(
  products: SerialProduct[],
  { weeks, keys, unit, chosen }: { weeks: Periods; keys: string[]; unit: string; chosen: number[] },
): Layer[] {
  const made = (key: string, { id }: SerialProduct) => toNumber(weeks[key]?.[id]?.n);
  const ofUnit = products.filter(product => unitOf(product) === unit);
  const others = ofUnit.filter(({ id }) => !chosen.includes(id));
  const series = ofUnit
    .filter(({ id }) => chosen.includes(id))
    .map(product => ({
      name: product.code,
      color: colorOf(products, product),
      values: keys.map(key => made(key, product)),
    }));
  const rest = { name: wt('p5.ser.other'), color: OTHERS };
  return others.length
    ? [...series, { ...rest, values: keys.map(key => sum(others, product => made(key, product))) }]
    : series;
}
