import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { n0 } from '@/features/steel/figures';
import { rfmt } from '@/shared/charts/format';

// What is missing or no number stands as "–". Dates are `dm` and `dt` of core/dates, money is that of the cost charts.

export const countText = (value: unknown, dec = 0) => num(value, dec) || '–';

/** Small hours keep a decimal when they have one. */
export const hoursText = (value: unknown) =>
  countText(value, Math.abs(Number(value)) < 100 && Number(value) % 1 ? 1 : 0);

export const percentText = (value: unknown, dec = 0) => rfmt(value, { unit: '%', dec });

/** Without its unit; a missing weight is 0. */
export const tonnesText = (kg: unknown) => num(n0(kg) / 1000, 1);

/** The unit of a product type as people read it. */
export const unitText = (unit: string | null | undefined) =>
  unit === 'm2' ? 'm²' : unit === 'adet' ? wt('ov.s.pcs') : unit || 'kg';

/** What an hour brings, without its unit: kilograms are large figures, everything else needs its decimals. */
export const speedText = (value: unknown, unit: string | null | undefined) =>
  countText(value, unit !== 'kg' ? 2 : n0(value) < 10 ? 1 : 0);
