import type { Context } from 'hono';
import type { PunchItem, StoredAcceptance } from '@/features/quality/punch/records';
import { reportTable } from '@/shared/report/reportBody';
import { docPage } from '../../pages';
import type { Env } from '../../protocol';
import { textIn } from '../../texts/serverTexts';
import { speech } from '../../words';

const LINES = ['date', 'place', 'ag', 'an', 'scope', 'result', 'remarks'] as const;

/** The printed record, in the language that was chosen for it. */
export function recordPage(c: Context<Env>, lang: string, record: StoredAcceptance, rows: PunchItem[]) {
  const { date } = speech(lang);
  const text = (key: string) => textIn(lang, `rpk.${key}`);
  const written = (name: (typeof LINES)[number]) => {
    const value = record[name] ?? '';
    return name === 'date' ? date(value) : name === 'result' ? text(`abn_r_${value || 'rest'}`) : value;
  };
  const open = rows.filter(({ done }) => !done);
  const points = reportTable({
    columns: [{ head: text('col_no') }, { head: text('col_what'), width: '70%' }, { head: text('col_due') }],
    rows: open.map(({ no, descr, location, deadline }) => [
      no,
      [descr, location].filter(Boolean).join(' · '),
      date(deadline ?? ''),
    ]),
  });
  const facts = reportTable({
    columns: [{ width: '30%' }, {}],
    rows: LINES.map(name => [text(`abn_${name}`), written(name)]),
  });
  return docPage(c, {
    lang,
    title: textIn(lang, 'page.abnahme_t'),
    sub: record.client,
    html: `<style>.tkdoc td{white-space:pre-line}</style><p>${textIn(lang, 'page.abnahme')}</p>${facts}<h2>${text('abn_open_n').replace('{n}', String(open.length))}</h2>${points}`,
    sign: [text('abn_ag'), text('abn_an')],
  });
}
