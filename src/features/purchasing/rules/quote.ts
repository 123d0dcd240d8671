import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { amountParse, amountText, rounded } from '@/core/numbers';
import { type Fault, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { incomingUnit } from '../receipt/units';
import type { DayMode, PurchaseQuote, PurchaseRow } from '../records';
import { priceFault } from './amounts';

/** A supplier's quote as it is typed. */
export type QuoteDraft = {
  /** The id of the quote that this one replaces, or 0. */
  revise: number;
  supplier: string;
  /** In all, by the piece, or for each period of a rental. */
  price: string;
  mode: 'total' | 'unit';
  rent_unit: 'day' | 'week' | 'month';
  day_mode: DayMode;
  extra: string;
  extra_note: string;
  date: string;
  note: string;
};

/** The price that was typed for a stored quote: its total includes the extra costs. */
function priceOf({ rent_unit, rent_price, unit_price, price, extra }: PurchaseQuote, mode: QuoteDraft['mode']) {
  if (rent_unit) return rent_price;
  if (mode === 'unit') return unit_price;
  return extra ? rounded(toNumber(price) - toNumber(extra), 2) : price;
}

/** The quote to be revised as it is by now: a colleague may have put another one in its place, or deleted it. */
export function presentQuote({ quotes }: PurchaseRow, chosen: PurchaseQuote): PurchaseQuote {
  const current = quotes.filter(({ old }) => !old);
  const isSame = ({ id }: PurchaseQuote) => id === chosen.id;
  return current.find(isSame) ?? current.findLast(({ sup }) => sup === chosen.sup) ?? { ...chosen, id: 0 };
}

/** An empty quote, or one to be revised. */
export function quoteDraft({ qty }: PurchaseRow, quote?: PurchaseQuote): QuoteDraft {
  const mode = quote?.unit_price && toNumber(qty) > 0 ? 'unit' : 'total';
  return {
    revise: quote?.id ?? 0,
    supplier: quote?.sup ?? '',
    price: quote ? amountText(priceOf(quote, mode)) : '',
    mode,
    rent_unit: quote?.rent_unit || 'day',
    day_mode: quote?.day_mode || 'work',
    extra: amountText(toNumber(quote?.extra) || null),
    extra_note: quote?.extra_note ?? '',
    date: quote?.date ?? '',
    note: '',
  };
}

/** All that a quote says: two with the same text are the same. */
export function quoteText({ rent, unit }: PurchaseRow, draft: QuoteDraft): string {
  const { mode, rent_unit, day_mode, extra, extra_note } = draft;
  const days = rent_unit === 'day' && wt(day_mode === 'work' ? 'p5.buy.wd_long' : 'p5.buy.cd_long');
  const per = rent ? dotted(wt(`p5.buy.ru.${rent_unit}`), days) : mode === 'unit' && incomingUnit(unit);
  const price = [money(amountParse(draft.price), 'price'), per].filter(Boolean).join(' / ');
  const more = !!amountParse(extra) && wt('p5.buy.extra_plus', { v: money(amountParse(extra), 'price') });
  return dotted(draft.supplier.trim(), price, more, extra_note.trim(), fmtD(draft.date), draft.note.trim());
}

/** The same of a stored one. */
export const storedQuoteText = (row: PurchaseRow, quote: PurchaseQuote) =>
  quoteText(row, { ...quoteDraft(row, quote), note: quote.note ?? '' });

export function quoteFault({ supplier, price, extra }: QuoteDraft): Fault | null {
  if (!supplier.trim()) return ['p5.buy.err.supplier'];
  if (!price.trim()) return ['p5.buy.err.price'];
  return priceFault(price) ?? (Number.isNaN(amountParse(extra)) ? ['p5.buy.err.extrafmt', { v: extra }] : null);
}

/** The body of `quote_add`. */
export const quoteBody = ({ id, rent }: PurchaseRow, { mode, ...draft }: QuoteDraft) => ({
  ...draft,
  id,
  supplier: draft.supplier.trim(),
  extra: draft.extra.trim(),
  rent_unit: rent ? draft.rent_unit : '',
  day_mode: rent ? draft.day_mode : '',
  price_mode: rent ? 'total' : mode,
});

/** One supplier's quote for everything that was asked for together; `prices` by the id of each request. */
export type GroupQuoteDraft = {
  supplier: string;
  date: string;
  note: string;
  prices: Record<string, string>;
  /** What was priced, by the same ids: it may be deleted by now. */
  names: Record<string, string>;
};

const typedPrices = ({ prices }: Pick<GroupQuoteDraft, 'prices'>) =>
  Object.entries(prices).filter(([, price]) => price.trim());

export function groupQuoteFault(draft: GroupQuoteDraft): Fault | null {
  if (!draft.supplier.trim()) return ['p5.buy.err.supplier'];
  const prices = typedPrices(draft);
  if (!prices.length) return ['p5.buy.err.price'];
  return prices.map(([, price]) => priceFault(price)).find(fault => fault) ?? null;
}

/** What a quote for several requests says of one of them. */
export const groupText = ({ sup, price, rent_price, date, note }: Omit<PurchaseQuote, 'id'>) =>
  dotted(sup, money(rent_price ?? price, 'price'), fmtD(date), note?.trim());

/** The same for each typed price, by the id of the request. */
export const groupQuoteTexts = (draft: GroupQuoteDraft) =>
  typedPrices(draft).map(([id, price]): [id: number, text: string] => [
    Number(id),
    groupText({ ...draft, sup: draft.supplier.trim(), price: amountParse(price) ?? 0 }),
  ]);

/** The body of `quote_multi`. */
export const groupQuoteBody = ({ names, ...draft }: GroupQuoteDraft) => ({
  ...draft,
  supplier: draft.supplier.trim(),
  prices: Object.fromEntries(typedPrices(draft)),
});
