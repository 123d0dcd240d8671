import { esc } from './esc';
import { reportLogo } from './logo';
import type { ReportModel } from './records';
import { reportCss } from './reportCss';

const LOCALES: Record<string, string> = { tr: 'tr-TR', de: 'de-DE', en: 'en-GB' };

/** The whole page of a document: it carries its fonts and the logo, for it is printed outside the signed-in session. */
export function reportHtml(model: ReportModel): string {
  const { title, sub, badge, meta, html, sign, land, lang, foot, now = new Date() } = model;
  const landPage = '@page{size:A4 landscape;margin:0}';
  return [
    `<!DOCTYPE html><html lang="${esc(lang)}">`,
    `<head><meta charset="utf-8"><title>${esc(title)}</title><style>${reportCss}${land ? landPage : ''}</style></head>`,
    `<body class="tkdoc-body"><div class="tkdoc-sheet${land ? ' tkdoc-land' : ''}"><table class="tkdoc-frame">`,
    '<thead><tr><td></td></tr></thead>',
    '<tfoot><tr><td><div class="tkdoc-foot">',
    `<span>TAVIK${foot ? ` · ${esc(foot)}` : ''}</span><span>${esc(printTime(now, lang))}</span>`,
    '</div></td></tr></tfoot>',
    '<tbody><tr><td><div class="tkdoc">',
    `<div class="tkdoc-head"><img src="${reportLogo}" alt=""><div class="tt"><h1>${esc(title)}</h1>`,
    sub ? `<div class="sub">${esc(sub)}</div>` : '',
    '</div>',
    badge ? `<span class="badge">${esc(badge)}</span>` : '',
    '</div><div class="tkdoc-rule"></div>',
    `<div class="tkdoc-meta">${each(meta, ([label, value]) => `<div><span>${esc(label)}</span>${esc(value)}</div>`)}</div>`,
    html,
    sign?.length ? `<div class="tkdoc-sign">${each(sign, caption => `<div>${esc(caption)}</div>`)}</div>` : '',
    '</div></td></tr></tbody></table></div></body></html>',
  ].join('');
}

const each = <T>(list: T[] | null | undefined, markup: (item: T) => string) => (list ?? []).map(markup).join('');

/** Berlin's time, wherever the phone is: two prints of one document can be told apart in both companies. */
function printTime(now: Date, lang = ''): string {
  const locale = LOCALES[lang] ?? 'tr-TR';
  const timeZone = 'Europe/Berlin';
  const day = now.toLocaleDateString(locale, { timeZone, day: '2-digit', month: '2-digit', year: 'numeric' });
  const time = now.toLocaleTimeString(locale, { timeZone, hour: '2-digit', minute: '2-digit', timeZoneName: 'short' });
  return `${day} ${time}`;
}
