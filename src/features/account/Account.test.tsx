import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { session } from '@/core/session/session';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import type { Account as User } from '../../../standin/state';
import { deleteAccount } from '../../../standin/users/accounts';
import { setMuted } from '../../../standin/users/muting';
import { openSession } from '../../../standin/users/sessions';
import Account from './Account';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus') => openApp(user, '/account', { account: Account });
const userOf = (name: string) => server.state.users.find(({ username }) => username === name) as User;
const markus = () => userOf('markus');

const SAVE = 'Speichern';

test('a new name reaches the menu, and a refusal keeps what was typed', async () => {
  await open();
  await retype('E-Mail', 'markus');
  await press(SAVE);
  await screen.findByText('Die E-Mail-Adresse ist ungültig.');
  await press('OK');
  await type('E-Mail', '@tavik.example ');
  await retype('Name', 'Markus Brand');
  await press(SAVE);
  await waitFor(() => expect(session.read().me?.user.name).toBe('Markus Brand'));
  expect(markus().email).toBe('markus@tavik.example');
});

test('the app changes its language only for whoever has chosen another', async () => {
  await open();
  // On his other phone he has chosen English.
  markus().lang = 'en';
  await retype('Telefon', '0941 2030');
  await press(SAVE);
  await screen.findByText('Gespeichert.');
  expect(markus()).toMatchObject({ phone: '0941 2030', lang: 'en' });
  screen.getByText('Persönliche Daten');
  await choose(/^Sprache/, 'Türkçe');
  await press(SAVE);
  await screen.findByText('Kişisel bilgiler');
  expect(markus().lang).toBe('tr');
});

twoPeople("the user's own profile", {
  open,
  change: () => retype('E-Mail', 'mine@tavik.example'),
  save: () => pressAll(SAVE),
  fail: how => server.fail('/api/account.php?a=profile', how),
  rival: () => Object.assign(markus(), { email: 'rival@tavik.example' }),
  other: () => Object.assign(markus(), { birth_date: '1980-05-06' }),
  remove: () => deleteAccount(server.state, markus()),
  hasMine: () => markus()?.email === 'mine@tavik.example',
  hasRival: () => markus()?.email === 'rival@tavik.example',
  hasOther: () => markus()?.birth_date === '1980-05-06',
});

test('each new picture has a new address, in the menu too, and can be taken away', async () => {
  phone.picks = ['a', 'b'].map(uri => ({ uri, width: 900, height: 600 }));
  for (const name of ['a.jpg', 'b.jpg']) disk.set(name, new Uint8Array(1));
  await open();
  await press('Bild wählen');
  await screen.findByText('Profilbild gespeichert.');
  expect(server.state.files).toHaveLength(1);
  const { avatar: first } = markus();
  await press('Bild ändern');
  await waitFor(() => expect(session.read().me?.user.avatar).toBe(markus().avatar));
  expect(markus().avatar).not.toBe(first);
  await press('Entfernen');
  await screen.findByText('Profilbild entfernt.');
  await waitFor(() => expect(session.read().me?.user.avatar).toBe(''));
  screen.getByRole('button', { name: 'Bild wählen' });
});

test('a new password signs out his other devices, may hold after a lost answer, and stays nowhere', async () => {
  openSession(server.state, markus(), 'Firefox');
  await open();
  await press('Passwort ändern');
  await type('Aktuelles Passwort', markus().password);
  await type('Neues Passwort', 'Kran2030');
  await press('Passwort ändern');
  await screen.findByText('Die beiden neuen Passwörter stimmen nicht überein.');
  await type('Neues Passwort wiederholen', 'Kran2030');
  await press('Schließen');
  await press('Abbrechen');
  server.fail('/api/account.php?a=password', 'lostReply');
  await press('Passwort ändern');
  await screen.findByText(/^Der Server hat nicht geantwortet/);
  await press('Passwort ändern');
  await screen.findByText('Das aktuelle Passwort ist falsch.');
  screen.getByText(/^Der Server hat nicht geantwortet/);

  await retype('Aktuelles Passwort', 'Kran2030');
  await retype('Neues Passwort', 'Kran2031');
  await retype('Neues Passwort wiederholen', 'Kran2031');
  await press('Passwort ändern');
  await screen.findByText('Ihr Passwort ist geändert.');
  await waitFor(() => expect(screen.queryByText('Firefox')).toBeNull());
  expect(markus().password).toBe('Kran2031');
  expect([...disk.values()].map(file => Buffer.from(file).toString()).join()).not.toContain('Kran203');
  await press('Passwort ändern');
  expect(screen.getByLabelText('Neues Passwort').props.value).toBe('');
});

