import { formatNumber } from '@/core/numbers';
import { lang } from '@/core/texts';

export type ValueFormat = { unit?: string | null; dec?: number | null; fmt?: ((value: number) => string) | null };

/** A record's value as a number; null when it is missing or no number. */
export function asNumber(value: unknown): number | null {
  if (value === null || value === undefined || (typeof value === 'string' && !value.trim())) return null;
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

/** With exactly that many decimals and a real minus sign, which a rounded 0 never gets. */
export function written(value: number, decimals = 0): string {
  const text = formatNumber(value, { minimumFractionDigits: decimals, maximumFractionDigits: decimals });
  return text.replace(/^-/, /[1-9]/.test(text) ? '−' : '');
}

const usualDecimals = (value: number) => (value !== 0 && Math.abs(value) < 10 ? 1 : 0);

/** A value as charts, tiles and tables write it, without its unit; "–" when it is missing. */
export function rnum(value: unknown, dec?: number | null): string {
  const number = asNumber(value);
  return number === null ? '–' : written(number, dec ?? usualDecimals(number));
}

/** The same with its unit, or written by the given function. */
export function rfmt(value: unknown, { unit, dec, fmt }: ValueFormat = {}): string {
  const number = asNumber(value);
  if (number === null) return '–';
  if (fmt) return fmt(number);
  const text = rnum(number, dec);
  return unit === '%' ? percent(text) : unit ? `${text} ${unit}` : text;
}

/** English charts write 12%, unlike the app's other English texts. */
const percent = (text: string) => ({ tr: `%${text}`, de: `${text} %`, en: `${text}%` })[lang()];
