/** @jest-environment node */
import type { Page } from 'playwright-core';
import { findChromium, openBrowser } from '../../../../e2e/browser';
import { bundle } from '../../../../standin/pageScripts';
import type { PASSES as Passes } from '../testing/passes';

declare const PASSES: typeof Passes;

/** Pages of 1000 px, in which margins and lines are easy to count. */
const CSS = `<style>
body{margin:0;font:10px/20px monospace} #root{width:600px;display:flow-root} p,h2,h3,ul{margin:0}
table{border-collapse:collapse;width:100%} td,th{padding:0;height:20px;border:0}
[data-pdf-off]{display:none!important}
.fill{height:990px} .line{display:inline-block;width:200px;height:100px;vertical-align:top}
</style>`;

const rows = (from: number, to: number, height = 20) =>
  Array.from(
    { length: to - from + 1 },
    (_, i) => `<tr id="r${from + i}"><td style="height:${height}px">${from + i}</td><td>b</td></tr>`,
  ).join('');

(findChromium() ? describe : describe.skip)('before a PDF is drawn', () => {
  let page: Page;
  beforeAll(async () => {
    page = await (await openBrowser()).newPage();
  }, 60_000);
  afterAll(() => page.context().browser()?.close());

  async function show(html: string) {
    await page.setContent(`<!DOCTYPE html><html lang="tr">${CSS}<div id="root">${html}</div>`);
    await page.addScriptTag({ content: await bundle('src/webpages/docpage/testing/passes.ts') });
  }

  /** Where the elements with a name stand after the pages are made. */
  async function settled(html: string): Promise<Record<string, number>> {
    await show(html);
    return page.evaluate(() => {
      const root = document.getElementById('root') as HTMLElement;
      const topOf = (each: Element) => Math.round(each.getBoundingClientRect().top);
      const named = () => Array.from(root.querySelectorAll('[id]')).map(each => [each.id, topOf(each)]);
      return PASSES.paginate(root, 1000, () => Promise.resolve()).then(() => Object.fromEntries(named()));
    });
  }

  test.each<[string, string, Record<string, number>]>([
    ['a paragraph that the end would cut', '<div class="fill"></div><p id="a" style="height:30px">', { a: 1000 }],
    ['a block of three pages stays', '<div class="fill"></div><div id="a" style="height:3000px"></div>', { a: 990 }],
    [
      'a heading goes with its paragraph',
      '<div style="height:900px"></div><h2 id="a">A</h2><p id="b" style="height:90px">',
      { a: 1000, b: 1020 },
    ],
    [
      'a low heading goes alone',
      '<div style="height:940px"></div><h2 id="a">A</h2><div id="b" style="height:1500px"></div>',
      { a: 1000, b: 1020 },
    ],
    [
      'a higher one stays',
      '<div style="height:920px"></div><h2 id="a">A</h2><div id="b" style="height:1500px"></div>',
      { a: 920, b: 940 },
    ],
    [
      'a heading whose text begins the next page',
      '<div style="height:900px"></div><h2 id="a">A</h2><div style="margin-top:80px" id="b">B</div>',
      { a: 1000, b: 1100 },
    ],
    [
      'a table begins with its head and first row, under its heading',
      `<div style="height:940px"></div><h3 id="a">A</h3><table><thead><tr id="h"><th>H<th>I</thead>${rows(1, 2, 30)}</table>`,
      { a: 1000, h: 1020, r1: 1040 },
    ],
    [
      'the head again on each page',
      `<table><thead><tr><th>H<th>I</thead>${rows(1, 60)}</table>`,
      { r49: 980, r50: 1020 },
    ],
    [
      'a total takes the last row along',
      `<div style="height:960px"></div><table>${rows(1, 2)}<tfoot style="break-before:avoid"><tr id="t"><td>T<td>`,
      { r1: 960, r2: 1000, t: 1020 },
    ],
    [
      'signatures take the last line of photos along',
      `<div>${'<img class="line">'.repeat(22)}<img class="line" id="x"><img class="line" id="y"></div>
       <div id="s" style="height:250px;break-inside:avoid;break-before:avoid"></div>`,
      { x: 1000, y: 1000, s: 1100 },
    ],
    [
      'a forced break comes after all that moved before it',
      '<div style="break-after:page"><div class="fill"></div><p style="height:30px"></p></div><p id="a">A</p>',
      { a: 2000 },
    ],
    [
      'a forced break that is there already',
      '<div style="height:1000px"></div><p id="a" style="break-before:page">A</p>',
      { a: 1000 },
    ],
    [
      'a forced break where only a margin reaches over the end',
      '<div class="fill"></div><p id="a" style="break-before:page;margin-top:30px">A</p>',
      { a: 1020 },
    ],
    [
      'a cell over two rows whose text needs both',
      `<div style="height:960px"></div><table><tr id="a"><td rowspan="2">A<br>B<br>C<td>b<tr id="b"><td>c</table>`,
      { a: 1000, b: 1030 },
    ],
    [
      'boxes beside each other',
      '<div class="fill"></div><div style="display:flex"><p id="a" style="height:30px"></p><p id="b">B</p></div>',
      { a: 1000, b: 1000 },
    ],
  ])('%s', async (_, html, expected) => {
    expect(await settled(html)).toMatchObject(expected);
  });

  test('no line is cut, in a plain text or in one that is longer than a page', async () => {
    const text = Array.from({ length: 900 }, (_, i) => `Wort ${i}`).join(' ');
    await settled(`<div style="height:7px"></div><div>${text} <b>${text}</b></div><p>${text.repeat(3)}</p>`);
    const cut = await page.evaluate(() => {
      const range = document.createRange();
      range.selectNodeContents(document.getElementById('root') as Node);
      const lines = Array.from(range.getClientRects()).filter(({ height }) => height < 30);
      return [
        lines.length > 150,
        lines.filter(({ top, bottom }) => Math.floor((top + 1) / 1000) !== Math.floor((bottom - 1) / 1000)).length,
      ];
    });
    expect(cut).toEqual([true, 0]);
  });

  test('a cell that reaches over two pages stands on both, and no column moves', async () => {
    const lines = Array.from(
      { length: 60 },
      (_, i) =>
        `<tr>${i % 7 ? '' : '<td rowspan="7" class="a">A</td>'}<td class="b">${i}</td><td class="c">C</td></tr>`,
    );
    await settled(`<table>${lines.join('')}</table>`);
    const columns = await page.evaluate(() =>
      ['a', 'b', 'c'].map(name => {
        const cells = Array.from(document.querySelectorAll(`.${name}`)).map(each => each.getBoundingClientRect());
        const isCut = cells.some(({ top, bottom }) => top < 999 && bottom > 1001);
        return [cells.length, new Set(cells.map(({ left }) => left)).size, isCut];
      }),
    );
    expect(columns).toEqual([
      [10, 1, false],
      [60, 1, false],
      [60, 1, false],
    ]);
  });

  test('what is left for the drawing of a page stands as it stood', async () => {
    await settled(
      `<section><h2 style="margin:16px">A</h2>${'<p>Text</p>'.repeat(70)}</section>
       <section><h2 style="margin:16px" id="b">B</h2><table><thead><tr><th>H<th>I</thead>${rows(1, 90)}</table></section>
       <ol>${'<li>Punkt</li>'.repeat(40)}</ol>`,
    );
    const faults = await page.evaluate(() => {
      const root = document.getElementById('root') as HTMLElement;
      const all = Array.from(root.querySelectorAll('p,h2,tr,li'));
      const topOf = (each: Element) => each.getBoundingClientRect().top - root.getBoundingClientRect().top;
      const tops = all.map(topOf);
      const found: unknown[] = [];
      const count = Math.ceil(root.offsetHeight / 1000);
      const show = PASSES.windowPages(root, 1000, count);
      for (let page = 0; page < count; page++) {
        const from = page * 1000;
        const start = show(page);
        all.forEach((each, i) => {
          const top = tops[i] ?? 0;
          const isOn = top > from - 1 && top < from + 999;
          if (isOn && Math.abs(topOf(each) - start - (top - from)) > 0.5) found.push([from, each.outerHTML]);
        });
        const left = all.filter(each => each.getBoundingClientRect().height).length;
        if (left > 110) found.push([from, left]);
      }
      return found;
    });
    expect(faults).toEqual([]);
  });

  test('the look of paper: print rules hold, screen rules are gone, a Turkish i keeps its dot', async () => {
    await show('<p id="a">izin</p>');
    const seen = await page.evaluate(() => {
      const sheets = [
        ['print', '#a{color:rgb(1,0,0)}'],
        ['not print', '#a{color:red}'],
        ['screen', '#a{color:red}'],
        ['', '@media print{#a{margin-left:1px}} @media not screen{#a{margin-top:2px}} #a{text-transform:uppercase}'],
        ['', '@media screen and (min-width:1px){#a{color:red}} @media not print{#a{color:red}}'],
        ['', '@supports (color:red){@media print{#a{margin-right:3px}}} @media print,screen{#a{margin-bottom:4px}}'],
      ];
      for (const sheet of sheets) {
        document.head.append(
          Object.assign(document.createElement('style'), { media: sheet[0], textContent: sheet[1] }),
        );
      }
      PASSES.printMedia(document);
      PASSES.fixCase(document);
      const element = document.getElementById('a') as HTMLElement;
      const style = getComputedStyle(element);
      return [style.color, style.margin, style.textTransform, element.textContent];
    });
    expect(seen).toEqual(['rgb(1, 0, 0)', '2px 3px 4px 1px', 'none', 'İZİN']);
  });
});
