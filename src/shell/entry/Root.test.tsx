import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { AppState } from 'react-native';
import { write } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { logout, session } from '@/core/session/session';
import { setLang } from '@/core/texts';
import { phone } from '@/platform/__mocks__/push';
import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/users/sample';
import Root from './Root';

jest.mock('@/platform/updates', () => ({ isEnabled: false, reload: jest.fn(async () => {}) }));

const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { opened } = jest.requireMock<typeof import('@/platform/__mocks__/links')>('@/platform/links');
const { reload } = jest.requireMock<{ reload: jest.Mock }>('@/platform/updates');

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await logout();
  server.received.length = 0;
  values.clear();
  setLang('tr');
});

const READ = '/api/notify.php?a=read';
const SCREENS = ['index', 'inspections', 'inspect', 'checklists', 'restpunkte', 'hse', 'audit'];

/** Opens the app, which may still hold the session of its last run. */
async function start(user?: string) {
  if (user) await server.signIn(user);
  session.write({ ...session.read(), ready: false, me: null, mustPw: false });
  renderRouter({ _layout: Root, ...Object.fromEntries(SCREENS.map(name => [name, () => null])) });
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => userEvent.press(button(name));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const requests = (path: string) => server.received.filter(each => each.path.startsWith(path));

test('a user signs in, in his language and at the second try', async () => {
  phone.list = ['Emre Çağlayan: Kran steht falsch'];
  await start();
  screen.getByText('TAVIK');
  await screen.findByLabelText('Kullanıcı adı');
  // It was for the last user.
  expect(phone.list).toEqual([]);
  type('Kullanıcı adı', '  ');
  type('Şifre', 'falsch');
  expect(button('GİRİŞ YAP')).toBeDisabled();
  fireEvent(screen.getByLabelText('Şifre'), 'submitEditing');
  type('Kullanıcı adı', ' markus ');
  fireEvent.press(button('GİRİŞ YAP'));
  fireEvent.press(button('GİRİŞ YAPILIYOR…'));
  await screen.findByText('Kullanıcı adı veya şifre hatalı. (4 deneme hakkınız kaldı.)');

  await userEvent.press(screen.getByRole('radio', { name: 'Deutsch' }));
  expect(screen.getByLabelText('Benutzername')).toHaveDisplayValue(' markus ');
  expect(screen.queryByText(/hatalı|falsch/)).toBeNull();
  expect(screen.getByLabelText('Passwort')).toHaveProp('secureTextEntry', true);
  await press('Passwort anzeigen');
  expect(screen.getByLabelText('Passwort')).toHaveProp('secureTextEntry', false);
  type('Passwort', PASSWORD);
  fireEvent(screen.getByLabelText('Passwort'), 'submitEditing');
  expect(await screen.findByRole('tab', { name: 'Start' })).toBeVisible();
  expect(requests('/saha_auth.php?op=login').map(({ body }) => body)).toEqual([
    { username: 'markus', password: 'falsch', device: 'TAVIK android' },
    { username: 'markus', password: PASSWORD, device: 'TAVIK android' },
  ]);
});

test('help is there before the sign-in, in the browser', async () => {
  await start();
  await screen.findByLabelText('Kullanıcı adı');
  for (const name of ['Hesabınız yok mu? Üye olun', 'Gizlilik', 'Destek']) {
    await userEvent.press(screen.getByRole('link', { name }));
  }
  const site = 'https://tavik.example';
  expect(opened).toEqual([`${site}/register.php`, `${site}/gizlilik.php`, `${site}/destek.php`]);
  await userEvent.press(screen.getByRole('link', { name: 'Şifremi unuttum' }));
  expect(screen.getByText(/^Şifrenizi şirket yöneticiniz sıfırlar/)).toBeVisible();
  await press('Tamam');
});

test('a start without the server can be tried again; a session that ends later says so', async () => {
  values.set('tavik_theme', 'light');
  const listen = jest.spyOn(AppState, 'addEventListener');
  await server.signIn('markus');
  server.isOffline = true;
  await write({ ops: [{ path: READ, body: { ids: [] } }] });
  await start();
  await screen.findByText('Sunucuya ulaşılamadı');
  expect(screen.getByText('Bağlantı yok — internet bağlantısını kontrol edin.')).toBeVisible();
  await screen.findByText(/^1 kayıt bu telefonda güvende/);
  await press('Çıkış yap');
  await screen.findByText('İnternet bağlantısı olmadan yeniden giriş yapamazsınız.');
  await press('Vazgeç');
  await press('Tekrar dene');
  screen.getByText('Sunucuya ulaşılamadı');

  // The line is back, and so is he, without a press.
  server.isOffline = false;
  await act(async () => {
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  await screen.findByRole('tab', { name: 'Giriş' });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(requests(READ)).toMatchObject([{ status: 200 }]);

  // From now on only the sign-in brings him back.
  server.isOffline = true;
  await act(() => api('/api/notify.php?a=count').catch(() => {}));
  screen.getByRole('tab', { name: 'Giriş' });
  server.isOffline = false;
  server.fail('/api/notify.php', 'signedOut');
  await act(() => api('/api/notify.php?a=count').catch(() => {}));
  expect(screen.getByText('Oturum kapandı — yeniden giriş yapın.')).toBeVisible();
});

test('a password from the administrator is changed first, in the language of the account', async () => {
  server.fail('/api/account.php?a=get', 'lostRequest');
  server.fail('/api/app.php?a=i18n', 'broken');
  await start('jonas');
  await userEvent.press(await screen.findByRole('button', { name: 'Tekrar dene' }));
  await userEvent.press(await screen.findByRole('button', { name: 'Erneut versuchen' }));
  const change = await screen.findByRole('button', { name: 'Passwort ändern' });
  button('Abmelden');
  const fields = ['Aktuelles Passwort', 'Neues Passwort', 'Neues Passwort wiederholen'] as const;
  type(fields[0], PASSWORD);
  type(fields[1], 'Träger-300');
  expect(change).toBeDisabled();
  type(fields[2], 'Träger-301');
  await press('Passwort ändern');
  await waitFor(() => expect(screen.getByText(/stimmen nicht überein/)).toBeVisible());
  type(fields[2], 'Träger-300');
  await press('Passwort ändern');
  expect(await screen.findByText('Darstellung')).toBeVisible();
});

test.each([
  ['Karanlık', 'dark', 'dark', 1],
  ['Aydınlık', 'light', 'light', 0],
  ['Şimdilik geç', 'auto', undefined, 0],
])('the first start on a phone asks for the colours: %s', async (choice, stored, saved, restarts) => {
  reload.mockClear();
  await start('ayse');
  await userEvent.press(await screen.findByText(choice));
  expect(await screen.findByRole('tab', { name: 'Giriş' })).toBeVisible();
  expect(values.get('tavik_theme')).toBe(stored);
  expect(server.state.users.find(({ username }) => username === 'ayse')?.theme).toBe(saved);
  expect(reload).toHaveBeenCalledTimes(restarts);
});

test('the colours of the account are taken over, but not against what the user picks', async () => {
  await start('petra');
  await screen.findByRole('tab', { name: 'Start' });
  expect(values.get('tavik_theme')).toBe('dark');

  screen.unmount();
  values.delete('tavik_theme');
  server.fail('/api/account.php?a=get', 'slow');
  server.fail('/api/account.php?a=theme', 'slow');
  await start('petra');
  await userEvent.press(await screen.findByText('Hell'));
  await screen.findByRole('tab', { name: 'Start' }, { timeout: 4000 });
  expect(values.get('tavik_theme')).toBe('light');
});
