import { monthRange, monthWithin, stepMonth, weeksOf } from './months';

test.each([
  ['begins on a Monday', '2030-04', 0, 30, 5],
  ['begins on a Sunday', '2030-09', 6, 30, 6],
  ['February of a leap year', '2028-02', 1, 29, 5],
  ['February of another year', '2027-02', 0, 28, 4],
])('%s', (_case, month, blanks, length, weeks) => {
  const days = weeksOf(month).flat();
  expect(days.indexOf(`${month}-01`)).toBe(blanks);
  expect(days.filter(Boolean)).toHaveLength(length);
  expect(days).toHaveLength(weeks * 7);
});

test('the calendar reaches as far as its bounds, else two whole years around today', () => {
  expect(monthRange(undefined, undefined, '2030-05-15')).toEqual({ first: '2028-01', last: '2032-12' });
  const range = monthRange('2029-05-10', '2030-06-01', '2030-05-15');
  expect(['2029-03', '2029-07', '2031-01'].map(month => monthWithin(month, range))).toEqual([
    '2029-05',
    '2029-07',
    '2030-06',
  ]);
  expect(stepMonth('2030-01', -1)).toBe('2029-12');
});
