import { C, F } from '@/ui/theme';
import { barsRender } from './bars';
import { lineRender } from './line';
import { ring } from './ring';
import { PALETTE } from './series';
import { aboutSvg, cleanSvg, svgOf } from './svgText';

const clean = (inside: string, root = '') =>
  cleanSvg(`<svg class="tkc-svg" width="100%" viewBox="0 0 9 9"${root}>${inside}</svg>`);
const inRoot = (inside: string) => `<svg viewBox="0 0 9 9">${inside}</svg>`;
const plain = ` font-family="'Barlow',sans-serif"`;

test.each([
  [
    'the marks of web pages go',
    '<line x1="1"><title>A</title></line><line visibility="hidden"/><g class="tkc-hd"></g>',
    '<line x1="1"></line>',
  ],
  ['a text gets its face', '<text x="1" font-weight="600">A</text>', `<text x="1" font-family="${F.csb}">A</text>`],
  ['its own family counts', `<text${plain}>A</text>`, `<text font-family="${F.m}">A</text>`],
  ['a face of the app stays', `<text font-family="${F.csb}">A</text>`, `<text font-family="${F.csb}">A</text>`],
  [
    'a part has its own weight',
    `<text>A<tspan font-weight="700">B</tspan></text>`,
    `<text font-family="${F.cm}">A<tspan font-family="${F.cb}">B</tspan></text>`,
  ],
  [
    'words are plain',
    '<text>A &amp; B &lt;5 &gt;3 &quot;x&quot; O&#39;s &amp;lt;</text>',
    `<text font-family="${F.cm}">A & B ‹5 >3 "x" O's &lt;</text>`,
  ],
  [
    'a halo becomes a text underneath',
    '<text fill="#BE2020" stroke="#FFFFFF" stroke-width="3" paint-order="stroke">7</text>',
    `<text fill="${C.pan}" stroke="${C.pan}" stroke-width="3" font-family="${F.cm}">7</text><text fill="${C.red}" font-family="${F.cm}">7</text>`,
  ],
])('%s', (_case, inside, expected) => {
  expect(clean(inside)).toBe(inRoot(expected));
});

test('the root names the family for its texts', () => {
  expect(clean('<text font-weight="700">A</text>', plain)).toContain(`font-family="${F.b}">A`);
});

test('an SVG is found in markup, with its size and name', () => {
  const html = '<p>x</p><svg viewBox="0 0 240 90" aria-label="A &amp; B"></svg><b/><svg></svg>';
  expect(svgOf(html)).toHaveLength(2);
  expect(svgOf(undefined)).toEqual([]);
  expect(aboutSvg(svgOf(html)[0] ?? '')).toEqual({ width: 240, height: 90, name: 'A & B' });
  expect(aboutSvg('<svg></svg>')).toEqual({ width: 100, height: 100, name: '' });
});

test('on a screen, lines, plans and texts have the colours of the theme', () => {
  const series = [
    { kind: 'plan', values: [1, 4, 9] },
    { kind: 'actual', values: [1, 3, null] },
  ];
  const o = { series, labels: ['1', '2', '3'], today: 1, xTitle: 'KW' };
  const drawn = svgOf([lineRender(o, 600).svg, barsRender(o, 600).svg, ring(70, { plan: 80 })].join())
    .map(cleanSvg)
    .join();
  expect(drawn).toContain(C.indT);
  const { ind, plan, planFill, ink, mut, grid, seam, track, sel } = PALETTE;
  for (const ofPaper of [ind, plan, planFill, ink, mut, grid, seam, track, sel]) expect(drawn).not.toContain(ofPaper);
});
