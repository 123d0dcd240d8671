import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { dotted } from '@/core/texts';
import { type PurchaseDelivery, readPurchaseDetail } from '../records';
import { detailPath } from '../rules/places';
import type { incomingBody, ReceiptDraft, ReceiptLine } from './draft';

/** The latest first. */
async function deliveriesOf(request: number): Promise<PurchaseDelivery[]> {
  const { deliveries } = readPurchaseDetail(await api(detailPath(request)));
  return [...deliveries].sort((a, b) => b.id - a.id);
}

/**
 * Whether a receipt without an answer is there. It was booked as a whole, so one of its lines tells: a colleague may have
 * received as much while this one got lost, but not with the same papers and words. Whoever may not look it up counts anew.
 */
export async function hasArrived({ lines, photos, ...papers }: ReturnType<typeof incomingBody>, by?: string) {
  const line = lines.find(({ qty }) => Number(qty) > 0) ?? lines.find(({ qty }) => qty === '');
  const [stored] = await deliveriesOf(line?.id ?? 0).catch(error => {
    if (mayBeDone(error)) throw error;
    return [];
  });
  if (!line || !stored) return false;
  const { received_by, delivered_on, qty, note_no, note, heat_no } = stored;
  const texts = [received_by, delivered_on, note_no, note, heat_no].map(text => (text ?? '').trim());
  const sent = [by ?? '', papers.date, papers.note_no, papers.note, line.heat].map(text => text.trim());
  return isSame([texts, toNumber(qty), stored.certs, stored.photos], [sent, toNumber(line.qty), line.certs, photos]);
}

const papersOf = ({ cert, heat, certs }: Partial<ReceiptLine> = {}) => [cert, heat, certs];

/** Who has booked the lines whose papers are left over. Where it was the user himself, those he had sent are there. */
export async function withBookers(draft: ReceiptDraft, sent?: ReceiptDraft, by?: string): Promise<ReceiptDraft> {
  const lines = draft.lines.map(async line => {
    if (line.bookedBy !== '') return [line];
    const deliveries = await deliveriesOf(line.id).catch(() => []);
    const isSent = isSame(papersOf(line), papersOf(sent?.lines.find(({ id }) => id === line.id)));
    if (isSent && deliveries.some(each => each.received_by === by && (each.heat_no ?? '') === line.heat.trim()))
      return [];
    const { received_by, delivered_on } = deliveries[0] ?? {};
    return [{ ...line, bookedBy: dotted(received_by, fmtD(delivered_on)) }];
  });
  return { ...draft, lines: (await Promise.all(lines)).flat() };
}
