import type { Context } from 'hono';
import type { Lang } from '@/core/texts';
import { esc } from '@/shared/report/esc';
import { type Content, reportPhotos, reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import { type Env, projectId, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { fold, speech } from '../words';
import { changeOrders } from './changeOrders';
import { claimsOf } from './desk';
import { wordsOf } from './notices';
import type { Notice } from './records';

const linesOf = (text: string): Content => ({ html: esc(text).replaceAll('\n', '<br>') });

/** A row without a value doesn't show. */
const factTable = (facts: Content[][]) =>
  reportTable({ columns: [{ width: '30%' }, {}], rows: facts.filter(([, value]) => value) });

/** `/project_reports.php`: the browser keeps to itself which paper is wanted, so the page asks for it. */
export const papers = (c: Context<Env>) =>
  c.html(`<!DOCTYPE html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<script>
fetch('/api/claims.php?a=paper&pid=${Number(projectId(c))}&of=' + encodeURIComponent(location.hash.slice(1)))
  .then(reply => reply.text())
  .then(page => { document.open(); document.write(page); document.close(); });
</script>`);

/** "letter-3", "nt-5", or a list: "h-pdf", "nt-pdf". */
export function paper(c: Context<Env>, of = c.req.query('of') ?? '') {
  const data = claimsOf(c);
  const [kind, id] = of.split('-');
  const notice = kind === 'letter' && (data.hind.find(each => each.id === Number(id)) ?? refuse('Bulunamadı.', 404));
  const orders = changeOrders(c.var.state, projectId(c));
  const order = kind === 'nt' && data.can.nt_read && orders.find(each => each.id === Number(id));
  const own = notice ? notice.doc_lang : order ? order.sheet.lang : '';
  const lang = (own || data.recipients?.lang || c.var.user.lang) as Lang;
  const { figure, date } = speech(lang);
  const text = (key: string) => textIn(lang, key);
  const euros = (value: unknown) => `${figure(Number(value ?? 0), 2)} €`;
  const sub = [data.project.number, data.project.client].filter(Boolean).join(' · ');
  const page = (title: string, html: string) => docPage(c, { lang, title, sub, html });

  const photosOf = (photos: { f: string; c?: string | null }[]) =>
    reportPhotos(
      photos.map(({ f, c: caption }) => ({
        src: `/api/claims.php?a=photo&pid=${projectId(c)}&f=${encodeURIComponent(f)}`,
        caption,
      })),
    );
  const daysIn = (days: unknown) => days && figure(Number(days), Number(days) % 1 ? 1 : 0);

  if (notice) {
    const { date_from, time_from, ended_on, time_to, category, category_other, letter_rev, photos } = notice;
    const { what, affected, measures } = wordsOf(notice as Notice, lang);
    const { company, address, city, country } = data.recipients ?? {};
    const place = fold(address ?? '').includes(fold(city ?? '')) ? '' : city;
    const facts = [
      [
        text('cl.hf.addressee'),
        linesOf(notice.addressee || [company, address, place, country].filter(Boolean).join('\n')),
      ],
      [text('eg.f.ldate'), date(notice.letter_date || data.today)],
      [text('eg.f.lrev'), Number(letter_rev) ? letter_rev : ''],
      [text('eg.f.cat'), (category === 'other' && category_other) || text(`cl.cat.${category}`)],
      [text('eg.f.from'), `${date(date_from)} ${time_from ?? ''}`],
      [text('eg.f.to'), ended_on && `${date(ended_on)} ${time_to ?? ''}`],
      [text('eg.f.desc'), linesOf(what)],
      [text('eg.f.aff'), affected],
      [text('eg.f.meas'), measures && linesOf(measures)],
      [text('eg.f.days'), daysIn(notice.delay_days)],
      [text('eg.f.cost'), notice.cost_eur && euros(notice.cost_eur)],
    ] as Content[][];
    return page(`${text('cl.hf.notice')} ${notice.no}`, factTable(facts) + photosOf(photos.map(f => ({ f }))));
  }
  if (order) {
    const { subject, text_de, text_en, rev_no, ordered_by, impact_days, impact_text, rev, hrs, mat, photos } =
      order.sheet;
    const what = lang === 'en' ? text_en : lang === 'de' ? text_de : '';
    const impact = daysIn(impact_days);
    const facts = [
      [text('ek.f.date'), date(order.date)],
      [text('ek.f.revno'), Number(rev_no) ? rev_no : ''],
      [text('ek.f.subject'), linesOf(what || subject)],
      [text('ek.f.ordered'), ordered_by],
      [text('ek.f.impact'), [impact && `${impact} ${text('ek.f.impact_d')}`, impact_text].filter(Boolean).join(' · ')],
      ...rev.map(each => [
        `${text('ek.f.rev')} ${each.rev}`,
        linesOf([each.pos, each.txt, each.det].join('\n').trim()),
      ]),
    ] as Content[][];
    const rows = [
      ...hrs.map(({ n, p, h, r, a }) => [
        n,
        `${[p, h, r].map(each => figure(Number(each), 2)).join(' × ')} €`,
        euros(a),
      ]),
      ...mat.map(({ k, q, a }) => [k, q, euros(a)]),
    ];
    const prices = reportTable({
      columns: [{ width: '50%' }, {}, { look: 'n' }],
      rows,
      total: [text('ek.f.total').replace('{v}', ''), '', euros(order.amount)],
    });
    return page(`${text('ek.title')} ${order.no}`, factTable(facts) + prices + photosOf(photos));
  }
  if (of === 'h-pdf') {
    const columns = [{ width: '12%' }, { head: text('eg.f.from') }, { head: text('eg.f.desc'), width: '50%' }, {}];
    const rows = data.hind.map(({ no, date_from, description, status }) => {
      return [no, date(date_from), description, text(`cl.hs.${status}`)];
    });
    return page(text('cl.h.title'), reportTable({ columns, rows }));
  }
  const rows = data.nachtrag.filter(row => of === 'nt-pdf' || of === `${row.src}:${row.id}`);
  return page(
    text('cl.nt.title'),
    reportTable({
      columns: [
        { width: '12%' },
        { head: text('ek.f.subject'), width: '50%' },
        { head: text('cl.c.date') },
        { look: 'n' },
      ],
      rows: rows.map(({ no, title, date: day, amount, currency }) => [
        ...[no, title, date(day ?? '')],
        currency === 'EUR' ? euros(amount) : `${figure(Number(amount), 2)} ${currency}`,
      ]),
    }),
  );
}
