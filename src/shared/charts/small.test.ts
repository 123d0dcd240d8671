import { setLang } from '@/core/texts';
import { shapes, wordsIn } from './readSvg';
import { type RingOptions, ring } from './ring';
import { spark } from './spark';

const RED = '#BE2020';

test.each([
  [0, {}, '0 %', null],
  ['x', {}, '0 %', null],
  [25, {}, '25 %', 0.25],
  [120, {}, '120 %', 1],
  [-4, {}, '−4 %', null],
  [7.25, { dec: 1 }, '7,3 %', 0.0725],
  [3, { max: 4, unit: 't' }, '3 t', 0.75],
])('a ring of %p with %p', (value, o, words, share) => {
  setLang('de');
  const svg = ring(value, o);
  const [filled, around] = shapes(svg, 'circle')[1]?.['stroke-dasharray']?.split(' ').map(Number) ?? [];
  expect(wordsIn(svg)).toEqual([words]);
  expect(filled && around ? filled / around : null).toEqual(share === null ? null : expect.closeTo(share, 3));
});

test.each([
  [50, { x1: '38', y1: '65', x2: '38', y2: '77' }],
  [0, { x1: '38', y1: '11', y2: '-1' }],
  [150, { x1: '38', y1: '11', y2: '-1' }],
  ['bald', undefined],
])('a plan of %p is marked across the ring', (plan, tick) => {
  const found = shapes(ring(10, { size: 76, plan }), 'line')[0];
  expect(found && { ...found }).toEqual(tick && expect.objectContaining(tick));
});

test.each<[RingOptions, string[]]>([
  [{ size: 80, label: 'Werkstatt' }, ['5 %', 'Werkstatt']],
  [{ size: 79, label: 'Werkstatt' }, ['5 %']],
  [{ text: '' }, ['']],
])('the words in a ring with %p', (o, words) => {
  const svg = ring(5, o);
  expect(wordsIn(svg)).toEqual(words);
  expect(svg.includes('aria-label="Werkstatt: 5 %"')).toBe(Boolean(o.label));
});

test('small bars: what is missing or 0 is a stub, what is bad is red', () => {
  const svg = spark([4, 0, null, 6], { type: 'bar', bad: value => value < 5 });
  expect(shapes(svg, 'path').map(({ fill }) => fill)).toEqual([RED, '#24116B']);
  expect(shapes(svg, 'rect').map(({ height }) => height)).toEqual(['1', '1']);
});

test.each([
  ['nothing at all', [], {}, { line: 1, path: 0, circle: 0 }],
  ['one value', [5], {}, { line: 0, path: 0, circle: 1 }],
  ['a gap and a target', [1, null, 3], { target: 9 }, { line: 1, path: 2, circle: 1 }],
  [
    'no ground, a bad value',
    [1, -2, 3],
    { area: false, bad: (value: number) => value < 0 },
    { line: 0, path: 1, circle: 2 },
  ],
])('a sparkline of %s', (_case, values, o, counts) => {
  const svg = spark(values, o);
  expect(Object.fromEntries(Object.keys(counts).map(name => [name, shapes(svg, name).length]))).toEqual(counts);
});

test('the ground under a sparkline ends at 0, and a target above it at the top', () => {
  const [ground] = shapes(spark([4, -4]), 'path');
  expect(ground?.d).toMatch(/L93 14L3 14Z$/);
  expect(shapes(spark([4, 2], { target: 8 }), 'line')[0]?.y1).toBe('3');
});
