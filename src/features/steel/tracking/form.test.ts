import { setLang } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { pickWorkbook } from '@/shared/files/pickWorkbook';
import type { Cell } from '@/shared/files/readWorkbook';
import { standinInTest } from '../../../../standin/inTests';
import { record } from '../../../../standin/steel/marks';
import { loadBase } from '../base';
import type { SteelBaseReply } from '../records';
import type { TrackingSnapshot } from '../screenRecords';
import { downloadXlsx } from './exportForm';
import { PROJECT } from './fixtures/project';
import { parseWb } from './importForm';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

const server = standinInTest();

beforeEach(async () => {
  await server.signIn('selin');
  setLang('tr');
});

/** The form as its reader gets it, and what the server keeps of it. */
async function exported(pid: number, reply: SteelBaseReply) {
  disk.clear();
  const result = await downloadXlsx(pid, reply);
  picker.files = [...disk.keys()].map(uri => ({ uri, name: result.name }));
  const file = (await pickWorkbook()) ?? { fileName: '', sheets: [] };
  return { ...result, file, snapshot: server.received.at(-1)?.body as TrackingSnapshot };
}

test('the whole sample comes back untouched and changes nothing', async () => {
  // Values that a cell can't hold, or could mistake for something else.
  for (const [i, pct] of [0.004, 0.5, 1, 1.004, 33.335, 66.666666, 99.99, 120].entries()) {
    const change = { step_key: 'cat', pct, done_at: null, work_date: '2030-05-06', changed_at: '2030-05-06 10:00' };
    record(server.state.steel(7), 'group', `g${i + 1}`, change);
  }
  for (const pid of [7, 12, 3]) {
    const { raw, units } = await loadBase(pid);
    const { file, snapshot, rows } = await exported(pid, raw);
    const { token, payload, row_count } = snapshot;
    const unchanged = Object.values(payload).filter(pct => Number(pct) > 0).length;
    expect([rows, row_count]).toEqual([units.length, units.length]);
    const nothing = { changes: [], unknown: 0, problems: 0, unread: [] };
    expect(parseWb(pid, raw, file)).toEqual({ fileName: file.fileName, token, unchanged, ...nothing });
  }
});

test('the form has a row for each part and a column for each step', async () => {
  const { file, snapshot, ...result } = await exported(7, PROJECT);
  const name = expect.stringMatching(/^_elik_Hal_3-takip-\d{4}-\d\d-\d\d\.xlsx$/);
  expect(result).toEqual({ rows: 4, steps: 7, name });

  const lines = file.sheets.map(({ rows }) => rows.map(row => row.map(cell => cell ?? '').join('|')));
  const [shop = [], site = [], meta = []] = lines;
  expect(shop.slice(4)).toEqual([
    'Kimlik|Aşama|Grup / Poz|İş Türü|Kaplama|Miktar|Birim|Kesim|Kaynak|Galvaniz|Şantiyeye sevk|Montaj › Cıvata|Açıklama / Not',
    'group:g1|1|B-12 — Bühne|Profil|Boya|50|kg|100|33.333|0.5|1',
    'pos:p1||1001 — Träger|Profil|Galvaniz|480.123|kg|99.6|33.335|66.66666666666667',
    // A type that the project doesn't have counts as "diger".
    'pos:p2||1002|Diğer|Kaplama yok|12|adet|100|120|k.d.||k.d.',
    // Made on site only, and so is the bolting, whatever its own phase.
    'pos:p3||1003|Korkuluk|Boya|23.6|m|k.d.|k.d.|k.d.|k.d.',
  ]);
  expect(site.slice(4)).toEqual([
    'Kimlik|Aşama|Grup / Poz|İş Türü|Kaplama|Miktar|Birim|Şantiyeye sevk (i)|Montaj › Kaldırma|Kabul|Açıklama / Not',
    'group:g1|1|B-12 — Bühne|Profil|Boya|50|kg|1||k.d.',
    'pos:p1||1001 — Träger|Profil|Galvaniz|480.123|kg|||k.d.',
    'pos:p2||1002|Diğer|Kaplama yok|12|adet||k.d.|k.d.',
    'pos:p3||1003|Korkuluk|Boya|23.6|m|k.d.|7.1|k.d.',
  ]);
  expect(meta).toEqual([
    '__tavik__|TAVIK_STEEL_TRACKING_V1',
    'project_id|7',
    `token|${snapshot.token}`,
    expect.stringMatching(/^exported\|\d{4}-\d\d-\d\dT[\d:.]+Z$/),
    '',
    'sheet|col_index|step_key|step_name',
    'İmalat|7|kes|Kesim',
    'İmalat|8|kay|Kaynak',
    'İmalat|9|kgn|Galvaniz',
    'İmalat|10|sah|Şantiyeye sevk',
    'İmalat|11|mon_civ|Montaj › Cıvata',
    'Montaj|8|mon_kal|Montaj › Kaldırma',
    'Montaj|9|kab|Kabul',
    'part|label|kes|kay|kgn|sah|mon_civ|mon_kal|kab',
    'group:g1|B-12 — Bühne|100|33.333|0.5|1',
    'pos:p1|1001 — Träger|99.6|33.335|66.66666666666667',
    'pos:p2|1002|100|120',
    'pos:p3|1003||||||7.1',
  ]);
  // The server gets a value for each cell that can be filled in.
  expect(snapshot.payload).toMatchObject({ 'group:g1|kgn': 0.5, 'group:g1|mon_kal': 0, 'pos:p2|kay': 120 });
  expect(Object.keys(snapshot.payload)).toHaveLength(17);

  const { Workbook, Sheets } = (await loadXlsx()).read([...disk.values()][0], { cellStyles: true });
  expect(Workbook?.Sheets?.map(({ Hidden }) => Hidden)).toEqual([0, 0, 1]);
  expect(Sheets.Montaj?.['!cols']?.findIndex(({ hidden }) => hidden)).toBe(0);
});

