import { setLang } from '@/core/texts';
import { buildBase } from '@/steel/model';
import type { Position, ProductType } from '@/steel/records';
import { byAssembly, calculator, rollup, visibleRows } from './calc';

beforeEach(() => setLang('de'));

const calcOf = (positions: Position[], types: ProductType[] = []) =>
  calculator(
    buildBase({
      positions,
      types,
      groups: [
        { id: 'g1', qty: 3 },
        { id: 'g4', qty: '4', tags_json: '["Rev. kontrol"]' },
      ],
      steps: [
        { step_key: 'cut', is_active: 1, weight_pct: 1 },
        { step_key: 'place', is_active: 1, weight_pct: 0, phase: 'saha' },
      ],
      progress: { p1: { cut: 100 } },
    }),
  );

test.each<[what: string, position: Partial<Position>, total: number]>([
  ['pieces of an assembly that is built four times', { group_id: 'g4', qty: 2, weight_unit_kg: '10' }, 80],
  ['of one that is gone', { group_id: 'gone', qty: 2, weight_unit_kg: 10 }, 20],
  ['a weight set by hand goes', { qty: 3, weight_unit_kg: 30, weight_total_kg: 95 }, 90],
  ['no pieces', { qty: 0, weight_unit_kg: 30 }, 0],
])('the weight of a line: %s', (_case, position, total) => {
  const record = { id: 'p1', ...position };
  expect(calcOf([record]).recalc(record).weight_total_kg).toBe(total);
});

test.each<[what: string, type: Partial<ProductType>, position: Partial<Position>, hours: number]>([
  ['by the metre', { unit: 'm', norm_hours: 0.5 }, { qty: 2, length_mm: 3000 }, 3],
  ['on site only', { norm_hours: 9, norm_hours_shop: '', norm_hours_site: 0.2 }, { weight_total_kg: 100 }, 20],
  ['a line without a total weighs its pieces', { norm_hours: 1 }, { qty: 2, weight_unit_kg: 5 }, 10],
  ['no pieces are one', { unit: 'adet', norm_hours: 4 }, { qty: 0 }, 4],
])('planned hours: %s', (_case, type, position, hours) => {
  const record = { id: 'p1', type_key: 'unknown', ...position };
  expect(calcOf([record], [{ type_key: 'diger', ...type }]).hrs(record)).toBeCloseTo(hours);
});

test('totals: progress by weight, of what is tracked', () => {
  const rows = [
    { id: 'p1', weight_total_kg: 300 },
    { id: 'p2', qty: 2, weight_unit_kg: 50, weight_total_kg: '0' },
    { id: 'p3', weight_total_kg: 99 },
    { id: 'p4', group_id: 'gone', weight_total_kg: 1000 },
  ];
  expect(calcOf(rows).totals(rows)).toEqual({ kg: 1499, hrs: 0, pct: 75, count: 4 });
  expect(calcOf(rows).totals([])).toEqual({ kg: 0, hrs: 0, pct: 0, count: 0 });
});

test('the demand of a position number: natural order, pieces of all assemblies', () => {
  const row = (pos_no: string, more: Partial<Position>) => ({ id: pos_no, pos_no, qty: 2, weight_unit_kg: 5, ...more });
  const rows = [
    row('P10', { assembly: 'B', group_id: 'g1', weight_total_kg: 7 }),
    row('P2', { weight_unit_kg: null, weight_total_kg: 10 }),
    row(' P10 ', { assembly: 'A', qty: 0 }),
    row('P10', { assembly: 'B', qty: 1 }),
    row('', {}),
    // As the server may send it.
    row(7 as unknown as string, {}),
  ];
  const entries = rollup(rows, calcOf(rows));
  expect(entries.map(({ pos_no, qty, kg }) => [pos_no, qty, kg])).toEqual([
    ['(keine Pos.-Nr.)', 2, 10],
    ['7', 2, 10],
    ['P2', 2, 10],
    ['P10', 7, 35],
  ]);
  expect([...(entries[3]?.usedIn ?? [])]).toEqual(['B', 'A']);
});

test.each<[lengths: number[], profiles: string[], mixed: boolean]>([
  [[600, 600.4, 600.6], [], true],
  [[600, 600.4, 600.5], [], false],
  [[0, 600, 900], [], false],
  [[], ['HEB 200', 'HEB200'], true],
  [[], ['HEB 200', '', 'HEB 200'], false],
])('lengths %p and profiles %p under one number are mixed: %p', (lengths, profiles, mixed) => {
  const rows = [0, 1, 2].map(i => ({ id: `${i}`, pos_no: 'P1', length_mm: lengths[i], profile: profiles[i] }));
  expect(rollup(rows, calcOf(rows))).toMatchObject([{ mixed }]);
});

test('search and filters', () => {
  const rows: Position[] = [
    { id: '1', pos_no: 'P1', profile: 'IPE 200', stueckliste_id: 'l1', type_key: 'beam', assembly: 'B' },
    { id: '2', pos_no: 'P2', profile: 'Çatı kirişi', group_id: 'g4', type_key: 'beam' },
    { id: '3', pos_no: 'P3', tags_json: '["Eilt"]', stueckliste_id: 'l1', assembly: 'B' },
  ];
  const calc = calcOf(rows);
  const found = (filter: object) => visibleRows(calc, { text: '', list: '', type: '', ...filter }).map(({ id }) => id);
  expect(['ipe', ' IPE 200 ', 'cati kirisi', 'rev. kon', 'EİLT', 'x'].map(text => found({ text }))).toEqual([
    ['1'],
    ['1'],
    ['2'],
    ['2'],
    ['3'],
    [],
  ]);
  expect([found({ list: 'l1' }), found({ type: 'beam' }), found({ list: 'l1', type: 'beam', text: 'p' })]).toEqual([
    ['1', '3'],
    ['1', '2'],
    ['1'],
  ]);
  expect([...byAssembly(rows)].map(([name, group]) => [name, group.length])).toEqual([
    ['B', 2],
    ['', 1],
  ]);
});
