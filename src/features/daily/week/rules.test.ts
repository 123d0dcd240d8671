import { setLang } from '@/core/texts';
import type { DayPart } from '../day/records';
import { filled, gridOf, overWeek, placeIn, withHours } from './bulk/rules';
import { bodyOf, formOf } from './manual/form';
import { peopleLines } from './months/lines';
import { changesOf, notYetSaved, partFinder, workDate } from './progress/rules';
import { type DailyWeek, type ManualHourEntry, readMonths, readWeek } from './records';
import { approvalRows, cellOf, sumOf } from './weekRows';

const MON = '2030-04-29';
const [TUE, WED, SAT] = ['2030-04-30', '2030-05-01', '2030-05-04'] as const;

const weekWith = (change: object): DailyWeek =>
  readWeek({ mon: MON, sun: '2030-05-05', today: WED, kw: 18, yr: 2030, summary: { daily: {} }, ...change });

const SHOP = { area: 'shop', site: '' } as const;
const SITE = { area: 'site', site: '' } as const;

test.each([
  [8, 7.995, false],
  [8, 7.98, true],
  ['8.00', '7.50', true],
])('%p hours of which %p are split: told %p', (site, split_site, isTold) => {
  const week = weekWith({ summary: { by_day: { [MON]: { site, split_site } } } });
  expect(cellOf(week, SITE, MON).unsplit > 0.01).toBe(isTold);
});

test('a week without sums and a year with gaps still show', () => {
  const week = weekWith({ summary: null });
  expect([cellOf(week, SITE, MON).hours, sumOf(week, SITE)]).toEqual([0, 0]);
  const year = readMonths({
    months: ['2030-04', '2030-05'],
    people: [{ name: null, m: { '2030-04': null, '2030-05': { shop: 8 } }, total: 8 }],
    totals: { '2030-04': null, '2030-05': { sys: 8, total: 8 } },
  });
  expect(peopleLines(year).map(({ name, total }) => [name, total])).toMatchObject([
    ['—', 8],
    [expect.any(String), 8],
    [expect.any(String), 8],
  ]);
});

test('whole days are approved, company by company', () => {
  const day = (work_date: string, fab_site: string, status: string) => ({ work_date, area: 'shop', fab_site, status });
  const week = weekWith({
    sites: ['tavik_de', 'tavik_tr'],
    days: [day(MON, 'tavik_de', 'approved'), day(TUE, 'tavik_de', 'saved'), day(MON, 'tavik_tr', 'approved')],
    by_site: { [MON]: { tavik_de: { h: 8 }, tavik_tr: { h: 8 } }, [TUE]: { tavik_de: { h: 4.25 } } },
  });
  const rows = (isUndo: boolean) => approvalRows(week, isUndo).map(({ site, dates, hours }) => [site, dates, hours]);
  expect(rows(false)).toEqual([
    ['tavik_de', [TUE], 12.25],
    ['tavik_tr', [], 8],
  ]);
  expect(rows(true)).toEqual([
    ['tavik_de', [MON], 12.25],
    ['tavik_tr', [MON], 8],
  ]);
});

test.each([
  ['2030-05-01', '2030-05-01'],
  ['2030-05-05', '2030-05-03'],
  ['2030-06-20', '2030-05-03'],
  ['2030-04-28', ''],
])('on %s progress is entered for %s', (today, date) => {
  expect(workDate(weekWith({ today }))).toBe(date);
});

const part = (id: string, pct: DayPart['pct'], more: Partial<DayPart> = {}): DayPart => ({
  kind: 'group',
  id,
  label: `ST-${id}`,
  pct,
  off: [],
  ...more,
});

test('finished parts are left out, unless they were changed', () => {
  const parts = [
    part('1', { cut: 100, weld: 99.95 }),
    part('2', { cut: 100, weld: 99.9 }, { descr: 'Şişli ızgara', stage: '2' }),
    part('3', {}, { off: ['cut', 'weld'] }),
  ];
  const steps = [
    { key: 'cut', name: '' },
    { key: 'weld', name: '' },
  ];
  const find = partFinder({ parts, steps, type_names: {} });
  const found = (change: object, edits = {}) =>
    find({ search: '', type: '', stage: '', isOpen: true, ...change }, edits).map(({ id }) => id);
  expect(found({})).toEqual(['2']);
  expect(found({}, { x: { part: 'group:1', step: 'cut', pct: 5 } })).toEqual(['1', '2']);
  expect(found({ isOpen: false })).toEqual(['1', '2', '3']);
  expect(found({ search: ' IZGARA', stage: '2' })).toEqual(['2']);
});

