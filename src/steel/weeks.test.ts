import { buildBase } from './model';
import type { Position, SteelBaseReply } from './records';
import { actualWindow, stagePlanHeads, weekSummary } from './weeks';

test.each([
  ['done', { x: '2024-03-08 10:00', y: '2024-03-05', z: '' }, '', true, { s: '2024-03-05', e: '2024-03-08' }],
  ['not done', { x: '2024-03-08' }, '2024-03-01', false, { s: '2024-03-01', e: '' }],
  ['done, steps undated', {}, '2024-03-01', true, { s: '2024-03-01', e: '' }],
  ['untouched', {}, '', false, { s: '', e: '' }],
])('actual window: %s', (_case, dates, started, done, expected) => {
  expect(actualWindow({ dates, started, done })).toEqual(expected);
});

const steps = [{ step_key: 'weld', is_active: 1 }];
const types = [
  { type_key: 'frame', unit: 'adet', norm_hours_shop: 1 },
  { type_key: 'both', unit: 'adet', norm_hours_shop: 3, norm_hours_site: 1 },
  { type_key: 'site', unit: 'adet', norm_hours_site: 1 },
];
const part = (id: string, fields: Partial<Position>): Position => ({ id, type_key: 'frame', qty: 100, ...fields });

test('three weeks of a project', () => {
  const positions = [
    part('ten days', { plan_start: '2024-03-04', plan_end: '2024-03-13' }),
    part('end only', { plan_end: '2024-03-17' }),
    part('backwards', { plan_start: '2024-03-20', plan_end: '2024-03-05' }),
    part('unplanned', {}),
    part('no dates', {}),
  ];
  const base = buildBase({
    steps,
    types,
    positions,
    progress: { unplanned: { weld: 100 } },
    progress_dates: { unplanned: { weld: '2024-03-10 23:10' } },
    progress_hist: { 'end only': { weld: [['2024-03-11', 'x'], ['2024-03-18']] } },
  });
  const { units, wk, hours, ...lists } = weekSummary(base, base.units, '2024-03-04', 3);
  expect(units).toHaveLength(4);
  expect(wk[1]).toEqual({ s: '2024-03-11', e: '2024-03-17', yr: 2024, kw: 11 });
  expect(hours).toEqual([70, 30, 0]);
  const ids = Object.entries(lists).map(([list, weeks]) => [list, weeks.map(week => week.map(({ id }) => id))]);
  expect(Object.fromEntries(ids)).toEqual({
    plan: [['backwards'], ['ten days', 'end only'], []],
    done: [['unplanned'], [], []],
    act: [['unplanned'], ['end only'], ['end only']],
  });
});

// 6 May 2030 is a Monday.
test.each([
  ['shop first, then site: 3 of 4 days', {}, 'both', '2030-05-06', '2030-05-09', { '2030-19': 6 }, { '2030-19': 2 }],
  ['shop only', {}, 'frame', '2030-05-09', '2030-05-14', { '2030-19': 1, '2030-20': 1 }, {}],
  ['one day goes to the site', {}, 'both', '2030-05-06', '2030-05-06', {}, { '2030-19': 2 }],
  ['site only', {}, 'site', '2030-05-06', '2030-05-07', {}, { '2030-19': 2 }],
  ['Saturday is free', {}, 'site', '2030-05-11', '2030-05-12', {}, {}],
  ['or not', { work_days: '6' }, 'site', '2030-05-11', '2030-05-12', {}, { '2030-19': 2 }],
  [
    'four days of ten hours',
    { work_days: 4, work_hours: 10 },
    'site',
    '2030-05-10',
    '2030-05-10',
    {},
    { '2030-19': 2 },
  ],
  ['across the turn of the year', {}, 'site', '2029-12-28', '2029-12-31', {}, { '2029-52': 1, '2030-01': 1 }],
  ['no end', {}, 'site', '2030-05-06', null, {}, {}],
  ['a day that does not exist', {}, 'site', '2030-02-01', '2030-02-31', {}, {}],
])('people for a stage: %s', (_case, times: SteelBaseReply, type_key, start_date, end_date, imalat, montaj) => {
  const stages = [{ code: 1, start_date, end_date }];
  const both = [...steps, { step_key: 'place', is_active: 1, phase: 'saha' as const }];
  const base = buildBase({
    steps: both,
    types,
    stages,
    positions: [part('p', { type_key, stage: '1', qty: 80 })],
    ...times,
  });
  expect(stagePlanHeads(base)).toEqual({ imalat, montaj });
});
