/*
 * Feeds raw replies through the reader into `costMonths`, and the months that come out into the
 * chart. The reader comes first because it fills in the lists that a case leaves out, so a case
 * names only what matters to it. The chart is checked through the attributes in its SVG text,
 * which ties those tests to the order and values that it writes.
 */
import { setLang } from '@/core/texts';
import { costMonths } from './months';
import { gridStep, monthsChart } from './monthsChart';
import { type CostControl, readCostControl } from './records';

const data = (monthly: object | undefined, forecast: object = {}) =>
  readCostControl({ revenue: {}, costs: { monthly }, forecast }) as CostControl;

// In the last case May is booked with 250 - 240 = 10. Its sum is 250 plus the 50 expected for
// April, hence 300.
test.each<
  [what: string, monthly: object | undefined, forecast: object, months: [month: string, total: number, cum: number][]]
>([
  ['nothing yet', undefined, {}, []],
  [
    'a credit takes from the sum, and its month has cost nothing',
    { months: ['2030-01', '2030-02', '2030-03'], cum: { material: [100, 250, 240] } },
    {},
    [
      ['2030-01', 100, 100],
      ['2030-02', 150, 250],
      ['2030-03', 0, 240],
    ],
  ],
  [
    'months to come go on from there, but for one that has begun',
    { months: ['2030-03'], cum: { material: [240], labour: [60] } },
    { months: ['2030-03', '2030-04', '2030-05'], per_month: { labour: 50 } },
    [
      ['2030-03', 300, 300],
      ['2030-04', 50, 350],
      ['2030-05', 50, 400],
    ],
  ],
  [
    'what is paid ahead stands in its own month',
    { months: ['2030-03', '2030-05'], cum: { transport: [240, 250] } },
    { months: ['2030-04', '2030-05', '2030-06'], per_month: { labour: 50 } },
    [
      ['2030-03', 240, 240],
      ['2030-04', 50, 290],
      ['2030-05', 10, 300],
      ['2030-06', 50, 350],
    ],
  ],
])('%s', (_, monthly, forecast, expected) => {
  expect(costMonths(data(monthly, forecast)).map(({ month, total, cum }) => [month, total, cum])).toEqual(expected);
});

/**
 * Material grows by 1000 a month and nothing else costs anything, so each month draws exactly one
 * bar. The 13th month is 2031-01.
 */
const chart = (count: number, color = '#2F6FD1') => {
  const months = Array.from(
    { length: count },
    (_, i) => `20${30 + Math.floor(i / 12)}-${String((i % 12) + 1).padStart(2, '0')}`,
  );
  const cum = { material: months.map((_, i) => 1000 * (i + 1)) };
  return monthsChart({ months: costMonths(data({ months, cum })), budget: 9000, colorOf: () => color, width: 360 });
};

test.each([1, 12, 30])('with %p months no bar is too wide and no two names touch', count => {
  setLang('de');
  const svg = chart(count);
  const widths = [...svg.matchAll(/<rect [^>]*width="([\d.]+)"/g)].map(([, width]) => Number(width));
  expect(widths).toHaveLength(count);
  expect(Math.max(...widths)).toBeLessThanOrEqual(40);
  // The names of the months stand at `BASE + 19`, which is 231. Moving the base of the chart means
  // changing this too.
  const names = [...svg.matchAll(/<text x="([\d.]+)" y="231"/g)].map(([, x]) => Number(x));
  const rooms = names.slice(1).map((x, i) => x - (names[i] ?? 0));
  expect(names.length).toBeGreaterThan(0);
  // A single name leaves `rooms` empty. The 24 keeps the minimum finite, and the result stays 24
  // only if no gap is smaller.
  expect(Math.min(24, ...rooms)).toBe(24);
});

test('the grid has round steps', () => {
  expect([10_800, 4, 9, 1_500_000].map(gridStep)).toEqual([5000, 1, 2.5, 500_000]);
});
