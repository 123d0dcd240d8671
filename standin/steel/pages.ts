import type { Context } from 'hono';
import { html } from 'hono/html';
import { reportTable } from '@/shared/report/reportBody';
import { docPage } from '../pages';
import { type Env, refuse } from '../protocol';
import type { State } from '../state';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { percent } from '../words';
import { doneIn, unitsOf } from './figures';
import { overviewOf } from './overview';
import type { Steel } from './records';
import { projectName } from './request';

/** `/project.php`: the platform's printable reports. */
export function projectReport(c: Context<Env>) {
  const id = Number(c.req.query('id'));
  if (!c.var.user.projects.includes(id)) refuse('Bu projeye erişiminiz yok ya da proje kaldırıldı.', 403);
  const { lang } = c.var.user;
  const { state } = c.var;
  return docPage(c, {
    lang,
    title: textIn(lang, 'page.report_t'),
    sub: projectName(state, id),
    html: reportTable({
      columns: [{ width: '75%' }, { look: 'n' }],
      rows: stagesOf(state.steel(id)).map(({ name, done }) => [name, percent(lang, done)]),
    }),
  });
}

/** How far the stages are, or the whole project while it has none. */
export function stageTable(state: State, pid: number, lang?: string) {
  const row = ({ name, done }: { name?: string | number; done: number }) =>
    html`<tr><td>${name}</td><td>${percent(lang, done)}</td></tr>`;
  const name = projectName(state, pid);
  const stages = stagesOf(state.steel(pid));
  const rows = stages.length
    ? html`<tr><td colspan="2">${name}</td></tr>${stages.map(row)}`
    : row({ name, done: overviewOf(state, pid).kpi.pct });
  return html`<table>${rows}</table>`;
}

function stagesOf(steel: Steel) {
  const units = unitsOf(steel);
  return steel.stages.map(({ code, name }) => {
    const own = units.filter(({ record }) => String(record.stage) === String(code));
    const done = sum(own, unit => unit.kg * (doneIn(steel, unit) ?? 0)) / (sum(own, unit => unit.kg) || 1);
    return { name: name || code, done: done * 100 };
  });
}
