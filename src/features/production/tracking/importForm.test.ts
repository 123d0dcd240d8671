import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setLang } from '@/core/texts';
import { readWorkbook, type Sheet } from '@/shared/files/readWorkbook';
import { PROJECT } from './fixtures/project';
import { readForm } from './importForm';

const FILLED_IN = '../../../shared/files/fixtures/tracking.xlsx';

const sheetsOf = (path: string) => readWorkbook(new Uint8Array(readFileSync(join(__dirname, path))));
const parse = (sheets: Sheet[], pid = 7) => readForm(pid, PROJECT, { fileName: 'takip.xlsx', sheets });

beforeEach(() => void setLang('tr'));

test.each(['untouched.xlsx', 'untouched.xls'])('%s, saved again by another program, changes nothing', async name => {
  const nothing = { changes: [], lost: [], unknown: [], problems: 0, unread: [] };
  expect(parse(await sheetsOf(`fixtures/${name}`))).toMatchObject({ unchanged: 10, ...nothing });
});

test.each(['xlsx', 'xls'])('a form filled in by people, as %s', async type => {
  const sheets = await sheetsOf(FILLED_IN.replace(/xlsx$/, type));
  // Its erection has no sub-steps yet.
  const steps = PROJECT.steps?.filter(step => !step.parent_key);
  const { changes, ...found } = readForm(7, { ...PROJECT, steps }, { fileName: 'takip', sheets });
  expect(changes.map(change => [change.tok, change.key, change.old, change.new, change.newDate].join(' '))).toEqual([
    'group:g1 kes 100 50 ',
    // A cell formatted for percentages.
    'group:g1 kay 33.333 25 ',
    'group:g1 kgn 0.5 100 2024-03-15',
    'pos:p1 kes 99.6 50.5 ',
    'pos:p1 kay 33.335 100 2024-03-15',
    'pos:p1 kgn 66.66666666666667 100 ',
    'pos:p2 kes 100 0 ',
    // Late in the evening, and still that day.
    'group:g1 mon 0 100 2024-03-15',
    'pos:p1 mon 0 75 ',
  ]);
  expect(found).toEqual({
    fileName: 'takip',
    token: 't1',
    unchanged: 1,
    kept: [],
    lost: [],
    unknown: ['İmalat › 1003 — silinmiş'],
    problems: 0,
    unread: [],
  });
});

/** The sheets with every row changed; the hidden one stays as it is. */
const edited = (sheets: Sheet[], edit: (row: Sheet['rows'][number]) => Sheet['rows'][number]) =>
  sheets.map(sheet => (sheet.name === '_meta' ? sheet : { ...sheet, rows: sheet.rows.map(edit) }));

test('a step is found where people have moved its column', async () => {
  const sheets = await sheetsOf(FILLED_IN);
  const { changes } = parse(sheets);
  const inserted = edited(sheets, row => [...row.slice(0, 7), 'Halle 2', ...row.slice(7)]);
  expect(parse(inserted).changes).toEqual(changes);
  const withoutFirst = edited(sheets, row => [...row.slice(0, 7), ...row.slice(8)]);
  expect(parse(withoutFirst).changes).toEqual(changes.filter(({ key }) => key !== 'kes'));
});

test('what nobody can read is named', async () => {
  const sheets = edited(await sheetsOf(FILLED_IN), row =>
    row.map(cell => (cell === '15.03.2024' ? '31.02.2024' : cell)),
  );
  expect(parse(sheets).unread).toEqual(['1001 — Träger › Kaynak: 31.02.2024']);
});

test.each<[string, (sheets: Sheet[]) => Sheet[], string]>([
  [
    'a table saved alone',
    ([first]) => (first ? [first] : []),
    'Bu dosya TAVIK takip formu değil (gizli _meta sayfası yok). · Bulunan sayfalar: İmalat · İndirdiğiniz',
  ],
  [
    "a customer's sheet",
    () => [{ name: 'Stand', rows: [[], [null, ' BEREICH ']] }],
    'Stand · Bu bir Rozuve progress dosyası görünüyor',
  ],
  [
    'a form without its mark',
    sheets => sheets.map(sheet => ({ ...sheet, rows: sheet.rows.slice(1) })),
    'imza okunamadı',
  ],
  [
    'a form with renamed sheets',
    sheets => sheets.map(({ name, rows }) => ({ name: name.replace(/[İM]/, ''), rows })),
    '"malat" sayfası okunmaz',
  ],
  ['a form without its hidden column', sheets => edited(sheets, row => row.slice(1)), 'Formun satırları bulunamadı'],
])('%s is refused', async (_case, change, message) => {
  const sheets = change(await sheetsOf(FILLED_IN));
  expect(() => parse(sheets)).toThrow(message);
});

test("another project's form is refused", async () => {
  const sheets = await sheetsOf(FILLED_IN);
  expect(() => parse(sheets, 12)).toThrow('Bu form başka bir projeye ait (id 7)');
});
