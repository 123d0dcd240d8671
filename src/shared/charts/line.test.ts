import { setLang } from '@/core/texts';
import { lineRender } from './line';
import type { LineChartOptions } from './linePlot';
import { shapes, wordsIn } from './readSvg';

beforeEach(() => setLang('de'));

const labels = ['1', '2', '3', '4', '5'];
const draw = (o: LineChartOptions, width = 600) => lineRender({ labels, ...o }, width).svg;
const named = (svg: string | null, words: string) => shapes(svg, 'text').find(text => text.words.startsWith(words));

test('without a value only words are left', () => {
  expect(lineRender({ labels, series: [{ values: [null, 'x'] }] }, 600)).toEqual({
    svg: null,
    empty: 'Noch keine Daten.',
  });
  expect(lineRender({ series: [{ values: [1] }], empty: 'Keine Stunden' }, 600)).toMatchObject({
    empty: 'Keine Stunden',
  });
});

const progress = (o: LineChartOptions, actual = 42.5): LineChartOptions => ({
  unit: '%',
  dec: 1,
  yMax: 100,
  compare: true,
  series: [
    { kind: 'plan', values: [10, 20, 30, 40, 50] },
    { kind: 'actual', values: [5, 10, 20, 30, actual] },
  ],
  ...o,
});

const RED = '#BE2020';
const GREY = '#5F5B74';

test.each([
  ['tr', {}, 42.5, '%42,5', 'Plan %50,0 · −7,5 puan', RED],
  ['de', {}, 42.5, '42,5 %', 'Plan 50,0 % · −7,5 Pkt.', RED],
  ['en', {}, 42.5, '42.5%', 'Plan 50.0% · −7.5 pts', RED],
  ['de', {}, 48.5, '48,5 %', 'Plan 50,0 % · −1,5 Pkt.', GREY],
  ['de', { behind: 'above' }, 42.5, '42,5 %', 'Plan 50,0 % · −7,5 Pkt.', GREY],
  ['de', { behind: 'above' }, 55, '55,0 %', 'Plan 50,0 % · +5,0 Pkt.', RED],
  ['de', { behind: false }, 42.5, '42,5 %', 'Plan 50,0 % · −7,5 Pkt.', GREY],
  ['de', { quiet: true }, 42.5, '42,5 %', 'Plan 50,0 % · −7,5 Pkt.', GREY],
  ['de', { unit: 'Std.', dec: 0 }, 20, '20 Std.', 'Plan 50 Std. · −30 Std.', RED],
] as const)('%s, %p: an actual %p of 50 planned', (language, o, actual, main, below, color) => {
  setLang(language);
  const svg = draw(progress(o, actual));
  expect(wordsIn(svg)).toEqual(expect.arrayContaining([main, below]));
  expect(shapes(svg, 'tspan')[0]?.fill).toBe(color);
});

test('a gap is bridged, a lone value is a dot, and many labels have no dots', () => {
  const svg = draw({ series: [{ values: [1, null, 3, null, 5] }, { values: [null, 2], dash: true, dots: false }] });
  const lines = shapes(svg, 'path').map(({ d }) => d?.match(/[ML]/g)?.length);
  expect(lines).toEqual([3]);
  expect(shapes(svg, 'circle')).toHaveLength(4);

  const many = Array.from({ length: 17 }, (_, i) => i);
  expect(shapes(draw({ labels: many, series: [{ values: many }] }), 'circle')).toHaveLength(0);
});

test.each([
  [2.5, true],
  [0, true],
  [4.2, false],
  [null, false],
])('today at %p is drawn: %p', (today, isDrawn) => {
  const svg = draw({ today, todayLabel: 'KW 3', series: [{ values: [1, 2, 3, 4, 5] }] });
  expect(Boolean(named(svg, 'Heute · KW 3'))).toBe(isDrawn);
});

test('the labels of events stand in two rows by turns, and lower where they would cover another or a line', () => {
  const at = (places: number[], values: number[]) => {
    const marks = places.map((x, i) => ({ x, label: `Übergabe ${i}` }));
    const svg = draw({ marks, yMax: 10, series: [{ values }] });
    return marks.map(({ label }) => Number(named(svg, label)?.y) - 12);
  };
  expect(at([0, 1, 2, 3], [0, 0, 0, 0, 0])).toEqual([12, 25, 12, 25]);
  expect(at([1, 1, 1, 1.2], [0, 0, 0, 0, 0])).toEqual([12, 25, 38, 51]);
  expect(at([0, 1], [9, 9, 9, 9, 9])).toEqual([12, 38]);
});

