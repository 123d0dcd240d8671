import { screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { clearDataCache } from '@/core/data/cache';
import Home from '@/features/home/Home';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople, wake } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { filesOf } from '../../../standin/projects/office';
import { punchPoints } from '../../../standin/quality/punch/points';
import { PASSWORD } from '../../../standin/users/sample';
import Projects from './Projects';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  clearDataCache();
  server = standinInTest();
});

const open = (user: string) => openApp(user, '/projects', { projects: Projects, index: Home });

const project = (number: string) => server.state.projects.find(each => each.number === number);
const sent = () => server.received.filter(({ method, path }) => method === 'POST' && path.startsWith('/api/home.php'));

test('a new project goes on to its set-up, and a stray tap loses nothing of it', async () => {
  const router = await open('markus');
  await press('Neues Projekt');
  await type('Projektname *', ' ');
  expect(screen.queryByPlaceholderText('Name des neuen Kunden')).toBeNull();
  await press('Anlegen und zur Einrichtung');
  expect(screen.getByRole('alert')).toHaveTextContent('Projektname erforderlich.');
  await type('Projektname *', 'Recyclinghof Straubing');
  await type('Projekt-Nr.', '2701');

  await press('Schließen');
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  // It is there, though its maker is told of a failure.
  server.fail('/api/home.php', 'gateway');
  await press('Anlegen und zur Einrichtung');
  expect(await screen.findByRole('alert')).toHaveTextContent(/HTTP 502/);

  await press('Anlegen und zur Einrichtung');
  await waitFor(() => expect(router.getPathname()).toBe('/projectsetup'));
  expect(server.state.projects.filter(({ number }) => number === '2701')).toHaveLength(1);
  expect(router.getSearchParams()).toEqual({ pid: String(project('2701')?.id) });
  expect(project('2701')).toMatchObject({ name: 'Recyclinghof Straubing', phase: 'hazirlik' });
});

test('what is changed of a project shows in the list and on the home screen, and undoes nothing of a colleague', async () => {
  await open('markus');
  const row = within(await screen.findByRole('link', { name: /^2417/ }));
  Object.assign(filesOf(server.state)[0] ?? {}, { shop_chief_name: 'Tuğba Öztürk' });
  await userEvent.press(row.getByRole('button', { name: 'Bearbeiten' }));
  await press(/^Auftraggeber/);
  await press('+ Neuer Kunde', 'radio');
  await type('Name des neuen Kunden', 'Hafenverwaltung Regensburg');
  await userEvent.clear(screen.getByLabelText('Bauleiter'));
  await type('Bauleiter', 'isik');
  await press('Mehmet Işık');
  await press('Speichern');

  await screen.findByText('Gespeichert.');
  expect(screen.queryByText(/^Rohrleitungsbau/)).toBeNull();
  expect(filesOf(server.state)[0]?.shop_chief_name).toBe('Tuğba Öztürk');
  await screen.findByText(/^Hafenverwaltung Regensburg · /);
  await press('Start', 'tab');
  await screen.findByText('Hafenverwaltung Regensburg');
});

const hall = () => filesOf(server.state)[0] as ReturnType<typeof filesOf>[0];

