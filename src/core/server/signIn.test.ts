import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/sample/users';
import { logout, refresh, session } from '../session/session';
import { setLang } from '../texts';
import { login, resume } from './signIn';

const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/push')>('@/platform/push');

const TOKEN = 'tavik_device_token';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  values.clear();
  server = standinInTest();
  setLang('de');
});

const operations = () => server.received.map(({ path }) => path.replace(/^.*=/, ''));

test.each([
  ['markus', 'falsch', 'Benutzername oder Passwort falsch. (Noch 4 Versuche.)'],
  ['klaus', PASSWORD, /^Keine Berechtigung für die Handy-App/],
  ['', '', 'Benutzername und Passwort erforderlich.'],
])('"%s" with "%s" is told why not', async (username, password, message) => {
  await expect(login(username, password)).rejects.toThrow(message);
  expect(values.has(TOKEN)).toBe(false);
});

test('a refusal without a reason names the usual one', async () => {
  server.fail('/saha_auth.php', 'broken');
  await expect(login('markus', PASSWORD)).rejects.toThrow('Anmeldung fehlgeschlagen');
});

test.each([
  ['opens a new session', undefined, true, true],
  ['is kept while the server has a fault', 'broken', false, true],
  ['is forgotten once it is refused', 'signedOut', false, false],
] as const)('the device token %s', async (_what, fault, isRenewed, isKept) => {
  await login('markus', PASSWORD);
  if (fault) server.fail('/saha_auth.php?op=resume', fault);
  expect(await resume()).toBe(isRenewed);
  expect(values.has(TOKEN)).toBe(isKept);
});

test('a sign-out reaches the server, with the address for notifications', async () => {
  phone.isAllowed = true;
  await server.signIn('markus');
  server.state.phones.set('token-of-this-phone', server.state.users[1] as never);
  await logout();
  expect([server.state.sessions.size, server.state.devices.size, server.state.phones.size]).toEqual([0, 0, 0]);
  expect(operations().slice(-2)).toEqual(['expo_unregister', 'logout']);

  phone.isAllowed = false;
  await server.signIn('markus');
  await logout();
  expect(operations().slice(-2)).toEqual(['me', 'logout']);
  expect(server.received.at(-1)?.body).toMatchObject({ expo: '' });
});

test('a sign-out without a connection comes before anything else later', async () => {
  await server.signIn('markus');
  const { cookies } = jest.requireMock<typeof import('@/platform/__mocks__/http')>('@/platform/http');
  const held = [...cookies];
  server.isOffline = true;
  await logout();
  await logout();
  expect([session.read().me, cookies.size, values.has(TOKEN)]).toEqual([null, 0, false]);

  // A browser can't drop the session's cookie by itself.
  for (const [name, value] of held) cookies.set(name, value);
  server.isOffline = false;
  server.fail('/', 'noJson', 2);
  await expect(refresh()).rejects.toMatchObject({ nojson: true });

  server.received.length = 0;
  await expect(refresh()).rejects.toMatchObject({ status: 401 });
  expect(operations()).toEqual(['logout', 'me']);
  expect(server.state.devices.size).toBe(0);
  await expect(refresh()).rejects.toMatchObject({ status: 401 });
  expect(operations()).toEqual(['logout', 'me', 'me']);
});
