import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import type { Account } from '../../../standin/state';
import { setProjects } from '../../../standin/users/access';
import { deleteAccount } from '../../../standin/users/accounts';
import { companies } from '../../../standin/users/companies';
import { roles, setRole } from '../../../standin/users/roles';
import Users from './Users';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/users${query}`, { users: Users });
const userOf = (name: string) => server.state.users.find(({ username }) => username === name) as Account;
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`users.php?a=${action}`)).length;

test('an administrator finds people, approves one, rejects none by mistake, and brings one back', async () => {
  await open('selin');
  await screen.findByText('Selin Aydın');
  expect(screen.queryByText('Ingrid Löwenstein')).toBeNull();
  await retype('Name, Benutzername, E-Mail…', 'Konstantinos');
  await screen.findByText('Keine Benutzer gefunden.');
  await retype('Name, Benutzername, E-Mail…', 'INGRID low');
  await screen.findByText('Ingrid Löwenstein');

  await press(/^Wartend/, 'tab');
  await press('Ablehnen');
  await press('Abbrechen');
  expect(userOf('konstantinos').status).toBe('pending');
  await press('Freigeben');
  await press(/^Alle Projekte/, 'checkbox');
  server.fail('/api/users.php?a=approve', 'lostReply');
  await press('Freigeben');
  await screen.findByText('Keine offenen Registrierungen.');
  expect(userOf('konstantinos')).toMatchObject({ status: undefined, all: true });
  expect(sent('approve')).toBe(1);

  await press(/^Gesperrt/, 'tab');
  await press('Wieder aktivieren');
  await screen.findByText('Konto ist wieder aktiv.');
  expect(userOf('wolfgang').status).toBeUndefined();
  await press('Benutzer', 'tab');
  await screen.findByText('Ingrid Löwenstein');
});

test('an account is made once, also after a lost answer, and no password stays on the phone', async () => {
  await open('selin', '?person=103&name=%C4%B0brahim%20%C5%9Eahin&company=tavik_tr');
  expect((await screen.findByLabelText('Name *')).props.value).toBe('İbrahim Şahin');
  await retype('Benutzername *', 'Ibrahim');
  await retype('Passwort *', 'Kran203');
  await choose(/^Rolle/, 'Baustelle (nur Handy)');
  await press('Speichern');
  await screen.findByText('Das Passwort braucht mindestens 8 Zeichen.');
  await retype('Passwort *', 'Kran2030');
  server.fail('/api/users.php?a=create', 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  const kept = () => [...disk.values()].map(file => Buffer.from(file).toString()).join();
  await waitFor(() => expect(kept()).toContain('Ibrahim'));
  expect(kept()).not.toContain('Kran203');
  await press('Speichern');
  await screen.findByText(/^Das Konto wurde schon beim ersten Versuch angelegt/);
  expect(server.state.users.filter(({ name }) => name === 'İbrahim Şahin')).toMatchObject([{ person: 103 }]);
  await press('Passwort erzeugen');
  await press('Schließen');
  await press('Abbrechen');
  const made: string = screen.getByLabelText('Neues Passwort').props.value;
  server.fail('/api/users.php?a=reset_password', 'lostReply');
  await press('Speichern');
  await screen.findByText(/neue Passwort gilt vielleicht schon/);
  await press('Speichern');
  await screen.findByText('Das neue Passwort gilt.');
  expect(userOf('ibrahim')).toMatchObject({ password: made, must_change_pw: true });

  // The button opens a blank form.
  await press('Benutzer anlegen');
  expect((await screen.findByLabelText('Name *')).props.value).toBe('');
  await retype('Name *', 'Ali Kaya');
  await retype('Benutzername *', 'Ali');
  await retype('Passwort *', 'Kran2031');
  await choose(/^Rolle/, 'Einkauf');
  await press('Speichern');
  await screen.findByText('Konto angelegt.');
  expect(screen.queryByText(/Kran2031/)).toBeNull();
  expect(userOf('ali')).toMatchObject({ password: 'Kran2031', role: 'purchasing', person: expect.any(Number) });
});

test('a new account whose answer got lost keeps what a colleague has changed in it', async () => {
  await open('selin');
  await press('Benutzer anlegen');
  await retype('Name *', 'Ali Kaya');
  await retype('Benutzername *', 'Ali');
  await retype('Passwort *', 'Kran2031');
  await choose(/^Rolle/, 'Einkauf');
  server.fail('/api/users.php?a=create', 'lostReply');
  await pressAll('Speichern');
  setRole(server.state, userOf('ali'), 'viewer');
  await retype('E-Mail', 'ali@tavik.example');
  await pressAll('Speichern', 'Ersten ändern');
  await screen.findByText(/^Das Konto wurde schon beim ersten Versuch angelegt/);
  expect(userOf('ali')).toMatchObject({ role: 'viewer', email: 'ali@tavik.example' });
});

test('whoever comes for somebody who has an account already finds that', async () => {
  userOf('ingrid').person = 103;
  await open('selin', '?person=103&name=Ingrid');
  expect((await screen.findByLabelText('Benutzername')).props.value).toBe('ingrid');
});

test('whoever may only write changes neither administrators nor rights, and nobody opens a closed door', async () => {
  await open('friederike');
  await press(/^Selin Aydın/);
  await screen.findByText('Dieses Konto können nur Administratoren ändern.');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
  await press('Schließen');
  await press(/^Wartend/, 'tab');
  await screen.findByText('Wartet auf einen Administrator');
  expect(screen.queryByRole('button', { name: 'Freigeben' })).toBeNull();
  await press(/^Rollen/, 'tab');
  await press(/^Ansehen: Projektleit/);
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

test.each([
  ['ingrid', 'Nur zur Ansicht.'],
  ['markus', 'Kein Zugriff auf diese Seite'],
])('%s reads at most', async (name, text) => {
  await open(name, '?person=103');
  await screen.findByText(text);
  expect(screen.queryByRole('button', { name: 'Benutzer anlegen' })).toBeNull();
});

test('the absence is saved without the form around it, and with it', async () => {
  await open('selin');
  await press(/^TAVIK DE/);
  await press(/^Dr.-Ing. Friederike/);
  await retype('E-Mail', 'f@tavik.example');
  await press(/^Abwesenheit und Vertretung/);
  await choose(/^Vertretung/, 'Markus Brandstätter');
  await press('Abwesenheit speichern');
  await waitFor(() => expect(userOf('friederike').away?.deputy).toBe(userOf('markus').id));
  expect(screen.getByLabelText('E-Mail').props.value).toBe('f@tavik.example');
  await choose(/^Vertretung/, 'Keine Vertretung');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(userOf('friederike')).toMatchObject({ email: 'f@tavik.example', away: { deputy: 0 } });
});

const markus = () => userOf('markus');

async function openMarkus() {
  await open('selin');
  await press(/^TAVIK DE/);
  await press(/^Markus/);
  await screen.findByText('Passwort zurücksetzen');
}

test('a new password for somebody who has lost his is no sign of a lost connection', async () => {
  await openMarkus();
  await press('Passwort zurücksetzen');
  await screen.findByLabelText('Neues Passwort');
  expect(screen.queryByText(/schon beim ersten Versuch/)).toBeNull();
});

twoPeople('an account', {
  open: openMarkus,
  change: () => retype('E-Mail', 'mine@tavik.example'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/users.php?a=update', how),
  rival: () => Object.assign(markus(), { email: 'rival@tavik.example' }),
  other: () => setProjects(server.state, markus(), { all: false, projects: [3] }),
  remove: () => deleteAccount(server.state, markus()),
  hasMine: () => markus()?.email === 'mine@tavik.example',
  hasRival: () => markus()?.email === 'rival@tavik.example',
  hasOther: () => markus()?.projects.join() === '3',
});

test('projects are ticked beside those that a colleague takes away', async () => {
  await openMarkus();
  await press(/Wertstoffhof/, 'checkbox');
  setProjects(server.state, markus(), { all: false, projects: [7] });
  await press('Speichern');
  await waitFor(() => expect(markus().projects).toEqual([7, 15]));
});

test('a completed project that was unticked by mistake can be ticked again', async () => {
  await open('selin');
  await press(/^Tuncay/);
  await press(/^2311/, 'checkbox');
  await press(/^2311/, 'checkbox');
  expect(screen.getByRole('checkbox', { name: /^2311/ })).toBeChecked();
});

test('whoever is no administrator any more opens only the projects that he gets now', async () => {
  setRole(server.state, markus(), 'admin');
  setProjects(server.state, markus(), { all: true, projects: [] });
  await openMarkus();
  await choose(/^Rolle/, 'Prüfer');
  await press(/Wertstoffhof/, 'checkbox');
  await press('Speichern');
  await waitFor(() => expect(markus()).toMatchObject({ role: 'quality_inspector', all: false, projects: [15] }));
});

for (const [deed, ...buttons] of [
  ['deleted', 'Löschen', 'Löschen'],
  ['taken out of use', 'Sperren'],
]) {
  seenWhole(`an account that is ${deed}`, {
    open() {
      Object.assign(markus(), { birth_date: '1979-05-04' });
      return openMarkus();
    },
    decide: () => pressAll('OK', ...buttons),
    stored: markus,
    isDone: () => !markus() || markus().status === 'disabled',
    hidden: ['last_seen', 'last_login'],
  });
}

test('a role of the company is made, changed beside a colleague, and deleted after a question', async () => {
  const own = () => roles(server.state).find(({ kind }) => kind === 'custom');
  await open('selin');
  await press(/^Rollen/, 'tab');
  await press('Neue Rolle');
  await retype('Name der Rolle (TR)', 'Vardiya amiri');
  server.fail('/api/users.php?a=role_save', 'lostReply');
  await pressAll('Speichern');
  await press('Speichern');
  await press('Bearbeiten: Vardiya amiri');
  expect(roles(server.state).filter(({ kind }) => kind === 'custom')).toHaveLength(1);
  await retype('DE', 'Schichtleiter');
  Object.assign(own() ?? {}, { perms: { hse: 'r' } });
  await press('Speichern');
  await press('Bearbeiten: Schichtleiter');
  expect(own()).toMatchObject({
    base: 'site_manager',
    perms: { hse: 'r' },
    names: ['Vardiya amiri', 'Schichtleiter', ''],
  });
  await press('Löschen');
  await press('Abbrechen');
  expect(own()).toBeDefined();
  await press('Löschen');
  Object.assign(own() ?? {}, { perms: { hse: 'w' } });
  await pressAll('Löschen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  server.fail('/api/users.php?a=role_delete', 'lostReply');
  await pressAll('OK', 'Löschen', 'Löschen');
  await screen.findByText('Rolle gelöscht.');
  expect(own()).toBeUndefined();
});

test('a partner is added once, for one of the own companies', async () => {
  await open('selin');
  await press(/^Firmen/, 'tab');
  await press('Firma hinzufügen');
  await retype('Name der Firma *', 'Kranverleih Passau');
  await press('Speichern');
  await screen.findByText('Wählen Sie, für welche Firma sie arbeitet.');
  await choose(/^Arbeitet für/, 'TAVIK DE');
  server.fail('/api/users.php?a=company_add', 'lostReply');
  await pressAll('Speichern');
  await press('Speichern');
  await screen.findByText('Kranverleih Passau');
  expect(companies(server.state).filter(({ name }) => name === 'Kranverleih Passau')).toMatchObject([
    { sub_of: 'tavik_de' },
  ]);
});

test('whoever loses the right has nothing left on his page: no form, no names, no button', async () => {
  await openMarkus();
  await retype('E-Mail', 'mine@tavik.example');
  setRole(server.state, userOf('selin'), 'viewer');
  await press('Speichern');
  await press('OK');
  await screen.findByText('Kein Zugriff auf diese Seite');
  for (const gone of ['E-Mail', 'Passwort zurücksetzen', 'Benutzer anlegen', /Brandstätter/]) {
    expect([gone, screen.queryByText(gone)]).toEqual([gone, null]);
  }
});
