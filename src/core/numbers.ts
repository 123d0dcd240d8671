import { loc } from './texts';

const MOST_FORMATTERS = 200;
const formatters = new Map<string, Intl.NumberFormat | null>();

/**
 * A number in the current language's way of writing. The only place that formats numbers by locale: making a
 * formatter costs far more than using one, and lists write thousands of numbers.
 */
export function formatNumber(value: number, options: Intl.NumberFormatOptions = {}, locale = loc()): string {
  const key = locale + JSON.stringify(options);
  let formatter = formatters.get(key);
  if (formatter === undefined) {
    formatter = makeFormatter(locale, options);
    if (formatters.size < MOST_FORMATTERS) formatters.set(key, formatter);
  }
  return formatter ? formatter.format(value) : String(value);
}

function makeFormatter(locale: string, options: Intl.NumberFormatOptions): Intl.NumberFormat | null {
  try {
    // biome-ignore lint/plugin: the one place that makes them
    return new Intl.NumberFormat(locale, options);
  } catch {
    return null;
  }
}

/** A value of a record with exactly that many decimals; empty when it is missing or no number. */
export function num(value: unknown, digits = 0): string {
  const number = value === null || value === undefined || value === '' ? Number.NaN : Number(value);
  if (Number.isNaN(number)) return '';
  return formatNumber(number, { minimumFractionDigits: digits, maximumFractionDigits: digits });
}