test('a value goes out with the one its user saw, and with a reason when it is lower', () => {
  const parts = new Map([['group:1', part('1', { cut: 60, weld: 40, bore: 30 })]]);
  const edits = {
    a: { part: 'group:1', step: 'cut', pct: 50, old: 60 },
    b: { part: 'group:1', step: 'weld', pct: 100, old: 20 },
    c: { part: 'group:1', step: 'bore', pct: 30, old: 10 },
    gone: { part: 'group:9', step: 'cut', pct: 30 },
  };
  const { items, lowered } = changesOf(parts, edits, WED, 'Messung');
  expect(lowered).toBe(1);
  expect(items).toEqual([
    expect.objectContaining({ step_key: 'cut', base_pct: 60, reason: 'Messung', done_at: null }),
    expect.objectContaining({ step_key: 'weld', base_pct: 20, reason: '', done_at: WED }),
  ]);
  expect(Object.keys(notYetSaved(parts, edits))).toEqual(['a', 'b', 'gone']);
});

describe('the hours of a crew', () => {
  const week = weekWith({
    can_bulk: { shop: true, site: true },
    team: [
      { worker_id: 'w1', name: 'A' },
      { worker_id: 'w2', name: 'B', area: 'site' },
    ],
    bulk: { site: { w1: { [MON]: 0, [TUE]: 4 } } },
    // On Thursday one of them works in the workshop.
    worked: { w1: { [TUE]: 4, '2030-05-02': 6 } },
    bulk_locked: { site: [WED] },
    absent: { w2: [{ kind: 'sick', from: TUE, to: TUE }] },
    today: SAT,
  });

  test('are filled in on open working days without any', () => {
    const typed = filled({}, week, SITE);
    expect(gridOf(week, SITE, typed)).toEqual({
      w1: { [MON]: 8, [TUE]: 4, '2030-05-02': 0, '2030-05-03': 8, [SAT]: 0 },
      w2: { [MON]: 8, [TUE]: 0, '2030-05-02': 8, '2030-05-03': 8, [SAT]: 0 },
    });
    expect(filled(typed, week, SITE)).toEqual(typed);
    expect(Object.keys(gridOf(week, SHOP, {}))).toEqual(['w1']);
  });

  test("never go over a colleague's unseen", () => {
    let typed = withHours({}, week, SITE, 'w1', MON, 8);
    typed = withHours(typed, week, SITE, 'w1', TUE, '');
    typed = withHours(typed, week, SITE, 'w2', SAT, 5);
    const newest = {
      ...week,
      bulk: { site: { w1: { [MON]: 8, [TUE]: 6 }, w2: { [MON]: 3 } } },
      bulk_locked: { site: [SAT] },
    };
    const { taken, closed } = overWeek(newest, SITE, typed);
    expect([taken.map(({ date }) => date), closed.map(({ date }) => date)]).toEqual([[TUE], [SAT]]);
    expect(gridOf(newest, SITE, typed).w2?.[MON]).toBe(3);
    expect(withHours(typed, week, SITE, 'w1', TUE, 4)).not.toHaveProperty(`w1 ${TUE}`);
    expect(overWeek({ ...week, team: [] }, SITE, typed).closed).toHaveLength(3);
  });

  test('keep what is no number, so that it is refused and not dropped', () => {
    expect(withHours({}, week, SITE, 'w1', MON, Number.NaN)).toHaveProperty(`w1 ${MON}`);
  });

  test.each([
    [{ can_bulk: { site: true } }, {}, SITE],
    [{}, {}, { area: 'shop', site: 'tavik_tr' }],
    [{}, { site: 'tavik_de' }, { area: 'shop', site: 'tavik_de' }],
    [{ can_bulk: null }, {}, null],
  ])('are entered with %j and %j for %j', (change, chosen, place) => {
    const sites = ['tavik_de', 'tavik_tr'];
    expect(placeIn({ ...week, sites, my_site: 'tavik_tr', ...change } as DailyWeek, chosen)).toEqual(place);
  });
});

test.each([
  ['7,5', '7.5'],
  ['12.500', '12500'],
  ['', ''],
  ['0', ''],
  ['viel', ''],
])('hours typed as "%s" are sent as "%s"', (hours, sent) => {
  setLang('de');
  const form = { ...formOf(undefined, weekWith({})), hours };
  expect(form).toMatchObject({ kind: 'week', kw: '18', from: MON, to: WED, area: 'shop' });
  if (sent) expect(bodyOf(form).hours).toBe(sent);
  else expect(() => bodyOf(form)).toThrow();
});

test.each(['tr', 'de', 'en'] as const)('the hours of an entry are the same when it is saved again in %s', lang => {
  setLang(lang);
  for (const hours of [7.125, 0.5, 1234, 12500.25]) {
    const entry = { id: 1, kind: 'week', hours: hours.toFixed(3) } as unknown as ManualHourEntry;
    expect(Number(bodyOf(formOf(entry, weekWith({}))).hours)).toBeCloseTo(hours, 1);
  }
});
