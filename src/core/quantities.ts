import { toNumber } from './figures';
import { amountParse } from './numbers';
import { wt } from './server/webDict';
import { t } from './texts';
import { numberText, shortNumber } from './written';

// Quantities with the decimals that their unit needs.

/** A unit as people read it. */
export const unitLabel = (unit: string | null | undefined) =>
  unit === 'm2' ? 'm²' : unit === 'adet' ? t('adet') : (unit ?? '');

/** The same in the words of the server's dashboard texts; without a unit it is a weight. */
export const unitText = (unit: string | null | undefined) =>
  unit === 'adet' ? wt('ov.s.pcs') : unitLabel(unit) || 'kg';

/** "12,5 m²" */
export const withUnit = (quantity: number, unit?: string | null) =>
  `${shortNumber(quantity, unit === 'kg' && quantity >= 100 ? 0 : 1)} ${unitLabel(unit)}`.trim();

/** Tonnes of a weight in kilograms, without their unit. */
export const tonnesText = (kg: unknown) => numberText(toNumber(kg) / 1000, 1);

/** Small hours keep a decimal when they have one. */
export const hoursText = (hours: unknown) => shortNumber(hours, Math.abs(toNumber(hours)) < 100 ? 1 : 0);

/** What an hour brings, without its unit: kilograms are large figures, everything else needs its decimals. */
export const speedText = (value: unknown, unit: string | null | undefined) =>
  numberText(value, unit !== 'kg' ? 2 : toNumber(value) < 10 ? 1 : 0);

const MB = 1024 * 1024;

/** Of a file: "1,2 MB" */
export function sizeText(size: unknown): string {
  const bytes = toNumber(size);
  if (bytes >= MB) return `${numberText(bytes / MB, 1)} MB`;
  return bytes >= 1024 ? `${numberText(bytes / 1024)} KB` : `${numberText(bytes)} B`;
}

/** Pieces, kilograms or metres of a delivery, as typed: digits and their marks, nothing else. */
export function quantityParse(text: string): number | null {
  const typed = text.trim();
  return !typed || /^\d+([.,]\d+)*$/.test(typed) ? amountParse(typed) : Number.NaN;
}
