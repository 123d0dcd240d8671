import type { Context } from 'hono';
import type { Lang } from '@/core/texts';
import { reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import { type Env, projectId, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { speech } from '../words';
import { changeOrders } from './changeOrders';
import { claimsOf } from './desk';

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

  if (notice) {
    const what = lang === 'en' ? notice.letter_en : lang === 'de' ? notice.letter_desc : '';
    const affected = lang === 'en' ? notice.affected_en : lang === 'de' ? notice.affected_de : '';
    const facts = [
      [text('cl.hf.addressee'), notice.addressee],
      [text('eg.f.ldate'), date(notice.letter_date || data.today)],
      [text('eg.f.from'), date(notice.date_from)],
      [text('eg.f.desc'), what || notice.description],
      [text('eg.f.aff'), affected || notice.affected],
      [
        text('eg.f.days'),
        notice.delay_days && figure(Number(notice.delay_days), Number(notice.delay_days) % 1 ? 1 : 0),
      ],
      [text('eg.f.cost'), notice.cost_eur && euros(notice.cost_eur)],
    ];
    const rows = facts.filter(([, value]) => value);
    return page(`${text('cl.hf.notice')} ${notice.no}`, reportTable({ columns: [{ width: '30%' }, {}], rows }));
  }
  if (order) {
    const { subject, text_de, text_en, hrs, mat } = order.sheet;
    const what = lang === 'en' ? text_en : lang === 'de' ? text_de : '';
    const rows = [
      ...hrs.map(({ n, p, h, r, a }) => [
        n,
        `${[p, h, r].map(each => figure(Number(each), 2)).join(' × ')} €`,
        euros(a),
      ]),
      ...mat.map(({ k, q, a }) => [k, q, euros(a)]),
    ];
    return page(
      `${text('ek.title')} ${order.no}`,
      reportTable({ columns: [{ width: '30%' }, {}], rows: [[text('ek.f.subject'), what || subject]] }) +
        reportTable({
          columns: [{ width: '50%' }, {}, { look: 'n' }],
          rows,
          total: [text('ek.f.total').replace('{v}', ''), '', euros(order.amount)],
        }),
    );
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
