import { addDays } from '@/core/dates';

type QuickPeriod = '7' | '30' | 'all';

/** Two ISO days; `k` is empty when one of them was picked by hand. */
export type Period = { k: QuickPeriod | ''; from: string; to: string };

/** The last days up to today, or everything there is. */
export const quickPeriod = (k: QuickPeriod, today: string): Period => ({
  k,
  from: k === 'all' ? '2000-01-01' : addDays(today, -Number(k)),
  to: today,
});
