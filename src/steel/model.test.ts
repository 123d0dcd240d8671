import type { Figure } from '@/core/data/reader';
import { setLang } from '@/core/texts';
import { buildBase } from './model';
import { fold } from './names';
import type { AssemblyGroup, Phase, Position, SteelBaseReply, WorkStep } from './records';

const MAY_15 = new Date(2030, 4, 15, 12).getTime();

const step = (step_key: string, phase: Phase | '', weight_pct: Figure, parent_key = ''): WorkStep => ({
  step_key,
  phase,
  weight_pct,
  parent_key,
  is_active: 1,
});

// Welding has two sub-steps. Weights add up to 100.
const steps = [
  step('order', 'satinalma', 10),
  step('cut', '', 20),
  step('weld', 'imalat', 30),
  step('tack', 'imalat', 60, 'weld'),
  step('seam', 'imalat', 40, 'weld'),
  step('kap', 'kaplama', 10),
  step('erect', 'saha', 30),
];
const all = (value: Figure) => Object.fromEntries(steps.map(({ step_key }) => [step_key, value]));

const beam: Position = { id: 'p1', pos_no: 'P-1', type_key: 'beam', qty: 2, weight_total_kg: 500 };

const build = (reply: SteelBaseReply) =>
  buildBase({ steps, types: [{ type_key: 'beam', norm_hours: 1 }], positions: [beam], ...reply }, MAY_15);

function only(reply: SteelBaseReply) {
  const { units } = build(reply);
  expect(units).toHaveLength(1);
  return units[0] as (typeof units)[number];
}

beforeAll(() => setLang('tr'));

describe('weighted progress', () => {
  test.each([
    ['nothing recorded', {}, 0, { imalat: 0, kaplama: 0, saha: 0 }, 0, 'order'],
    ['purchasing is workshop, without a phase of its own', { order: 100 }, 10, { imalat: 0 }, 14.29, 'cut'],
    ['a step without a phase is fabrication', { order: 100, cut: 50 }, 20, { imalat: 20 }, 28.57, 'cut'],
    ['sub-steps by their weight', { tack: 100 }, 18, { imalat: 36 }, 25.71, 'order'],
    ['a value of the step that has them is not read', { weld: 100 }, 0, { imalat: 0 }, 0, 'order'],
    ['figures as text', { erect: '50.0' }, 15, { saha: 50 }, 0, 'order'],
    ['a step is finished from 99.5 on', { order: 99.5, cut: 99.4 }, 29.83, {}, 42.61, 'cut'],
  ])('%s', (_case, progress: Record<string, Figure>, total, ph, shop, next) => {
    const unit = only({ progress: { p1: progress } });
    expect(unit.total).toBeCloseTo(total, 2);
    expect(unit.ph).toMatchObject(ph);
    expect(unit.shop).toBeCloseTo(shop, 2);
    expect(unit.next?.step_key).toBe(next);
    expect(unit.done).toBe(false);
  });

  test.each([
    [99.5, true],
    [99.4, false],
  ])('at %p in every step, done is %p', (value, done) => {
    expect(only({ progress: { p1: all(value) } })).toMatchObject({ done, total: value });
  });

  test('steps without weights count alike, on both levels', () => {
    const even = steps.map(record => ({ ...record, weight_pct: 0 }));
    expect(only({ steps: even, progress: { p1: { order: 100, tack: 100 } } }).total).toBeCloseTo((100 + 50) / 5);
  });

  test.each([
    ['80 in all', 0.8, 80],
    ['120 in all', 1.2, 100],
    ['no weights', 0, 100],
  ])('a Rozuve project ends at the sum of its weights: %s', (_case, factor, cap) => {
    const weighted = steps.map(record => ({ ...record, weight_pct: Number(record.weight_pct) * factor }));
    const reply = { steps: weighted, meta: { steel_progress_variant: 'rozuve' }, progress: { p1: all(100) } };
    const unit = only(reply);
    expect(unit).toMatchObject({ cap, done: true, next: null });
    expect([unit.total, unit.shop, unit.site].map(value => Math.round(value ?? 0))).toEqual([cap, 100, 100]);
    expect(only({ ...reply, steel_progress_variant: 'manual' }).cap).toBe(100);
  });
});

