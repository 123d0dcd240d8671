import type { NtClaimForm } from '@/features/claims/claimForm/records';
import type { ClaimsData } from '@/features/claims/model/records';
import { esc } from '@/shared/report/esc';
import { type Content, reportPhotos, reportTable, written } from '@/shared/report/reportBody';
import { textIn } from '../texts/serverTexts';
import { fold, speech } from '../words';
import { wordsOf } from './notices';
import type { ChangeOrder, Notice } from './records';

// What stands on the papers that the client gets, in his language.

const decimalsOf = (value: unknown) => String(Number(value)).split('.')[1]?.length ?? 0;

/** How a paper writes texts, days and money. */
export function pen(lang: string) {
  const { figure, date } = speech(lang);
  return {
    lang,
    date,
    text: (key: string) => textIn(lang, key),
    euros: (value: unknown) => `${figure(Number(value ?? 0), 2)} €`,
    /** With as many decimals as it has, at least so many. */
    number: (value: unknown, least = 0) => figure(Number(value), Math.max(least, decimalsOf(value))),
  };
}

type Pen = ReturnType<typeof pen>;

const linesOf = (text: string): Content => (text ? { html: written(text).replaceAll('\n', '<br>') } : '');

/** A row without a value doesn't show. */
const factTable = (facts: Content[][]) =>
  reportTable({ columns: [{ width: '30%' }, {}], rows: facts.filter(([, value]) => value) });

/** Below the table: a row is never divided, and a long text would move to the next page as a whole. */
export const textsOf = (texts: [title: string, text: string][]) =>
  texts
    .filter(([, text]) => text)
    .map(([title, text]) => `<h3>${esc(title)}</h3><p>${written(text).replaceAll('\n', '<br>')}</p>`)
    .join('');

const photosOf = (pid: number, photos: { f: string; c?: string | null }[]) =>
  reportPhotos(
    photos.map(({ f, c: caption }) => ({
      src: `/api/claims.php?a=photo&pid=${pid}&f=${encodeURIComponent(f)}`,
      caption,
    })),
  );

function addressOf({ recipients }: ClaimsData) {
  const { company, address, city, country } = recipients ?? {};
  const place = fold(address ?? '').includes(fold(city ?? '')) ? '' : city;
  return [company, address, place, country].filter(Boolean).join('\n');
}

export function letterBody({ lang, text, date, euros, number }: Pen, pid: number, data: ClaimsData, notice: Notice) {
  const { date_from, time_from, ended_on, time_to, category, category_other, letter_rev, delay_days } = notice;
  const { what, affected, measures } = wordsOf(notice, lang);
  const facts: Content[][] = [
    [text('cl.hf.addressee'), linesOf(notice.addressee || addressOf(data))],
    [text('eg.f.ldate'), date(notice.letter_date || notice.notice_sent_on || data.today)],
    [text('eg.f.lrev'), Number(letter_rev) || ''],
    [text('eg.f.cat'), (category === 'other' && category_other) || text(`cl.cat.${category}`)],
    [text('eg.f.from'), `${date(date_from)} ${time_from ?? ''}`],
    [text('eg.f.to'), ended_on && `${date(ended_on)} ${time_to ?? ''}`],
    [text('eg.f.days'), delay_days && number(delay_days)],
    // Nobody takes the copy of somebody who may not see it for the letter that the client has.
    [text('eg.f.cost'), notice.cost_eur && (data.can.money ? euros(notice.cost_eur) : text('eg.cost_hidden'))],
  ];
  const texts = textsOf([
    [text('eg.f.desc'), what],
    [text('eg.f.aff'), affected],
    [text('eg.f.meas'), measures],
  ]);
  const photos = notice.photos.map(f => ({ f }));
  return factTable(facts) + texts + photosOf(pid, photos);
}

const priceTable = ({ text, euros }: Pen, rows: Content[][], total: unknown) =>
  reportTable({
    columns: [{ width: '50%' }, {}, { look: 'n' }],
    rows,
    total: [text('ek.f.total').replace('{v}', ''), '', euros(total)],
  });

export function orderBody(pen: Pen, pid: number, { date: day, sheet, amount }: ChangeOrder) {
  const { lang, text, date, euros, number } = pen;
  const { subject, text_de, text_en, rev_no, ordered_by, impact_days, impact_text, rev, hrs, mat, photos } = sheet;
  const what = lang === 'en' ? text_en : lang === 'de' ? text_de : '';
  const days = impact_days && `${number(impact_days)} ${text('ek.f.impact_d')}`;
  const facts: Content[][] = [
    [text('ek.f.date'), date(day ?? '')],
    [text('ek.f.revno'), Number(rev_no) || ''],
    [text('ek.f.ordered'), ordered_by],
    [text('ek.f.impact'), [days, impact_text].filter(Boolean).join(' · ')],
    ...rev.map(each => [
      `${text('ek.f.rev')} ${each.rev}`,
      linesOf([each.pos, each.txt, each.det].filter(Boolean).join('\n')),
    ]),
  ];
  const rows = [
    ...hrs.map(({ n, p, h, r, a }) => [n, `${[p, h, r].map(each => number(each, 2)).join(' × ')} €`, euros(a)]),
    ...mat.map(({ k, q, a }) => [k, q, euros(a)]),
  ];
  const texts = textsOf([[text('ek.f.subject'), what || subject]]);
  return factTable(facts) + texts + priceTable(pen, rows, amount) + photosOf(pid, photos);
}

/** Of a claim whose own document nobody has stored. */
export function claimBody(pen: Pen, { claimDate, description, workers, materials }: NtClaimForm, total: unknown) {
  const { text, date, euros, number } = pen;
  const line = (name: string, count: unknown, price: unknown) => [
    name,
    `${number(count, 2)} × ${euros(price)}`,
    euros(Number(count) * Number(price)),
  ];
  const facts = [[text('ek.f.date'), date(claimDate ?? '')]];
  const texts = textsOf([[text('ek.f.subject'), description ?? '']]);
  const rows = [
    ...workers.map(({ name, hrs, rate }) => line(name, hrs, rate)),
    ...materials.map(({ name, qty, price }) => line(name, qty, price)),
  ];
  return factTable(facts) + texts + priceTable(pen, rows, total);
}
