import { answer, bindDialogs } from '@/core/dialogs';
import { setLang } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { pickWorkbook } from './pickWorkbook';
import { saveB64, saveXlsx } from './saveFiles';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');
const { chosen } = jest.requireMock<typeof import('@/platform/__mocks__/pickFolder')>('@/platform/pickFolder');
const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');

const said: string[] = [];

beforeEach(() => {
  setLang('tr');
  said.length = sheet.files.length = 0;
  disk.clear();
  bindDialogs(request => {
    if (!request) return;
    said.push(`${request.title}: ${request.msg}`);
    Promise.resolve().then(() => answer(true));
  });
});
afterEach(() => {
  sheet.isThere = true;
});

async function workbook(...cells: (string | number)[]) {
  const { utils } = await loadXlsx();
  const book = utils.book_new();
  utils.book_append_sheet(book, utils.aoa_to_sheet([cells]), 'Pozlar');
  return book;
}

test('a saved workbook is shared, leaves the older one of its name alone, and can be read again', async () => {
  await saveXlsx(await workbook('1001', 480.5), 'Hal 1/2-pozlar.xlsx');
  await saveXlsx(await workbook('newer'), 'Hal 1/2-pozlar.xlsx');
  const type = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
  const uti = 'org.openxmlformats.spreadsheetml.sheet';
  const uri = 'file:///cache/tavik-docs/1/Hal 1_2-pozlar.xlsx';
  expect(sheet.files[0]).toEqual({ uri, type, title: 'Hal 1_2-pozlar.xlsx', uti });

  picker.files = [{ uri, name: '' }];
  const sheets = [{ name: 'Pozlar', rows: [['1001', 480.5]] }];
  expect(await pickWorkbook('takip.xlsx')).toEqual({ fileName: 'takip.xlsx', sheets });
  picker.files = [];
  expect(await pickWorkbook()).toBeNull();
});

test('a phone that can share nothing says where the workbook is', async () => {
  sheet.isThere = false;
  await saveXlsx(await workbook(1), 'takip.xlsx');
  expect([said, disk.size, sheet.files]).toEqual([['Dosya kaydedildi: takip.xlsx'], 1, []]);
});

test.each([
  ['Plan 1/2: A?.pdf', 'Plan 1_2_ A_.pdf'],
  ['a<>b', 'a_b'],
  ['Plan\u202Efdp.exe', 'Planfdp.exe'],
  ['../liste\n.xlsx', '_liste .xlsx'],
  ['', 'dosya'],
])('the file %j is saved as %s', async (name, saved) => {
  chosen.folder = [];
  await saveB64(name, '', 'QQ==');
  expect(chosen.folder).toEqual([{ name: saved, type: 'application/octet-stream', base64: 'QQ==' }]);
  expect(said).toEqual([`Dosya kaydedildi: ${saved}`]);
});

test('without a folder nothing is saved, and only a failure is told', async () => {
  chosen.folder = null;
  await saveB64('a.pdf', 'application/pdf', 'QQ==');
  expect(said).toEqual([]);
  chosen.folder = new Error('No file manager');
  await saveB64('a.pdf', 'application/pdf', 'QQ==');
  expect(said).toEqual(['İndirilemedi: No file manager']);
});
