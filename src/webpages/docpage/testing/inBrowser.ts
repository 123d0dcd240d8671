import { mkdirSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import type { Browser, Page } from 'playwright-core';
import type { DocModel } from '@/shared/report/docModel';
import { findChromium, openBrowser } from '../../../../e2e/browser';
import { listen } from '../../../../standin/listen';
import { createStandin } from '../../../../standin/server';

/** A document as a PDF, which is left in pictures/ to be looked at. */
type MakePdf = (name: string, model: DocModel) => Promise<Buffer>;

/** Tests in a page of the platform that has loaded the script for documents. Without Chromium they are left out. */
export function inBrowser(title: string, tests: (page: () => Page, makePdf: MakePdf) => void) {
  (findChromium() ? describe : describe.skip)(title, () => {
    let browser: Browser;
    let page: Page;
    const empty = { fetch: () => new Response('<!DOCTYPE html><p>', { headers: { 'Content-Type': 'text/html' } }) };
    const server = listen(createStandin(), empty, 0);

    beforeAll(async () => {
      browser = await openBrowser();
      page = await browser.newPage();
      page.on('pageerror', error => {
        throw error;
      });
      await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/empty`);
      await page.addScriptTag({ url: '/assets/print-doc.js' });
      mkdirSync('pictures', { recursive: true });
    }, 60_000);
    afterAll(async () => {
      await browser.close();
      server.close();
    });

    tests(
      () => page,
      async (name, model) => {
        // An async function would bring helpers that the page doesn't have.
        const address = await page.evaluate(given => {
          const { TAVIKDOC } = window as unknown as { TAVIKDOC: typeof import('../renderer').TAVIKDOC };
          const read = (pdf: Blob) =>
            new Promise<string>(resolve => {
              const reader = new FileReader();
              reader.onload = () => resolve(String(reader.result));
              reader.readAsDataURL(pdf);
            });
          return TAVIKDOC.pdfFromHtml(TAVIKDOC.doc(given)).then(read);
        }, model as object);
        const pdf = Buffer.from(address.split(',')[1] ?? '', 'base64');
        writeFileSync(`pictures/doc-${name}.pdf`, pdf);
        return pdf;
      },
    );
  });
}