const away = { from: '2030-05-06', to: '2030-05-10', deputy: 4 };

twoPeople("the user's own absence", {
  async open() {
    markus().away = { ...away };
    await open();
  },
  change: () => choose(/^Vertretung/, 'Ingrid Löwenstein'),
  save: () => pressAll(SAVE),
  fail: how => server.fail('/api/account.php?a=away', how),
  rival: () => Object.assign(markus().away ?? {}, { deputy: 3 }),
  other: () => Object.assign(markus().away ?? {}, { to: '2030-05-17' }),
  remove: () => deleteAccount(server.state, markus()),
  hasMine: () => markus()?.away?.deputy === 12,
  hasRival: () => markus()?.away?.deputy === 3,
  hasOther: () => markus()?.away?.to === '2030-05-17',
});

test('an absence shows while it lasts, with a deputy who is locked out, and is deleted at the second try', async () => {
  userOf('ingrid').status = 'disabled';
  await open('friederike');
  await screen.findByText(/^Zurzeit abwesend .* → Ingrid Löwenstein$/);
  await screen.findByText('Ingrid Löwenstein');
  await screen.findByText(/^Sein Konto ist gesperrt/);
  server.fail('/api/account.php?a=away', 'lostRequest');
  await press('Abwesenheit löschen');
  await press('OK');
  expect(userOf('friederike').away).toBeDefined();
  await press('Abwesenheit löschen');
  await screen.findByText('Abwesenheit gelöscht.');
  expect(userOf('friederike').away).toBeUndefined();
  expect(screen.queryByRole('button', { name: 'Abwesenheit löschen' })).toBeNull();
});

test('what reaches him how is saved beside what he has changed on his other phone', async () => {
  await open();
  await press('Neue Nachricht im Chat · Handy', 'checkbox');
  await press('Erinnerungen · E-Mail', 'checkbox');
  await choose(/^Ruhezeit/, '20:00 – 06:00');
  setMuted(markus(), 'reminder', 'phone', true);
  server.fail('/api/account.php?a=notify', 'lostReply');
  await press(SAVE);
  await press('OK');
  await press(SAVE);
  await screen.findByText('Gespeichert.');
  expect(markus()).toMatchObject({
    muted: { phone: ['chat', 'reminder'], email: ['reminder'] },
    quiet: '20:00-06:00',
    tz: 'DE',
  });
  expect(screen.getByRole('checkbox', { name: 'Erinnerungen · Handy' })).not.toBeChecked();
});

test('he signs out one device, and all others only after a question', async () => {
  for (const device of ['Firefox', 'Tablet', 'Safari']) openSession(server.state, markus(), device);
  openSession(server.state, userOf('petra'), 'Edge');
  const devices = () => server.state.sessions.map(({ device }) => device);
  await open();
  await press('Abmelden: Tablet');
  await screen.findByText('Gerät abgemeldet.');
  expect(devices()).toEqual(['Firefox', 'Safari', 'Edge', 'TAVIK android']);
  expect(screen.queryByRole('button', { name: 'Abmelden: TAVIK android' })).toBeNull();
  await press('Alle anderen abmelden');
  await press('Abbrechen');
  expect(devices()).toHaveLength(4);
  await press('Alle anderen abmelden');
  await press('Alle anderen abmelden');
  await screen.findByText('Abgemeldete Geräte: 2');
  expect(devices()).toEqual(['Edge', 'TAVIK android']);
  expect(screen.queryByText('Firefox')).toBeNull();
});

test('other colours show as chosen also where the app needs no new start', async () => {
  await open();
  expect(await screen.findByRole('radio', { name: 'Hell' })).toBeChecked();
  await press('Wie Geräteeinstellung', 'radio');
  await waitFor(() => expect(markus().theme).toBe('auto'));
  await press('Start', 'tab');
  expect(screen.queryByRole('radio')).toBeNull();
  act(() => router.push('/account'));
  expect(await screen.findByRole('radio', { name: 'Wie Geräteeinstellung' })).toBeChecked();
});
