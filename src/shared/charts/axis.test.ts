import { nice, shownLabels } from './axis';

test.each([
  [0, 87, false, [0, 25, 50, 75, 100], 0],
  [0, 100, false, [0, 25, 50, 75, 100], 0],
  [0, 235, false, [0, 50, 100, 150, 200, 250], 0],
  [0, 1450, false, [0, 500, 1000, 1500], 0],
  [-3, 12, false, [-4, 0, 4, 8, 12], 0],
  [0, 0, false, [0, 0.25, 0.5, 0.75, 1], 2],
  [5, 5, false, [5, 5.25, 5.5, 5.75, 6], 2],
  [0, 0.8, false, [0, 0.2, 0.4, 0.6, 0.8], 1],
  [0, 7, true, [0, 2, 4, 6, 8], 0],
  [0, 3, true, [0, 1, 2, 3], 0],
  [0, 1, true, [0, 1, 2, 3, 4], 0],
])('an axis from %p to %p, whole: %p', (lo, hi, isWhole, ticks, dec) => {
  expect(nice(lo, hi, isWhole)).toMatchObject({ ticks, dec });
});

const weeks = (count: number) => Array.from({ length: count }, (_, i) => String(i + 1));

test.each([
  ['all have room', weeks(5), 60, [0, 1, 2, 3, 4]],
  ['the last one stands in for its neighbour', weeks(12), 20, [0, 2, 4, 6, 8, 11]],
  ['the last one has room beside the others', weeks(12), 10, [0, 3, 6, 11]],
  ['a whole year on a phone', weeks(52), 6, [0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 51]],
  ['only the first fits', ['Trapezblech', 'Stützen'], 30, [0]],
  ['none', [], 30, []],
])('labels: %s', (_case, labels, distance, shown) => {
  expect(shownLabels(labels, distance)).toEqual(shown);
});
