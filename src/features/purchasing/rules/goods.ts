import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { incomingUnit } from '../receipt/units';
import type { PurchaseRow } from '../records';
import { rentalText } from './state';

/** "24 plates"; only the unit when there is nothing to count. */
export function countText(qty: number | null | undefined, unit: string | null | undefined): string {
  const name = incomingUnit(unit);
  return isSet(qty) ? `${shortNumber(qty, 3)} ${name}`.trim() : name;
}

/** How much is asked for; for a rental, how long. */
export function quantityText(row: PurchaseRow): string {
  if (row.rent) return dotted(wt('p5.buy.rental'), rentalText(row));
  return countText(row.qty, row.unit);
}

export function destinationText({ dest, dest_text }: Pick<PurchaseRow, 'dest' | 'dest_text'>): string {
  if (dest === 'other') return dest_text || wt('p5.buy.dest.other');
  return wt(dest === 'shop' ? 'p5.buy.dest.shop' : 'p5.buy.dest.site');
}

/** The approved one, if any. */
export const pickedQuote = ({ quotes, pick }: PurchaseRow) => quotes.find(({ id }) => id === pick);
