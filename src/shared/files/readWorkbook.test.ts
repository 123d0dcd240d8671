import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setLang } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { dayOfParts, dayOfSerial } from './cellDays';
import { readWorkbook } from './readWorkbook';

const file = (name: string) => new Uint8Array(readFileSync(join(__dirname, 'fixtures', name)));
const bytes = (text: string) => new Uint8Array(Buffer.from(text, 'latin1'));

beforeEach(() => void setLang('tr'));

test.each(['customer.xlsx', 'customer.xls'])('%s, as another program saved it', async name => {
  const [sheet] = await readWorkbook(file(name));
  const rows = sheet?.rows ?? [];
  expect(rows).toHaveLength(16);
  expect([1, 7, 8, 9, 10, 13, 14].map(row => rows[row])).toEqual([
    ['Stand:', 45373],
    [],
    [
      'Achse A–D',
      3,
      1001,
      'HEA 200',
      4,
      'Träger',
      null,
      480.5,
      null,
      null,
      null,
      45366,
      null,
      45367,
      '18.3.24',
      '2024-03-19',
    ],
    // Its first cell is merged with the one above.
    [null, '3.0', '1002', 'Gitterrost 30/3', 0, 'Rost', null, 120, null, null, null, 45366.99, null, 'x', 1, 0.5],
    [null, 4, 'T-17', 'BL 10', 2, 'Blech', null, '1.234,5', null, null, null, '15/03/2024', null, ' ', true],
    ['Çatı', 4, 1003, 'RHS 80x4', 6, 'Korkuluk İç Şık Ğ', null, '85,25 kg', null, null, null, 36161],
    // A division by zero.
    ['Çatı', 4, 1004, 'RHS 80x4', 6, 'ohne Gewicht', null, 0, null, null],
  ]);
});

test('an old workbook of a Mac shows the same days', async () => {
  const { utils, write } = await loadXlsx();
  const sheet = utils.aoa_to_sheet([[{ t: 'n', v: 45366 - 1462, z: 'dd.mm.yyyy' }, 50]]);
  const book = { SheetNames: ['A'], Sheets: { A: sheet }, Workbook: { WBProps: { date1904: true } } };
  const [read] = await readWorkbook(new Uint8Array(write(book, { type: 'array', bookType: 'xlsx' })));
  expect(read?.rows).toEqual([[45366, 50]]);
});

test.each<[string, Uint8Array | string]>([
  ['a text of the server', 'Poz;Ağırlık\n0017;50,5\n'],
  ['a CSV file', new TextEncoder().encode('Poz;Ağırlık\r\n0017;50,5\r\n')],
  [
    'a web page under the name of a workbook',
    new TextEncoder().encode('<table><tr><td>Poz</td><td>Ağırlık</td></tr><tr><td>0017</td><td>50,5</td></tr></table>'),
  ],
])('%s keeps its fields as they are written', async (_case, content) => {
  const [sheet] = await readWorkbook(content);
  expect(sheet?.rows).toEqual([
    ['Poz', 'Ağırlık'],
    ['0017', '50,5'],
  ]);
});

const NO_WORKBOOK = 'Bu dosya bir Excel dosyası değil ya da bozuk.';

test.each<[string, Uint8Array, string]>([
  ['a PDF', file('customer.pdf'), NO_WORKBOOK],
  ['a photo', bytes('\xff\xd8\xff\xe0\0\x10JFIF'), NO_WORKBOOK],
  ['nothing', bytes(''), NO_WORKBOOK],
  ['half a workbook', file('customer.xlsx').slice(0, 3000), NO_WORKBOOK],
  ['half an old one', file('customer.xls').slice(0, 3000), NO_WORKBOOK],
  ['a workbook with a password', file('locked.xlsx'), 'Bu dosya şifreli — şifresini kaldırıp tekrar deneyin.'],
])('%s is refused with a message', async (_case, content, message) => {
  await expect(readWorkbook(content)).rejects.toThrow(message);
});

test('another archive is refused with a message', async () => {
  const { CFB } = await loadXlsx();
  const letter = CFB.utils.cfb_new();
  CFB.utils.cfb_add(letter, '/word/document.xml', Buffer.from('<w:document/>'));
  const content = new Uint8Array(CFB.write(letter, { type: 'buffer', fileType: 'zip' }) as Buffer);
  await expect(readWorkbook(content)).rejects.toThrow(NO_WORKBOOK);
});

test.each([
  [45366, '2024-03-15'],
  [45366.99, '2024-03-15'],
  // A hair short of midnight.
  [45366 - 1e-10, '2024-03-15'],
  [2958465, '9999-12-31'],
  [2958466, null],
  [-1, null],
  [Number.NaN, null],
])('the serial %d is the day %s', (serial, day) => {
  expect(dayOfSerial(serial)).toBe(day);
});

test.each([
  ['24', '3', '5', '2024-03-05'],
  ['2024', '12', '31', '2024-12-31'],
  ['2024', '2', '30', null],
  ['2024', '13', '1', null],
  ['224', '1', '1', null],
])('year %s, month %s, day %s is %s', (year, month, day, expected) => {
  expect(dayOfParts(year, month, day)).toBe(expected);
});
