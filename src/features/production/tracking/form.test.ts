import { setLang } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { loadBase } from '@/steel/base';
import { standinInTest } from '../../../../standin/inTests';
import { record } from '../../../../standin/steel/marks';
import type { TrackingSnapshot } from '../records';
import { downloadXlsx } from './exportForm';
import { PROJECT } from './fixtures/project';
import { readForm } from './importForm';
import { exported } from './testing/exported';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

const server = standinInTest();

beforeEach(async () => {
  await server.signIn('selin');
  setLang('tr');
});

/** What the server keeps of a form. */
const snapshot = () => server.received.at(-1)?.body as TrackingSnapshot;

test('the whole sample comes back untouched and changes nothing', async () => {
  // Values that a cell can't hold, or could mistake for something else.
  for (const [i, pct] of [0.004, 0.5, 1, 1.004, 33.335, 66.666666, 99.99, 120].entries()) {
    const change = { step_key: 'cat', pct, done_at: null, work_date: '2030-05-06', changed_at: '2030-05-06 10:00' };
    record(server.state.steel(7), 'group', `g${i + 1}`, change);
  }
  for (const pid of [7, 12, 3]) {
    const { raw, units } = await loadBase(pid);
    const { file, rows } = await exported(pid, raw);
    const { token, payload, row_count } = snapshot();
    const unchanged = Object.values(payload).filter(pct => Number(pct) > 0).length;
    expect([rows, row_count]).toEqual([units.length, units.length]);
    const nothing = { changes: [], kept: [], lost: [], unknown: [], problems: 0, unread: [] };
    expect(readForm(pid, raw, file)).toEqual({ fileName: file.fileName, token, unchanged, ...nothing });
  }
});

test('the form has a row for each part and a column for each step', async () => {
  const { file, ...result } = await exported(7, PROJECT);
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
    `token|${snapshot().token}`,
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
  expect(snapshot().payload).toMatchObject({ 'group:g1|kgn': 0.5, 'group:g1|mon_kal': 0, 'pos:p2|kay': 120 });
  expect(Object.keys(snapshot().payload)).toHaveLength(17);

  const { Workbook, Sheets } = (await loadXlsx()).read([...disk.values()][0], { cellStyles: true });
  expect(Workbook?.Sheets?.map(({ Hidden }) => Hidden)).toEqual([0, 0, 1]);
  expect(Sheets.Montaj?.['!cols']?.findIndex(({ hidden }) => hidden)).toBe(0);
});

test('a project without parts has no form', async () => {
  await expect(downloadXlsx(7, {})).rejects.toThrow('Aktarılacak kayıt yok');
});
