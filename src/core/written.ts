import { asNumber } from './figures';
import { rounded } from './numbers';
import { lang, loc } from './texts';

// Numbers, shares and amounts of money as people read them, on screens, charts and papers. Halves go up, less than
// nothing has a real minus sign, which a rounded 0 never gets, and what is unknown is "—".

const MOST_FORMATTERS = 200;
const formatters = new Map<string, Intl.NumberFormat | null>();

/**
 * With so many decimals, or up to `most`. The only place that formats numbers by locale: making a formatter costs far
 * more than using one, and lists write thousands of numbers. Papers in another language than the app's name it.
 */
export function formatNumber(value: number, least = 0, most = least, locale = loc()): string {
  const key = `${locale} ${least} ${most}`;
  let formatter = formatters.get(key);
  if (formatter === undefined) {
    formatter = makeFormatter(locale, { minimumFractionDigits: least, maximumFractionDigits: most });
    if (formatters.size < MOST_FORMATTERS) formatters.set(key, formatter);
  }
  const shown = rounded(value, most);
  return (formatter ? formatter.format(shown) : String(shown)).replace(/^-/, '−');
}

function makeFormatter(locale: string, options: Intl.NumberFormatOptions): Intl.NumberFormat | null {
  try {
    // biome-ignore lint/plugin: the one place that makes them
    return new Intl.NumberFormat(locale, options);
  } catch {
    return null;
  }
}

const UNKNOWN = '—';

/** With exactly that many decimals, as figures stand below each other. */
export function numberText(value: unknown, decimals = 0): string {
  const number = asNumber(value);
  return number === null ? UNKNOWN : formatNumber(number, decimals);
}

/** Without zeros at its end: "12,5", "12". */
export function shortNumber(value: unknown, most = 2): string {
  const number = asNumber(value);
  return number === null ? UNKNOWN : formatNumber(number, 0, most);
}

/** "81 %", in English "81%", in Turkish "%81"; at most that many decimals. */
export const percentText = (value: unknown, most = 0) =>
  asNumber(value) === null ? UNKNOWN : withPercent(shortNumber(value, most));

/** The same for a number that is written already. */
export function withPercent(text: string): string {
  if (lang() === 'tr') return text.replace(/^−?/, '$&%');
  return lang() === 'en' ? `${text}%` : `${text} %`;
}

const SIGNS: Record<string, string> = { '': '€', EUR: '€', TRY: '₺', TL: '₺', USD: '$' };

/** A currency without a sign stays as it is. */
export const currencySign = (code: string | null | undefined) => SIGNS[code ?? ''] ?? String(code);

const MONEY = {
  /** What is offered, ordered and billed: to the cent, also where there are none, as amounts stand below each other. */
  exact: (value: number) => formatNumber(value, 2),
  /** Budgets and totals. */
  whole: (value: number) => formatNumber(value),
  /** What one piece or kilogram costs may have fractions of a cent. */
  price: (value: number) => formatNumber(value, 2, 4),
};

/** "1.250,00 €". The amounts of one page are of one kind. */
export function money(value: unknown, kind: keyof typeof MONEY = 'exact', currency?: string | null): string {
  const amount = asNumber(value);
  return amount === null ? UNKNOWN : `${MONEY[kind](amount)} ${currencySign(currency)}`;
}
