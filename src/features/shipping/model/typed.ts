import { amountParse, decimalParse } from '@/core/numbers';
import type { Params } from '@/core/texts';

/** Why something typed can't be sent: a text of the server's dictionary and its values, as `wt` takes them. */
export type Fault = [key: string, values?: Params];

/** What a truck carries, as typed: nothing carries a thousand tonnes, so a point always begins the decimals. */
export const shippingTon = (text: string) => decimalParse(text.replace(/\s/g, '')) || null;

/** Pieces, kilograms or metres as typed: null when blank, NaN for what is no plain number. */
export function shippingQuantityNumber(text: string): number | null {
  const typed = text.trim();
  return !typed || /^\d+([.,]\d+)?$/.test(typed) ? amountParse(typed) : Number.NaN;
}