// "order" is out of scope, "weld" is passive.
const limited = steps.map((record, i) => ({
  ...record,
  scope_default: ['0', '', null, 1][i],
  is_active: [1, '1', 0, 2][i] ?? 1,
}));

test.each([
  ['as they are', {}, {}, ['order', 'cut', 'weld', 'kap', 'erect']],
  ['switched off for the part', { steps_off_json: '["cut","tack"]' }, {}, ['order', 'weld', 'kap', 'erect']],
  ['a broken list switches nothing off', { steps_off_json: '{"cut"' }, {}, ['order', 'cut', 'weld', 'kap', 'erect']],
  ['no coating', { coating: 'yok' }, {}, ['order', 'cut', 'weld', 'erect']],
  ['no coating in the project', {}, { meta: { steel_default_coating: 'yok' } }, ['order', 'cut', 'weld', 'erect']],
  ['made on site', {}, { types: [{ type_key: 'beam', scope_area: 'saha' }] }, ['erect']],
  ['out of scope, and passive', {}, { steps: limited }, ['cut', 'kap', 'erect']],
] satisfies [string, Partial<Position>, SteelBaseReply, string[]][])(
  'steps of a part: %s',
  (_case, position, reply, expected) => {
    const { tops } = only({ positions: [{ ...beam, ...position }], ...reply });
    expect(tops.map(({ step_key }) => step_key)).toEqual(expected);
  },
);

test.each([
  ['2030-05-14', 99, true],
  ['2030-05-14', 100, false],
  ['2030-05-15', 99, false],
  [null, 99, false],
])('planned to end on %s and at %i %% on 15 May, a part is late: %s', (plan_end, value, late) => {
  for (const dates of [{ plan_end }, { mont_end: plan_end }]) {
    expect(only({ positions: [{ ...beam, ...dates }], progress: { p1: all(value) } }).late).toBe(late);
  }
});

test('a part without any step is never done, and late in the end', () => {
  const reply = { steps: steps.slice(0, 2), types: [{ type_key: 'beam', scope_area: 'saha' }] };
  expect(only({ ...reply, positions: [{ ...beam, plan_end: '2030-05-14 16:00' }] })).toMatchObject({
    total: 0,
    done: false,
    next: null,
    shop: null,
    site: null,
    pend: '2030-05-14',
    late: true,
    ph: { imalat: null, kaplama: null, saha: null },
  });
});

const frame: AssemblyGroup = { id: 'g1', code: 'R-1', name: 'Rahmen', type_key: 'beam', stage: 2, qty: 3 };

test('an assembly and its positions are one unit; a position of a missing one is in none', () => {
  const positions = [
    { ...beam, group_id: 'g1', profile: 'HEA 200' },
    { ...beam, id: 'p2', pos_no: 'P-2', group_id: 'g1', weight_total_kg: '250.5' },
    { ...beam, id: 'p3', group_id: 'gone' },
    { ...beam, id: 'p4', group_id: '' },
  ];
  const stages = [{ code: '2', start_date: '2030-04-01', end_date: '2030-04-30' }];
  const group_progress = { g1: { order: 100 } };
  const { units } = build({ groups: [frame], positions, stages, group_progress });
  expect(units.map(({ key }) => key)).toEqual(['group:g1', 'pos:p4']);
  expect(units[0]).toMatchObject({
    label: 'R-1',
    descr: 'Rahmen',
    stage: '2',
    count: 3,
    n: 2,
    kg: 750.5,
    qty: 750.5,
    total: 10,
    pstart: '2030-04-01',
    pend: '2030-04-30',
    late: true,
  });
  expect(units[0]?.hay).toContain(fold('P-1 HEA 200'));

  const set = { scope_kg: 900, scope_qty: '7', pos_count: 5, mont_end: '2030-06-02', fab_end: '2030-05-02' };
  expect(build({ groups: [{ ...frame, ...set }], positions, stages }).units[0]).toMatchObject({
    kg: 900,
    qty: 7,
    n: 5,
    pstart: '2030-04-01',
    pend: '2030-06-02',
    late: false,
  });
});

test('progress is entered in sub-steps where there are any', () => {
  const base = build({});
  const unit = only({ progress: { p1: { tack: 50, cut: 10 } } });
  expect(base.editable(unit).map(({ step_key }) => step_key)).toEqual(['order', 'cut', 'tack', 'seam', 'kap', 'erect']);
  expect(base.cols.map(column => [column.step_key, base.stepPct(unit, column)])).toEqual([
    ['cut', 10],
    ['weld', 30],
    ['kap', 0],
    ['erect', 0],
  ]);
});

