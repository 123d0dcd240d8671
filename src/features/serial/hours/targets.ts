import { toNumber } from '@/core/figures';
import type { Named, Periods, SerialProduct } from '../base/records';

type Quantity = readonly [value: number, unit: SerialProduct['unit']];

/** The hours that went into something, and those it should have taken. */
export type Work = { hours: number; target: number; made: Quantity[] };

/** By week or month, then by type of work. */
export type WorkByPeriod = Map<string, Map<string, Work>>;

/** Once for each reply: three years of weeks are thousands of figures. */
export const workIn = (periods: Periods, products: SerialProduct[]): WorkByPeriod =>
  new Map(
    Object.entries(periods).map(([key, period]) => {
      const byType = new Map<string, Work>();
      for (const { id, worktype, unit, target_h } of products) {
        const [n, h] = [toNumber(period[id]?.n), toNumber(period[id]?.h)];
        if (!n && !h) continue;
        const { hours, target, made } = byType.get(worktype ?? '') ?? { hours: 0, target: 0, made: [] };
        byType.set(worktype ?? '', {
          hours: hours + h,
          target: target + n * toNumber(target_h),
          made: n ? [...made, [n, unit]] : made,
        });
      }
      return [key, byType];
    }),
  );

export function totalOf(work: WorkByPeriod, periods: readonly string[], types: readonly string[]) {
  const all = { hours: 0, target: 0 };
  for (const key of periods) {
    for (const type of types) {
      const { hours = 0, target = 0 } = work.get(key)?.get(type) ?? {};
      all.hours += hours;
      all.target += target;
    }
  }
  return all;
}

/** The types of work of these products, in their order. */
export const typesOf = (products: SerialProduct[]) => [...new Set(products.map(({ worktype }) => worktype ?? ''))];

export const typeName = (types: Named[], code: string) => types.find(type => type.code === code)?.name || code || '—';
