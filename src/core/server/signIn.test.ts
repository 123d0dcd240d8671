import { waitFor } from '@testing-library/react-native';
import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/users/sample';
import { logout, refresh, retry, session } from '../session/session';
import { setLang } from '../texts';
import { api } from './client';
import { login, resume } from './signIn';

const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const push = jest.requireMock<typeof import('@/platform/__mocks__/push')>('@/platform/push');
const http = jest.requireMock<typeof import('@/platform/__mocks__/http')>('@/platform/http');
const { phone } = push;
const { cookies } = http;

const TOKEN = 'tavik_device_token';
const COUNT = '/api/notify.php?a=count';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  values.clear();
  phone.isAllowed = false;
  server = standinInTest();
  setLang('de');
});

afterEach(() => jest.restoreAllMocks());

const silence = () => new Promise<never>(() => {});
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
  Object.assign(server.state.sessions[0] ?? {}, { push: 'token-of-this-phone' });
  // By now the push service is out of reach, as it often is when somebody signs out.
  jest.spyOn(push, 'pushToken').mockImplementation(silence);
  await logout();
  expect(server.state.sessions).toEqual([]);
  expect(operations().slice(-2)).toEqual(['expo_unregister', 'logout']);

  phone.isAllowed = false;
  await server.signIn('markus');
  await logout();
  expect(operations().slice(-2)).toEqual(['me', 'logout']);
  expect(server.received.at(-1)?.body).toMatchObject({ expo: '' });
});

test('requests that lose their session together renew it once, also for the one that hears of it later', async () => {
  await server.signIn('markus');
  server.fail(COUNT, 'sessionOver');
  server.fail('/api/notify.php?a=list', 'slowReply');
  const requests = Promise.all([COUNT, COUNT, '/api/notify.php?a=list'].map(path => api(path)));
  await jest.advanceTimersByTimeAsync(5_000);
  expect(await requests).toHaveLength(3);
  expect(operations().filter(operation => operation === 'resume')).toHaveLength(1);
});

test('a refusal that arrives late, and ends the renewed session, costs nobody his password', async () => {
  await server.signIn('markus');
  server.fail(COUNT, 'sessionOver');
  // Its second try is under way in the renewed session when that ends.
  server.fail(COUNT, 'slow');
  server.fail('/api/notify.php?a=list', 'slowReply');
  const requests = Promise.all([COUNT, '/api/notify.php?a=list'].map(path => api(path)));
  await jest.advanceTimersByTimeAsync(1_000);
  // The refusal that is still on its way may bring a cookie of its own, which takes the place of the new one.
  cookies.clear();
  await jest.advanceTimersByTimeAsync(5_000);
  expect(await requests).toHaveLength(2);
});

test('a renewal that is answered after the sign-out opens the account to nobody', async () => {
  await server.signIn('markus');
  server.fail(COUNT, 'sessionOver');
  server.fail('/saha_auth.php?op=resume', 'slowReply');
  const request = api(COUNT).catch(error => error);
  await waitFor(() => expect(server.received.at(-1)).toMatchObject({ path: '/saha_auth.php?op=resume', status: 200 }));
  await logout();
  await jest.advanceTimersByTimeAsync(5_000);
  expect([await request, cookies.size, values.has(TOKEN)]).toEqual([expect.objectContaining({ net: true }), 0, false]);
  await retry();
  expect(session.read()).toMatchObject({ ready: true, me: null, offline: '' });
});

test('a renewal that the sign-out overtakes is not even asked for', async () => {
  await server.signIn('markus');
  const renewal = resume();
  await logout();
  expect([await renewal, operations()]).toEqual([false, ['login', 'me', 'logout']]);
});

test('a sign-out, a start and a sign-in come to an end although neither the server nor the phone answers', async () => {
  /** In seconds. */
  async function duration(job: Promise<unknown>): Promise<number> {
    let end = 0;
    const begin = Date.now();
    const isOver = () => {
      end = Date.now();
    };
    job.then(isOver, isOver);
    await jest.advanceTimersByTimeAsync(300_000);
    return (end - begin) / 1000;
  }
  await server.signIn('markus');
  phone.isAllowed = true;
  jest.spyOn(push, 'pushToken').mockImplementation(silence);
  jest.spyOn(http, 'clearCookies').mockImplementation(silence);
  server.fail('/', 'silence', 99);

  expect(await duration(logout())).toBe(9);
  expect(session.read()).toMatchObject({ ready: true, me: null, offline: '' });
  expect(await duration(retry())).toBe(30);
  expect(session.read()).toMatchObject({ ready: true, me: null, offline: expect.stringMatching(/^Server/) });
  expect(await duration(login('petra', PASSWORD))).toBe(35);
});

test('an old sign-out holds up a sign-in for five seconds at most, and never follows it', async () => {
  await server.signIn('markus');
  server.isOffline = true;
  await logout();
  server.isOffline = false;
  server.received.length = 0;
  server.fail('/saha_auth.php?op=logout', 'silence');
  const next = server.signIn('petra');
  await jest.advanceTimersByTimeAsync(5_000);
  await next;
  await refresh();
  expect(operations()).toEqual(['logout', 'login', 'me', 'me']);
});

test('a sign-out without a connection comes before anything else later', async () => {
  await server.signIn('markus');
  const held = [...cookies];
  server.isOffline = true;
  await logout();
  await logout();
  expect([session.read().me, cookies.size, values.has(TOKEN)]).toEqual([null, 0, false]);

  // A browser can't drop the session's cookie by itself.
  for (const [name, value] of held) cookies.set(name, value);
  server.isOffline = false;
  server.fail('/', 'noJson');
  await expect(refresh()).rejects.toMatchObject({ nojson: true });

  server.received.length = 0;
  await expect(refresh()).rejects.toMatchObject({ status: 401 });
  expect(operations()).toEqual(['logout', 'me']);
  expect(server.state.sessions).toEqual([]);
  await expect(refresh()).rejects.toMatchObject({ status: 401 });
  expect(operations()).toEqual(['logout', 'me', 'me']);
});
