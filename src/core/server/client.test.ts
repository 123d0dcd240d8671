import { standinInTest } from '../../../standin/inTests';
import { answer, bindDialogs, confirm, type DialogRequest, say } from '../dialogs';
import { logout, session } from '../session/session';
import { setLang } from '../texts';
import { api, upload } from './client';
import { download } from './download';

const http = jest.requireMock<typeof import('@/platform/__mocks__/http')>('@/platform/http');
const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

const COUNT = '/api/notify.php?a=count';
const READ = '/api/notify.php?a=read';
const SEND = '/api/feedback.php?a=send';

let server: ReturnType<typeof standinInTest>;
let dialog: DialogRequest | null;
let unbind: () => void;

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  server = standinInTest();
  await server.signIn('markus');
  setLang('tr');
  server.received.length = 0;
  unbind = bindDialogs(request => {
    dialog = request;
  });
});
afterEach(() => unbind());

const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => 'done',
    ({ message, ...fields }) => ({ message, ...fields }),
  );

const sent = () => server.received.map(({ path, body }) => [path.replace(/^.*[=/]/, ''), body]);

test.each([
  ['broken', { status: 500, message: 'Sunucu hatası (HTTP 500) — biraz sonra tekrar deneyin.' }],
  ['conflict', { status: 409, message: 'Sunucudan beklenmeyen yanıt geldi (HTTP 409) — tekrar deneyin.' }],
  ['noJson', { status: 200, nojson: true, message: 'Sunucudan beklenmeyen yanıt geldi (HTTP 200) — tekrar deneyin.' }],
  // A question is for changes only.
  ['needsAck', { status: 200, message: 'Açık NCR var — kalite adımı ve sevkiyat bekler.' }],
  ['lostRequest', { net: true, timeout: false, message: 'Bağlantı yok — internet bağlantısını kontrol edin.' }],
  ['passwordDue', { status: 403, mustPw: true, message: '' }],
  ['signedOut', { status: 401, nojson: false, message: 'Oturum kapandı — yeniden giriş yapın.' }],
] as const)('%s fails with what the user needs to know', async (fault, expected) => {
  server.fail(COUNT, fault);
  expect(await failureOf(api(COUNT))).toMatchObject(expected);
  expect(dialog).toBeNull();
});

test.each([false, 0, '', null])('an error of %j is none', async error => {
  globalThis.fetch = async () => Response.json({ ok: 1, error });
  expect(await api(READ, {})).toEqual({ ok: 1, error });
});

test("the server's own message is translated", async () => {
  setLang('de');
  expect(await failureOf(api('/api/app.php?a=menu&pid=99'))).toMatchObject({
    status: 404,
    message: 'Projekt nicht gefunden',
  });
});

test.each([
  ['a request', 30_000, () => api(COUNT)],
  ['an upload', 120_000, () => upload(SEND, [])],
  ['thousands of records', 120_000, () => api(SEND, { text: 'x'.repeat(200_000) })],
  ['a document with photos', 200_000, () => api(SEND, 'x'.repeat(20_000_000 - '""'.length))],
])('%s without an answer ends in time', async (_what, limit, send) => {
  server.fail('/', 'silence');
  const failure = failureOf(send());
  const isOver = jest.fn();
  failure.then(isOver);
  await jest.advanceTimersByTimeAsync(limit - 1);
  expect(isOver).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  const message = 'Sunucu yanıt vermedi — bağlantıyı kontrol edip tekrar deneyin.';
  expect(await failure).toMatchObject({ net: true, timeout: true, message });
});

test('a change that wants a confirmation goes out again once the user says so', async () => {
  server.fail(READ, 'needsAck', 2);
  const confirmed = api(READ, { ids: [1] });
  await jest.advanceTimersByTimeAsync(0);
  expect(dialog).toMatchObject({ title: 'Kalite uyarısı', msg: 'Açık NCR var — kalite adımı ve sevkiyat bekler.' });
  answer(true);
  // The second answer asks again: it is taken for a refusal.
  expect(await failureOf(confirmed)).toMatchObject({
    status: 200,
    message: 'Açık NCR var — kalite adımı ve sevkiyat bekler.',
  });
  expect(sent()).toEqual([
    ['read', { ids: [1] }],
    ['read', { ids: [1], hold_ack: 1 }],
  ]);

  server.fail(READ, 'needsAck');
  const declined = failureOf(api(READ, { ids: [1] }));
  await jest.advanceTimersByTimeAsync(0);
  answer(false);
  expect(await declined).toMatchObject({ status: 200, message: 'Açık NCR var — kalite adımı ve sevkiyat bekler.' });
  expect(server.received).toHaveLength(3);
});

test('a request ends with its user, without a word, and touches neither the next one nor his session', async () => {
  server.fail(READ, 'silence');
  const late = failureOf(
    api(READ, { ids: [1] }).catch(error => say('Kaydedilemedi').then(() => Promise.reject(error))),
  );
  const question = confirm('Silinsin mi?');
  const signOut = logout();
  await jest.advanceTimersByTimeAsync(5_000);
  await signOut;
  expect([await late, await question, dialog]).toEqual([expect.objectContaining({ net: true }), false, null]);
  await server.signIn('emre');
  await jest.advanceTimersByTimeAsync(3000);
  expect(session.read()).toMatchObject({ me: { user: { name: 'Emre Çağlayan' } }, expired: false });
  expect(server.received.filter(({ path }) => path === READ).map(({ user }) => user)).toEqual(['markus']);
});

test('what is begun while its user signs out, or is still reading its files, sends nothing', async () => {
  let finishReading = () => {};
  const isRead = new Promise<void>(resolve => {
    finishReading = resolve;
  });
  jest.spyOn(http, 'appendFile').mockReturnValueOnce(isRead);
  const begun = [failureOf(upload(SEND, [{ uri: 'file:///a' }]))];
  const signOut = logout();
  begun.push(failureOf(api(COUNT)), failureOf(download('/api/abnahme.php?a=list&pid=7')));
  await signOut;
  await server.signIn('petra');
  finishReading();
  for (const failure of await Promise.all(begun)) expect(failure).toMatchObject({ net: true });
  expect(sent().map(([name]) => name)).toEqual(['logout', 'login', 'me']);
});

test('files without a name get one each', async () => {
  disk.set('file:///a', Buffer.from('a'));
  await upload(SEND, [
    { uri: 'file:///a' },
    { uri: 'file:///a' },
    { uri: 'file:///a', fileName: 'plan.pdf', mimeType: 'application/pdf' },
  ]);
  const files = (server.received[0] as { body: FormData }).body.getAll('files[]') as File[];
  const now = Date.now();
  expect(files.map(({ name, type }) => [name, type])).toEqual([
    [`foto-${now}-0.jpg`, 'image/jpeg'],
    [`foto-${now}-1.jpg`, 'image/jpeg'],
    ['plan.pdf', 'application/pdf'],
  ]);
});
