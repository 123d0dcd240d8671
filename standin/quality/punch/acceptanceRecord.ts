import type { Context } from 'hono';
import { html } from 'hono/html';
import type { PunchItem, StoredAcceptance } from '@/features/quality/punch/records';
import { page } from '../../pages';
import type { Env } from '../../protocol';
import { textIn } from '../../texts/serverTexts';
import { speech } from '../../words';

const LINES = ['date', 'place', 'ag', 'an', 'scope', 'result', 'remarks'] as const;

/** A plain sample of the printed record, in the language that was chosen for it. */
export function recordPage(c: Context<Env>, lang: string, record: StoredAcceptance, rows: PunchItem[]) {
  const { date } = speech(lang);
  const text = (key: string) => textIn(lang, `rpk.${key}`);
  const written = (name: (typeof LINES)[number]) => {
    const value = record[name] ?? '';
    return name === 'date' ? date(value) : name === 'result' ? text(`abn_r_${value || 'rest'}`) : value;
  };
  const facts = LINES.map(
    name => html`<tr><td>${text(`abn_${name}`)}</td><td style="white-space:pre-line">${written(name)}</td></tr>`,
  );
  const open = rows.filter(({ done }) => !done);
  const points = open.map(
    ({ no, descr, location, deadline }) =>
      html`<tr><td>${no}</td><td>${descr}<br><small>${location}</small></td><td>${date(deadline ?? '')}</td></tr>`,
  );
  const signature = (side: 'abn_ag' | 'abn_an') =>
    html`<p style="margin-top:64px;border-top:1px solid">${text(side)}</p>`;
  c.set('user', { ...c.var.user, lang });
  return page(
    c,
    'abnahme',
    html`<table><tr><td colspan="2">${record.client}</td></tr>${facts}</table>
<h2>${text('abn_open_n').replace('{n}', String(open.length))}</h2>
<table><tr><td>${text('col_no')}</td><td>${text('col_what')}</td><td>${text('col_due')}</td></tr>${points}</table>
${signature('abn_ag')}${signature('abn_an')}<button onclick="print()">${text('abn_print')}</button>`,
  );
}
