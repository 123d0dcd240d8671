import { openSheets } from '@/kit/openSheets';
import { fitPage } from '@/platform/fitPage';
import { push } from '@/shell/links/go';
import { type PrintChoice, printHtml } from '@/shell/links/printHtml';
import type { HtmlDoc, ReportModel } from './records';

/** What the document screen offers to do with a document. */
export const DOC_OUT: [PrintChoice, string][] = [
  ['print', 'Yazdır'],
  ['share', 'PDF paylaş'],
];

/** The document on its way to its screen. It is far too large for a route parameter. */
let waiting: HtmlDoc | null = null;

/** Lays a report out and shows it, from where the user prints or shares it. */
export async function openReport(model: ReportModel, options?: Partial<HtmlDoc>): Promise<void> {
  // The fonts and the logo weigh 370 KB: they are read when the first document opens.
  const { reportHtml } = await import('./reportHtml');
  const html = await fitPage(reportHtml(model));
  const doc = { html, title: model.title, land: Boolean(model.land), ...options };
  await showDoc(doc, () => printHtml(doc));
}

/** A sheet would lie over the document's screen: while one is open, `otherwise` runs instead. */
export function showDoc(doc: HtmlDoc, otherwise: () => Promise<void>): Promise<void> | undefined {
  if (openSheets.open > 0) return otherwise();
  waiting = doc;
  push({ pathname: '/docview' });
}

export const docNow = () => waiting;

/** The document's screen is closed. A newer document may wait by now. */
export function docDone(doc: HtmlDoc) {
  if (waiting === doc) waiting = null;
}

export const docOut = (doc: HtmlDoc, choice: PrintChoice) => printHtml(doc, choice);
