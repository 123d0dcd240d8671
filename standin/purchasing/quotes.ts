import type { DayMode, PurchaseQuestion, PurchaseQuote } from '@/features/purchasing/records';
import { addDays, daysBetween } from '../days';
import { refuse } from '../protocol';
import type { State } from '../state';
import { nextId } from '../store';
import { textIn } from '../texts/serverTexts';
import { readFigure } from '../words';
import type { Purchase } from './records';
import { addSupplier, similarSuppliers, supplierNamed } from './register';

/** A quote that still counts. */
export const quoteIn = (row: Purchase, id: unknown) =>
  row.quotes.find(quote => quote.id === Number(id) && !quote.old) ?? refuse('p5.buy.err.state', 409);

/** An amount as the user types it in his language; null for an empty one. */
export function amount(lang: string | undefined, typed: unknown): number | null {
  const text = String(typed ?? '').trim();
  if (!text) return null;
  const value = readFigure(lang, text);
  return value >= 0 ? value : refuse(textIn(lang, 'p5.buy.err.pricefmt').replace('{v}', text));
}

const cents = (value: number) => Math.round(value * 100) / 100;

/** The days of a rental, the first and the last included. */
function periods(
  { rent_from, rent_to, returned_on }: Purchase,
  unit: PurchaseQuote['rent_unit'],
  mode?: DayMode | null,
) {
  const end = returned_on || rent_to;
  if (!rent_from || !end) return 1;
  const days = Array.from({ length: daysBetween(rent_from, end) + 1 }, (_, i) => addDays(rent_from, i));
  if (unit === 'week') return Math.ceil(days.length / 7);
  if (unit === 'month') return Math.ceil(days.length / 30);
  return mode === 'work' ? days.filter(day => ![0, 6].includes(new Date(day).getUTCDay())).length : days.length;
}

const COUNTED = ['adet', 'stk', 'pc'];

/** What a quote comes to in all, for as long as the rental lasts by now. */
export function totalOf(row: Purchase, quote: Omit<PurchaseQuote, 'id' | 'sup'>) {
  const extra = quote.extra ?? 0;
  const qty = row.qty ?? 1;
  if (quote.rent_unit) {
    const pieces = qty > 1 && COUNTED.includes(row.unit?.toLowerCase() ?? '') ? qty : 1;
    return cents((quote.rent_price ?? 0) * periods(row, quote.rent_unit, quote.day_mode) * pieces + extra);
  }
  return quote.unit_price ? cents(quote.unit_price * qty + extra) : quote.price;
}

/**
 * The name under which a supplier is known. One that isn't yet is asked about first: it may be a known one, typed
 * differently.
 */
export function supplierFor(
  state: State,
  { supplier, new_ok }: { supplier?: string; new_ok?: number },
): { name: string } | PurchaseQuestion {
  const name = supplier?.trim() || refuse('p5.buy.err.supplier');
  const known = supplierNamed(state, name);
  if (known) return { name: known.name };
  if (!new_ok) {
    const similar = similarSuppliers(state, name).map(each => ({ name: each.name, active: each.active }));
    return { ask: 'new_supplier', name, similar };
  }
  addSupplier(state, { name });
  return { name };
}

export const addQuote = (row: Purchase, quote: Omit<PurchaseQuote, 'id'>) =>
  row.quotes.push({ ...quote, id: nextId(row.quotes) });
