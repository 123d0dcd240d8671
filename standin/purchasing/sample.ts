import { addDays, today, workday } from '../days';
import { sum } from '../sum';
import type { Words } from '../words';
import { type Entry, newPurchase, type Purchase } from './records';
import type { Row } from './sampleNames';
import { ROWS } from './sampleRows';

const OKAN = 'Okan Şimşek';
const MARKUS = 'Markus Brandstätter';

const day = (days?: number) => (days === undefined ? '' : addDays(today(), days));
const ago = (days?: number) => (days === undefined ? undefined : workday(today(), -days));

export const samplePurchases = (): Purchase[] => ROWS.map(purchaseOf);

function purchaseOf(row: Row): Purchase {
  const { asked, needed, offers = [], sent, approved, ordered, eta, came = [], hired, ...facts } = row;
  const quotes = offers.map(({ in: days, ...quote }) => ({ ...quote, date: day(days) }));
  const picked = quotes.findLast(({ old }) => !old);
  const deliveries = came.map(({ ago: days, ...delivery }, i) => {
    const on = workday(day(-days), 0);
    const cert31 = row.ptype === 'steel';
    const checked = delivery.cert_checked_at && {
      cert_checked_at: `${on} 15:10`,
      cert_checked_by: 'Ingrid Löwenstein',
    };
    const common = { id: 10 * row.id + i, delivered_on: on, received_by: row.by, photos: [], certs: [], cert31 };
    return { ...common, ...delivery, ...checked };
  });
  const last = deliveries.at(-1);
  const isHere = last && (row.short_closed || sum(deliveries, ({ qty }) => qty) >= (row.qty ?? 0));
  const entry = (on: string | undefined, by: string | null | undefined, ...words: Words): Entry[] =>
    on ? [{ words, by_name: by ?? '', at: `${on} 09:${10 + (row.id % 50)}` }] : [];
  return newPurchase(row.id, {
    qty: null,
    unit: '',
    dest: 'shop',
    st: isHere ? 'recv' : ordered ? 'ord' : approved ? 'appr' : sent ? 'quote' : 'req',
    ...facts,
    at: ago(asked) ?? '',
    need: day(needed ?? hired?.[0]),
    rent_from: hired && day(hired[0]),
    rent_to: hired && day(hired[1]),
    quotes,
    quoted_at: ago(sent),
    approved_at: ago(approved),
    pick: approved ? picked?.id : undefined,
    ord: ordered
      ? { no: `B-${String(row.id).padStart(4, '0')}`, supplier: picked?.sup, date: ago(ordered), eta: day(eta) }
      : undefined,
    total: ordered ? picked?.price : undefined,
    extra: ordered ? picked?.extra : undefined,
    extra_note: ordered ? picked?.extra_note : undefined,
    deliveries,
    recv: isHere ? { date: last.delivered_on, by: row.by } : undefined,
    log: [
      ...entry(ago(asked), row.by, 'Talep açıldı', 'Angefordert', 'Requested'),
      ...entry(
        ago(sent),
        OKAN,
        'Teklifler onaya gönderildi',
        'Angebote zur Freigabe geschickt',
        'Quotes sent for approval',
      ),
      ...entry(ago(approved), MARKUS, 'Teklif onaylandı', 'Angebot freigegeben', 'Quote approved'),
      ...entry(ago(ordered), OKAN, 'Sipariş verildi', 'Bestellt', 'Ordered'),
      ...entry(last?.delivered_on, row.by, 'Mal kabul', 'Wareneingang gebucht', 'Goods received'),
    ],
  });
}
