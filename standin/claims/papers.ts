import type { Context } from 'hono';
import { reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import { type Env, projectId, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { speech } from '../words';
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
  const lang = data.recipients?.lang ?? c.var.user.lang;
  const { figure, date } = speech(lang);
  const text = (key: string) => textIn(lang, key);
  const euros = (value: unknown) => `${figure(Number(value ?? 0), 2)} €`;
  const [kind, id] = of.split('-');
  const sub = [data.project.number, data.project.client].filter(Boolean).join(' · ');

  if (kind === 'letter') {
    const notice = data.hind.find(each => each.id === Number(id)) ?? refuse('Bulunamadı.', 404);
    const own = lang === 'en' ? notice.letter_en : lang === 'de' ? notice.letter_desc : '';
    return docPage(c, {
      lang,
      title: `${text('eg.letter_btn')} ${notice.no}`,
      sub,
      html: reportTable({
        columns: [{ width: '30%' }, {}],
        rows: [
          [text('cl.hf.addressee'), notice.addressee],
          [text('eg.f.from'), date(notice.date_from)],
          [text('eg.f.desc'), own || notice.description],
          [text('eg.f.aff'), notice.affected],
          [text('eg.f.days'), notice.delay_days],
        ].filter(([, value]) => value),
      }),
    });
  }
  if (of === 'h-pdf') {
    return docPage(c, {
      lang,
      title: text('cl.h.title'),
      sub,
      html: reportTable({
        columns: [{ width: '12%' }, { head: text('eg.f.from') }, { head: text('eg.f.desc'), width: '50%' }, {}],
        rows: data.hind.map(({ no, date_from, description, status }) => [
          no,
          date(date_from),
          description,
          text(`cl.hs.${status}`),
        ]),
      }),
    });
  }
  const rows = data.nachtrag.filter(
    ({ src, id: own }) => of === 'nt-pdf' || of === `nt-${own}` || of === `${src}-${own}`,
  );
  return docPage(c, {
    lang,
    title: text('cl.nt.title'),
    sub,
    html: reportTable({
      columns: [
        { width: '12%' },
        { head: text('ek.f.subject'), width: '50%' },
        { head: text('cl.c.date') },
        { look: 'n' },
      ],
      rows: rows.map(({ no, title, date: day, amount }) => [no, title, date(day ?? ''), euros(amount)]),
    }),
  });
}
