import type { Context } from 'hono';
import { html } from 'hono/html';
import type { InspectionItem, Inspection as Shown } from '@/features/quality/records';
import type { ReportModel } from '@/shared/report/records';
import { docPage } from '../pages';
import type { Env } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { type Speech, speech } from '../words';
import { type Check, viewer } from './list';
import { titleOf } from './open';
import { readable } from './start';

const CONDITIONS = ['instr', 'temp', 'rh', 'dew', 'steel'] as const;

/** The one that a request names, as its reader sees it. */
function requested(c: Context<Env>) {
  const { state, user } = c.var;
  const { check, pid } = readable(c, Number(c.req.query('id')));
  return { check, shown: viewer(state, user)({ check, pid }), words: speech(user.lang) };
}

/** `/api/inspection_doc.php`: the report of a check, ready to print. */
export function report(c: Context<Env>): { doc: ReportModel } {
  const { check, shown, words } = requested(c);
  const { pnum, pname, status, seq } = shown;
  const text = (key: string) => textIn(words.lang, `in.${key}`);
  const doc: ReportModel = {
    title: `${text('doc')} D-${seq}`,
    sub: titleOf(check, words.lang),
    badge: text(`st.${status}`),
    meta: metaOf(check, shown, words),
    html: String(bodyOf(shown, words)),
    sign: [text('inspected_by'), text('sign_qm')],
    lang: words.lang,
    foot: pnum ?? pname,
  };
  return { doc };
}

function metaOf(check: Check, { pnum, pname, late_note }: Shown, { lang, date }: Speech): [string, string][] {
  const text = (key: string) => textIn(lang, `in.${key}`);
  const { done_by, done_at, assigned_by, responsible, failure_type } = check;
  const rows: [string, (string | null | undefined)[]][] = [
    ['project', [pnum, pname ?? text('noproj')]],
    ['assigned_by', [assigned_by]],
    ['inspected_by', [done_by, done_at && `${date(done_at)} ${done_at.slice(11, 16)}`, late_note]],
    ['ftype', [failure_type && text(`ft.${failure_type}`)]],
    ['resp', [responsible]],
  ];
  return rows.flatMap(([key, values]): [string, string][] => {
    const value = values.filter(Boolean).join(' · ');
    return value ? [[text(key), value]] : [];
  });
}

function bodyOf(check: Shown, { lang, say, figure }: Speech) {
  const text = (key: string) => textIn(lang, `in.${key}`);
  const number = (value: unknown) =>
    value === null || value === undefined ? '' : figure(Number(value), Number(value) % 1 ? 1 : 0);
  const limitOf = ({ min, max, unit }: InspectionItem) => {
    const [low, high] = [number(min), number(max)];
    const limits = low && high ? `${low} – ${high}` : low ? `≥ ${low}` : high && `≤ ${high}`;
    return limits && `${limits} ${unit ?? ''}`;
  };
  const answerOf = ({ ok, na }: InspectionItem) =>
    na ? text('na') : ok === null || ok === undefined ? '—' : text(ok ? 'ok' : 'nok');
  const conditions = CONDITIONS.flatMap(key => {
    const typed = check.meas?.[key];
    const reading = key === 'instr' ? Number.NaN : Number(typed?.replace(',', '.'));
    return typed ? `${text(`qx_${key}`)}: ${Number.isNaN(reading) ? typed : number(reading)}` : [];
  });
  const paragraph = (key: string, value?: string | null) => value && html`<h3>${text(key)}</h3><p>${value}</p>`;
  return html`${paragraph('instructions', check.instructions)}
<table class="t"><thead><tr><th>${text('item')}</th><th class="n">${text('qx_value')}</th><th class="n">${text('limit')}</th><th class="c">${text('result')}</th></tr></thead>
<tbody>${check.checklist.map(
    item =>
      html`<tr><td>${say(item.text, item.text_de || item.text, item.text_en || item.text)}${
        item.note && html`<div class="mut">${item.note}</div>`
      }</td><td class="n">${number(item.value)}</td><td class="n">${limitOf(item)}</td><td class="c">${
        item.ok === false ? html`<b>${answerOf(item)}</b>` : answerOf(item)
      }</td></tr>`,
  )}</tbody></table>
${paragraph('qx_cond', conditions.join(' · '))}${paragraph('note', check.result_note)}
${
  check.photos.length > 0 &&
  html`<h3>${text('photo')}</h3><div class="tkdoc-photos">${check.photos.map(
    token =>
      html`<div><img src="/api/inspections.php?a=photo&amp;id=${check.id}&amp;f=${token}"><div class="ir-bad" style="display:none">${text('photo_bad')}</div></div>`,
  )}</div>`
}`;
}

/** `/inspection_report.php`: the same as a page. */
export const reportPage = (c: Context<Env>) => docPage(c, report(c).doc);
