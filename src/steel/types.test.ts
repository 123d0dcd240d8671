import { unitLbl } from './names';
import { posQty } from './parts';
import type { Position, ProductType, SteelBaseReply } from './records';
import { calc, normShop, normSite } from './types';

test.each([
  [{ norm_hours: 2 }, 2, 0],
  [{ norm_hours: 2, scope_area: 'saha' }, 0, 2],
  [{ norm_hours: 2, norm_hours_shop: '', norm_hours_site: 1.5 }, 0, 1.5],
  [{ norm_hours: 2, norm_hours_shop: '0.5', scope_area: 'saha' }, 0.5, 0],
  [{ norm_hours: 2, norm_hours_shop: 0, norm_hours_site: 0 }, 0, 0],
  [undefined, 0, 0],
])('hours of %j', (type, shop, site) => {
  const record = type && { type_key: 'x', ...type };
  expect([normShop(record), normSite(record)]).toEqual([shop, site]);
});

test.each([
  ['kg', { weight_total_kg: 25, weight_unit_kg: 10, qty: 3 }, 25, 25],
  ['kg', { weight_total_kg: 0, weight_unit_kg: 10, qty: 3 }, 30, 0],
  ['m2', { area_m2: 1.5 }, 1.5, 1.5],
  ['m', { length_mm: '6000', qty: 2 }, 12, 12],
  ['adet', {}, 1, 0],
  [null, { weight_total_kg: 25 }, 25, 25],
])('quantity in %s of %j', (unit, figures, loose, strict) => {
  const position = { id: 'p', ...figures };
  expect([posQty(position, unit), posQty(position, unit, true)]).toEqual([loose, strict]);
});

const beam: ProductType = { type_key: 'beam', norm_hours_shop: 0.1, norm_hours_site: 0.05 };
const other: ProductType = { type_key: 'diger', unit: 'm2', norm_hours_shop: 0.5 };
const positions: Position[] = [
  { id: 'a', group_id: 'g', type_key: 'beam', weight_total_kg: 100 },
  { id: 'b', type_key: 'nobody knows', area_m2: 3, qty: 4, weight_total_kg: 60 },
];
const reply: SteelBaseReply = { groups: [{ id: 'g', type_key: 'beam', scope_kg: 500 }], positions };

test('plan hours come from the positions, kilograms from the units', () => {
  const { P, W, auto, used } = calc(reply, [beam, other]);
  // 100 kg and 12 m² in the workshop; 100 kg on site. What has no type counts as "diger".
  expect(P).toEqual({ hShop: 16, hSite: 5, hTotal: 21, kgShop: 560, kgSite: 500, tShop: 35, tSite: 100 });
  expect([auto, used('beam'), used('diger')]).toEqual([true, 1, 0]);
  const steps = [{ step_key: 'kes', is_active: 1, phase: 'imalat' as const }];
  expect(calc({ ...reply, steps }, [beam, other]).P).toMatchObject({ hShop: 16, hSite: 0, hTotal: 16 });
  // The unit of an unknown type has no share of its own.
  expect(W).toEqual({ beam: 100, diger: 0 });
});

test.each([
  [
    'by hand',
    [
      { ...beam, project_weight_pct: 60 },
      { ...other, project_weight_pct: '30' },
    ],
    { beam: 60, diger: 30 },
  ],
  [
    'a passive type',
    [
      { ...beam, project_weight_pct: 60 },
      { ...other, project_weight_pct: 50, is_active: 0 },
    ],
    { beam: 60 },
  ],
  ['nothing to go by', ['x', 'y', 'z', 'w'].map(type_key => ({ type_key })), { x: 25, y: 25, z: 25, w: 25 }],
  ['no types', [], {}],
])('shares: %s', (_case, types: ProductType[], W) => {
  expect(calc(reply, types).W).toEqual(W);
});

test('a speed has its unit', () => {
  expect([unitLbl('m2', () => ''), unitLbl('kg', key => (key === 'common.hours' ? 'Std' : ''))]).toEqual([
    'm²/h',
    'kg/Std',
  ]);
});
