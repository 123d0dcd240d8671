import { type Lang, setLang } from '@/core/texts';
import { readTimesheet, type TimesheetMonth } from './records';
import {
  assign,
  isMissing,
  mergeMonths,
  moveBy,
  previousWorkday,
  readCell,
  shownDays,
  sumsOf,
  typesOf,
  withValue,
} from './timesheetModel';

const THURSDAY = '2028-02-17';

const month = (fields: object): TimesheetMonth => readTimesheet({ team: [{ worker_id: 'ali' }], ...fields });

test.each([
  ['day', THURSDAY, 1, THURSDAY, THURSDAY],
  ['week', '2028-02-13', 7, '2028-02-07', '2028-02-13'],
  ['month', THURSDAY, 29, '2028-02-01', '2028-02-29'],
] as const)('the %s of %s has %d days', (view, day, count, first, last) => {
  const days = shownDays(view, day);
  expect([days.length, days[0], days.at(-1)]).toEqual([count, first, last]);
});

test.each([
  ['day', THURSDAY, 1, THURSDAY],
  ['day', '2028-03-05', -1, THURSDAY],
  ['day', '2028-02-01', -1, '2028-01-31'],
  ['week', '2028-02-16', -1, '2028-02-07'],
  ['month', '2028-01-31', 1, THURSDAY],
  ['month', THURSDAY, -1, '2028-01-01'],
  ['month', THURSDAY, 1, '2028-03-01'],
] as const)('paging the %s of %s by %d leads to %s', (view, day, step, to) => {
  expect(moveBy(view, day, step, THURSDAY)).toBe(to);
});

test('the working day before a Monday is a Friday', () => {
  expect(previousWorkday('2028-02-14')).toBe('2028-02-11');
});

const LETTERS = { tr: ['İ', 'R'], de: ['U', 'K'], en: ['L', 'S'] } as const;

test.each<[Lang, string, unknown]>([
  ['de', '8', 8],
  ['de', ' 7,5 ', 7.5],
  ['de', '7.25', 7.25],
  ['de', '16', 16],
  ['de', '', 0],
  ['de', '16.5', null],
  ['de', '123', null],
  ['de', '8.125', null],
  ['de', '8,', null],
  ['de', '-8', null],
  ['de', 'x', null],
  ['de', 'k', 'sick'],
  ['de', 'i', 'leave'],
  ['en', 'I', 'leave'],
  ['en', 's', 'sick'],
  ['tr', 'i', 'leave'],
  ['tr', 'ı', 'leave'],
  ['tr', 'I', 'leave'],
  ['tr', 'r', 'sick'],
])('in %s the cell "%s" reads %s', (lang, text, read) => {
  setLang(lang);
  const [leave, sick] = LETTERS[lang];
  const value = readCell(text, leave, sick);
  expect(value && (value.kind || value.hours)).toBe(read);
});

const split = (hours: number, types: object) =>
  month({ hours: { ali: { [THURSDAY]: String(hours) } }, alloc: { ali: { [THURSDAY]: types } } });

test('a split over kinds of work never exceeds the day', () => {
  const day = split(8, { a: '6', b: 4, _other: 5, c: 0 });
  expect(typesOf(day, 'ali', THURSDAY)).toEqual({ a: expect.closeTo(4.8), b: expect.closeTo(3.2) });
  expect(typesOf(split(8, { a: 2 }), 'ali', THURSDAY)).toEqual({ a: 2 });
});

test.each([
  ['b', true, '3', { b: 3, a: 5 }],
  ['b', true, '', { b: 8 }],
  ['b', true, '10', { b: 8 }],
  ['b', true, '0', { a: 2 }],
  ['b', true, '3,5', { b: 3.5, a: 4.5 }],
  ['a', false, '', {}],
])('of 8 hours, 2 on a: %s %s "%s" leaves %j', (type, isOn, text, after) => {
  expect(assign(split(8, { a: 2 }), 'ali', THURSDAY, type, isOn, text)).toEqual(after);
});

test('sums count hours by the split and quantities by the day', () => {
  const day = { ...split(4, { a: 8 }), work: { [THURSDAY]: { a: { q: '120.5' }, b: {} } } };
  expect(sumsOf(day, [THURSDAY, '2028-02-18'])).toEqual({ hours: { a: 4 }, quantities: { a: 120.5, b: 0 } });
});

test.each([
  ['an empty one', THURSDAY, {}, true],
  ['today', '2028-02-18', {}, false],
  ['a Saturday', '2028-02-12', {}, false],
  ['one before the project', THURSDAY, { first_day: '2028-02-18' }, false],
  ['one of a project without days', THURSDAY, { first_day: null }, false],
  ['a saved one', THURSDAY, { days: { [THURSDAY]: { status: 'saved' } } }, false],
  ['one without a crew', THURSDAY, { team: [] }, false],
  ['one with hours', THURSDAY, { hours: { ali: { [THURSDAY]: 8 } } }, false],
  ['one with an absence', THURSDAY, { absent: { ali: { [THURSDAY]: 'sick' } } }, false],
])('a missing day: %s', (_case, day, fields, expected) => {
  expect(isMissing(month({ first_day: '2028-02-01', ...fields }), day, '2028-02-18')).toBe(expected);
});

test('two months make one: the later one adds its days and its new workers', () => {
  const january = month({ area: 'site', hours: { ali: { '2028-01-31': 8 } } });
  const february = month({
    area: 'shop',
    team: [{ worker_id: 'can' }, { worker_id: 'ali' }],
    hours: { ali: { '2028-02-01': 7 }, can: { '2028-02-01': 6 } },
  });
  const both = mergeMonths([january, february]);
  expect(both).toMatchObject({
    area: 'site',
    hours: { ali: { '2028-01-31': 8, '2028-02-01': 7 }, can: { '2028-02-01': 6 } },
  });
  expect(both.team.map(({ worker_id }) => worker_id)).toEqual(['ali', 'can']);
  expect(mergeMonths([january])).toEqual(january);
});

test('hours take the place of an absence, and the other way round', () => {
  const sick = withValue(split(8, {}), 'ali', THURSDAY, { hours: 0, kind: 'sick' });
  expect([sick.hours.ali, sick.absent.ali]).toEqual([{ [THURSDAY]: 0 }, { [THURSDAY]: 'sick' }]);
  const back = withValue(sick, 'ali', THURSDAY, { hours: 6, kind: '' });
  expect([back.hours.ali, back.absent.ali]).toEqual([{ [THURSDAY]: 6 }, {}]);
});
