import { toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import { unitOf } from '../base/quantities';
import type { Named, Periods, SerialProduct } from '../base/records';
import { madeIn, unitCost } from '../base/unitCost';
import { lastWeeks } from '../base/weeks';
import { typeName } from '../hours/targets';

type Total = ReturnType<typeof madeIn>;

export type ProductFigures = {
  product: SerialProduct;
  /** What open requests want beyond the stock. */
  missing: number;
  week: Total;
  lastWeek: Total;
  lastFour: Total;
  fourBefore: Total;
  all: Total;
};

/** Once for each reply and day: three years of weeks are thousands of figures. */
export function figuresOf(products: SerialProduct[], weeks: Periods, day: string): ProductFigures[] {
  const keys = lastWeeks(8, day);
  const all = Object.keys(weeks);
  return products.map(product => {
    const during = (periods: string[]) => madeIn(weeks, periods, product.id);
    return {
      product,
      missing: Math.max(0, rounded(toNumber(product.demand) - toNumber(product.stock), 2)),
      week: during(keys.slice(-1)),
      lastWeek: during(keys.slice(-2, -1)),
      lastFour: during(keys.slice(-4)),
      fourBefore: during(keys.slice(0, 4)),
      all: during(all),
    };
  });
}

export const hoursPer = ({ n, h }: Total) => (n && h ? h / n : null);

/** What a kilogram takes is so little that two decimals would hide most of it. */
export const unitHours = (hours: unknown) => shortNumber(hours, Number(hours) < 0.1 ? 3 : 2);

/** "Std./Einheit 0,41" */
export const hoursPerText = (made: Total) => `${wt('p5.ser.h_per')}\u00A0${unitHours(hoursPer(made))}`;

/** So far above its average, a product's last unit cost is more than chance. */
const WATCHED = 1.005;

/** The product whose last unit cost has risen most above that of all weeks, and by how much. */
export function watchedIn(figures: ProductFigures[], weeks: Periods, rate: unknown, day: string) {
  const newest = lastWeeks(6, day).reverse();
  let watched: { product: SerialProduct; ratio: number } | undefined;
  for (const { product, all } of figures) {
    const usual = unitCost(all, rate, product);
    const costs = newest.map(key => unitCost(madeIn(weeks, [key], product.id), rate, product));
    const ratio = usual ? toNumber(costs.find(cost => cost !== null)) / usual : 0;
    if (ratio > (watched?.ratio ?? WATCHED)) watched = { product, ratio };
  }
  return watched;
}

/** How fast each type of work goes, apart for each unit. */
export function speedsOf(figures: ProductFigures[], types: Named[]) {
  const groups = groupedBy(figures, ({ product }) => `${product.worktype} ${unitOf(product)}`);
  return [...groups].map(([key, group]) => {
    const total = (of: (figures: ProductFigures) => Total) =>
      group.map(of).reduce((all, { n, h }) => ({ n: all.n + n, h: all.h + h }));
    const { worktype, unit } = (group[0] as ProductFigures).product;
    const lastFour = total(each => each.lastFour);
    const [now, before] = [hoursPer(lastFour), hoursPer(total(each => each.fourBefore))];
    return {
      key,
      name: typeName(types, worktype ?? ''),
      unit,
      week: total(each => each.week),
      lastFour,
      /** The hours that a unit takes now, as a part of those that it took before. */
      ratio: now && before ? now / before : null,
    };
  });
}
