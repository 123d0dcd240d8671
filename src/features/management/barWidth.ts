import { toNumber } from '@/core/figures';

/** No bar is longer than its track, whatever the percentage. */
export const barWidth = (pct: unknown) => `${Math.min(100, Math.max(0, toNumber(pct)))}%` as const;
