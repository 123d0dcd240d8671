import { screen, waitFor, within } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { log } from '../../../standin/history/changes';
import { standinInTest } from '../../../standin/inTests';
import type { Account } from '../../../standin/state';
import History from './History';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url: string) => openApp(user, url, { history: History });

/** What was asked for, the latest last. */
const asked = () =>
  server.received
    .filter(({ path }) => path.startsWith('/history.php'))
    .map(({ path }) => decodeURIComponent(path.replace(/^.*json=1&?/, '')));

const me = (name: string) => server.state.users.find(({ username }) => username === name) as Account;

test('a project’s changes are read in German, unfolded and opened', async () => {
  log(server.state, me('selin'), {
    pid: 7,
    module: 'daily',
    entity: 'day',
    action: 'update',
    summary: 'Puantaj 03.05 şantiye: iş türü dağılımı (8 kişi)',
    before: { saat: 8, not: '2030-05-03 geç' },
    after: { saat: 9.5 },
  });
  log(server.state, me('selin'), { pid: 7, module: 'hse', entity: 'x', action: 'delete', summary: 'Yeni bir cümle' });
  const app = await open('markus', '/history?pid=7');
  await press(/Stundenerfassung 03.05 Baustelle: Verteilung nach Arbeitsart/);
  for (const text of ['Stunden', 'Notiz', /vorher 2030-05-03 geç/, /nachher 9.5/]) await screen.findByText(text);
  expect(screen.queryByText('Projekt')).toBeNull();

  const unknown = await screen.findByRole('button', { name: /Yeni bir cümle/ });
  expect(within(unknown).getByText('Gelöscht')).toBeVisible();
  await press(/Yeni bir cümle/);
  await screen.findByText('Keine Einzelheiten erfasst.');

  await press(/Yeni bir cümle/);
  await press('Öffnen');
  await waitFor(() => expect(app.getPathname()).toBe('/daily'));
});

test('a choice takes along what was typed, and the filters go again', async () => {
  await open('selin', '/history');
  await type('Suche…', '%20');
  await choose('Alle Bereiche', 'Qualität');
  await screen.findByText(/Qualitätsstichprobe: 20 %/);
  expect(asked().at(-1)).toBe('m=quality&q=%20');
  expect(screen.getByLabelText('Suche…')).toHaveDisplayValue('%20');
  // He finds what he reads.
  await retype('Suche…', 'stichprobe');
  await press('Anzeigen');
  await screen.findByText(/Qualitätsstichprobe: 20 %/);

  await retype('Suche…', 'nirgends');
  await press('Anzeigen');
  await screen.findByText('Keine Änderungen zu dieser Auswahl.');
  expect(await screen.findByRole('button', { name: 'PDF' })).toBeDisabled();
  await press('Filter zurücksetzen');
  await screen.findByText(/^Die neuesten 150 Änderungen/);
  expect(screen.queryByText('Filter zurücksetzen')).toBeNull();
});

test('older changes join those on the page, also after a failure', async () => {
  await open('selin', '/history');
  await screen.findByText(/^Die neuesten 150 Änderungen/);
  await type('Suche…', 'halb');
  server.fail('/history.php', 'lostRequest');
  await press('Ältere laden');
  await screen.findByText(/Laden fehlgeschlagen/);
  await press('Ältere laden');
  await screen.findByText(/^Änderungen: 2\d\d/);
  expect(asked().slice(-2)).toEqual(['n=300', 'n=300']);
  expect(screen.getByLabelText('Suche…')).toHaveDisplayValue('halb');
  expect(screen.queryByText('Ältere laden')).toBeNull();
});
