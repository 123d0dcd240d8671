import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import { rfmt } from '@/shared/charts/format';

/** A figure of a server record as a number; 0 for whatever is none. */
export const n0 = (value: unknown) => Number(value) || 0;

/** A field that the server has filled, be it with a 0. */
export const isSet = (value: unknown) => value !== undefined && value !== null && value !== '';

/** Switched off by a 0; what the server has left empty stays on. */
export const isOff = (value: unknown) => isSet(value) && Number(value) === 0;

export const sum = <T>(items: readonly T[], of: (item: T) => number) => items.reduce((all, item) => all + of(item), 0);

/** A percentage; whole ones stand without decimals. "–" when there is none. */
export function pct(value: unknown, dec = 1): string {
  const isWhole = Math.round(n0(value) * 10 ** dec) % 10 ** dec === 0;
  return rfmt(value, { unit: '%', dec: isWhole ? 0 : dec });
}

/** A unit as people read it. */
export const unitLabel = (unit: string | null | undefined) =>
  unit === 'm2' ? 'm²' : unit === 'adet' ? t('adet') : (unit ?? '');

/** "12,5 m²" */
export const qtyTxt = (qty: number, unit?: string | null) =>
  `${num(qty, unit === 'kg' && qty >= 100 ? 0 : 1)} ${unitLabel(unit)}`.trim();
