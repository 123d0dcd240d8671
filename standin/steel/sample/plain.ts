import type { AssemblyGroup, Position, ProductType, WorkStep } from '@/steel/records';
import { workday } from '../../days';
import { record } from '../marks';
import type { Kind, Steel } from '../records';

// A small job as offices really enter it: names that repeat, figures as text, and nothing where nobody knew. It is late.

const STEPS: WorkStep[] = [
  { step_key: 'kes', phase: null, name_tr: 'Kesim', name_de: 'Zuschnitt', weight_pct: '30.00', is_active: 1 },
  { step_key: 'kay', phase: 'imalat', name_tr: 'Kaynak', name_de: 'Schweißen', weight_pct: '30.00', is_active: 1 },
  { step_key: 'mon', phase: 'saha', name_tr: 'Montaj', name_de: 'Montage', weight_pct: null, is_active: 1 },
];

const TYPES: ProductType[] = [
  {
    type_key: 'profil',
    name_tr: 'Çelik profil',
    name_de: 'Profilstahl',
    unit: null,
    is_active: 1,
    norm_hours_shop: '0.034',
    norm_hours_site: '0.018',
  },
  { type_key: 'diger', name_tr: 'Diğer', name_de: 'Sonstiges', is_active: 1 },
];

const GROUPS: AssemblyGroup[] = [
  { id: 'g1', code: 'R1', name: 'Rahmen', qty: '1', type_key: 'profil', stage: 1 },
  { id: 'g2', code: 'R1', name: 'Rahmen', qty: '1', type_key: 'profil', stage: '1' },
  { id: 'g3', code: null, name: 'Stütze', qty: null, type_key: 'profil', stage: null },
];

const PARTS: Position[] = [
  {
    id: 'p1',
    group_id: 'g1',
    pos_no: '1',
    profile: 'IPE 200',
    description: 'Riegel',
    qty: '2',
    weight_total_kg: '268.80',
  },
  {
    id: 'p2',
    group_id: 'g1',
    pos_no: '1',
    profile: 'IPE 200',
    description: 'Riegel',
    qty: '2',
    weight_total_kg: '246.40',
  },
  { id: 'p3', group_id: 'g2', pos_no: '2', profile: 'HEA 160', description: null, qty: '2', weight_total_kg: '194.56' },
  {
    id: 'p4',
    group_id: 'g3',
    pos_no: null,
    profile: 'HEA 160',
    description: 'Stütze',
    qty: null,
    weight_total_kg: '97.28',
  },
  {
    id: 'p5',
    pos_no: '7',
    profile: 'UPE 180',
    description: 'Pfette',
    qty: '6',
    weight_total_kg: '472.80',
    type_key: 'profil',
  },
  {
    id: 'p6',
    pos_no: '7',
    profile: 'UPE 180',
    description: 'Pfette',
    qty: '6',
    weight_total_kg: '472.80',
    type_key: 'profil',
  },
  {
    id: 'p7',
    pos_no: '8',
    profile: null,
    description: 'Kleinteile',
    qty: null,
    weight_total_kg: null,
    type_key: 'diger',
    // Nobody has created that stage.
    stage: '3',
  },
  { id: 'p8', pos_no: null, profile: null, description: null, qty: null, weight_total_kg: null, type_key: null },
];

type Entry = [kind: Kind, id: string, step: string, pct: number, daysAgo: number];

const DONE: Entry[] = [
  ['group', 'g1', 'kes', 100, 9],
  ['pos', 'p5', 'kes', 50, 8],
  ['group', 'g2', 'kes', 100, 6],
  ['pos', 'p5', 'kes', 100, 5],
  ['group', 'g1', 'kay', 100, 3],
  ['group', 'g2', 'kay', 40, 1],
];

export function plainSteel(steel: Steel, today: string): Steel {
  const day = (days: number) => workday(today, days);
  const stages: Steel['stages'] = [
    { id: 1, code: 1, name: 'Vordach', start_date: day(-20), end_date: day(-3) },
    { id: 2, code: '2', name: null, start_date: null, end_date: null },
  ];
  const plain = { ...steel, steps: STEPS, types: TYPES, groups: GROUPS, positions: PARTS };
  const made: Steel = { ...steel, ...structuredClone(plain), stages, coating: '' };
  for (const [kind, id, step_key, pct, ago] of DONE) {
    const work_date = day(-ago);
    const done_at = pct === 100 ? work_date : null;
    const who = { changed_at: `${work_date} 15:10`, changed_by: null, source: null, reason: null };
    record(made, kind, id, { step_key, pct, work_date, done_at, ...who });
  }
  return made;
}
