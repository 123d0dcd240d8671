import { toNumber } from '@/core/figures';
import { amountParse, rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import type { SerialProduct } from './records';

type Unit = string | null | undefined;

export const unitOf = ({ unit }: { unit?: Unit }) => unit || 'adet';

/** Counted in whole numbers; every other unit to the hundredth. */
export const isPieces = (unit: Unit) => !unit || unit === 'adet';

export const unitName = (unit: Unit) => wt(`p5.ser.u.${unit || 'adet'}`);

const written = (value: unknown, unit: Unit) => shortNumber(toNumber(value), isPieces(unit) ? 0 : 2);

/** "12 Stk.", "2,5 kg" */
export const quantity = (value: unknown, unit: Unit) => `${written(value, unit)} ${unitName(unit)}`;

/** In the server's own word for a unit that the dictionary lacks. */
export const productQuantity = ({ unit, unit_l }: Pick<SerialProduct, 'unit' | 'unit_l'>, value: unknown) =>
  `${written(value, unit)} ${unitName(unit) || (unit_l ?? '')}`;

/** What there is of each unit: "12 Stk. · 2,5 kg". */
export function quantities(list: readonly (readonly [value: unknown, unit: Unit])[], fallback?: Unit): string {
  const sums = new Map<string, number>();
  for (const [value, unit] of list) {
    const key = unit || 'adet';
    if (toNumber(value)) sums.set(key, (sums.get(key) ?? 0) + toNumber(value));
  }
  return [...sums].map(([unit, all]) => quantity(all, unit)).join(' · ') || quantity(0, fallback);
}

/** Of what isn't counted in pieces: about how many they are. */
export function approxPieces({ unit, per_piece }: Pick<SerialProduct, 'unit' | 'per_piece'>, value: unknown): string {
  const isKnown = !isPieces(unit) && toNumber(per_piece) > 0 && toNumber(value) > 0;
  return isKnown ? wt('p5.ser.approx_pcs', { n: shortNumber(toNumber(value) / toNumber(per_piece), 1) }) : '';
}

/** A typed quantity: null for none, NaN for what is no quantity. */
export function readQuantity({ unit }: Pick<SerialProduct, 'unit'>, text: string | undefined): number | null {
  const value = amountParse(text);
  if (value === null || !(value >= 0)) return value === null ? null : Number.NaN;
  return isPieces(unit) ? Math.round(value) : rounded(value, 2);
}