describe('the whole project', () => {
  // 500 kg of beams at 10 % and 20 m² of grating at 40 %.
  const types = [
    { type_key: 'beam', name_tr: 'Kiriş', norm_hours: 0.02 },
    { type_key: 'grating', unit: 'm2', norm_hours_shop: '1', norm_hours_site: 0.5 },
  ];
  const grate: Position = { id: 'p2', type_key: 'grating', qty: 4, area_m2: 5, weight_total_kg: 4500 };
  const project = { types, positions: [beam, grate], progress: { p1: { order: 100 }, p2: { order: 100, erect: 100 } } };

  test.each([
    ['planned hours: 10 of 40 and 30 of 40', {}, [25, 75], 32.5],
    ['by hand, not scaled to 100', { types: types.map(type => ({ ...type, project_weight_pct: 30 })) }, [30, 30], 15],
    ['no hours planned: even', { types: [{ type_key: 'beam' }, { type_key: 'grating' }] }, [50, 50], 25],
    ['a passive type has no share', { types: [{ type_key: 'beam', is_active: 0 }, types[1]] }, [0, 100], 40],
    ['a Rozuve project goes by kilograms', { steel_progress_variant: 'rozuve' }, [10, 90], 37],
    ['the server has the last word', { progress_pct: '12.5' }, [25, 75], 12.5],
    ['also with an empty one', { progress_pct: '' }, [25, 75], 0],
  ] as [string, SteelBaseReply, number[], number][])('%s', (_case, change, weights, progress) => {
    const base = build({ ...project, ...change });
    expect(base.typeRows.map(row => row.weight)).toEqual(weights);
    expect(base.typeRows.map(row => row.pct)).toEqual([10, 40]);
    expect(base.progress).toBeCloseTo(progress, 10);
  });
});

test('a small project, worked out by hand', () => {
  const types = [
    { type_key: 'beam', norm_hours: 0.03 },
    { type_key: 'stairs', unit: 'adet', norm_hours_shop: 7, norm_hours_site: 3 },
    { type_key: 'grating', unit: 'm2', scope_area: 'saha', norm_hours: 0.5 },
  ];
  const positions: Position[] = [
    { id: 'p1', group_id: 'g1', weight_total_kg: 600 },
    { id: 'p2', group_id: 'g1', weight_total_kg: 400 },
    { id: 'p3', type_key: 'stairs', coating: 'yok', qty: 3, weight_total_kg: 300 },
    { id: 'p4', type_key: 'stairs', coating: 'yok', qty: 1, weight_total_kg: 100 },
    { id: 'p5', type_key: 'grating', qty: 4, area_m2: 5, weight_total_kg: 600 },
  ];
  const reply: SteelBaseReply = {
    types,
    positions,
    groups: [{ id: 'g1', type_key: 'beam' }],
    group_progress: { g1: { cut: 100, tack: 50 } },
    progress: { p3: { order: 100, cut: 100, tack: 100, seam: 100 }, p5: { erect: 25 } },
  };
  const figures = ({ typeRows, progress }: ReturnType<typeof build>) =>
    [...typeRows.flatMap(row => [row.pct, row.weight]), progress].map(value => Number(value.toFixed(6)));

  // Beams: cutting 20 and 30 % of welding's 30. Stairs: 60 of the 90 that remain without coating, for 3 of 4 pieces.
  // Planned are 30, 40 and 10 hours: 0.375 × 29 + 0.5 × 50 + 0.125 × 25.
  expect(figures(build(reply))).toEqual([29, 37.5, 50, 50, 25, 12.5, 39]);

  // Where the weights add up to 80, all of it is worth 0.8 as much, and kilograms count: 1000, 400 and 600.
  const lighter = steps.map(record => ({ ...record, weight_pct: Number(record.weight_pct) * 0.8 }));
  const rozuve = { ...reply, steps: lighter, steel_progress_variant: 'rozuve' };
  expect(figures(build(rozuve))).toEqual([23.2, 50, 40, 20, 20, 30, 25.6]);
});

test('an empty reply is an empty project', () => {
  expect(buildBase({})).toMatchObject({ units: [], typeRows: [], progress: 0, canEdit: true, phases: null });
});
