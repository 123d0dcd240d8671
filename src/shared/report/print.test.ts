/** @jest-environment node */
import { mkdirSync, writeFileSync } from 'node:fs';
import type { Browser, Page } from 'playwright-core';
import { findChromium, openBrowser } from '../../../e2e/browser';
import { reportHtml } from './reportHtml';
import { sampleReport } from './sampleReport';

// Prints reports as the phone does and looks where things stand on paper. A link in the page leaves its place in the
// PDF, once for each time that it is printed. The files stay in pictures/ to be looked at.

const mark = (name: string, text = name) =>
  `<a href="http://mark/${name}" style="color:inherit;text-decoration:none">${text}</a>`;

type Place = { left: number; right: number; bottom: number; top: number };

/** For each page the places of its marks, in points from the lower left corner. */
function marksOf(pdf: Buffer): Record<string, Place>[] {
  const objects = new Map(
    [...pdf.toString('latin1').matchAll(/\n(\d+) 0 obj\n(.*?)\nendobj/gs)].map(m => [m[1], m[2]]),
  );
  const pages = [...objects.values()].filter(object => /\/Type \/Page\n/.test(object ?? ''));
  return pages.map(page => {
    const links = /\/Annots \[(.*?)\]/s.exec(page ?? '')?.[1]?.match(/\d+(?= 0 R)/g) ?? [];
    return Object.fromEntries(
      links.map(id => {
        const link = objects.get(id) ?? '';
        const [left = 0, bottom = 0, right = 0, top = 0] =
          /\/Rect \[(.*?)\]/.exec(link)?.[1]?.split(' ').map(Number) ?? [];
        return [/mark\/(\w+)/.exec(link)?.[1], { left, right, bottom, top }];
      }),
    );
  });
}

const withChromium = findChromium() ? describe : describe.skip;

withChromium('on paper', () => {
  let browser: Browser;
  let page: Page;

  beforeAll(async () => {
    browser = await openBrowser();
    page = await browser.newPage();
    mkdirSync('pictures', { recursive: true });
  });
  afterAll(() => browser.close());

  async function print(html: string, name: string) {
    await page.setContent(html);
    const pdf = await page.pdf({ preferCSSPageSize: true, printBackground: true });
    writeFileSync(`pictures/report-${name}.pdf`, pdf);
    return marksOf(pdf);
  }

  test.each([
    { lang: 'de', land: false, parts: 60, column: 'Position' },
    { lang: 'tr', land: true, parts: 30, column: 'Parça' },
  ] as const)('a long report in $lang', async ({ column, ...options }) => {
    const report = sampleReport({ ...options, photos: 4 });
    report.html = report.html
      .replace(`>${column}<`, `>${mark('head', column)}<`)
      .replace(/<td>HT-(\d+)<\/td>/g, (_, n) => `<td>${mark(`part${n}`, `HT-${n}`)}</td>`);
    const html = reportHtml(report)
      .replace('TAVIK · 2030-014', foot => mark('foot', foot))
      .replace(/(<div class="tkdoc-sign"><div>)(.*?)</, (_, before, caption) => `${before}${mark('sign', caption)}<`);

    const pages = await print(html, options.lang);

    expect(pages.length).toBe(3);
    for (const marks of pages) {
      expect(marks.foot?.top).toBeLessThan(40);
      const hasParts = Object.keys(marks).some(name => name.startsWith('part'));
      expect(Boolean(marks.head)).toBe(hasParts);
    }
    expect(pages.at(-1)).toHaveProperty('sign');
  });

  test('a heading goes with what follows it, wherever the page ends', async () => {
    const heights = [800, 830, 860, 890, 920, 950, 980];
    const sections = heights.map(
      (height, i) => `<div style="break-before:page;height:${height}px"></div><h2>${mark(`heading${i}`)}</h2>
        <table class="t"><thead><tr><th>Position</th></tr></thead><tr><td>${mark(`row${i}`)}</td></tr></table>`,
    );
    const pages = await print(reportHtml({ title: 'Bericht', html: sections.join('') }), 'headings');
    const pageOf = (name: string) => pages.findIndex(marks => marks[name]);
    expect(heights.map((_, i) => pageOf(`heading${i}`))).toEqual(heights.map((_, i) => pageOf(`row${i}`)));
    expect(pages.length).toBeGreaterThan(heights.length);
  });

  test.each([
    { land: true, width: 842 },
    { land: false, width: 595 },
  ])('a table of 16 columns stays on paper $width points wide', async ({ land, width }) => {
    const words = ['Schweißnahtprüfung', 'Hans-Joachim Schwarzenberger', '06.05.2030', 'Korrosionsschutz'];
    const cells = (cell: string) =>
      words
        .map(word => `<${cell}>${word}</${cell}>`)
        .join('')
        .repeat(4);
    const html = `<table class="tkdoc-t"><thead><tr>${cells('th')}</tr></thead>
      <tr>${cells('td').replace(/Korrosionsschutz(?=<\/td>$)/, word => mark('last', word))}</tr></table>`;
    const [marks] = await print(reportHtml({ title: 'Bericht', html, land }), `wide-${width}`);
    expect(marks?.last?.right).toBeLessThan(width - 39);
  });
});
