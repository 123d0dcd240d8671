/*
 * Checks the card orders, the fallback for a stored order and the two warnings at the edges of
 * their limits.
 */
import type { PortfolioProject, PortfolioTotals } from './records';
import { asSort, isBehind, isShortOfHours, SORTS, type SortKey } from './rules';

const project = (label: string, more: Partial<PortfolioProject>) => ({ label, name: '', ...more }) as PortfolioProject;

// Order "-1" comes first as a number, and the two equal ones keep their places: "bac". By `pct`,
// "10" beats 9, which it wouldn't as text, and null counts as 0. Ends are compared as they come,
// texts as texts and numbers as numbers.
test.each<[SortKey, PortfolioProject[], string]>([
  ['risk', [project('a', { order: 2 }), project('b', { order: '-1' }), project('c', { order: 2 })], 'bac'],
  ['pct', [project('a', { pct: null }), project('b', { pct: 9 }), project('c', { pct: '10' })], 'cba'],
  ['end', [project('a', { sort_end: '9999' }), project('b', { sort_end: '2030-05-03' })], 'ba'],
  ['end', [project('a', { sort_end: 20300503 }), project('b', { sort_end: 9 })], 'ba'],
  ['name', [project('İ', {}), project('I', {}), project('Ç', {}), project('D', {}), project('c', {})], 'cÇDIİ'],
])('sorts by %s', (key, projects, order) => {
  expect(
    SORTS[key](projects)
      .map(({ label }) => label)
      .join(''),
  ).toBe(order);
});

test('only a known order is taken from the phone', () => {
  // `toString` is found on every object, so a plain `in` would let it through.
  expect([null, '', 'toString', 'end'].map(asSort)).toEqual(['risk', 'risk', 'risk', 'end']);
});

// The first row lies exactly on both limits, 25 − 5 = 20 and 0.8 × 100 = 80, and gives no warning;
// the second is just below them. An empty progress is unknown, not 0.
test.each<[figures: Partial<PortfolioTotals>, behind: boolean, short: boolean]>([
  [{ avg_pct: 20, avg_plan: 25, h_week: 80, h_week_plan: 100, h_week_plan_known: true }, false, false],
  [{ avg_pct: 19.9, avg_plan: 25, h_week: 79, h_week_plan: 100, h_week_plan_known: true }, true, true],
  [{ avg_pct: 0, avg_plan: null, h_week: 0, h_week_plan: 100 }, false, false],
  [{ avg_pct: '', avg_plan: 90 }, false, false],
])('%j is behind the plan: %s, short of hours: %s', (figures, behind, short) => {
  const totals = figures as PortfolioTotals;
  expect([isBehind(totals), isShortOfHours(totals)]).toEqual([behind, short]);
});
