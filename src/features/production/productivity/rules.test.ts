import { setLang } from '@/core/texts';
import { buildBase } from '@/steel/model';
import type { SteelBaseReply } from '@/steel/records';
import type { ProgressChange } from '../records';
import { changeNamer } from './changes';
import { quickPeriod } from './period';
import { coatingsOf, hoursOf, outputOf } from './sums';

const REPLY: SteelBaseReply = {
  meta: { steel_default_coating: 'boya' },
  steps: [
    { step_key: 'sip', phase: 'satinalma', weight_pct: 10, is_active: 1 },
    { step_key: 'kes', name_tr: 'Kesim', weight_pct: '30', is_active: 1 },
    { step_key: 'kap', name_tr: 'Kaplama', phase: 'kaplama', weight_pct: 20, is_active: 1 },
    { step_key: 'sah', phase: 'imalat', weight_pct: 5, is_active: 1 },
    { step_key: 'mon', name_tr: 'Montaj', phase: 'saha', weight_pct: 50, is_active: 1 },
    { step_key: 'eski', name_tr: 'Eski adım', is_active: 0 },
  ],
  types: [
    { type_key: 'profil', name_tr: 'Profil' },
    { type_key: 'izgara', name_tr: 'Izgara', unit: 'm2', scope_area: 'saha' },
  ],
  groups: [{ id: 'g1', code: 'ST-1', type_key: 'profil' }],
  positions: [
    { id: 'p1', group_id: 'g1', pos_no: '101', qty: 2, area_m2: 10, weight_total_kg: 1500 },
    { id: 'p2', group_id: 'g1', pos_no: '102', qty: null, area_m2: 5, weight_total_kg: 500 },
    { id: 'p3', pos_no: '103', type_key: 'izgara', coating: 'yok', qty: 3, area_m2: 4, weight_total_kg: 90 },
    // Tracked in ordering and transport alone.
    { id: 'p4', pos_no: '104', type_key: 'profil', steps_off_json: '["kes","kap","mon"]', weight_total_kg: 70 },
  ],
  group_progress: { g1: { sip: 100, kes: 100, kap: 50, sah: 100 } },
  progress: { p3: { mon: 50 }, p4: { sip: 100, sah: 100 } },
};

beforeEach(() => setLang('tr'));

test('progress stands for a quantity in workshop and site; ordering and transport make nothing', () => {
  expect(outputOf(buildBase(REPLY))).toEqual([
    // 30 of 100 points, and half of 20: 40 % of 2000 kg.
    { area: 'imalat', type_name: 'Profil', unit: 'kg', qty: 800 },
    { area: 'montaj', type_name: 'Izgara', unit: 'm2', qty: 6 },
  ]);
});

test('coatings add up surface and weight, and how much of it is coated', () => {
  const painted = { coating: 'boya', n: 2, m2: 25, kg: 2070 };
  const bare = { coating: 'yok', n: 1, m2: 12, kg: 90, pm2: 0, dkg: 0 };
  expect(coatingsOf(buildBase(REPLY))).toEqual([{ ...painted, pm2: 12.5, dkg: 1000 }, bare]);

  const steps = REPLY.steps?.filter(({ step_key }) => step_key !== 'kap');
  expect(coatingsOf(buildBase({ ...REPLY, steps }))).toEqual([{ ...painted, pm2: 0, dkg: 0 }, bare]);
});

test('the last row of an area counts, and what is no number is no hour', () => {
  const areas = [
    { area: 'imalat', hours: 5 },
    { area: 'montaj', hours: 'x' },
    { area: 'imalat', hours: '7.5' },
  ];
  expect([...hoursOf({ areas })]).toEqual([
    ['imalat', 7.5],
    ['montaj', 0],
  ]);
});

test.each<[string, Partial<ProgressChange>, part: string, steps: string]>([
  ['an assembly', { group_id: 'g1', step_key: 'kes' }, 'ST-1', 'Kesim'],
  ['a part outside any', { position_id: 'p3', step_key: 'mon,kes' }, '103', 'Kesim, Montaj'],
  ['a part of an assembly', { position_id: 'p2', step_key: 'eski' }, '102', 'Eski adım'],
  ['what is gone', { group_id: 'g9', step_key: 'x,y' }, '—', 'x,y'],
])('the history names %s', (_case, change, part, steps) => {
  const { partOf, stepsOf } = changeNamer(buildBase(REPLY));
  const row = { id: 1, changed_at: '', step_key: '', ...change };
  expect([partOf(row), stepsOf(row)]).toEqual([part, steps]);
});

test.each([
  ['7', '2030-03-26'],
  ['30', '2030-03-03'],
  ['all', '2000-01-01'],
] as const)('the period "%s" begins on %s', (k, from) => {
  expect(quickPeriod(k, '2030-04-02')).toEqual({ k, from, to: '2030-04-02' });
});
