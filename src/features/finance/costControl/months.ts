import { sum, toNumber } from '@/core/figures';
import { recordOf } from '@/core/keys';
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

/**
 * What each month has cost, and what those to come will. A credit leaves its month without costs, but lowers the sum. A
 * truck that is paid for ahead puts costs among the months to come.
 */
export function costMonths({ costs, forecast }: Pick<CostControl, 'costs' | 'forecast'>): CostMonth[] {
  const { months, cum } = costs.monthly;
  const until = (code: string, place: number) => toNumber(cum[code]?.[place]);
  const planned = recordOf(COST_CATS, code => toNumber(forecast.per_month[code]));
  let spent = 0;
  let ahead = 0;
  return [...new Set([...months, ...forecast.months])].sort().map(month => {
    const place = months.indexOf(month);
    const isForecast = place < 0;
    const own = isForecast
      ? planned
      : recordOf(COST_CATS, code => Math.max(0, until(code, place) - until(code, place - 1)));
    const total = sum(COST_CATS, code => own[code]);
    if (isForecast) ahead += total;
    else spent = sum(COST_CATS, code => until(code, place));
    return { month, costs: own, total, cum: spent + ahead, isForecast };
  });
}