type Table = Cell[][];

/** What the form would change after people have worked on its first sheet, while the project came to be as in `now`. */
async function changesAfter(edit: (rows: Table) => Table, now = PROJECT, project = now) {
  const { file } = await exported(7, project);
  const [shop, ...others] = file.sheets;
  const rows = (shop?.rows ?? []).map(row => Array.from({ length: 13 }, (_, i) => row[i] ?? null));
  const sheets = [{ name: 'İmalat', rows: edit(rows) }, ...others];
  const { changes, unknown } = parseWb(7, now, { ...file, sheets });
  return [...changes.map(({ tok, key, new: pct }) => `${tok} ${key} ${pct}`), `${unknown} unknown`];
}

/** Writes into the first row with this label. */
const fill = (rows: Table, label: string, heading: string, cell: Cell) => {
  const place = rows[4]?.indexOf(heading);
  const row = rows.findIndex(row => row[2] === label);
  return rows.map((cells, i) => (i === row ? cells.with(place ?? 0, cell) : cells));
};

test('a cell that nobody has touched leaves alone what others have entered since', async () => {
  const now = { ...PROJECT, group_progress: { g1: { kes: 20, kay: 80, kgn: 70, sah: 60 } } };
  const edit = (rows: Table) => fill(rows, 'B-12 — Bühne', 'Kaynak', 50);
  expect(await changesAfter(edit, now, PROJECT)).toEqual(['group:g1 kay 50', '0 unknown']);
  // Spreadsheet programs offer to make numbers of texts.
  const convert = (rows: Table) => fill(rows, 'B-12 — Bühne', 'Galvaniz', 0.5);
  expect(await changesAfter(convert, now, PROJECT)).toEqual(['0 unknown']);
});

const HEAD = 5;

test.each<[string, (rows: Table) => Table, unknown?]>([
  [
    'sorted without its hidden column',
    rows => {
      const sorted = rows.slice(HEAD).reverse();
      return rows.map(([tok = null, ...cells], i) => [tok, ...(sorted[i - HEAD]?.slice(1) ?? cells)]);
    },
  ],
  [
    'sorted together with its headings',
    rows => {
      const [head, group, ...others] = rows.slice(HEAD - 1);
      const sorted = [...others, head, group];
      return rows.map(([tok = null, ...cells], i) => [tok, ...(sorted[i - HEAD + 1]?.slice(1) ?? cells)]);
    },
    '1 unknown',
  ],
  ['with a row that stands there twice', rows => [...rows, rows[HEAD + 1] ?? []]],
  [
    'with a row copied for a new part',
    rows => [...rows, (rows[HEAD + 1] ?? []).with(2, '1099 — neu').with(8, 100)],
    '1 unknown',
  ],
  [
    'with a column of hours in place of two steps',
    rows => rows.map((row, i) => [...row.slice(0, 10), row[12] ?? null, i < HEAD ? 'Stunden' : 8]),
  ],
])('a sheet %s', async (_case, edit, unknown = '0 unknown') => {
  const changes = await changesAfter(rows => edit(fill(rows, '1001 — Träger', 'Kesim', 40)));
  expect(changes).toEqual(['pos:p1 kes 40', unknown]);
});

test('steps of the same name are told apart by their order', async () => {
  const steps = PROJECT.steps?.map(step => (step.step_key === 'kay' ? { ...step, name_tr: 'Kesim' } : step));
  const edit = (rows: Table) => fill(rows, '1001 — Träger', 'Kesim', 40).map(row => row.toSpliced(7, 0, 'Halle 2'));
  expect(await changesAfter(edit, { ...PROJECT, steps })).toEqual(['pos:p1 kes 40', '0 unknown']);
  const copy = (rows: Table) => rows.map(row => row.toSpliced(7, 0, row[7] ?? null));
  await expect(changesAfter(copy)).rejects.toThrow('"Kesim" başlıklı sütunlar karışmış');
});

test('a project without parts has no form', async () => {
  await expect(downloadXlsx(7, {})).rejects.toThrow('Aktarılacak kayıt yok');
});
