import { col, normS } from './series';

test.each([
  [undefined, 8, '#6E4BC4'],
  ['red', 0, '#BE2020'],
  ['var(--accent, #123456 )', 0, '#123456'],
  ['var( --accent )', 0, '#5F5B74'],
  ['rgb(1, 2, 3)', 0, 'rgb(1, 2, 3)'],
  ['constructor', 0, 'constructor'],
  ['red;background:url(https://example.com)', 0, '#5F5B74'],
])('the colour %p at place %p', (color, place, expected) => {
  expect(col(color, place)).toBe(expected);
});

test('what is missing or no number becomes a gap', () => {
  const series = normS({ values: ['1', '', null, 'x'], plan: ['', 2, null] }, 0, 5);
  expect(series.values).toEqual([1, null, null, null, null]);
  expect(series.plan).toEqual([0, 2, null, null, null]);
});

test.each([
  [{ kind: 'plan' }, { color: '#8F86C6', dash: true, area: false, end: false }],
  [{ kind: 'plan', dash: false }, { dash: false }],
  [{ kind: 'actual' }, { color: '#24116B', dash: false, area: true, end: true }],
  [{ kind: 'actual', color: 'atl' }, { color: '#C2611F' }],
  [undefined, { name: '', color: '#6E4BC4', dash: false }],
])('the look of %p', (input, look) => {
  expect(normS(input, 1, 0)).toMatchObject(look);
});
