import { amountParse, amountText } from '@/core/numbers';
import type { Fault } from '@/core/server/webDict';
import type { PurchaseRow } from '../records';
import { priceFault } from './amounts';
import { isWithinYears } from './days';

/** What can be corrected of an order, as its form shows it. */
export const correctionOf = ({ ord, ptype, ptype_guess, total }: PurchaseRow) => ({
  eta: ord?.eta ?? '',
  ptype: ptype || ptype_guess || '',
  price: amountText(total),
  order_no: ord?.no ?? '',
  /** Why it is corrected. */
  why: '',
});

export type Correction = ReturnType<typeof correctionOf>;

export function correctionFault({ eta, price }: Correction, { st, rent }: PurchaseRow, today: string): Fault | null {
  if (st === 'ord' && !eta) return ['p5.buy.err.eta'];
  if (st === 'ord' && !isWithinYears(eta, today)) return ['p5.err.daterange'];
  return rent ? null : priceFault(price);
}

/** The body of `order_edit`. Only an order has a delivery date, and a rental's price follows from its days. */
export const correctionBody = ({ eta, price, ...others }: Correction, { id, upd, st, rent }: PurchaseRow) => ({
  ...others,
  id,
  seen: upd,
  ...(st === 'ord' && { eta }),
  ...(!rent && price.trim() && { price }),
});

/** How the request reads once it is corrected so. The reason stands nowhere in it. */
export const correctionFacts = ({ eta, ptype, price, order_no }: Correction, { total }: PurchaseRow) => ({
  eta,
  ptype,
  no: order_no,
  total: amountParse(price) ?? total ?? ('' as const),
});
