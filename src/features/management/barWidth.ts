import { n0 } from '@/core/figures';

/** No bar is longer than its track, whatever the percentage. */
export const barWidth = (pct: unknown) => `${Math.min(100, Math.max(0, n0(pct)))}%` as const;
