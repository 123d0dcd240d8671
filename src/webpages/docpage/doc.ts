/*
 * Turns a document model into one complete HTML page, returned as a string. Both exports go
 * through the same layout; they differ in the origin put before the logo and stylesheet addresses,
 * and the app's variant also switches automatic printing off. Facts and content are made first,
 * then set into the page between its head and its scripts.
 */
import type { DocModel } from '@/shared/report/docModel';
import { esc } from '@/shared/report/esc';
import { factRows, printTime, sheet, signatures, titleBlock } from '@/shared/report/paper';
import { here, isPhone } from './device';
import { PAGE_SCRIPT, PRINT_SCRIPT, zoomStyle } from './pageScripts';
import { barText, docLang } from './uiTexts';

/** The whole page of a document, for a page of the platform that shows it in its own place. */
export const doc = (model: DocModel) => layOut(model, here.location.origin);

/** The same for the app, whose server shows it later. */
export const tavikDoc = (model: DocModel) => layOut({ ...model, noAuto: 1 }, '');

function layOut(model: DocModel, origin: string): string {
  const { title, meta, html, raw, sign, land, tz, brand, foot, file, pdfFile, autoPrint, noAuto, now } = model;
  const lang = docLang(model);
  const logo = `${origin}/logo.png`;
  const facts = (meta ?? []).flatMap(fact => {
    const [label, value, isMarkup] = fact ?? [];
    // Compared one by one because zero must stay: `['Mängel', 0]` keeps its row, while `['Zeit',
    // null]` and a null entry drop out.
    if (value === undefined || value === null || value === '') return [];
    return [[label, isMarkup ? String(value) : esc(value)] as [string, string]];
  });
  // A raw document replaces the title block. Its logo address comes from a function, so that a `$`
  // in it is not read as a replacement pattern.
  const content = [
    raw ? raw.replaceAll('src="logo.png"', () => `src="${esc(logo)}"`) : titleBlock({ ...model, logo }),
    facts.length ? factRows(facts) : '',
    html ?? '',
    signatures(sign),
  ].join('');
  // The bar must stand before PAGE_SCRIPT, which looks for its button as soon as it runs.
  return [
    `<!DOCTYPE html><html lang="${lang}"><head><meta charset="utf-8">`,
    '<meta name="viewport" content="width=device-width, initial-scale=1">',
    `<title>${esc(file || title)}</title>`,
    `<link rel="stylesheet" href="${esc(origin)}/assets/fonts.css">`,
    `<link rel="stylesheet" href="${esc(origin)}/assets/print-doc.css?v=20261019">`,
    land ? '<style>@page{size:A4 landscape;margin:0}</style>' : '',
    `</head><body class="tkdoc-body"${pdfFile ? ' data-tkdoc-pdf' : ''}>`,
    `<div class="tkdoc-print-bar"><button type="button" data-tkdoc-out>${esc(barText(model, isPhone()))}</button></div>`,
    sheet({ land, brand, foot, printed: printTime(now ? new Date(now) : new Date(), lang, tz || undefined), content }),
    `${zoomStyle}<script>${PAGE_SCRIPT}</script>`,
    autoPrint && !noAuto ? `<script>${PRINT_SCRIPT}</script>` : '',
    '</body></html>',
  ].join('');
}
