import { amountParse } from '@/core/numbers';
import type { Fault } from '@/core/server/webDict';

/** An empty price passes. */
export const priceFault = (typed: string): Fault | null =>
  (amountParse(typed) ?? 0) >= 0 ? null : ['p5.buy.err.pricefmt', { v: typed }];
