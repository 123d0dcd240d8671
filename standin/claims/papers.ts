import type { Context } from 'hono';
import type { Lang } from '@/core/texts';
import type { NtClaimForm } from '@/features/claims/claimForm/records';
import { reportTable } from '@/shared/report/reportBody';
import { docLangOf } from '../customers/customers';
import { docPage } from '../pages';
import { type Env, projectId, refuse } from '../protocol';
import { changeOrders } from './changeOrders';
import { claimsOf } from './desk';
import { isForClient, notices, wordsOf } from './notices';
import { otherClaims } from './otherClaims';
import { claimBody, letterBody, orderBody, pen } from './paperBodies';
import type { Notice } from './records';

/** `/project_reports.php`: the browser keeps to itself which paper is wanted, so the page asks for it. */
export const papers = (c: Context<Env>) =>
  c.html(`<!DOCTYPE html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<script>
fetch('/api/claims.php?a=paper&pid=${Number(projectId(c))}&of=' + encodeURIComponent(location.hash.slice(1)))
  .then(reply => reply.text())
  .then(page => { document.open(); document.write(page); document.close(); });
</script>`);

const LONGEST = 400;

/** In a list: the whole text stands on the record's own paper. */
const brief = (text: string) => (text.length > LONGEST ? `${text.slice(0, LONGEST).trimEnd()} …` : text);

/** "letter-3", "nt-5", "nr:nr-1", or a list: "h-pdf", "nt-pdf". */
export function paper(c: Context<Env>, of = c.req.query('of') ?? '') {
  const data = claimsOf(c);
  const { state } = c.var;
  const pid = projectId(c);
  const [kind, id] = of.split('-');
  const notice =
    kind === 'letter' && (notices(state, pid).find(each => each.id === Number(id)) ?? refuse('Bulunamadı.', 404));
  const order = kind === 'nt' && changeOrders(state, pid).find(each => each.id === Number(id));
  const claim = otherClaims(state, pid).find(row => `${row.src}:${row.id}` === of);
  const own = notice ? notice.doc_lang : order ? order.sheet.lang : '';
  const words = pen(own || docLangOf(state, pid));
  const { lang, text, date, euros } = words;
  const sub = [data.project.number, data.project.client].filter(Boolean).join(' · ');
  const page = (title: string, html: string) => docPage(c, { lang: lang as Lang, title, sub, html });

  if (notice) return page(`${text('cl.hf.notice')} ${notice.no}`, letterBody(words, pid, data, notice));
  if (order) return page(`${text('ek.title')} ${order.no}`, orderBody(words, pid, order));
  if (claim?.data) {
    return page(`${text('ek.title')} ${claim.no}`, claimBody(words, claim.data as NtClaimForm, claim.amount));
  }
  if (of === 'h-pdf') {
    const columns = [{ width: '12%' }, { head: text('eg.f.from') }, { head: text('eg.f.desc'), width: '50%' }, {}];
    const rows = data.hind.filter(isForClient).map(each => {
      const { what } = wordsOf(each as Notice, lang);
      return [each.no, date(each.date_from), brief(what), text(`cl.hs.${each.status}`)];
    });
    return page(text('cl.h.title'), reportTable({ columns, rows }));
  }
  return page(
    text('cl.nt.title'),
    reportTable({
      columns: [
        { width: '12%' },
        { head: text('ek.f.subject'), width: '50%' },
        { head: text('cl.c.date') },
        { look: 'n' },
        {},
      ],
      rows: data.nachtrag.map(({ no, title, date: day, amount, currency, status }) => [
        no,
        brief(title?.replace(`${no} — `, '') ?? ''),
        date(day ?? ''),
        currency === 'EUR' ? euros(amount) : euros(amount).replace('€', currency ?? ''),
        text(`cl.st.${status}`),
      ]),
    }),
  );
}
