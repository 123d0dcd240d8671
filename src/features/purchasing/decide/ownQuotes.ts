import type { PurchaseQuote, PurchaseRow } from '../records';
import type { ShownPurchase } from './changeAsSeen';

const keyOf = (row: PurchaseRow, { id }: PurchaseQuote) => `${row.id} ${id}`;
const entryKey = (place: number) => `log ${place}`;

/** The request with what was asked for together with it, as far as its place shows that. */
function requestsOf({ record: { row, group }, boot }: ShownPurchase): PurchaseRow[] {
  const others = group.filter(({ id }) => id !== row.id);
  return [row, ...others.flatMap(({ id }) => boot.rows.find(each => each.id === id) ?? [])];
}

/** The quotes and the entries of the history that there are already, for `useCreateOnce`. */
export const knownKeys = (shown: ShownPurchase) => [
  ...requestsOf(shown).flatMap(row => row.quotes.map(quote => keyOf(row, quote))),
  ...shown.record.log.map((_, place) => entryKey(place)),
];

/**
 * The quote that an earlier try has stored for a request. There must be an entry of the user too, where the history is at
 * hand: a colleague may have entered the same one.
 */
export function ownQuote(
  now: ShownPurchase,
  id: number,
  textOf: (row: PurchaseRow, quote: PurchaseQuote) => string,
  isMine: (key: string, text: string) => boolean,
): PurchaseQuote | undefined {
  const { row: shown, log } = now.record;
  const { name } = now.boot.me;
  const row = requestsOf(now).find(each => each.id === id);
  return row?.quotes.find(quote => {
    const text = textOf(row, quote);
    const wroteEntry = () => log.some(({ by_name }, place) => by_name === name && isMine(entryKey(place), text));
    return !quote.old && isMine(keyOf(row, quote), text) && (id !== shown.id || wroteEntry());
  });
}
