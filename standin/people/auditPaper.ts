import type { Context } from 'hono';
import type { AuditRow } from '@/features/people/certs/records';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { today } from '../days';
import { docPage, page } from '../pages';
import type { Env } from '../protocol';
import { grouped } from '../purchasing/purchases';
import { textIn } from '../texts/serverTexts';
import { percent, speech } from '../words';
import { audit } from './register';

/** `/certs.php?v=audit`, for paper: who lacks which certificate, and what is done about it. */
export function certsPage(c: Context<Env>) {
  if (c.req.query('v') !== 'audit') return page(c, 'in_app');
  const { rows, rate } = audit(c);
  const { lang, date } = speech(c.var.user.lang);
  const text = (key: string) => textIn(lang, key);
  function followUp({ request, requests, action }: AuditRow) {
    const asked = request ?? requests[0];
    return [
      asked && [text('cg.req'), asked.seq && `S-${asked.seq}`, text(`cg.pr.${asked.pr_status}`)],
      action && [action.who, date(action.due ?? '')],
    ]
      .flatMap(words => (words ? words.filter(Boolean).join(' ') : []))
      .join(', ');
  }
  return docPage(c, {
    lang,
    title: text('cg.title'),
    sub: date(today()),
    html:
      reportFigures([
        { label: text('cr.au.rate'), value: rate == null ? '—' : percent(lang, Number(rate)) },
        { label: text('cr.au.open'), value: rows.length, isBad: rows.length > 0 },
      ]) +
      reportTable({
        columns: [
          { head: text('kur.ct.name'), width: '26%' },
          { head: text('tm2.c_certs') },
          { head: text('tm2.c_area') },
          { head: text('cr.au.act'), width: '30%' },
        ],
        rows: [...grouped(rows, ({ project }) => project ?? '')].flatMap(([project, own]) => [
          { group: `${project} (${own.length})` },
          ...own.map(row => [
            row.name,
            [row.cert_name, text(`cg.k.${row.kind}`), date(row.valid_until ?? '')].filter(Boolean).join(', '),
            text(`cg.area.${row.area}`),
            followUp(row) || text('cr.au.no_follow'),
          ]),
        ]),
      }),
  });
}
