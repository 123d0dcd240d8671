import { screen, waitFor } from '@testing-library/react-native';
import { pickWorkbook } from '@/shared/files/pickWorkbook';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { people } from '../../../../standin/people/people';
import ProjCerts from './ProjCerts';
import Workers from './Workers';

const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');
const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  sheet.files.length = 0;
  server = standinInTest('de');
});

/** The name, the head and the first row of the spreadsheet that "Excel" gives, read back. */
async function savedSheet() {
  await press('Excel');
  await waitFor(() => expect(sheet.files).toHaveLength(1));
  picker.files = [{ uri: sheet.files[0]?.uri ?? '', name: '' }];
  const [table] = (await pickWorkbook())?.sheets ?? [];
  return [table?.name, ...(table?.rows ?? []).slice(0, 2).map(row => row.slice(0, 4))];
}

const screens = { projcerts: ProjCerts, workers: Workers };

test('the certificates of the crew, and those that somebody lacks', async () => {
  await openApp('markus', '/projcerts?pid=7', screens);
  await screen.findByText('Anforderung (vorhanden / nötig)');
  await press(/^Status: /);
  await press('Anforderung fehlt', 'radio');
  expect(screen.queryByText('Johannes Eichinger')).toBeNull();
  await screen.findByText('Lukas Hinterhuber');
  expect(await savedSheet()).toEqual([
    'Nachweise',
    ['Name', 'Beruf', 'Bereich', 'EN ISO 9606-1 · 135 (MAG) *'],
    ['Lukas Hinterhuber', 'Monteur', 'Baustelle', ''],
  ]);
  expect(sheet.files[0]?.title).toMatch(/-sertifikalar\.xlsx$/);

  await type('Name, Beruf oder Nachweis suchen…', 'niemand');
  await screen.findByText('Keine Person passt zum Filter.');
});

test('who works on the project, by trade', async () => {
  await openApp('markus', '/workers?pid=7', screens);
  await screen.findByText(/^Monteur · \d+$/);
  await press(/^Bereich: /);
  await press(/^Werkstatt · /, 'radio');
  expect(screen.queryByText(/^Monteur · \d+$/)).toBeNull();
  await screen.findByRole('link', { name: 'Johannes Eichinger' });
  expect(await savedSheet()).toEqual(['Mitarbeiter', ['Name', 'Beruf', 'Arbeitgeber', 'Bereich'], expect.any(Array)]);
  await screen.findByRole('button', { name: 'Aus dem Pool zuweisen' });
});

test('who may only read assigns nobody, and of a project without people the page says so', async () => {
  for (const person of people(server.state)) person.teams = [];
  await openApp('okan', '/projcerts?pid=7', screens);
  await screen.findByText(/^Noch niemand zugewiesen/);
  expect(screen.queryByRole('button', { name: 'Aus dem Pool zuweisen' })).toBeNull();
});
