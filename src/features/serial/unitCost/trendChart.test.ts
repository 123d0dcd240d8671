/*
 * Draws small trend charts and reads their SVG back, to check where names and points lie and which
 * colour the last point has. It measures places rather than comparing whole drawings, so colours
 * and sizes may change without breaking it.
 */
import { setLang } from '@/core/texts';
import { W } from '@/kit/tables';
import { textWidth } from '@/shared/charts/markup';
import { shapes } from '@/shared/charts/readSvg';
import { trendChart } from './trendChart';

beforeEach(() => setLang('de'));

const WIDTH = 290;

/**
 * All periods have the same name, so that one width holds for them all.
 */
const draw = (costs: (number | null)[], average: number | null) =>
  trendChart({ names: costs.map(() => 'Okt 30'), costs, average, title: 'P' }, WIDTH);

test.each([1, 2, 8, 12, 53])('of %p periods no name touches another or the edge', count => {
  const svg = draw(Array(count).fill(12), 12);
  const places = shapes(svg, 'text')
    .filter(({ words }) => words === 'Okt 30')
    .map(({ x }) => Number(x));
  // Names are centred on their x, so two are apart if their places differ by more than one width.
  const width = 0.9 * textWidth('Okt 30', 11);
  expect(places.length).toBeGreaterThan(0);
  expect(Math.max(...places) + width / 2).toBeLessThanOrEqual(WIDTH);
  places.forEach((place, i) => {
    if (i) expect(place - (places[i - 1] ?? 0)).toBeGreaterThan(width);
  });
});

test('the last known point says on which side of the average it lies', () => {
  // The marked point is drawn after the small ones, so it is the last circle.
  const last = (costs: (number | null)[], average: number | null) =>
    shapes(draw(costs, average), 'circle').at(-1)?.fill;
  expect(last([10, 14, null], 12)).not.toBe(W.ok);
  expect(last([14, null, 10], 12)).toBe(W.ok);
  // A cost equal to the average counts as good.
  expect(last([null, 12, null], 12)).toBe(W.ok);
});

test('a gap is bridged, and everything lies within the drawing', () => {
  const svg = draw([0.5, null, 4000], 12);
  // One move and one line: the unknown period in the middle doesn't split the path.
  expect(shapes(svg, 'path')[0]?.d).toMatch(/^M[\d. ]+L[\d. ]+$/);
  for (const { cy } of shapes(svg, 'circle')) {
    expect(Number(cy)).toBeGreaterThan(0);
    expect(Number(cy)).toBeLessThan(95);
  }
});
