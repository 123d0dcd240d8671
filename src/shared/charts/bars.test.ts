import { setLang } from '@/core/texts';
import type { BarsChartOptions } from './barOptions';
import { barsRender } from './bars';
import { extent, shapes, wordsIn } from './readSvg';

beforeEach(() => setLang('de'));

const draw = (o: BarsChartOptions, width = 600) => barsRender(o, width).svg;
const bars = (svg: string | null, color: string) =>
  shapes(svg, 'path')
    .filter(({ fill }) => fill === color)
    .map(extent);

const bar = (svg: string | null, color: string) => {
  const [first] = bars(svg, color);
  if (!first) throw new Error(`No bar in ${color}`);
  return first;
};

const GHOST = '#F1EFF9';
const labels = ['1', '2', '3'];

test.each([
  ['columns without values', { labels, series: [{ values: [''] }] }, 'Noch keine Daten.'],
  ['rows without series', { labels, horizontal: true, empty: 'Nichts' }, 'Nichts'],
])('%s are words only', (_case, o, empty) => {
  expect(barsRender(o, 600)).toEqual({ svg: null, empty });
});

test('two columns stand side by side on their label', () => {
  const svg = draw(
    {
      labels,
      series: [
        { color: 'red', values: [1, 2, 3] },
        { color: 'atl', values: [3, 2, 1] },
      ],
    },
    156,
  );
  const [first, second] = [bar(svg, '#BE2020'), bar(svg, '#C2611F')];
  const label = Number(
    shapes(svg, 'text').find(({ 'text-anchor': anchor, words }) => anchor === 'middle' && words === '1')?.x,
  );
  expect(first.right - first.left).toBeCloseTo(14.6, 0);
  expect(second.left - first.right).toBeCloseTo(2, 0);
  expect((first.left + second.right) / 2).toBeCloseTo(label, 0);
});

test('a stack has gaps, one round end each way, and its sum on top', () => {
  const series = [5, 3, -2].map((value, i) => ({ color: ['muh', 'sat', 'atl'][i], values: [value] }));
  const svg = draw({ labels: ['1'], stacked: true, values: true, int: true, series });
  const [low, high, below] = [bar(svg, '#2F6FD1'), bar(svg, '#6E4BC4'), bar(svg, '#C2611F')];
  expect([low.isRound, high.isRound, below.isRound]).toEqual([false, true, true]);
  expect(low.top - high.bottom).toBeCloseTo(2);
  expect(below.top).toBeCloseTo(low.bottom);
  const sum = shapes(svg, 'text').find(({ words, 'font-size': size }) => words === '6' && size === '11');
  expect(Number(sum?.y)).toBeLessThan(high.top);
});

test('a value is written over its column where it fits, without its unit', () => {
  const o = { labels, unit: 'kg', dec: 0, values: true, series: [{ values: [1_234_567, 0, -900_000] }] };
  expect(wordsIn(draw(o))).toEqual(expect.arrayContaining(['1.234.567', '−900.000']));
  expect(wordsIn(draw(o, 150))).not.toContain('1.234.567');
});

test('plans are ghosts behind the columns: of a series for the whole group, of a column for itself', () => {
  const svg = draw({
    labels,
    series: [
      { kind: 'plan', values: [8, 8, 0] },
      { color: 'red', values: [4, 4, 4], plan: [6, null, 0] },
    ],
  });
  const own = bar(svg, '#BE2020');
  expect(bars(svg, GHOST).map(({ left }) => Math.round(own.left - left))).toEqual([5, 2, -183]);
});

test.each([
  [0.4, 0],
  [1.6, 2],
  [2.2, null],
])('today at %p marks the column %p', (today, column) => {
  const svg = draw({ labels, today, series: [{ values: [1, 2, 3] }] });
  const marked = shapes(svg, 'rect').find(({ fill }) => fill === GHOST);
  const slot = (600 - 8 - 28) / 3;
  expect(marked ? Math.round((Number(marked.x) - 28) / slot) : null).toBe(column);
});

test('rows write every value, also the missing ones', () => {
  const svg = draw({
    horizontal: true,
    unit: 't',
    labels,
    notes: ['Halle', null, null],
    series: [{ values: [12, null, -4] }],
  });
  expect(wordsIn(svg)).toEqual(['1', 'Halle', '12 t', '2', '—', '3', '−4,0 t']);
});

test('names that don’t fit beside the bars stand above them, whole', () => {
  const name = 'Trapezblech Dachfläche Halle 3 Nordseite';
  const place = (width: number) => {
    const svg = draw(
      { horizontal: true, labels: [name], series: [{ color: 'red', values: [84], plan: [100] }] },
      width,
    );
    const { left, top } = bar(svg, '#BE2020');
    const [label, value] = shapes(svg, 'text');
    expect(Number(value?.x)).toBeGreaterThan(bar(svg, GHOST).right);
    return { isBeside: left > name.length * 6, isAbove: Number(label?.y) < top };
  };
  expect([720, 360].map(place)).toEqual([
    { isBeside: true, isAbove: false },
    { isBeside: false, isAbove: true },
  ]);
});

test('stacked rows leave out what is negative or missing', () => {
  const series = [
    [5, null],
    [-2, null],
    [3, null],
  ].map((values, i) => ({ color: ['muh', 'red', 'sat'][i], values }));
  const svg = draw({ horizontal: true, stacked: true, dec: 0, labels: ['A', 'B'], series });
  expect(wordsIn(svg)).toEqual(['A', '8', 'B', '—']);
  expect(bars(svg, '#BE2020')).toEqual([]);
});
