import { buildBase } from '@/steel/model';
import type { Position, SteelBaseReply } from '@/steel/records';
import { missingStage } from './form';
import { missingCodes, stagePlan } from './plan';
import { dailyTarget } from './target';
import { stageTimeline } from './timeline';

const types = [
  { type_key: 'shop', unit: 'adet', norm_hours_shop: 1 },
  { type_key: 'site', unit: 'adet', norm_hours_site: 1 },
  { type_key: 'izgara', unit: 'm2', norm_hours: 1 },
];
const steps = [
  { step_key: 'weld', is_active: 1, weight_pct: 50 },
  { step_key: 'mon', phase: 'saha' as const, is_active: 1, weight_pct: 50 },
];
const part = (id: string, fields: Partial<Position>): Position => ({ id, stage: '1', ...fields });
const baseOf = (reply: SteelBaseReply) => buildBase({ types, steps, ...reply });

// 6 May 2030 is a Monday.
test.each([
  ['ten days, 120 and 80 hours', '2030-05-06', '2030-05-17', 120, 80, 2.5, 2.5],
  ['one day is for the site', '2030-05-06', '2030-05-06', 10, 16, null, 2],
  ['the workshop keeps a day', '2030-05-06', '2030-05-08 12:00', 8, 320, 1, 20],
  ['site only', '2030-05-06', '2030-05-07', 0, 16, 0, 1],
  ['ends before it starts', '2030-05-07', '2030-05-06', 8, 8, null, null],
  ['no end', '2030-05-06', null, 8, 8, null, null],
])('people needed: %s', (_, start_date, end_date, shop, site, imalat, montaj) => {
  const positions = [part('a', { type_key: 'shop', qty: shop }), part('b', { type_key: 'site', qty: site })];
  const used = positions.filter(({ qty }) => qty);
  const { stages } = stagePlan(baseOf({ stages: [{ code: 1, start_date, end_date }], positions: used }));
  expect(stages[0]?.need).toEqual({ imalat, montaj });
});

test('the weeks add up what stages need, also over the end of a year', () => {
  const plan = stagePlan(
    baseOf({
      stages: [
        { code: 'B', start_date: '2026-12-28', end_date: '2027-01-08' },
        { code: 'A', start_date: '2027-01-04', end_date: '2027-01-08' },
        { code: 'C' },
      ],
      positions: [
        part('a', { stage: 'A', type_key: 'shop', qty: 40 }),
        part('b', { stage: 'B', type_key: 'shop', qty: 160 }),
        part('c', { stage: 'D', type_key: 'shop', qty: 7 }),
        part('d', { stage: null }),
      ],
    }),
  );
  expect(plan.weeks).toEqual([
    { week: '2026-53', hours: 80, workers: 2, stages: ['B'] },
    { week: '2027-01', hours: 120, workers: 3, stages: ['A', 'B'] },
  ]);
  expect(plan.dated.map(({ code }) => code)).toEqual(['A', 'B']);
  expect(plan.unassigned.map(({ id }) => id)).toEqual(['c', 'd']);
});

test.each([
  ['by kilograms; a square metre of grating counts as 32', '', {}, {}, 25],
  ['by hand, the others share the rest', 'manual', { weight_pct_manual: 60 }, {}, 40],
  ['by hand, beyond the whole', 'manual', { weight_pct_manual: '100' }, { weight_pct_manual: 50 }, 100 / 3],
])('progress of a stage: %s', (_, steel_progress_variant, open, done, pct) => {
  const positions = [
    part('open', { type_key: 'izgara', area_m2: 10, qty: 3, weight_total_kg: 1, ...open }),
    part('done', { type_key: 'shop', qty: 1, weight_total_kg: 320, ...done }),
  ];
  const progress = { done: { weld: 100, mon: 100 } };
  const { stages } = stagePlan(baseOf({ steel_progress_variant, stages: [{ code: '1' }], positions, progress }));
  expect(stages[0]?.pct).toBeCloseTo(pct);
});

describe('daily target', () => {
  const stages = [
    { code: '1', end_date: '2030-05-10' },
    { code: '2', end_date: '2030-05-07 10:00' },
  ];
  const positions = [
    part('a', { type_key: 'shop', weight_total_kg: 400 }),
    part('b', { type_key: 'site', weight_total_kg: 100, stage: '2' }),
  ];
  const done = { a: { weld: 100 } };
  test.each<[string, SteelBaseReply, 'imalat' | 'montaj', string, object]>([
    ['by the last end', {}, 'montaj', '2030-05-06', { kg: 500, days: 5, perDay: 100, end: '2030-05-10' }],
    ['only what is left counts', { progress: done }, 'imalat', '2030-05-06', { kg: 100, days: 2, end: '2030-05-07' }],
    ['too late', {}, 'montaj', '2030-05-13', { kg: 500, perDay: null }],
    ['another step decides', meta({ remStepSite: 'weld' }, done), 'montaj', '2030-05-06', { kg: 100 }],
    ['some types', meta({ remTypesSite: '["site"]' }), 'montaj', '2030-05-06', { kg: 100 }],
    ['no types', meta({ remTypesSite: [] }), 'montaj', '2030-05-06', { kg: 0, perDay: null }],
    ['no such step', { steps: steps.slice(0, 1) }, 'montaj', '2030-05-06', { kg: 0, perDay: null }],
  ])('%s', (_, more, area, today, expected) => {
    expect(dailyTarget(baseOf({ stages, positions, ...more }), area, today)).toMatchObject(expected);
  });

  function meta(settings: object, progress = {}): SteelBaseReply {
    return { project: { meta: { ...settings } }, progress };
  }
});

test('bars lie where their days are; what is no date has none', () => {
  const { stages } = stagePlan(
    baseOf({
      stages: [
        { code: 1, start_date: '2026-03-02', end_date: '2026-03-13' },
        { code: 2, start_date: '2026-03-09', end_date: '2026-03-29' },
        { code: 3, start_date: '2026-02-30', end_date: '2026-04-01' },
        { code: 4, start_date: '2026-03-01 08:00', end_date: '2026-04-01' },
      ],
    }),
  );
  const timeline = stageTimeline(stages, '2026-03-16');
  expect(timeline?.bars.map(({ left, width }) => [left, Math.round(width)])).toEqual([
    [0, 43],
    [25, 75],
  ]);
  expect(timeline?.ticks.map(({ day }) => day)).toEqual(['2026-03-02', '2026-03-09', '2026-03-23']);
  expect(timeline?.now).toBe(50);
  expect(stageTimeline(stages.slice(2), '2026-03-16')).toBeNull();
});

test('stages that only parts name', () => {
  const positions = ['10', 'A', '2', '1', '', null, '12a'].map((stage, i) =>
    part(`p${i}`, { stage, group_id: 'gone' }),
  );
  const codes = missingCodes({ stages: [{ code: 1 }], positions, groups: [{ id: 'g', stage: 2 }] });
  expect(codes).toEqual(['2', '10', '12a', 'A']);
  expect(codes.map((code, i) => missingStage(code, i).stage.sort_order)).toEqual([2, 10, 12, 3]);
});
