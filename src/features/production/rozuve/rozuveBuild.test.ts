import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Cell, type Rows, readWorkbook } from '@/shared/files/readWorkbook';
import type { ProductType } from '@/steel/records';
import { finished } from './finished';
import { guessType } from './guessType';
import { rozuveBuild } from './rozuveBuild';
import { colIdx, figure } from './sheet';

const TODAY = '2030-05-06';

const ofFile = async (name: string) => {
  const [sheet] = await readWorkbook(new Uint8Array(readFileSync(join('src/shared/files/fixtures', name))));
  return { name, grid: sheet?.rows ?? [] };
};

/** A sheet with these rows under its heading. */
const sheet = (...rows: Cell[][]) => ({
  name: 'Hall B.XLSX',
  grid: [...new Array(8).fill(['x', 1, 1]), ...rows] as Rows,
});

test.each(['customer.xlsx', 'customer.xls'])('%s comes in with its positions and their progress', async name => {
  const { positions, prog, liste } = rozuveBuild(await ofFile(name), [], TODAY);
  expect(positions.map(p => [p.pos_no, p.zone, p.stage, p.type_key, p.qty, p.weight_unit_kg])).toEqual([
    ['1001', 'Achse A–D', '3', 'profil', 4, 120.125],
    // The cells of its area are merged: only the first one holds it.
    ['1002', '', '3', 'izgara', 1, 120],
    ['T-17', '', '4', 'sac', 2, 617.25],
    ['1003', 'Çatı', '4', 'korkuluk', 6, 85.25 / 6],
  ]);
  const pos_no = new Map(positions.map(({ id, pos_no }) => [id, pos_no]));
  expect(
    prog.map(item => ['position_id' in item && pos_no.get(item.position_id), item.step_key, item.done_at]),
  ).toEqual([
    ['1001', 'iso_lief', '2024-03-15'],
    ['1001', 'iso_pruef_gel', '2024-03-16'],
    ['1001', 'iso_pruef_sn', '2024-03-18'],
    ['1001', 'iso_pruef_fr', '2024-03-19'],
    ['1002', 'iso_lief', '2024-03-15'],
    ['1002', 'iso_pruef_gel', null],
    ['1002', 'iso_pruef_sn', null],
    ['T-17', 'iso_lief', '2024-03-15'],
    ['T-17', 'iso_pruef_sn', null],
    ['1003', 'iso_lief', null],
  ]);
  expect(prog[5]).toMatchObject({ pct: 100, work_date: TODAY });
  expect(liste).toMatchObject({ name: 'customer', file_name: name, pos_count: 4, total_kg: 1920.25 });
  expect(new Set(positions.map(({ stueckliste_id }) => stueckliste_id))).toEqual(new Set([liste.id]));
});

test('only rows with a number and a weight are positions', () => {
  const row = (pos: Cell, kg: Cell) => ['A', 2, pos, 'HEA', 0, 'Träger', null, kg];
  const { positions, liste } = rozuveBuild(sheet(row(12, 0), row(' ', 85), row(0, 85), [], row(7, 120)), [], TODAY);
  expect(positions).toMatchObject([{ pos_no: '7', qty: 1, weight_unit_kg: 120, weight_total_kg: 120 }]);
  expect(liste.name).toBe('Hall B');
  expect(rozuveBuild({ name: 'data.xls.bak', grid: [] }, [], TODAY)).toMatchObject({
    positions: [],
    liste: { name: 'data.xls.bak', total_kg: 0 },
  });
});

test('columns are counted as the spreadsheet names them', () => {
  expect(['A', 'L', 'Z', 'AA', 'AE'].map(colIdx)).toEqual([0, 11, 25, 26, 30]);
});

test.each<[Cell | undefined, number]>([
  [12.5, 12.5],
  [' 12.5 kg', 12.5],
  ['85,25 kg', 85.25],
  ['1.234,5', 1234.5],
  ['1,234.5', 1234.5],
  ['1.234', 1.234],
  ['ca. 5', 0],
  ['Infinity', 0],
  [true, 0],
  [null, 0],
  [undefined, 0],
])('%j is the figure %d', (cell, expected) => {
  expect(figure(cell)).toBe(expected);
});

const OPEN = 'open';

test.each<[Cell | undefined, string | null]>([
  [45_292, '2024-01-01'],
  ['2023-11-05T00:00', '2023-11-05'],
  ['15.3.24', '2024-03-15'],
  ['fertig 5/3/2024', '2024-03-05'],
  ['01.01.1999', '1999-01-01'],
  // Finished, but nobody knows when.
  ['x', null],
  [1, null],
  [36_161, null],
  [true, null],
  ['31.02.2024', null],
  ['2024-13-01', null],
  [0.5, OPEN],
  ['  ', OPEN],
  [false, OPEN],
  [null, OPEN],
  [undefined, OPEN],
])('a step with %j is finished: %s', (cell, expected) => {
  const mark = finished(cell);
  expect(mark ? mark.done_at : OPEN).toBe(expected);
});

test.each<[string[], string]>([
  [['HEA 200', 'Gitterrost 30/3'], 'izgara'],
  [['ızgara'], 'izgara'],
  [['Rost 40'], 'izgara'],
  [['GR-30', 'Bühne'], 'izgara'],
  [['HEA 200', 'rostfrei'], 'profil'],
  [['RHS 40', 'GELÄNDER'], 'korkuluk'],
  [['UPN 200', 'Treppenwange'], 'merdiven'],
  [['FL 8', 'Stufen'], 'merdiven'],
  [['', 'MERDİVEN'], 'merdiven'],
  [['', 'Laufsteg'], 'platform'],
  [['BL 10'], 'sac'],
  [['HEA 200', 'BL 10'], 'profil'],
  [['', ''], 'profil'],
])('%j is %s', (words, expected) => {
  expect(guessType(words, [])).toBe(expected);
});

test('a type that the project lacks is a section, but gratings and railings stay what they are', () => {
  const types: ProductType[] = [{ type_key: 'sac' }];
  expect(['BL 10', 'Podest', 'Gitterrost', 'Handlauf'].map(text => guessType([text], types))).toEqual([
    'sac',
    'profil',
    'izgara',
    'korkuluk',
  ]);
});
