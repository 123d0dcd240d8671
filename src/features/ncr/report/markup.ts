import { esc } from '@/shared/report/esc';
import { type Content, reportTable, written } from '@/shared/report/reportBody';

export const REPORT_STYLE =
  '<style>.tkdoc .late{color:var(--red);font-weight:700}.tkdoc .code{white-space:nowrap}</style>';

export const heading = (title: string) => `<h2>${esc(title)}</h2>`;
export const muted = (text: string) => `<p class="hint">${esc(text)}</p>`;

export const bold = (text: unknown): Content => ({ html: `<b>${written(text)}</b>` });

/** The number of a record, whole on its line. */
export const codeText = (code: string): Content => ({ html: `<b class="code">${esc(code)}</b>` });

/** What a cell says first, and what it adds below. */
export const withNote = (text: unknown, note: unknown): Content => ({
  html: written(text) + (note ? `<div class="mut">${written(note)}</div>` : ''),
});

export const redIf = (isRed: unknown, text: string): Content =>
  isRed ? { html: `<span class="late">${esc(text)}</span>` } : text;

type Field = readonly [label: string, value: Content] | false | null | undefined | '' | 0;

/** A section of labels and values; none at all without a single one. */
export function fieldSection(title: string, rows: Field[]): string {
  const shown = rows.filter(row => !!row);
  if (!shown.length) return '';
  const table = reportTable({
    columns: [{ width: '28%' }, {}],
    rows: shown.map(([label, value]) => [bold(label), value || '—']),
  });
  return heading(title) + table;
}
