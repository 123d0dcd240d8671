import { waitFor } from '@testing-library/react-native';
import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/users/sample';
import { cacheGet, cacheSet } from '../data/cache';
import { api } from '../server/client';
import { loadWebDict, wt } from '../server/webDict';
import { lang } from '../texts';
import { keepLang, login, logout, refresh, retry, session, setLang, setPid } from './session';

const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');

const ME = '/api/app.php?a=me';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await logout();
  values.clear();
  await setLang('tr');
  server.received.length = 0;
});

/** The state in short. */
function state() {
  const { ready, me, pid, offline, expired, mustPw } = session.read();
  expect(ready).toBe(true);
  return { name: me?.user.name.split(' ')[0] ?? null, pid, offline, expired, mustPw };
}

const OUT = { name: null, pid: null, offline: '', expired: false, mustPw: false };
const MARKUS = { ...OUT, name: 'Markus', pid: 7 };

test.each([
  ['finds the user signed in', undefined, MARKUS],
  ['renews his session', 'sessionOver', MARKUS],
  ['finds him signed out', 'signedOut', OUT],
  ['finds that he needs a new password', 'passwordDue', { ...OUT, mustPw: true }],
  ['has no connection', 'lostRequest', { ...OUT, offline: 'Bağlantı yok — internet bağlantısını kontrol edin.' }],
  ['meets a fault', 'broken', { ...OUT, offline: 'Sunucu hatası (HTTP 500) — biraz sonra tekrar deneyin.' }],
  ['meets a guest network', 'noJson', { ...OUT, offline: expect.stringContaining('HTTP 200') }],
] as const)('the start %s', async (_what, fault, expected) => {
  await server.signIn('markus');
  session.write({ ...session.read(), me: null, pid: null, ready: false });
  if (fault) server.fail(ME, fault);
  await retry();
  expect(state()).toEqual(expected);
});

test('a reply of the wrong shape counts as no server', async () => {
  globalThis.fetch = async () => Response.json({ user: {} });
  await retry();
  expect(state()).toEqual({ ...OUT, offline: 'Sunucuya ulaşılamadı' });
});

test.each([
  ['markus', '12', 12],
  ['markus', '3', 7],
  ['markus', 'x', 7],
  ['fatma', '7', null],
])('%s, who last chose project "%s", gets %s', async (user, stored, pid) => {
  values.set('tavik_pid', stored);
  await server.signIn(user);
  expect(session.read().pid).toBe(pid);
});

test('the chosen project is there after the next sign-in', async () => {
  await server.signIn('markus');
  await setPid(12);
  await logout();
  expect(state()).toEqual(OUT);
  await server.signIn('markus');
  expect(session.read().pid).toBe(12);
});

test('a session that ends under many requests says so until the next sign-in', async () => {
  await server.signIn('markus');
  cacheSet('parts', ['B-204']);
  server.state.sessions.length = 0;
  await Promise.allSettled([api(ME), api(ME), api(ME)]);
  expect(state()).toMatchObject({ name: null, expired: true });
  expect(cacheGet('parts')).toBeUndefined();
  await server.signIn('markus');
  expect(state()).toEqual(MARKUS);
});

test('a password that is due comes before everything else', async () => {
  expect(await login('jonas', PASSWORD)).toBeNull();
  expect(state()).toEqual({ ...OUT, mustPw: true });
  expect(server.received.filter(({ path }) => path === ME)).toEqual([]);
  await logout();
  expect(state()).toEqual(OUT);
});

test('an answer from before the sign-out brings nobody back', async () => {
  await server.signIn('markus');
  const send = globalThis.fetch;
  let arrive = () => {};
  globalThis.fetch = async (...request) => {
    const answer = await send(...request);
    await new Promise<void>(resolve => {
      arrive = resolve;
    });
    return answer;
  };
  const late = refresh();
  await waitFor(() => expect(server.received.at(-1)?.status).toBe(200));
  globalThis.fetch = send;
  await logout();
  arrive();
  await expect(late).rejects.toMatchObject({ net: true });
  expect(state()).toEqual(OUT);
});

test('what is still to be loaded when its user signs out is not loaded', async () => {
  await server.signIn('markus');
  server.received.length = 0;
  server.fail('/user_settings.php', 'silence');
  const change = setLang('en').catch(() => {});
  await waitFor(() => expect(server.received).toHaveLength(1));
  await logout();
  await change;
  expect(server.received.map(({ path }) => path)).toEqual(['/user_settings.php', '/saha_auth.php?op=logout']);
  expect(state()).toEqual(OUT);
});

test("the server's language wins, on the phone and for its texts", async () => {
  await setLang('en');
  expect([lang(), session.read().lang, values.get('tavik_lang')]).toEqual(['en', 'en', 'en']);
  expect(server.received).toEqual([]);
  await server.signIn('petra');
  expect([session.read().lang, values.get('tavik_lang')]).toEqual(['de', 'de']);
  await setLang('tr');
  expect([session.read().lang, server.state.users.find(({ username }) => username === 'petra')?.lang]).toEqual([
    'tr',
    'tr',
  ]);
});

test.each([
  ['/user_settings.php', 'lostRequest'],
  ['/user_settings.php', 'lostReply'],
  ['/api/app.php?a=i18n', 'lostRequest'],
] as const)('without an answer of %s (%s) all stays as it was', async (path, how) => {
  await server.signIn('markus');
  await loadWebDict(['settings.']);
  cacheSet('parts', ['B-204']);
  server.fail(path, how);
  await expect(setLang('en')).rejects.toMatchObject({ net: true });
  expect([lang(), wt('settings.pw_btn'), cacheGet('parts')]).toEqual(['tr', 'Şifreyi değiştir', ['B-204']]);
  // Once there is a line, the server hears of it.
  await keepLang();
  expect(server.state.users.find(({ username }) => username === 'markus')?.lang).toBe('tr');
  await setLang('en');
  expect([lang(), wt('settings.pw_btn'), cacheGet('parts')]).toEqual(['en', 'Change password', undefined]);
});

test("the next user doesn't read the last one's texts", async () => {
  // His password is due: the app doesn't know yet that he reads German.
  await login('jonas', PASSWORD);
  await loadWebDict(['settings.']);
  expect(wt('settings.pw_btn')).toBe('Passwort ändern');
  await logout();
  await server.signIn('emre');
  await loadWebDict(['settings.']);
  expect(wt('settings.pw_btn')).toBe('Şifreyi değiştir');
});
