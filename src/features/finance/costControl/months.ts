import { n0, sum } from '@/core/figures';
import { COST_CATS, type CostCat, type CostControl } from './records';

export type CostMonth = {
  /** "2030-05" */
  month: string;
  costs: Record<CostCat, number>;
  total: number;
  /** All until its end. */
  cum: number;
  isForecast: boolean;
};

const byCategory = (cost: (code: CostCat) => number) =>
  Object.fromEntries(COST_CATS.map(code => [code, cost(code)])) as Record<CostCat, number>;

/** What each month has cost, and what those to come will. A credit leaves its month without costs, but lowers the sum. */
export function costMonths({ costs, forecast }: Pick<CostControl, 'costs' | 'forecast'>): CostMonth[] {
  const { months, cum } = costs.monthly ?? { months: [], cum: {} };
  const until = (code: string, place: number) => n0(cum[code]?.[place]);
  const past = months.map((month, place) => {
    const spent = byCategory(code => Math.max(0, until(code, place) - until(code, place - 1)));
    return {
      ...{ month, costs: spent, isForecast: false },
      total: sum(COST_CATS, code => spent[code]),
      cum: sum(COST_CATS, code => until(code, place)),
    };
  });
  const each = byCategory(code => n0(forecast.per_month[code]));
  const total = sum(COST_CATS, code => each[code]);
  const spent = past.at(-1)?.cum ?? 0;
  const next = forecast.months
    .filter(month => !months.includes(month))
    .map((month, place) => ({ month, costs: each, total, cum: spent + (place + 1) * total, isForecast: true }));
  return [...past, ...next];
}
