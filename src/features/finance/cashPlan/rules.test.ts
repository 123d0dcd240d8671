import { setLang } from '@/core/texts';
import type { BudgetItem } from './records';
import {
  type BudgetWeek,
  dayText,
  itemsIn,
  numberOf,
  otherItems,
  planWeeks,
  priorityOf,
  rangeText,
  weekdayText,
} from './rules';

const item = (id: number, due_date?: string, more: Partial<BudgetItem> = {}): BudgetItem => ({
  id,
  title: '',
  due_date,
  ...more,
});

test('the window crosses the year, also one with 53 weeks', () => {
  const weeks = planWeeks('2026-12-17', 0);
  expect(weeks.map(({ kw, yr }) => `${kw}/${yr}`)).toEqual(['51/2026', '52/2026', '53/2026', '1/2027']);
  expect([weeks[0]?.start, weeks[3]?.end]).toEqual(['2026-12-14', '2027-01-10']);
  // On a Sunday the week is that of the Monday before.
  expect(planWeeks('2026-12-20', 1)[0]?.start).toBe('2026-12-21');
});

test('what no week holds stands below, also without a readable date', () => {
  const weeks = planWeeks('2026-03-02', 0);
  const items = [
    item(1, '2026-3-29'),
    item(2, '2026-03-30'),
    item(3, '05.03.2026'),
    item(4),
    item(5, '2026-3-5 10:00'),
  ];
  expect(weeks.map(week => itemsIn(items, week).map(({ id }) => id))).toEqual([[5], [], [], [1]]);
  expect(otherItems(items, weeks).map(({ id }) => id)).toEqual([3, 2, 4]);
});

test('the most urgent stands first, and what nobody has ranked is normal', () => {
  const [week] = planWeeks('2026-03-02', 0);
  const items = [
    item(1, '2026-03-02', { priority: 'low' }),
    item(2, '2026-03-05', { priority: 'high' }),
    item(3, '2026-03-03', { priority: 'eilig' }),
    item(4, '2026-03-04', { priority: 'high' }),
  ];
  expect(week && itemsIn(items, week).map(({ id }) => id)).toEqual([4, 2, 3, 1]);
  expect(priorityOf(item(1, '', { priority: null }))).toBe('normal');
});

test('positions have three digits, or more', () => {
  expect([7, '42', 1234, 0, null].map(pos_no => numberOf(item(1, '', { pos_no })))).toEqual([
    'B-007',
    'B-042',
    'B-1234',
    '—',
    '—',
  ]);
});

test.each([
  ['de', ' 2026-3-7 08:00', '07.03.2026'],
  ['en', '2026-03-07', '07/03/2026'],
  ['en', '07.03.2026', '—'],
])('in %s the day %j is %s', (language, day, text) => {
  setLang(language);
  expect(dayText(day)).toBe(text);
});

test.each([
  ['2027-01-09', 'KW 1 – KW 4 / 27'],
  ['2027-01-02', 'KW 53 / 26 – KW 3 / 27'],
])('the weeks from %s are %s', (day, text) => {
  setLang('de');
  const weeks = planWeeks(day, 0);
  expect(rangeText(weeks[0] as BudgetWeek, weeks[3] as BudgetWeek)).toBe(text);
});

test('the field of an English form writes the day as the list does', () => {
  setLang('en');
  expect(weekdayText('2030-02-11')).toBe('Mon 11/02/2030');
});
