import { api } from '@/core/server/client';
import { session } from '@/core/session/session';
import type { Fault } from './faults';
import { feedback } from './feedback/messages';
import { standinInTest } from './inTests';

const COUNT = '/api/notify.php?a=count';
const FEEDBACK = '/api/feedback.php?a=send';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

const outcome = (request: Promise<unknown>) =>
  request.then(
    () => 'done',
    ({ status, net }) => (net ? 'no connection' : status),
  );

test('a session that is over is renewed, one that was ended is not', async () => {
  await server.signIn('markus');
  server.fail(COUNT, 'sessionOver');
  expect(await api(COUNT)).toEqual({ unread: 3 });

  server.fail(COUNT, 'signedOut');
  expect(await outcome(api(COUNT))).toBe(401);
  expect(session.read()).toMatchObject({ me: null, expired: true });
});

test('while a new password is due, only what leads to one is answered', async () => {
  expect(await server.signIn('jonas')).toBeNull();
  expect(await outcome(api(COUNT))).toBe(403);
  expect(await api('/api/app.php?a=i18n&p=settings.')).toHaveProperty(['dict', 'settings.pw_btn']);

  const change = (next: string) => api('/api/account.php?a=password', { current: 'stahl2030', new: next, new2: next });
  expect(await outcome(change('kurz'))).toBe(400);
  await change('Träger-IPE-300');
  expect(await api(COUNT)).toEqual({ unread: 3 });
});

test.each<[Fault, string | number, number]>([
  ['conflict', 409, 0],
  ['tooMany', 429, 0],
  ['broken', 500, 0],
  ['noJson', 200, 0],
  ['lostRequest', 'no connection', 0],
  ['lostReply', 'no connection', 1],
  ['gateway', 502, 1],
])('%s: the sender sees %s, and %s changes are stored', async (fault, seen, stored) => {
  await server.signIn('markus');
  const before = feedback(server.state).length;
  server.fail(FEEDBACK, fault);
  const form = new FormData();
  form.append('body', 'Plan fehlt');
  expect(await outcome(api(FEEDBACK, form))).toBe(seen);
  expect(feedback(server.state)).toHaveLength(before + stored);
});

test('five wrong passwords close the account for a while', async () => {
  const tries: string[] = [];
  for (let i = 0; i < 6; i++) {
    const reply = await fetch('https://tavik.example/saha_auth.php?op=login', {
      method: 'POST',
      body: JSON.stringify({ username: 'markus', password: 'falsch' }),
    });
    tries.push((await reply.json()).error);
  }
  expect(tries[3]).toBe('Kullanıcı adı veya şifre hatalı. (1 deneme hakkınız kaldı.)');
  expect(tries[5]).toBe('Giriş şu an yapılamıyor, birazdan tekrar deneyin.');
});
