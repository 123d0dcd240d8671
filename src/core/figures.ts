import { curSym, formatNumber, num } from './numbers';
import { wt } from './server/webDict';
import { lang, pc, t } from './texts';

// Figures of server records, and every way in which the app writes them. They differ in what stands for a missing
// value and in how many decimals are kept: the table in figures.test.ts shows them side by side.

/** A figure of a server record as a number; 0 for whatever is none. */
export const toNumber = (value: unknown) => Number(value) || 0;

/** A record's value as a number; null when it is missing or no number. */
export function asNumber(value: unknown): number | null {
  if (value === null || value === undefined || (typeof value === 'string' && !value.trim())) return null;
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

/** A field that the server has filled, be it with a 0. */
export const isSet = (value: unknown) => value !== undefined && value !== null && value !== '';

/** Switched off by a 0; what the server has left empty stays on. */
export const isOff = (value: unknown) => isSet(value) && Number(value) === 0;

export const sum = <T>(items: readonly T[], of: (item: T) => number) => items.reduce((all, item) => all + of(item), 0);

// A missing figure is 0.

export const f0 = (value: unknown) => num(toNumber(value));
export const f1 = (value: unknown) => num(toNumber(value), 1);
export const f2 = (value: unknown) => num(toNumber(value), 2);

/** Tonnes of a weight in kilograms, without their unit. */
export const tonnesText = (kg: unknown) => f1(toNumber(kg) / 1000);

// A missing figure is empty.

/** With at most two decimals, or as many as are given. */
export const fmtN = (value: unknown, most = 2) =>
  num(value) && formatNumber(Number(value), { maximumFractionDigits: most });

// A missing figure is "–".

export const countText = (value: unknown, dec = 0) => num(value, dec) || '–';

/** Small hours keep a decimal when they have one. */
export const hoursText = (value: unknown) =>
  countText(value, Math.abs(Number(value)) < 100 && Number(value) % 1 ? 1 : 0);

/** With that many decimals, or up to `most`, and a real minus sign, which a rounded 0 never gets. */
export function written(value: number, decimals = 0, most = decimals): string {
  const text = formatNumber(value, { minimumFractionDigits: decimals, maximumFractionDigits: most });
  return text.replace(/^-/, /[1-9]/.test(text) ? '−' : '');
}

const usualDecimals = (value: number) => (value !== 0 && Math.abs(value) < 10 ? 1 : 0);

/** As charts, tiles and tables write it, without its unit. */
export function rnum(value: unknown, dec?: number | null): string {
  const number = asNumber(value);
  return number === null ? '–' : written(number, dec ?? usualDecimals(number));
}

export type ValueFormat = { unit?: string | null; dec?: number | null; fmt?: ((value: number) => string) | null };

/** The same with its unit, or written by the given function. */
export function rfmt(value: unknown, { unit, dec, fmt }: ValueFormat = {}): string {
  const number = asNumber(value);
  if (number === null) return '–';
  if (fmt) return fmt(number);
  const text = rnum(number, dec);
  return unit === '%' ? withPercent(text) : unit ? `${text} ${unit}` : text;
}

/** English charts write 12%, unlike the app's other English texts. */
const withPercent = (text: string) => ({ tr: `%${text}`, de: `${text} %`, en: `${text}%` })[lang()];

export const percentText = (value: unknown, dec = 0) => rfmt(value, { unit: '%', dec });

/** A percentage whose whole values stand without decimals. */
export function pct(value: unknown, dec = 1): string {
  const isWhole = Math.round(toNumber(value) * 10 ** dec) % 10 ** dec === 0;
  return percentText(value, isWhole ? 0 : dec);
}

// Money, without a text where there is none.

const cents = (value: number) => (Math.round(value * 100) % 100 ? 2 : 0);

const MONEY = {
  /** Cents where there are some. */
  exact: (value: number) => written(value, cents(value)),
  /** Budgets and totals. */
  whole: (value: number) => written(value),
  /** Lists of large and small amounts: below a hundred the cents matter. */
  short: (value: number) => written(value, Math.abs(value) < 100 ? cents(value) : 0),
  /** What one piece or kilogram costs may have fractions of a cent. */
  price: (value: number) => written(value, 2, 4),
};

/** "1.250 €" */
export function money(value: unknown, kind: keyof typeof MONEY = 'exact', currency?: string | null): string {
  const amount = asNumber(value);
  return amount === null ? '' : `${MONEY[kind](amount)} ${curSym(currency)}`;
}

/** Where costs stand in columns: whole euros, halves rounded up, so that a credit is written like the column's other rows. */
export const wholeEuro = (value: unknown) => `${formatNumber(Math.round(toNumber(value)) || 0)} €`;

/** Beside them: "%12", in Turkish "-%12" for less than nothing. */
export function wholeShare(value: unknown): string {
  const share = Math.round(toNumber(value)) || 0;
  const sign = lang() === 'tr' && share < 0 ? '-' : '';
  return sign + pc(formatNumber(sign ? -share : share));
}

/** Purchases and unit costs: at most two decimals below a hundred, none from there on. */
export const shortEuro = (value: unknown) =>
  asNumber(value) === null ? '—' : `${fmtN(value, Math.abs(Number(value)) < 100 ? 2 : 0)} €`;

/** Beside unit costs, with a decimal where there is one. */
export const seriesShare = (value: unknown) => pc(fmtN(value, 1));

// Units and quantities.

/** A unit as people read it. */
export const unitLabel = (unit: string | null | undefined) =>
  unit === 'm2' ? 'm²' : unit === 'adet' ? t('adet') : (unit ?? '');

/** The same in the words of the server's dashboard texts; without a unit it is a weight. */
export const unitText = (unit: string | null | undefined) =>
  unit === 'adet' ? wt('ov.s.pcs') : unitLabel(unit) || 'kg';

/** "12,5 m²" */
export const qtyTxt = (qty: number, unit?: string | null) =>
  `${num(qty, unit === 'kg' && qty >= 100 ? 0 : 1)} ${unitLabel(unit)}`.trim();

const MB = 1024 * 1024;

/** Of a file: "1,2 MB" */
export function sizeText(size: unknown): string {
  const bytes = toNumber(size);
  if (bytes >= MB) return `${f1(bytes / MB)} MB`;
  return bytes >= 1024 ? `${f0(bytes / 1024)} KB` : `${f0(bytes)} B`;
}

/** What an hour brings, without its unit: kilograms are large figures, everything else needs its decimals. */
export const speedText = (value: unknown, unit: string | null | undefined) =>
  countText(value, unit !== 'kg' ? 2 : toNumber(value) < 10 ? 1 : 0);
