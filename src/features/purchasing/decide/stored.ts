import { amountParse } from '@/core/numbers';
import { foldTr } from '@/core/order';
import type { PurchaseRow } from '../records';
import { type Correction, correctionOf } from '../rules/correction';
import type { OrderDraft } from '../rules/order';
import { type QuoteDraft, quoteDraft } from '../rules/quote';

// After a lost answer: is what was sent in the record by now?

const isSameText = (stored: string | null | undefined, typed: string) => (stored ?? '').trim() === typed.trim();

type Quoted = Pick<QuoteDraft, 'supplier' | 'price' | 'date'>;

export const hasQuote = (row: PurchaseRow, { supplier, price, date }: Quoted) =>
  row.quotes.some(quote => {
    const stored = quoteDraft(row, quote);
    const isSameOffer = stored.date === date && amountParse(stored.price) === amountParse(price);
    return !quote.old && isSameOffer && foldTr(stored.supplier) === foldTr(supplier.trim());
  });

/** The server proposes another number as soon as one is taken. */
export const isOrdered = ({ st, ord }: PurchaseRow, { eta, order_no }: OrderDraft, proposed?: string | null) =>
  st === 'ord' && ord?.eta === eta && (order_no === proposed || isSameText(ord.no, order_no));

export function isCorrected(row: PurchaseRow, { eta, ptype, price, order_no }: Correction) {
  const stored = correctionOf(row);
  const isPriceStored = !price.trim() || amountParse(stored.price) === amountParse(price);
  return isPriceStored && stored.eta === eta && stored.ptype === ptype && isSameText(stored.order_no, order_no);
}
