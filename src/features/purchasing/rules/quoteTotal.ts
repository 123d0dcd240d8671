import { toNumber } from '@/core/figures';
import { amountParse, rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import type { PurchaseRow } from '../records';
import { daysWithin, workDaysWithin } from './days';
import { countText } from './goods';
import type { QuoteDraft } from './quote';

/** Units by which a rental is paid for each piece. */
const PIECES = ['adet', 'stk', 'pc'];

export const isRentedByPiece = ({ qty, unit }: PurchaseRow) =>
  toNumber(qty) > 1 && PIECES.includes(unit?.toLowerCase() ?? '');

const DAYS = { week: 7, month: 30 };

function periodsOf({ rent_from, rent_to }: PurchaseRow, { rent_unit: unit, day_mode }: QuoteDraft) {
  if (unit !== 'day') {
    const n = Math.ceil(daysWithin(rent_from, rent_to) / DAYS[unit]);
    return { n, text: `${n} ${wt(`p5.buy.ru.${unit}`)}` };
  }
  const n = (day_mode === 'work' ? workDaysWithin : daysWithin)(rent_from, rent_to);
  return { n, text: wt(day_mode === 'work' ? 'p5.buy.wdays' : 'p5.buy.days', { n }) };
}

/** What a typed quote comes to, and how; empty while that can't be told. */
export function quoteTotal(row: PurchaseRow, draft: QuoteDraft): string {
  const price = amountParse(draft.price) ?? Number.NaN;
  const extra = amountParse(draft.extra) ?? 0;
  if (Number.isNaN(price + extra) || (row.rent && !(row.rent_from && row.rent_to))) return '';

  const periods = row.rent ? periodsOf(row, draft) : null;
  const isByPiece = row.rent ? isRentedByPiece(row) : draft.mode === 'unit';
  const pieces = isByPiece ? toNumber(row.qty) : 1;
  const factors = [periods?.text, isByPiece && countText(pieces, row.unit)].filter(Boolean);
  const steps = [
    factors.length > 0 && [money(price, 'price'), ...factors].join(' × '),
    extra !== 0 && wt('p5.buy.extra_plus', { v: money(extra) }),
  ].filter(Boolean);
  const total = rounded(price * (periods?.n ?? 1) * pieces + extra, 2);
  const text = wt('p5.buy.q_total', { v: money(total) });
  return steps.length ? `${text} (${steps.join(' ')})` : text;
}
