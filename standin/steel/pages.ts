import type { Context } from 'hono';
import { html } from 'hono/html';
import { reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import { type Env, refuse } from '../protocol';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { percent } from '../words';
import { doneIn, unitsOf } from './figures';
import type { Steel } from './records';

/** `/project.php`: the platform's printable reports. */
export function projectReport(c: Context<Env>) {
  const id = Number(c.req.query('id'));
  if (!c.var.user.projects.includes(id)) refuse('Bu projeye erişiminiz yok ya da proje kaldırıldı.', 403);
  const { lang } = c.var.user;
  const steel = c.var.state.steel(id);
  return docPage(c, {
    lang,
    title: textIn(lang, 'page.report_t'),
    sub: steel.project.name,
    html: reportTable({
      columns: [{ width: '75%' }, { look: 'n' }],
      rows: stagesOf(steel).map(({ name, done }) => [name, percent(lang, done)]),
    }),
  });
}

export function stageTable(steel: Steel, lang?: string) {
  const rows = stagesOf(steel).map(({ name, done }) => html`<tr><td>${name}</td><td>${percent(lang, done)}</td></tr>`);
  return html`<table><tr><td colspan="2">${steel.project.name}</td></tr>${rows}</table>`;
}

function stagesOf(steel: Steel) {
  const units = unitsOf(steel);
  return steel.stages.map(({ code, name }) => {
    const own = units.filter(({ record }) => String(record.stage) === String(code));
    const done = sum(own, unit => unit.kg * (doneIn(steel, unit) ?? 0)) / (sum(own, unit => unit.kg) || 1);
    return { name: name || code, done: done * 100 };
  });
}
