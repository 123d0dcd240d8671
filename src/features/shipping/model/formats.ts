import { fmtD, fmtDM } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { percentText, shortNumber } from '@/core/written';
import type { Counted, ShippingPackage } from '../records';

/** A missing figure is 0. */
export const shippingNumber = (value: unknown, most = 2) => shortNumber(toNumber(value), most);

/** Of a weight in kilograms. What weighs less than a tonne keeps one more decimal. */
export const shippingTonnes = (kg: unknown) => `${shippingNumber(toNumber(kg) / 1000, toNumber(kg) < 1000 ? 2 : 1)} t`;

/** Of a truck, which is given in tonnes. */
export const shippingCapacity = (tonnes: unknown) => `${shippingNumber(tonnes)} t`;

export function shippingWeight(kg: unknown): string {
  if (!isSet(kg)) return '—';
  return toNumber(kg) < 1000 ? `${shippingNumber(kg, toNumber(kg) < 10 ? 1 : 0)} kg` : shippingTonnes(kg);
}

export const shippingPercent = (value: unknown) => percentText(toNumber(value), 1);

export const shippingDate = (day: string | null | undefined, withYear = false) => (withYear ? fmtD : fmtDM)(day) || '—';

/** Whether a standard product is counted in something else than pieces. */
export const hasOwnUnit = ({ unit }: Counted) => !!unit && unit !== 'adet';

export const shippingQuantity = (line: Counted, n: unknown) =>
  hasOwnUnit(line) ? `${shippingNumber(n)} ${line.unit_l ?? ''}`.trim() : wt('p5.ship.pcs', { n: shippingNumber(n) });

/** The name of a package's state among the server's texts. */
export function shippingPackStatus({ st, short }: Pick<ShippingPackage, 'st' | 'short'>): string {
  if (st === 'done') return short ? 'p5.ship.st.done_short' : 'p5.ship.st.done';
  return st === 'way' ? 'p5.ship.st.way' : 'p5.ship.st.prep';
}
