import { asNumber } from '@/core/figures';
import { numberText, withPercent } from '@/core/written';

export type ValueFormat = { unit?: string | null; dec?: number | null; fmt?: ((value: number) => string) | null };

/** Without its unit. Below ten a decimal counts, unless the decimals are given. */
export function chartNumber(value: unknown, dec?: number | null): string {
  const number = asNumber(value) ?? 0;
  return numberText(value, dec ?? (number !== 0 && Math.abs(number) < 10 ? 1 : 0));
}

/** The same with its unit, or written by the chart's own function. */
export function chartValue(value: unknown, { unit, dec, fmt }: ValueFormat = {}): string {
  const number = asNumber(value);
  if (fmt && number !== null) return fmt(number);
  const text = chartNumber(value, dec);
  if (!unit || number === null) return text;
  return unit === '%' ? withPercent(text) : `${text} ${unit}`;
}
