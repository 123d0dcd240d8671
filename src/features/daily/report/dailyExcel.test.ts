import { addDays, mondayOf, today } from '@/core/dates';
import { sum } from '@/core/figures';
import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { readWorkbook } from '@/shared/files/readWorkbook';
import { standinInTest } from '../../../../standin/inTests';
import { readWeek } from '../week/records';
import { dailyExcel, dailyExportRows } from './dailyExcel';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest('de');
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['day.', 'common.']);
});

const HEAD = ['Projekt', 'Datum', 'KW', 'Bereich', 'Nachtrag', 'Mitarbeiter', 'Arbeit', 'Typ', 'Stunden', 'Status'];
const line = (...cells: (string | number | null)[]) => ['2417', '2030-05-06', '19', ...cells];

test.each([
  [
    line('Baustelle', 'NT-02', 'Ayşe', '(nicht verteilt)', null, '7,5', 'freigegeben'),
    line('Baustelle', 'NT-02', 'Ayşe', 'nicht aufgeteilt', '', 7.5, 'Freigegeben'),
  ],
  [
    line('Werkstatt', null, 'Radu', 'offen', 'profil', '8.25', 'offen'),
    line('Werkstatt', '', 'Radu', 'offen', 'Profilstahl', 8.25, 'Wartet auf Freigabe'),
  ],
  [
    line('Lager', null, 'Radu', 'constructor', 'toString', '1.234,5', 'neu'),
    line('Lager', '', 'Radu', 'constructor', 'toString', '1.234,5', 'neu'),
  ],
  [line('Lager'), line('Lager', '', '', '', '', 0, '')],
])('%j', (sent, shown) => {
  expect(dailyExportRows([HEAD, [], [null, ''], sent], { profil: 'Profilstahl' })).toEqual([HEAD, shown]);
});

test('the sheet of a week adds up to the hours of the screen; a lost connection leaves no file', async () => {
  const week = readWeek(await api(`/api/daily.php?a=week&pid=7&date=${addDays(mondayOf(today()), -7)}`));
  server.fail('/api/daily.php?a=export', 'lostRequest');
  await expect(dailyExcel(7, week)).rejects.toThrow('Keine Verbindung');
  server.fail('/api/daily.php?a=export', 'noJson');
  await expect(dailyExcel(7, week)).rejects.toThrow('Datei');
  expect(disk.size).toBe(0);

  server.fail('/api/daily.php?a=export', 'sessionOver');
  await dailyExcel(7, week);
  const [{ uri = '', title = '' } = {}] = sheet.files;
  expect(title).toBe(`TAVIK-7-${week.mon}.xlsx`);
  const [{ name, rows } = { name: '', rows: [] }] = await readWorkbook(disk.get(uri) ?? '');
  expect([name, rows[0]]).toEqual(['TAVIK', HEAD]);
  expect(sum(rows.slice(1), row => row[8] as number)).toBeCloseTo(week.summary.total);
});
