import { standinInTest } from '../../../standin/inTests';
import { logout } from '../session/session';
import { setLang } from '../texts';
import { download, fetchToCache } from './download';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

const AUDIO = '/api.php?action=field_audio_get&pid=7&id=';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  disk.clear();
  server = standinInTest();
  await server.signIn('markus');
  setLang('tr');
  server.received.length = 0;
});

test('a voice message is downloaded once, also when the session has to be renewed', async () => {
  // Neither is the message: one is empty, the other a picture.
  disk.set('file:///cache/tavik-docs/chat-1.m4a', new Uint8Array());
  disk.set('file:///cache/tavik-docs/chat-1.jpg', Buffer.from('x'));
  server.fail(AUDIO, 'sessionOver');
  const uri = await fetchToCache(`${AUDIO}120`, 'chat-1');
  expect(uri).toBe('file:///cache/tavik-docs/chat-1.wav');
  expect(Buffer.from(disk.get(uri) ?? []).toString('latin1', 0, 4)).toBe('RIFF');
  expect(await fetchToCache(`${AUDIO}120`, 'chat-1')).toBe(uri);
  expect(server.received).toHaveLength(3);
});

test('a file comes with its type and name; one that lies elsewhere only where that is wanted', async () => {
  const list = '/api/abnahme.php?a=list&pid=7';
  const file = await download(list);
  expect(file).toMatchObject({ status: 200, ok: true, type: 'text/csv', name: 'Mängelliste Halle 3.csv' });
  expect(new TextDecoder().decode(file.bytes)).toContain('Anstrich ausbessern');

  // Without a session the server shows its sign-in page in the place of a page.
  server.fail('/ncr.php', 'signedOut');
  expect(await download('/ncr.php?pid=7')).toMatchObject({ status: 0, ok: false });
  expect(await download('/ncr.php?pid=7', { isFollowed: true })).toMatchObject({
    status: 200,
    url: expect.stringMatching(/\/login\.php$/),
  });
});

test('a file that takes too long, or whose user signs out, is given up', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  server.fail(AUDIO, 'silence', 2);
  const late = expect(download(`${AUDIO}120`, { limit: 60_000 })).rejects.toMatchObject({ timeout: true });
  await jest.advanceTimersByTimeAsync(60_000);
  await late;
  const ended = expect(download(`${AUDIO}120`)).rejects.toMatchObject({ net: true, timeout: false });
  await logout();
  await ended;
});

test.each([
  ['an old message', '5', undefined, 'Dosya artık sunucuda yok (7 günden eski olabilir).'],
  ['a fault of the server', '120', 'broken', 'Dosya alınamadı (HTTP 500) — tekrar deneyin.'],
  ['a dead connection', '120', 'lostRequest', 'Bağlantı yok — internet bağlantısını kontrol edin.'],
  ['an ended session', '120', 'signedOut', 'Dosya alınamadı (HTTP 401) — tekrar deneyin.'],
] as const)('%s leaves no file but a message', async (_case, id, fault, message) => {
  if (fault) server.fail(AUDIO, fault);
  await expect(fetchToCache(AUDIO + id, 'chat-1')).rejects.toThrow(message);
  expect(disk.size).toBe(0);
});
