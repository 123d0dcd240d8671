import { screen, waitFor } from '@testing-library/react-native';
import { session } from '@/core/session/session';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { customers } from '../../../../standin/customers/customers';
import { standinInTest } from '../../../../standin/inTests';
import { filesOf, type ProjectFile } from '../../../../standin/projects/office';
import type { Account } from '../../../../standin/state';
import { setLevel } from '../../../../standin/users/access';
import ProjectSetup from './ProjectSetup';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, pid: number) => openApp(user, `/projectsetup?pid=${pid}`, { projectsetup: ProjectSetup });

const file = (pid: number) => filesOf(server.state).find(({ entry }) => entry.id === pid) as ProjectFile;
const saves = () => server.received.filter(({ path }) => path.includes('a=info_save'));

test('a new client is created once, with the people of his who have a name', async () => {
  await open('selin', 15);
  await choose(/^Kunde:/, '+ Neuer Kunde');
  await press('Speichern');
  await screen.findByText('Bitte den Namen des neuen Kunden eingeben.');
  await type('Name des neuen Kunden', 'Wertstoffhof Kelheim');
  await press('Person hinzufügen');
  await type('E-Mail', 'bauhof@kelheim.example');
  await press('Speichern');
  await screen.findByText('Eine Person hat noch keinen Namen.');
  expect(saves()).toEqual([]);
  await type('Name', 'Georg Huber');

  server.fail('/api/kurulum.php?a=info_save', 'lostReply');
  await pressAll('Speichern', 'OK', 'Speichern');
  await screen.findByText(/^Gespeichert\./);
  expect(customers(server.state).filter(({ name }) => name === 'Wertstoffhof Kelheim')).toHaveLength(1);
  expect(file(15)).toMatchObject({ client: 'Wertstoffhof Kelheim', contacts: [{ name: 'Georg Huber' }] });
});

test('people of the client may stand there before he is chosen', async () => {
  Object.assign(file(15), { client: '', contacts: [] });
  await open('selin', 15);
  await press('Person hinzufügen');
  await type('Name', 'Georg Huber');
  await press('Speichern');
  // What is missing stands by the button, what comes next in the message.
  await screen.findByText('Gespeichert. Nächster Schritt: Projektdaten');
  expect(screen.getAllByText('Es fehlt:').length).toBe(1);
  screen.getByText(/^Kunde/);
  screen.getByRole('button', { name: /^Georg Huber/ });
});

test('a project in preparation is started after a question that names what is missing', async () => {
  file(15).entry.phase = 'hazirlik';
  const app = await open('selin', 15);
  await retype('Projektname', 'Neu');
  await press('Projekt starten');
  await screen.findByText('Nicht gespeicherte Änderungen verwerfen?');
  await press('Abbrechen');
  expect(screen.getByLabelText('Projektname')).toHaveDisplayValue('Neu');
  await press('Projekt starten');
  await press('Ja');
  await screen.findByText(/^Noch fehlt: Projektdaten/);
  await press('Projekt starten');
  await screen.findByText(/^Das Projekt läuft\. Arbeit wird unter/);
  expect(file(15).entry.phase).toBe('imalat');
  expect(screen.queryByRole('button', { name: 'Projekt starten' })).toBeNull();
  await press('Ausgeführte Arbeiten');
  expect(app.getPathnameWithParams()).toBe('/workdone?pid=15');
});

test('a step opens in its place, or leads to a page of its own', async () => {
  const app = await open('markus', 7);
  await retype('Projektname', 'Neu');
  await press('Alle');
  await press(/Firmen und Verantwortliche/, 'link');
  await press('Abbrechen');
  expect(screen.getByLabelText('Projektname')).toHaveDisplayValue('Neu');
  await press(/Firmen und Verantwortliche/, 'link');
  await press('Ja');
  await screen.findByText('Kosten je Stunde');
  expect(app.getPathnameWithParams()).toBe('/projectsetup?pid=7&step=resp');
  expect(screen.queryByRole('link', { name: /Termine/ })).toBeNull();
});

test('whoever was let into the setup alone is led to no page that is closed to him', async () => {
  const [selin, fatma] = ['selin', 'fatma'].map(name => server.state.users.find(({ username }) => username === name));
  setLevel(server.state, selin as Account, fatma as Account, 7, 'w');
  await open('fatma', 7);
  await press('Alle');
  await waitFor(() => expect(screen.getByRole('link', { name: /Terminplan/ })).toBeDisabled());
  expect(screen.getByRole('link', { name: /Termine/ })).toBeEnabled();
});

test('an address with the step of another page leads there', async () => {
  const app = await openApp('markus', '/projectsetup?pid=7&step=dates', { projectsetup: ProjectSetup });
  await press('Termine');
  expect(app.getPathnameWithParams()).toBe('/setupdates?pid=7');
});

test('who may only read finds nothing to change', async () => {
  await open('emre', 7);
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

twoPeople("a project's data", {
  async open() {
    await open('markus', 7);
    await screen.findByLabelText('Projektname');
  },
  change: () => retype('Projektname', 'Neu'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/kurulum.php?a=info_save', how),
  rival: () => Object.assign(file(7).entry, { name: 'Halle 3' }),
  other: () => Object.assign(file(7), { location: 'Hafen 1' }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== 7);
  },
  hasMine: () => file(7).entry.name === 'Neu',
  hasRival: () => file(7).entry.name === 'Halle 3',
  hasOther: () => file(7).location === 'Hafen 1',
});

test('the menus know the new name', async () => {
  await open('markus', 7);
  await retype('Projektname', 'Halle Nord');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  await waitFor(() => expect(session.read().me?.projects.find(({ id }) => id === 7)?.name).toBe('Halle Nord'));
});
