import type { DiaryDay, DiaryWeek } from './records';
import { knownParts, listedDays, openingDay, partOk, reportsOf, suggested, withWeather } from './rules';

const MONDAY = '2030-05-06';

const day = (dow: number, more: Partial<DiaryDay> = {}): DiaryDay => ({
  date: `2030-05-${String(6 + dow).padStart(2, '0')}`,
  dow,
  n: 0,
  n_ts: 0,
  n_ex: 0,
  kg: [],
  mount: 0,
  people: [],
  extra: [],
  work: [],
  notes: [],
  expl: [],
  photos: [],
  hind: [],
  hse: [],
  ...more,
});

const week = (today: string, more: Record<number, Partial<DiaryDay>> = {}): Pick<DiaryWeek, 'days' | 'today'> => ({
  today,
  days: [0, 1, 2, 3, 4, 5, 6].map(dow => day(dow, more[dow])),
});

test.each([
  ['the wanted day', week('2030-05-08'), '2030-05-07', '2030-05-07'],
  ['today, where the wanted one is in another week', week('2030-05-08'), '2030-04-07', '2030-05-08'],
  ['the last day with people', week('2030-06-08', { 1: { n: 3 }, 2: { n: '4' } }), '', '2030-05-08'],
  [
    'not one to which a hindrance only goes on',
    week('2030-06-08', { 0: { hind: [{ id: 1 }] }, 3: { hind: [{ id: 1, cont: true }] } }),
    '',
    MONDAY,
  ],
  ['Monday', week('2030-06-08'), '', MONDAY],
])('a week opens at %s', (_, shown, wanted, date) => {
  expect(openingDay(shown, wanted)).toBe(date);
});

test('a Sunday is listed when it is today, on screen, or somebody was at work', () => {
  const sunday = '2030-05-12';
  const lists = (today: string, shown: string, more = {}) =>
    listedDays(week(today, more), shown).some(({ date }) => date === sunday);
  expect([
    lists(MONDAY, MONDAY),
    lists(sunday, MONDAY),
    lists(MONDAY, sunday),
    lists(MONDAY, MONDAY, { 6: { n: 1 } }),
  ]).toEqual([false, true, true, true]);
});

test('the weather service never replaces what somebody has entered', () => {
  const slots = (s: string) => ({ slots: [{ t: '12:00', s }] });
  const days = [
    day(0, { wx: { ...slots('snow'), manual: true } }),
    day(1, { wx: slots('fog') }),
    day(2, { wx: slots('frost') }),
  ];
  const shown = withWeather(days, { '2030-05-06': slots('sunny'), '2030-05-07': { ...slots('rain'), manual: true } });
  expect(shown.map(({ wx }) => [wx?.slots[0]?.s, !!wx?.manual])).toEqual([
    ['snow', true],
    ['rain', false],
    ['frost', false],
  ]);
});

const PARTS = knownParts(['B-1', 'b-1', 'B-12', null, 'I-3', 'B-1'].map(p => ({ p })));

test.each([
  ['', ''],
  [' b-12 ', 'B-12'],
  ['İ-3', 'I-3'],
  ['b-1', 'b-1'],
  ['B-99', undefined],
])('the part %p is sent as %p', (typed, part) => {
  expect(partOk(PARTS, typed)).toBe(part);
});

test.each([
  ['', ''],
  ['-1', 'B-1 b-1 B-12'],
  ['b-12', ''],
])('typing %p suggests %p', (typed, parts) => {
  expect(
    suggested(PARTS, typed)
      .map(({ p }) => p)
      .join(' '),
  ).toBe(parts);
});

test('a week shows the report that was sent, and beside it one from before the diary', () => {
  const report = (id: number, status: string, legacy = false, kw = 19) => ({
    id,
    yr: 2030,
    kw,
    status,
    legacy,
    at: '',
  });
  const all = [report(1, 'draft'), report(2, 'sent', true), report(3, 'sent'), report(4, 'sent', false, 18)];
  const { report: shown, legacy } = reportsOf(all, { yr: 2030, kw: 19, mon: '', sat: '' });
  expect([shown?.id, legacy?.id]).toEqual([3, 2]);
});
