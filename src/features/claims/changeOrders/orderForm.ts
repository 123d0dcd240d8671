import { sum, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { dotted, type Lang } from '@/core/texts';
import { formatNumber, money } from '@/core/written';
import { LOCALES } from '@/shared/report/paper';
import {
  costParse,
  daysTyped,
  euroText,
  type HourForm,
  hourForm,
  keptHours,
  keptMaterials,
  type MaterialForm,
  materialForm,
  typedAmount,
} from '../costs/lines';
import type { FieldLabels } from '../model/Newer';
import type { ClaimsData, OrderStatus } from '../model/records';
import type { ChangeOrder, ChangeOrderRevision, OrderPart } from './records';
import { isPaid } from './rules';

type Captions = Record<string, string>;

/** A change order as it is typed. */
export type OrderForm = {
  subject: string;
  date: string;
  lang: string;
  rev_no: string;
  ordered_by: string;
  impact_days: string;
  impact_text: string;
  text_de: string;
  text_en: string;
  rev: ChangeOrderRevision[];
  sub_no: string;
  hours: HourForm[];
  materials: MaterialForm[];
  photos: string[];
  captions: Captions;
  status: OrderStatus;
  approved: string;
  sent_on: string;
  decided_on: string;
  note: string;
};

export const approvedText = (status: OrderStatus, approved: unknown) => (isPaid(status) ? euroText(approved) : '');

/** Where a colleague's text would be replaced, it is shown. */
export const DECISION_LABELS = {
  status: ['ek.f.status', 'cl.st.'],
  approved: 'ek.f.ok_eur',
  sent_on: 'ek.f.sent_on',
  decided_on: 'ek.f.dec_on',
  note: 'ek.f.note',
} as const;

export const ORDER_LABELS: FieldLabels<OrderForm> = {
  ...DECISION_LABELS,
  lang: ['rk.doc_lang', 'rk.lang_'],
  subject: 'ek.f.subject',
  date: 'ek.f.date',
  rev_no: 'ek.f.revno',
  ordered_by: 'ek.f.ordered',
  impact_days: 'ek.f.impact',
  impact_text: 'ek.f.impact_t',
  text_de: 'ek.f.subject',
  text_en: 'ek.f.subject',
  sub_no: 'ek.f.sub',
  hours: 'ek.f.hrs',
  materials: 'ek.f.mat',
};

/** Captions by photo: each stays as it was written last, be it by a colleague. */
export function mergeCaptions([first = {}, ...sent]: Captions[], mine: Captions, now: Captions) {
  const touched = Object.keys(mine).filter(file => (mine[file] ?? '') !== (first[file] ?? ''));
  return {
    value: { ...now, ...Object.fromEntries(touched.map(file => [file, mine[file] ?? ''])) },
    isClash: touched.some(file => ![first, ...sent, mine].some(each => (each[file] ?? '') === (now[file] ?? ''))),
  };
}

export function orderForm(data: ClaimsData, order?: ChangeOrder): OrderForm {
  const { today, recipients, trades } = data;
  const photos = order?.photos ?? [];
  const status = order?.status ?? 'draft';
  return {
    subject: order?.subject ?? '',
    date: order ? (order.date ?? '') : today,
    lang: order?.lang || recipients?.lang || 'de',
    rev_no: String(toNumber(order?.rev_no)),
    ordered_by: order?.ordered_by ?? '',
    impact_days: daysTyped(order?.impact_days),
    impact_text: order?.impact_text ?? '',
    text_de: order?.text_de ?? '',
    text_en: order?.text_en ?? '',
    rev: order?.rev ?? [],
    sub_no: order?.sub_no ?? '',
    hours: (order?.hrs ?? []).map(line => hourForm(line, trades)),
    materials: (order?.mat ?? []).map(materialForm),
    photos: photos.map(({ f }) => f),
    captions: Object.fromEntries(photos.map(({ f, c }) => [f, c ?? ''])),
    status,
    approved: approvedText(status, order?.approved),
    sent_on: order?.sent_on ?? '',
    decided_on: order?.decided_on ?? '',
    note: order?.st_note ?? '',
  };
}

/** Where its subject stands in the client's language; empty, the subject itself is printed. */
export const clientText = (docLang: string) =>
  docLang === 'de' ? 'text_de' : docLang === 'en' ? 'text_en' : undefined;

/** Another revision is of today. */
export function revised(typed: string, today: string, order?: ChangeOrder): Partial<OrderForm> {
  const rev_no = typed.replace(/\D/g, '').slice(0, 2);
  return { rev_no, ...(toNumber(rev_no) > toNumber(order?.rev_no) && { date: today }) };
}

/** As it is sent, over the record as it is by now. */
export function orderBody(data: ClaimsData, form: OrderForm, order?: ChangeOrder) {
  const before = orderForm(data, order);
  const { subject, text_de, text_en, ordered_by, impact_text } = form;
  return {
    id: order?.id ?? 0,
    no: order?.no ?? '',
    subject: subject.trim(),
    text_de: text_de.trim(),
    text_en: text_en.trim(),
    ordered_by: ordered_by.trim(),
    impact_text: impact_text.trim(),
    // One that was stored without a date gets none by itself.
    date: form.date || before.date,
    lang: form.lang,
    sub_no: form.sub_no,
    rev: form.rev.map(({ rev, pos, txt, det, item }) => ({
      rev,
      pos: (pos ?? '').trim(),
      txt: (txt ?? '').trim(),
      det: (det ?? '').trim(),
      item: toNumber(item),
    })),
    hrs: keptHours(form.hours, data.trades),
    mat: keptMaterials(form.materials),
    photos: form.photos.map(f => ({ f, c: form.captions[f] ?? '' })),
    status: form.status,
    approved_eur: typedAmount(form.approved, before.approved, order?.approved ?? ''),
    sent_on: form.sent_on,
    decided_on: form.decided_on,
    note: form.note,
    rev_no: toNumber(form.rev_no),
    impact_days: typedAmount(form.impact_days, before.impact_days, order?.impact_days ?? ''),
  };
}

/** A price far below that of the contract is more often a slip than a gift. */
const LEAST = 0.95;

/** The lines that sell steel for less than the contract does, in the language of their document. */
export function cheapLines({ contract_kg }: ClaimsData, materials: readonly MaterialForm[], docLang: string): string {
  const price = toNumber(contract_kg);
  if (!price) return '';
  return dotted(
    ...materials.map(({ k, q, a }) => {
      const typed = /(-?[\d.,]+)\s*kg\b/i.exec(q.trim())?.[1] ?? '';
      const perKg = costParse(a) / costParse(typed, docLang as Lang);
      // 611.80 € for 400 kg are 95 % of 1.61 €, and no less.
      const isCheap =
        costParse(a) > 0 && perKg > 0 && Number.isFinite(perKg) && rounded(perKg, 4) < rounded(price * LEAST, 4);
      return isCheap && `${k.trim().slice(0, 40)} ${money(perKg)}/kg`;
    }),
  );
}

/** Chosen parts as one line, priced by their weight. */
export function partsLine(
  { contract_kg, docs }: ClaimsData,
  parts: readonly OrderPart[],
  docLang: string,
): MaterialForm {
  const kg = rounded(
    sum(parts, part => toNumber(part.kg)),
    1,
  );
  const text = docs[docLang]?.['rpd.nt.parts'] ?? docs.de?.['rpd.nt.parts'] ?? '';
  return {
    k: text.replaceAll('{l}', () => parts.map(({ no }) => no).join(', ')),
    q: `${formatNumber(kg, 0, 1, LOCALES[docLang])} kg`,
    a: toNumber(contract_kg) ? euroText(rounded(kg * toNumber(contract_kg), 2)) : '',
  };
}
