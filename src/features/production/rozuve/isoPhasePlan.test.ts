import type { Cell, Rows } from '@/shared/files/readWorkbook';
import type { Position } from '@/steel/records';
import { isoPhasePlan } from './isoPhasePlan';

type Row = [bereich: Cell, phase: Cell, pos: Cell, qty?: number, kg?: number];

function plan(rows: Row[], positions: Partial<Position>[]) {
  const cells = rows.map(([bereich, phase, pos, qty = 0, kg = 0]) => [bereich, phase, pos, null, qty, null, null, kg]);
  const named = positions.map((position, i) => ({ id: `p${i + 1}`, ...position }));
  const { hits, change, ...rest } = isoPhasePlan([...new Array(8).fill([]), ...cells] as Rows, named);
  const found = hits.map(({ p, r }) => `${p.id} ${r.phase}`);
  return { ...rest, found, changed: change.map(({ p }) => p.id) };
}

test('count and weight tell positions of the same name apart', () => {
  const twins = [
    { assembly: 'A', pos_no: '12', qty: 2, weight_total_kg: 40 },
    { assembly: 'A', pos_no: '12', qty: '1', weight_total_kg: '20' },
  ];
  const rows: Row[] = [
    ['A', 1, 12, 1, 20],
    ['A', 2, '12 ', 2, 40.04],
  ];
  expect(plan(rows, twins).found).toEqual(['p2 1', 'p1 2']);
  expect(plan([['A', 1, 12, 2, 40.06]], twins)).toMatchObject({ found: [], missTxt: '1 (A 12)' });
});

test('the only position of a name is found by it alone, and once', () => {
  const rows: Row[] = [
    [null, '2.0', 7, 9, 900],
    [null, '3', 7],
  ];
  expect(plan(rows, [{ pos_no: '7', stage: 2 }])).toMatchObject({ found: ['p1 2'], changed: [], missTxt: '1 (7)' });
  expect(plan([['Dach', 4, 7]], [{ assembly: '', zone: ' Dach', pos_no: '7' }]).changed).toEqual(['p1']);
});

test('rows without a phase are counted, rows without a number are not, and of many missing ones eight are named', () => {
  const rows: Row[] = [['A', ' ', 1], ['A', 1, null], ...Array.from({ length: 9 }, (_, i): Row => ['B', 1, i + 1])];
  expect(plan(rows, [])).toMatchObject({ empty: 1, missTxt: '9 (B 1, B 2, B 3, B 4, B 5, B 6, B 7, B 8 …)' });
  expect(plan([], [])).toMatchObject({ rows: [], missTxt: '0' });
});
