import { fmtDM } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import type { PurchaseQuote, PurchaseRow, PurchaseStatus } from '../records';
import { daysWithin, workDaysWithin } from './days';

/** What a request is waiting for, or how it ended, in a line. */
export function stateText(row: PurchaseRow): string {
  const { st, ord, recv, need, short_closed: short } = row;
  const d = fmtDM(ord?.eta) || '—';
  switch (st) {
    case 'req':
    case 'quote':
    case 'appr':
      return wt(`p5.buy.w.${st}`);
    case 'ord':
      if (row.partial)
        return wt('p5.buy.w.partial', { a: shortNumber(row.delivered_qty, 3), b: shortNumber(row.qty, 3), d });
      // Where the supplier gave no date, it is late for the day of need.
      return row.late ? wt('p5.buy.w.late', { d: fmtDM(ord?.eta || need) }) : wt('p5.buy.w.ord', { d });
    case 'recv': {
      const came = { d: fmtDM(recv?.date || row.delivered_at), who: recv?.by };
      return short ? wt('p5.buy.w.shortc', { ...came, x: short }) : wt('p5.buy.w.recv', came);
    }
    case 'rej':
      return wt('p5.buy.w.rej', { x: row.reject });
    default:
      return short ? wt('p5.buy.w.cancel', { x: short }) : wt('p5.buy.w.can');
  }
}

/** A step on a request's way; `sub` may be empty. */
export type Step = { key: PurchaseStatus; label: string; sub: string; state: 'done' | 'on' | '' };

const WAY = ['req', 'quote', 'appr', 'ord', 'recv'] as const;

export function trackOf(row: PurchaseRow): Step[] {
  const { st } = row;
  const step = (key: PurchaseStatus, state: Step['state'], sub = ''): Step => ({
    key,
    state,
    sub,
    label: wt(`p5.buy.st.${key}`),
  });
  if (st === 'rej' || st === 'can') return [step('req', 'done', fmtDM(row.at)), step(st, 'on')];
  const now = WAY.indexOf(st);
  return WAY.map((key, i) => step(key, i < now ? 'done' : i === now ? 'on' : '', SUBS[key](row, i <= now)));
}

/** What stands under each step; the last two also tell what is ahead. */
const SUBS: Record<(typeof WAY)[number], (row: PurchaseRow, isReached: boolean) => string> = {
  req: ({ at }) => fmtDM(at),
  quote({ quoted_at, quotes }, isReached) {
    const n = quotes.filter(({ old }) => !old).length;
    return isReached ? dotted(fmtDM(quoted_at), n && wt('p5.buy.nquotes', { n })) : '';
  },
  appr: ({ approved_at }, isReached) => (isReached ? fmtDM(approved_at) : ''),
  ord({ ord, need }) {
    if (ord) return dotted(fmtDM(ord.date), ord.no, ord.eta && wt('p5.buy.eta_short', { d: fmtDM(ord.eta) }));
    return need ? wt('p5.buy.need_short', { d: fmtDM(need) }) : '';
  },
  recv({ recv, delivered_at, delivered_qty }, isReached) {
    if (isReached) return dotted(fmtDM(recv?.date || delivered_at), recv?.by);
    return toNumber(delivered_qty) ? wt('p5.buy.partial', { n: shortNumber(delivered_qty, 3) }) : '';
  },
};

/** "03.05. – 07.05. · 5 days (4 work days)"; empty for what isn't rented. */
export function rentalText({ rent_from: from, rent_to, returned_on, day_mode }: PurchaseRow): string {
  if (!from) return '';
  const end = returned_on || rent_to;
  const workDays = day_mode === 'work' ? ` (${wt('p5.buy.wdays', { n: workDaysWithin(from, end) })})` : '';
  const period = end ? `${dotted(fmtDM(end), wt('p5.buy.days', { n: daysWithin(from, end) }))}${workDays}` : '—';
  return `${fmtDM(from)} – ${period}${returned_on ? ` (${wt('p5.buy.returned')})` : ''}`;
}

/** Whether none of the quotes that still count is cheaper, and none earlier. One alone is neither. */
export function quoteMarks(quotes: PurchaseQuote[], { old, price, date }: PurchaseQuote) {
  const current = quotes.filter(quote => !quote.old);
  const isCompared = !old && current.length > 1;
  return {
    cheapest:
      isCompared &&
      isSet(price) &&
      current.every(other => !isSet(other.price) || toNumber(price) <= toNumber(other.price)),
    earliest: isCompared && !!date && current.every(other => !other.date || date <= other.date),
  };
}
