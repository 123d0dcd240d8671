import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { finances } from '../../../../standin/finance/finances';
import { standinInTest } from '../../../../standin/inTests';
import { pagesOf } from '../../../../standin/menus';
import { addPost, responsible } from '../../../../standin/setup/people/responsible';
import type { Account } from '../../../../standin/state';
import { levelOf, setLevel } from '../../../../standin/users/access';
import ProjectSetup from '../project/ProjectSetup';
import Access from './Access';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url = '/projectsetup?pid=7&step=resp') =>
  openApp(user, url, { projectsetup: ProjectSetup, setupaccess: Access });
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}`));
const userOf = (name: string) => server.state.users.find(user => user.name === name) as Account;

test('somebody new gets an account, once, and his password is shown until he presses the button', async () => {
  await open('markus');
  await press('Hinzufügen: Einkauf · Baustelle');
  await press('Neue Person');
  // Only looking around is nothing to lose.
  await press('Schließen');
  await press('Hinzufügen: Einkauf · Baustelle');
  await press('Neue Person');
  await type('Vor- und Nachname', 'Huber');
  await pressAll('Hinzufügen');
  await screen.findByText('Bitte Vor- und Nachnamen eingeben.');
  await retype('Vor- und Nachname', 'Anna Huber');
  await pressAll('Hinzufügen');
  await screen.findByText('anna.huber');
  await press('OK');
  expect(screen.queryByText('anna.huber')).toBeNull();
  expect(userOf('Anna Huber')).toMatchObject({ role: 'purchasing', must_change_pw: true });
  expect(levelOf(userOf('Anna Huber'), 7)).toBe('r');
  expect(responsible(server.state, 7).at(-1)).toMatchObject({ role: 'sa', area: 'site' });
});

test('whoever has an account already gets no second one', async () => {
  await open('markus');
  await press('Hinzufügen: Einkauf · Baustelle');
  await press('Neue Person');
  await type('Vor- und Nachname', 'okan şimşek');
  const before = server.state.users.length;
  await press('Hinzufügen');
  await screen.findByText('Ist es diese Person?');
  await press('Abbrechen');
  expect(sent('resp_add')).toHaveLength(0);
  await press('Hinzufügen');
  await press('Ja, diese Person');
  await waitFor(() => expect(responsible(server.state, 7).at(-1)?.user.name).toBe('Okan Şimşek'));
  expect(server.state.users).toHaveLength(before);
});

test('after a lost answer the second press makes no second account, and says what became of the password', async () => {
  await open('markus');
  await press('Hinzufügen: Einkauf · Baustelle');
  await press('Neue Person');
  await type('Vor- und Nachname', 'Anna Huber');
  server.fail('/api/kurulum.php?a=resp_add', 'lostReply');
  await pressAll('Hinzufügen', 'Hinzufügen');
  await screen.findByText(/^Die Person ist eingetragen, aber die Antwort ging verloren/);
  expect(sent('resp_add')).toHaveLength(1);
});

test('who was chosen after a name had been typed is still the one when the sheet opens again', async () => {
  await open('markus');
  await press('Hinzufügen: Einkauf · Baustelle');
  await press('Neue Person');
  await type('Vor- und Nachname', 'Anna Huber');
  await press('Benutzer');
  await press(/^Okan/, 'radio');
  server.isOffline = true;
  await pressAll('Hinzufügen', 'Schließen', 'Später senden');
  server.isOffline = false;
  await pressAll('Ansehen', 'Seite öffnen');
  expect(screen.getByRole('radio', { name: /^Okan/ })).toBeChecked();
});

test('a project names a company for the work that it has', async () => {
  await open('markus');
  await screen.findByText(/^Montage: /);
  server.state.steel(7).scope = 'shop';
  await open('markus');
  await screen.findByText('Nur Werkstatt');
  expect(screen.queryByText(/^Montage: /)).toBeNull();
});

const rates = () => finances(server.state, 7).rates;

twoPeople('what an hour costs', {
  async open() {
    await open('markus');
    await press('Bearbeiten');
    await screen.findByLabelText('TAVIK DE · Werkstatt');
  },
  change: () => retype('TAVIK DE · Werkstatt', '53,50'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/kurulum.php?a=co_save', how),
  rival: () => Object.assign(rates(), { 'tavik_de:shop': 60 }),
  other: () => Object.assign(rates(), { 'tavik_de:site': 61 }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== 7);
  },
  hasMine: () => rates()['tavik_de:shop'] === 53.5,
  hasRival: () => rates()['tavik_de:shop'] === 60,
  hasOther: () => rates()['tavik_de:site'] === 61,
});

test('whoever may write changes the setup from then on', async () => {
  await open('markus', '/setupaccess?pid=7');
  await press('Person hinzufügen');
  await press(/^Fatma/, 'radio');
  await press('Schreiben');
  await pressAll('Hinzufügen');
  await screen.findByText('Zugriff gegeben.');
  expect(levelOf(userOf('Fatma İnce'), 7)).toBe('w');
  expect(pagesOf(userOf('Fatma İnce'), 7)).toContain('setup');
  expect(screen.getByText(/^Projektzugriff hinzugefügt: Fatma İnce/)).toBeVisible();
});

test('somebody whom a colleague has let in meanwhile keeps what he may do', async () => {
  await open('markus', '/setupaccess?pid=7');
  await press('Person hinzufügen');
  await press(/^Fatma/, 'radio');
  setLevel(server.state, userOf('Selin Aydın'), userOf('Fatma İnce'), 7, 'w');
  await pressAll('Hinzufügen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(levelOf(userOf('Fatma İnce'), 7)).toBe('w');
});

test('whoever is taken off a responsibility is asked about, and goes once', async () => {
  const petra = () => responsible(server.state, 7).some(({ user }) => user.name === 'Petra Schönfelder');
  await open('markus');
  await press('Petra Schönfelder entfernen');
  await press('Abbrechen');
  server.fail('/api/kurulum.php?a=resp_del', 'lostRequest');
  await pressAll('Petra Schönfelder entfernen', 'Löschen', 'OK');
  expect(petra()).toBe(true);
  server.fail('/api/kurulum.php?a=resp_del', 'lostReply');
  await pressAll('Petra Schönfelder entfernen', 'Löschen');
  expect(screen.queryByText('Petra Schönfelder')).toBeNull();
  expect(petra()).toBe(false);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('nobody who answers for a project by now is taken out of it unseen', async () => {
  await open('markus', '/setupaccess?pid=7');
  await press('Zugriff entziehen: Ingrid Löwenstein');
  addPost(server.state, 7, { role: 'kp', area: 'site', user: userOf('Ingrid Löwenstein') });
  await pressAll('Zugriff entziehen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(access('Ingrid Löwenstein')).not.toBe('');
});

const access = (name: string) => levelOf(userOf(name), 7);
const give = (name: string, level: '' | 'r') => setLevel(server.state, userOf('Selin Aydın'), userOf(name), 7, level);

// Of the last one in the list.
twoPeople('what somebody may do in a project', {
  async open() {
    await open('markus', '/setupaccess?pid=7');
    await screen.findByText('Ingrid Löwenstein');
  },
  change: async () => {},
  save: () => pressAll('Schreiben', 'OK'),
  fail: how => server.fail('/api/kurulum.php?a=access_set', how),
  rival: () => give('Ingrid Löwenstein', ''),
  other: () => give('Fatma İnce', 'r'),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== 7);
  },
  hasMine: () => access('Ingrid Löwenstein') === 'w',
  hasRival: () => access('Ingrid Löwenstein') === '',
  hasOther: () => access('Fatma İnce') !== '',
  canRepeat: false,
});
