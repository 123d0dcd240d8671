import { fmtN, isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { incomingUnit } from '../receipt/units';
import type { PurchaseRow } from '../records';
import { rentalText } from './state';

/** How much is asked for; for a rental, how long. */
export function quantityText(row: PurchaseRow): string {
  if (row.rent) return dotted(wt('p5.buy.rental'), rentalText(row));
  const unit = incomingUnit(row.unit);
  return isSet(row.qty) ? `${fmtN(row.qty, 3)} ${unit}`.trim() : unit;
}

export function destinationText({ dest, dest_text }: Pick<PurchaseRow, 'dest' | 'dest_text'>): string {
  if (dest === 'other') return dest_text || wt('p5.buy.dest.other');
  return wt(dest === 'shop' ? 'p5.buy.dest.shop' : 'p5.buy.dest.site');
}

/** The approved one, if any. */
export const pickedQuote = ({ quotes, pick }: PurchaseRow) => quotes.find(({ id }) => id === pick);
