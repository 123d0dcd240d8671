import { buildBase } from '@/steel/model';
import type { SteelBaseReply } from '@/steel/records';
import { progressFigures } from './progressFigures';

const figures = (reply: SteelBaseReply) => progressFigures(buildBase(reply));

const step = { is_active: 1 };
const PROJECT: SteelBaseReply = {
  steps: [
    { ...step, step_key: 'kes', name_tr: 'Kesim' },
    { ...step, step_key: 'tes', parent_key: 'kes', weight_pct: 75 },
    { ...step, step_key: 'del', parent_key: 'kes', weight_pct: 25 },
    { step_key: 'eski', is_active: 0 },
  ],
  types: [
    { type_key: 'profil', unit: 'kg', norm_hours_shop: 0.15, norm_hours_site: 0.05 },
    { type_key: 'korkuluk', unit: 'm', norm_hours: 2 },
  ],
  positions: [
    { id: 'p1', type_key: 'profil', weight_total_kg: 0, weight_unit_kg: 12.5, qty: 4 },
    { id: 'p2', type_key: 'korkuluk', length_mm: 6000 },
    { id: 'p3', type_key: 'unknown', weight_total_kg: 100 },
  ],
  progress: { p1: { tes: 100, del: 20 }, p2: { tes: 50 } },
};

test('norm hours add up what is measured in different units', () => {
  const { kg, hours, count, steps } = figures(PROJECT);
  expect([kg, hours, count]).toEqual([150, 7.5 + 12, 3]);
  // A step with sub-steps is as far as they are.
  expect(steps.map(({ step_key, done }) => `${step_key} ${done.toFixed(3)}`)).toEqual([
    'kes 10.500',
    'tes 13.500',
    'del 1.500',
  ]);
  expect(steps[1]).toMatchObject({ name: 'tes', all: 19.5, pct: (13.5 / 19.5) * 100 });
});

test.each<[string, SteelBaseReply, number]>([
  ['the server decides', { ...PROJECT, progress_pct: '42.5' }, 42.5],
  // What has no weight on record counts for nothing there.
  ['types count by their planned hours', { ...PROJECT, progress_pct: '' }, 37.5],
  ['nothing is there', {}, 0],
])('the overall progress when %s', (_case, reply, pct) => {
  const found = figures(reply);
  expect(found.pct).toBeCloseTo(pct);
  expect(found.earned).toBeCloseTo((found.hours * pct) / 100);
});

test('a Rozuve project counts every part by its weight, also of a type that is switched off', () => {
  const types = [{ type_key: 'profil', is_active: 0 }];
  const positions = [
    { id: 'p1', type_key: 'profil', weight_total_kg: 300 },
    { id: 'p2', type_key: 'sac', weight_total_kg: 100 },
  ];
  const reply = { types, positions, steps: [{ ...step, step_key: 'kes' }], progress: { p1: { kes: 100 } } };
  expect(figures({ ...reply, meta: { steel_progress_variant: 'rozuve' } }).pct).toBe(75);
});
