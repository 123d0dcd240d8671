import { lang, t } from './texts';

// Numbers typed by people. The forms read them by different rules on purpose, so each rule has its own name; their test
// shows them side by side. All give null for an empty text and NaN for what is no number.

const finite = (digits: string) => (Number.isFinite(Number(digits)) ? Number(digits) : Number.NaN);

/** 2,500 as the app itself writes it in English; a lone 0 has no thousands, so 0,125 is an eighth. */
const ENGLISH_THOUSANDS = /^-?(?!0,)\d{1,3}(,\d{3})+(\.\d*)?$/;

/** For forms with large figures: points may stand between thousands, so 1.234 is one thousand. */
export function numParse(text: unknown): number | null {
  const typed = String(text ?? '').replace(/\s/g, '');
  if (!typed) return null;
  if (!/^-?[\d.,]+$/.test(typed)) return Number.NaN;
  if (lang() === 'en' && ENGLISH_THOUSANDS.test(typed)) return finite(typed.replaceAll(',', ''));
  const hasThousands = typed.includes(',') || /^-?\d{1,3}(\.\d{3})+$/.test(typed);
  return finite((hasThousands ? typed.replaceAll('.', '') : typed).replace(',', '.'));
}

/** For hours, weights and shares: comma and point both begin the decimals, so 1.234 is a bit more than one. */
export function decimalParse(text: unknown): number | null {
  const typed = String(text ?? '')
    .trim()
    .replace(',', '.');
  if (!typed) return null;
  return /^[+-]?[\d.]+$/.test(typed) ? finite(typed) : Number.NaN;
}

/**
 * For amounts and quantities of purchases and trucks, often copied from an offer: "1.234,50 €", "1,234.50". Of two
 * marks the last one begins the decimals. One that stands twice groups thousands, and so does the language's own before
 * exactly three digits.
 */
export function amountParse(text: string | null | undefined, code = lang()): number | null {
  if (!text?.trim()) return null;
  const typed = text.replace(/[\s€'’]/g, '');
  if (!/^[+-]?[.,]*\d[\d.,]*$/.test(typed)) return Number.NaN;
  const [mark, other] = typed.lastIndexOf(',') > typed.lastIndexOf('.') ? [',', '.'] : ['.', ','];
  const isThousand = mark === (code === 'en' ? ',' : '.') && /^[+-]?[1-9]\d{0,2}\D\d{3}$/.test(typed);
  const isRepeated = !typed.includes(other) && typed.split(mark).length > 2;
  // "1,5,5" is a slip.
  if (isRepeated && !/^[+-]?\d{1,3}(\D\d{3})+$/.test(typed)) return Number.NaN;
  const isGrouped = isRepeated || (isThousand && !typed.includes(other));
  return finite(typed.replaceAll(isGrouped ? mark : other, '').replace(mark, '.'));
}

const CURRENCY = /^(?:[€₺$£]|EURO?|TRY|TL|USD)|(?:[€₺$£]|EURO?|TRY|TL|USD)$/gi;
const MILLIONS = /(?:mio|milyon|mln|mn|m)\.?$/i;
const THOUSANDS = /(?:tsd|bin|k|t)\.?$/i;

/** "12.500,-" */
const NO_CENTS = /,[-–—]+$/;

/** Digits and decimals, or groups of three behind one and the same mark. */
const AMOUNT = /^[+-]?(?:\d*(?:[.,]\d*)?|\d{1,3}([\s.,'’])\d{3}(?:\1\d{3})*(?:(?!\1)[.,]\d*)?)$/;

/**
 * For a project's money, which people write as they say it: "2,4 Mio. €", "850 bin", "TRY 1.250". A point before exactly
 * three digits groups thousands in every language.
 */
export function moneyParse(text: string | null | undefined): number | null {
  if (!text?.trim()) return null;
  const whole = text
    .trim()
    .replace(/[−–]/g, '-')
    .replaceAll('İ', 'i')
    .replace(CURRENCY, '')
    .trim()
    .replace(NO_CENTS, '');
  const factor = MILLIONS.test(whole) ? 1_000_000 : THOUSANDS.test(whole) ? 1000 : 1;
  const typed = factor === 1 ? whole : whole.replace(MILLIONS, '').replace(THOUSANDS, '').trim();
  if (!typed || !AMOUNT.test(typed)) return Number.NaN;
  const isThousand = /^[+-]?[1-9]\d{0,2}\.\d{3}$/.test(typed);
  const amount = isThousand ? finite(typed.replace('.', '')) : (amountParse(typed) ?? Number.NaN);
  // 1.1 million is no cent more.
  return factor === 1 ? amount : Math.round(amount * factor * 100) / 100;
}

/** With the language's own mark before the decimals, for what `decimalParse` reads and for what is just being typed. */
export const decimalText = (value: number | string | null | undefined) =>
  String(value ?? '').replace(/[.,]/, lang() === 'en' ? '.' : ',');

/**
 * A value for a field, as every rule here reads it back, also after a change of the language: 1.125 is "1,1250", as
 * "1,125" may be a thousand.
 */
export const amountText = (value: number | string | null | undefined) =>
  decimalText(value).replace(/[.,]\d{3}$/, '$&0');

/** To that many decimals, halves upwards: also 14.5 × 154.67, which comes out a hair too low. */
export const rounded = (value: number, decimals: number) =>
  Math.round(Number((value * 10 ** decimals).toPrecision(15))) / 10 ** decimals + 0;

/** By the rule of `numParse`; the fallback also stands for what is no number. */
export function numOr<T = null>(text: unknown, fallback = null as T): number | T {
  const number = numParse(text);
  return number === null || Number.isNaN(number) ? fallback : number;
}

/**
 * Fails with a message for the first field that holds no number or a negative one; empty fields pass. `read` is the rule
 * by which the form reads them.
 */
export function numCheck(
  rows: readonly (readonly [label: string, text: string | number | null | undefined])[],
  read: (text: string) => number | null = numParse,
) {
  const wrong = rows.find(([, text]) => !((read(String(text ?? '')) ?? 0) >= 0));
  if (wrong) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: wrong[0] }));
}