test.each([0, 2, 4])('the name of an event at %p that is longer than the chart is cut at its end', x => {
  const label = 'Haupttragwerk Achse 1 bis 8 mit Kranbahn und Anprallschutz';
  const svg = draw({ marks: [{ x, label }], series: [{ values: [0, 0, 0, 0, 0] }] }, 300);
  expect(named(svg, 'Haupttrag')?.words).toMatch(/^Haupttrag[^…]*…/);
});

test.each([
  [720, ['13.915 Std.', 'Plan 12.480 Std. · +1.435 Std.'], true],
  [360, ['13.915 Std.', 'Plan 12.480 Std.', '+1.435 Std.'], true],
  [240, ['13.915 Std.', 'Plan 12.480 Std.', '+1.435 Std.'], false],
])('%p wide: a finished curve gives room to its last value only where that fits', (width, words, hasRoom) => {
  const series = [
    { kind: 'plan', values: [0, 3000, 6000, 9000, 12_480] },
    { kind: 'actual', values: [0, 2000, 5000, 9000, 13_915] },
  ];
  const svg = draw({ series, compare: true, unit: 'Std.', dec: 0 }, width);
  const last = Number(shapes(svg, 'circle').at(-1)?.cx);
  const ends = shapes(svg, 'text').filter(text => text.words.includes('Std.'));
  expect(ends.map(text => text.words)).toEqual(words);
  expect(ends.every(({ x }) => Number(x) > last)).toBe(hasRoom);
  expect(last > width - 20).toBe(!hasRoom);
});

test('the label of a reference line keeps clear of the lines', () => {
  const refs = [{ value: 5, label: 'Ziel' }];
  const left = (values: number[]) => Number(named(draw({ refs, series: [{ values }] }), 'Ziel')?.x);
  expect(left([9, 9, 9, 1, 1])).toBeGreaterThan(400);
  expect(left([1, 1, 1, 5.5, 5.5])).toBeLessThan(100);
});

test.each([240, 360, 720])('%p wide: every text stays inside, and the ends keep off the axis and each other', width => {
  const svg = draw(
    {
      unit: '€',
      dec: 0,
      compare: true,
      series: [
        { kind: 'plan', values: [0, 2e6, 4e6, 8e6, 12_345_678] },
        { kind: 'actual', values: [0, 1e6, 2e6, 5e6, 12_000_000] },
        { end: true, values: [0, 1e6, 2e6, 5e6, 12_100_000] },
      ],
    },
    width,
  );
  const ends = shapes(svg, 'text').filter(({ words }) => words.includes('€'));
  const spans = ends.map(({ words, x, y, 'font-size': size, 'text-anchor': anchor }) => {
    const wide = words.length * Number(size) * 0.44;
    const left = anchor === 'end' ? Number(x) - wide : Number(x);
    return { left, right: left + wide, y: Number(y) };
  });
  const axis = Math.max(
    ...shapes(svg, 'text')
      .filter(({ words }) => words.endsWith('.000'))
      .map(({ x }) => Number(x)),
  );
  expect(spans.length).toBeGreaterThan(2);
  expect(Math.min(...spans.map(({ left }) => left))).toBeGreaterThan(axis);
  expect(Math.max(...spans.map(({ right }) => right))).toBeLessThanOrEqual(width);
  const heights = spans.map(({ y }) => y).sort((a, b) => a - b);
  expect(Math.min(...heights.slice(1).map((y, i) => y - (heights[i] ?? 0)))).toBeGreaterThanOrEqual(14);
});

test('names and colours of records stay words', () => {
  const svg = draw({ title: '<b>"A" & B</b>', series: [{ name: '<img>', color: '"/><script>', values: [1, 2] }] });
  expect(svg).toContain('aria-label="&lt;b&gt;&quot;A&quot; &amp; B&lt;/b&gt;"');
  expect(svg).not.toMatch(/<(script|img|b)\b/);
});