twoPeople('the data of a project', {
  async open() {
    await open('markus');
    const row = within(await screen.findByRole('link', { name: /^2417/ }));
    await userEvent.press(row.getByRole('button', { name: 'Bearbeiten' }));
  },
  change: () => retype('Bauleiter', 'Ute Voss'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('POST /api/home.php?a=projects', how),
  rival: () => Object.assign(hall(), { site_chief_name: 'Ali Kurt' }),
  other: () => Object.assign(hall(), { location: 'Kai 3' }),
  remove: () => Object.assign(hall().entry, { completed: true }),
  hasMine: () => hall().site_chief_name === 'Ute Voss',
  hasRival: () => hall().site_chief_name === 'Ali Kurt',
  hasOther: () => hall().location === 'Kai 3',
});

test('a project with something open is completed only with a reason', async () => {
  await open('selin');
  async function complete() {
    const row = within(await screen.findByRole('link', { name: /^2417/ }));
    await userEvent.press(row.getByRole('button', { name: 'Bearbeiten' }));
    await press(/^Projektphase/);
    await press('Abgeschlossen', 'radio');
  }

  await complete();
  // Nobody knows whether something is open: the user decides, and the server has the last word.
  server.fail('/api/qual.php', 'lostRequest', 2);
  await press('Speichern');
  await screen.findByText(/^Projekt abschließen\?/);
  await press('Abbrechen');
  expect(sent()).toEqual([]);
  await press('Speichern');
  await press('Speichern');

  const question = 'Noch nicht alles erledigt · 2417';
  await screen.findByText(question);
  await press('Abbrechen');
  expect(screen.queryByText(question)).toBeNull();
  expect(project('2417')?.completed).toBe(false);

  await complete();
  await press('Speichern');
  await screen.findByText(question);
  await type('Begründung', 'zu kurz  ');
  await press('Trotzdem abschließen');
  expect(screen.getByRole('alert')).toHaveTextContent('Bitte mindestens 10 Zeichen eingeben');
  expect(project('2417')?.completed).toBe(false);
  await type('Begründung', 'Rest übernimmt der Bauherr');
  // His reason says nothing of what a colleague has found since.
  const points = punchPoints(server.state, 7);
  points.push({ ...(points[0] as (typeof points)[0]), id: 999, key: 'new', done: false });
  await press('Trotzdem abschließen');
  expect(await screen.findByRole('alert')).toHaveTextContent('Inzwischen hat jemand anderes gespeichert');
  expect(project('2417')?.completed).toBe(false);
  await press('Trotzdem abschließen');
  await screen.findByText(/^Projekt als abgeschlossen markiert/);
  await screen.findByRole('tab', { name: 'Abgeschlossen (2)', selected: true });
  expect(project('2417')?.completed).toBe(true);

  await userEvent.press(
    within(screen.getByRole('link', { name: /^2417/ })).getByRole('button', { name: 'Wieder öffnen' }),
  );
  await press('Wieder öffnen');
  await screen.findByText('Projekt wieder geöffnet.');
  expect(project('2417')).toMatchObject({ completed: false, phase: 'montaj' });
});

test('a project is deleted by its number, restored, and deleted for good with the password', async () => {
  await open('selin');
  const row = within(await screen.findByRole('link', { name: /^2503/ }));
  await userEvent.press(row.getByRole('button', { name: /^Löschen/ }));
  await press('In den Papierkorb');
  expect(screen.getByRole('alert')).toHaveTextContent('Zur Bestätigung die Projektnummer eingeben: 2503');
  const number = /^Zur Bestätigung/;
  await type(number, '2417');
  await press('In den Papierkorb');
  expect(await screen.findByRole('alert')).toHaveTextContent('Das ist nicht die Nummer des Projekts.');
  expect(screen.getByLabelText(number)).toHaveDisplayValue('2417');
  await userEvent.clear(screen.getByLabelText(number));
  await type(number, '2503');
  await press('In den Papierkorb');
  await screen.findByText(/^Projekt in den Papierkorb verschoben/);
  expect(project('2503')).toBeUndefined();

  await screen.findByRole('tab', { name: 'Papierkorb (2)', selected: true });
  const restore = await screen.findAllByRole('button', { name: 'Wiederherstellen' });
  await userEvent.press(restore[0] as (typeof restore)[0]);
  await press('Wiederherstellen');
  await screen.findByText('Projekt wiederhergestellt.');
  expect(project('2503')).toBeDefined();

  await screen.findByRole('tab', { name: 'Papierkorb (1)' });
  await press('Endgültig löschen');
  await type(number, '2599');
  await press('Endgültig löschen');
  expect(screen.getByRole('alert')).toHaveTextContent('Ihr Passwort (Admin)');
  await type('Ihr Passwort (Admin)', PASSWORD);
  await press('Endgültig löschen');
  await screen.findByText(/Sicherung vor dem Löschen: tavik-state\/deleted-projects\/2599/);
  await screen.findByText('Der Papierkorb ist leer.');
  await press(/^Aktiv/, 'tab');
  expect(screen.queryByRole('tab', { name: /^Papierkorb/ })).toBeNull();
  expect(screen.queryByText(/Sicherung/)).toBeNull();
});

test('a project that has no number yet is deleted without one', async () => {
  Object.assign(project('2503') ?? {}, { number: '' });
  await open('selin');
  const row = within(await screen.findByRole('link', { name: /Şişli/ }));
  await userEvent.press(row.getByRole('button', { name: /^Löschen/ }));
  await press('In den Papierkorb');
  await screen.findByText(/^Projekt in den Papierkorb verschoben/);
});

test('a load that failed can be repeated; who may not see the projects is told so', async () => {
  server.fail('/api/home.php', 'broken');
  await open('markus');
  await screen.findByText(/HTTP 500/);
  // His role was changed a moment ago.
  const markus = server.state.users.find(({ username }) => username === 'markus');
  if (markus) markus.role = 'quality_inspector';
  await press('Erneut versuchen');
  await screen.findByText('Kein Zugriff auf diese Seite');
});

test('what a colleague has changed of a project is told before it goes to the bin, though the list has loaded since', async () => {
  jest.spyOn(AppState, 'addEventListener');
  await open('selin');
  await userEvent.press(
    within(await screen.findByRole('link', { name: /^2503/ })).getByRole('button', { name: /^Löschen/ }),
  );
  await type(/^Zur Bestätigung/, '2503');
  Object.assign(project('2503') ?? {}, { name: 'Doch beauftragt' });
  await wake();
  await press('In den Papierkorb');
  expect(await screen.findByRole('alert')).toHaveTextContent('Inzwischen hat jemand anderes gespeichert');
  expect(project('2503')).toBeDefined();
});

test('a project that a colleague has taken out of the bin is not deleted for good', async () => {
  const binned = filesOf(server.state).find(({ entry }) => entry.number === '2503');
  Object.assign(binned ?? {}, { deleted: { at: '2026-12-30', by: 'Selin Aydın' } });
  await open('selin');
  await press(/^Papierkorb/, 'tab');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Endgültig löschen' }))[0] as never);
  await type(/^Zur Bestätigung/, '2503');
  await type('Ihr Passwort (Admin)', PASSWORD);
  Object.assign(binned ?? {}, { deleted: undefined });
  await pressAll('Endgültig löschen', 'Endgültig löschen');
  await screen.findByText('Projekt wiederhergestellt.');
  expect(filesOf(server.state)).toContain(binned);
});
