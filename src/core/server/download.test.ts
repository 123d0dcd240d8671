import { standinInTest } from '../../../standin/inTests';
import { setLang } from '../texts';
import { fetchToCache } from './download';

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
  disk.set('file:///cache/chat-1.m4a', new Uint8Array());
  disk.set('file:///cache/chat-1.jpg', Buffer.from('x'));
  server.fail(AUDIO, 'sessionOver');
  const uri = await fetchToCache(`${AUDIO}120`, 'chat-1');
  expect(uri).toBe('file:///cache/chat-1.wav');
  expect(Buffer.from(disk.get(uri) ?? []).toString('latin1', 0, 4)).toBe('RIFF');
  expect(await fetchToCache(`${AUDIO}120`, 'chat-1')).toBe(uri);
  expect(server.received).toHaveLength(3);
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
