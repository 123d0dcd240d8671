import { esc } from './esc';
import { reportLogo } from './logo';
import { factRows, printTime, sheet, signatures, titleBlock } from './paper';
import type { ReportModel } from './records';
import { reportCss } from './reportCss';

/** The whole page of a document: it carries its fonts and the logo, for it is printed outside the signed-in session. */
export function reportHtml(model: ReportModel): string {
  const { title, meta, html, sign, land, lang, foot, now = new Date() } = model;
  const landPage = '@page{size:A4 landscape;margin:0}';
  const content = [
    titleBlock({ ...model, logo: reportLogo }),
    factRows((meta ?? []).map(([label, value]) => [label, esc(value)])),
    html,
    signatures(sign),
  ].join('');
  return [
    `<!DOCTYPE html><html lang="${esc(lang)}">`,
    `<head><meta charset="utf-8"><title>${esc(title)}</title><style>${reportCss}${land ? landPage : ''}</style></head>`,
    `<body class="tkdoc-body">${sheet({ land, foot, printed: printTime(now, lang), content })}</body></html>`,
  ].join('');
}
