import { setLang } from '@/core/texts';
import type { Cell } from '@/shared/files/readWorkbook';
import type { SteelBaseReply } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { PROJECT } from './fixtures/project';
import { readForm } from './importForm';
import { exported } from './testing/exported';

const server = standinInTest();

beforeEach(async () => {
  await server.signIn('selin');
  setLang('tr');
});

/** A step with the heading of a column that every form has. */
const COATED = named('kgn', 'Kaplama');

function named(key: string, name_tr: string): SteelBaseReply {
  return { ...PROJECT, steps: PROJECT.steps?.map(step => (step.step_key === key ? { ...step, name_tr } : step)) };
}

type Table = Cell[][];
type Edit = (rows: Table) => Table;

/** What the form would change after people have worked on its first sheet, and what it names as passed over. */
async function changesAfter(edit: Edit, project = COATED, now = project) {
  const { file } = await exported(7, project);
  const [shop, ...others] = file.sheets;
  const rows = (shop?.rows ?? []).map(row => Array.from({ length: 13 }, (_, i) => row[i] ?? null));
  const { changes, lost, unknown, unread } = readForm(7, now, {
    ...file,
    sheets: [{ name: 'İmalat', rows: edit(rows) }, ...others],
  });
  return [...changes.map(({ tok, key, new: pct }) => `${tok} ${key} ${pct}`), ...lost, ...unknown, ...unread];
}

/** Columns: the parts are named in the third, and the coating stands in the fifth. */
const [LABEL, CUT, WELD, COAT] = [2, 7, 8, 9];
const HEAD = 4;
const [GROUP, BEAM] = [5, 6];

const write =
  (row: number, column: number, cell: Cell): Edit =>
  rows =>
    rows.with(row, (rows[row] ?? []).with(column, cell));
const insert =
  (column: number, cell: Cell = null): Edit =>
  rows =>
    rows.map((row, i) => row.toSpliced(column, 0, i === HEAD ? 'Halle' : i > HEAD ? cell : null));
const remove =
  (column: number, count = 1): Edit =>
  rows =>
    rows.map(row => row.toSpliced(column, count));
const move =
  (from: number, to: number): Edit =>
  rows =>
    rows.map(row => row.toSpliced(from, 1).toSpliced(to, 0, row[from] ?? null));
const copy =
  (column: number): Edit =>
  rows =>
    rows.map(row => row.toSpliced(column, 0, row[column] ?? null));

const CUTTING = 'pos:p1 kes 40';
const COATED_90 = 'pos:p1 kgn 90';

test.each<[string, Edit[], string[]?]>([
  ['with a column of their own', [insert(CUT, 2)]],
  ['with their columns first', [move(COAT, 0), move(WELD, 0)]],
  ['without its hidden column', [remove(0)]],
  ['without what nobody fills in', [remove(3, 4)]],
  ['without a step', [remove(COAT)], [CUTTING, 'İmalat › Kaplama']],
  [
    'without a step, and a column of their own in its place',
    [remove(WELD), insert(10, 8)],
    [CUTTING, COATED_90, 'İmalat › Kaynak'],
  ],
  [
    'without the last columns',
    [remove(COAT, 4)],
    [CUTTING, 'İmalat › Kaplama', 'İmalat › Şantiyeye sevk', 'İmalat › Montaj › Cıvata'],
  ],
  ['with a step that stands there twice', [copy(COAT)], [CUTTING, 'İmalat › Kaplama']],
  ['with a heading written anew', [write(HEAD, CUT, 'Zuschnitt')]],
  ['with a heading broken into lines', [write(HEAD, LABEL, 'Grup /\nPoz'), insert(CUT)]],
  [
    'with a heading written anew and a column of their own',
    [write(HEAD, CUT, 'Zuschnitt'), insert(CUT)],
    [COATED_90, 'İmalat › Kesim'],
  ],
  ['without a heading', [write(HEAD, CUT, null)], [COATED_90, 'İmalat › Kesim']],
  ['without some of its rows', [rows => rows.toSpliced(GROUP, 1).slice(0, -2)]],
  ['with a row that stands there twice', [rows => [...rows, rows[BEAM] ?? []]]],
  [
    'with a row copied for a new part',
    [rows => [...rows, (rows[BEAM] ?? []).with(LABEL, '1099 — neu').with(WELD, 100)]],
    [CUTTING, COATED_90, 'İmalat › 1099 — neu'],
  ],
  [
    'with a row of their own, one of them with progress',
    [rows => [...rows, [null, null, 'Summe', null, null, 12], [null, null, '1100', ...new Array(5).fill(null), 50]]],
    [CUTTING, COATED_90, 'İmalat › 1100'],
  ],
  [
    'sorted without its hidden column',
    [
      rows => {
        const sorted = rows.slice(HEAD + 1).reverse();
        return rows.map(([tok = null, ...cells], i) => [tok, ...(sorted[i - HEAD - 1]?.slice(1) ?? cells)]);
      },
    ],
  ],
  [
    'sorted together with its headings',
    [
      rows => {
        const [head, group, ...others] = rows.slice(HEAD);
        const sorted = [...others, head, group];
        return rows.map(([tok = null, ...cells], i) => [tok, ...(sorted[i - HEAD]?.slice(1) ?? cells)]);
      },
    ],
  ],
])('a sheet %s', async (_case, edits, expected = [CUTTING, COATED_90]) => {
  const filled = [write(BEAM, CUT, 40), write(BEAM, COAT, 90), ...edits];
  expect(await changesAfter(rows => filled.reduce((table, edit) => edit(table), rows))).toEqual(expected);
});

test.each<[string, Edit]>([
  ['row', rows => rows.toSpliced(HEAD, 1)],
  ['of the parts', write(HEAD, LABEL, 'Bauteil')],
])('a sheet without the heading %s is refused', async (_case, edit) => {
  await expect(changesAfter(edit)).rejects.toThrow('"İmalat" sayfasında "Grup / Poz" başlığı yok');
});

test('parts of the same name are told apart by the hidden column alone', async () => {
  const twins = {
    ...PROJECT,
    positions: PROJECT.positions?.map(part => ({ ...part, pos_no: '1001', description: '' })),
  };
  const fill = write(BEAM, CUT, 40);
  expect(await changesAfter(fill, twins)).toEqual([CUTTING]);
  const rows = ['İmalat › 1001', 'İmalat › 1001', 'İmalat › 1001'];
  expect(await changesAfter(table => remove(0)(fill(table)), twins)).toEqual(rows);
});

test('steps of the same name are told apart by their order', async () => {
  const twins = named('kay', 'Kesim');
  const fill = write(BEAM, CUT, 40);
  expect(await changesAfter(rows => insert(CUT)(fill(rows)), twins)).toEqual([CUTTING]);
  expect(await changesAfter(rows => copy(CUT)(fill(rows)), twins)).toEqual(['İmalat › Kesim', 'İmalat › Kesim']);
});

test('a cell that nobody has touched leaves alone what others have entered since', async () => {
  const now = { ...PROJECT, group_progress: { g1: { kes: 20, kay: 80, kgn: 70, sah: 60 } } };
  expect(await changesAfter(write(GROUP, WELD, 50), PROJECT, now)).toEqual(['group:g1 kay 50']);
  // Spreadsheet programs offer to make numbers of texts.
  expect(await changesAfter(write(GROUP, COAT, 0.5), PROJECT, now)).toEqual([]);
});
