import { mkdirSync, writeFileSync } from 'node:fs';
import type { Browser, Page } from 'playwright-core';
import { findChromium, openBrowser } from '../../../../e2e/browser';
import type { ReportModel } from '../records';
import { reportHtml } from '../reportHtml';
import { type PdfPage, readPdf } from './readPdf';

/** Of a report, or of a page that has a layout of its own. */
type Print = (name: string, paper: ReportModel | string) => Promise<PdfPage[]>;

/**
 * Tests that print reports as the phone does and look where things stand on paper. `print` leaves the PDF in pictures/.
 * They need Chromium, and `@jest-environment node` at the top of their file.
 */
export function onPaper(title: string, tests: (print: Print) => void) {
  (findChromium() ? describe : describe.skip)(title, () => {
    let browser: Browser;
    let page: Page;

    beforeAll(async () => {
      browser = await openBrowser();
      page = await browser.newPage();
      mkdirSync('pictures', { recursive: true });
    });
    afterAll(() => browser.close());

    tests(async (name, paper) => {
      await page.setContent(typeof paper === 'string' ? paper : reportHtml(paper));
      const pdf = await page.pdf({ preferCSSPageSize: true, printBackground: true });
      writeFileSync(`pictures/report-${name}.pdf`, pdf);
      return readPdf(pdf);
    });
  });
}

/** Above it a page is margin, and as far from its lower edge too. */
const MARGIN = 12;
const FOOT = 14;
const TITLE = 19 * (25.4 / 72);

/**
 * What is wrong with a printed report, page by page. `followers` is how those lines begin that say nothing alone: the
 * head of a table, its total, the signatures.
 */
export function paperFaults(pages: PdfPage[], followers: string[]): string[] {
  return pages.flatMap(({ height, lines, photos }, i) => {
    const end = height - FOOT;
    const body = lines.filter(({ bottom }) => bottom < end);
    const lowest = Math.max(...[...body, ...photos].map(({ bottom }) => bottom));
    const isSaying = photos.length || body.some(({ text }) => !followers.some(word => text.startsWith(word)));
    const [title] = body;
    const faults = {
      'is nearly empty': i < pages.length - 1 && lowest < end * 0.6,
      'holds nothing but a total or signatures': !isSaying,
      'cuts a photo': photos.some(({ top, bottom }) => top < MARGIN - 1 || bottom > end + 1),
      'is shrunk': i === 0 && title && title.bottom - title.top < TITLE - 0.1,
    };
    return Object.entries(faults).flatMap(([fault, isSo]) => (isSo ? `Page ${i + 1} of ${pages.length} ${fault}` : []));
  });
}
