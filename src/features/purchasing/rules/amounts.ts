import { amountParse, formatNumber } from '@/core/numbers';
import { type Fault, wt } from '@/core/server/webDict';

/** How a typed amount is understood, for the line below its field; a small price keeps its fractions of a cent. */
export function amountNote(typed: string): string {
  const value = amountParse(typed);
  if (value === null) return '';
  if (Number.isNaN(value)) return wt('p5.buy.amt_bad');
  return wt('p5.buy.amt_read', {
    v: `${formatNumber(value, { minimumFractionDigits: 2, maximumFractionDigits: 4 })} €`,
  });
}

/** An empty price passes. */
export const priceFault = (typed: string): Fault | null =>
  (amountParse(typed) ?? 0) >= 0 ? null : ['p5.buy.err.pricefmt', { v: typed }];
