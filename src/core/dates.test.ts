import { addDays, addMonths, dayDate, fmtD, fmtDM, fmtDT, lateText, mondayOf, stamp, weekday, weekKey } from './dates';
import { setLang } from './texts';

beforeEach(() => setLang('de'));

test.each([
  ['2024-05-03', '03.05.2024', '03.05.', '03.05.2024', '03/05/2024', '03/05'],
  ['2024-05-03 14:30:00', '03.05.2024', '03.05.', '03.05.2024 14:30', '03/05/2024', '03/05'],
  ['2024-05', '', '', '', '', ''],
  [null, '', '', '', '', ''],
])('%s reads day first in every language', (day, date, short, withTime, inEnglish, shortInEnglish) => {
  expect([fmtD(day), fmtDM(day), fmtDT(day)]).toEqual([date, short, withTime]);
  setLang('en');
  expect([fmtD(day), fmtDM(day)]).toEqual([inEnglish, shortInEnglish]);
});

test.each([
  ['tr', 'Cum 03.05.2024', 'Cuma'],
  ['de', 'Fr 03.05.2024', 'Freitag'],
  ['en', 'Fri 03/05/2024', 'Friday'],
])('on screen the language counts: %s', (lang, day, long) => {
  setLang(lang);
  expect([dayDate('2024-05-03'), weekday('2024-05-03')]).toEqual([day, long]);
  expect(['2024-05-03 14:30:00', '2024-05-03', null].map(fmtDT)).toEqual([
    `${day.slice(-10)} 14:30`,
    day.slice(-10),
    '',
  ]);
});

test('days and months roll over', () => {
  expect(addDays('2024-03-30', 1)).toBe('2024-03-31');
  expect(addDays('2024-03-01', -1)).toBe('2024-02-29');
  expect(addMonths('2024-03-15', 24)).toBe('2026-03-15');
  expect(addMonths('2024-01-31', 1)).toBe('2024-03-02');
  expect(addMonths('2024-01-01', -1)).toBe('2023-12-01');
});

test.each([
  ['2021-01-03', '2020-12-28', '2020-53'],
  ['2024-12-30', '2024-12-30', '2025-01'],
  ['2030-05-15', '2030-05-13', '2030-20'],
])('a week begins on Monday and belongs to the year of its Thursday: %s', (day, monday, key) => {
  expect([mondayOf(day), weekKey(day)]).toEqual([monday, key]);
});

test('an entry that is dated back says so', () => {
  expect(lateText('2024-05-02 10:00', '2024-05-03 08:00')).toBe('für 02.05.2024 erfasst am 03.05.2024');
  expect(lateText('2024-05-03 06:00', '2024-05-03 08:00')).toBe('');
  expect(lateText('2024-05-03', null)).toBe('');
  const now = new Date('2024-05-03T09:05');
  expect([stamp('', now), stamp('2024-01-01 10:00', now)]).toEqual(['2024-05-03 09:05', '2024-01-01 10:00']);
});
