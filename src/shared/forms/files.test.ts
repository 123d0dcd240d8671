import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { standinInTest } from '../../../standin/inTests';
import { joinFiles, sendEach } from './attachments';
import { pickDataUrls } from './dataUrls';
import { postFiles } from './postFiles';

const photo = (uri: string) => ({ uri, width: 1200, height: 900 });

test('photos become texts, at most as many as asked for, without those that cannot be read', async () => {
  phone.picks = [photo('a'), photo('broken'), photo('b'), photo('c')];
  expect(await pickDataUrls(false, 3)).toEqual(Array(2).fill('data:image/jpeg;base64,AAAA'));
});

test('a form is sent with its files under their own names', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  await writeBytes('plan', new Uint8Array(2));
  const files = [{ uri: 'plan', name: 'Plan Süd.pdf', mimeType: 'application/pdf' }, { uri: 'plan' }];
  await postFiles('/api/feedback.php?a=send', { body: 'Kran', n: 0, pid: null }, files);

  const sent = server.received.at(-1)?.body as FormData;
  expect([...sent.keys()]).toEqual(['body', 'n', 'files[]', 'files[]']);
  expect(sent.get('n')).toBe('0');
  const [plan, scan] = sent.getAll('files[]') as File[];
  expect([plan?.name, plan?.type, scan?.type]).toEqual(['Plan Süd.pdf', 'application/pdf', 'image/jpeg']);
  expect(scan?.name).toMatch(/^dosya-\d+-1\.jpg$/);

  const signature = { part: 'signed', name: 'imza.pdf', type: 'application/pdf' };
  await postFiles('/api/feedback.php?a=send', {}, [{ uri: 'plan' }], signature);
  const letter = server.received.at(-1)?.body as FormData;
  const signed = letter.get('signed') as File;
  expect([signed.name, signed.type]).toEqual(['imza.pdf', 'application/pdf']);
});

test('files join the list together or not at all', () => {
  const [plan, large] = [
    { uri: 'a', size: 900 },
    { uri: 'b', name: 'Film.mp4', fileSize: 16 * 1024 * 1024 },
  ];
  expect(joinFiles([plan], [plan])).toEqual([plan, plan]);
  expect(() => joinFiles([plan], [plan, large])).toThrow('Film.mp4');
  expect(joinFiles([], [large], { megabytes: 20 })).toEqual([large]);
  expect(() => joinFiles([plan, plan], [plan], { count: 2 })).toThrow('2');
});

test('a file that has gone up is not sent again when the form is', async () => {
  const sent = new Map<string, string>();
  const files = [{ uri: 'a' }, { uri: 'b' }, { uri: 'c' }];
  const send = jest.fn(async ({ uri }: { uri: string }): Promise<string | undefined> => `id ${uri}`);
  send.mockResolvedValueOnce('id a').mockRejectedValueOnce(new Error('no connection'));
  await expect(sendEach(files, sent, send)).rejects.toThrow('no connection');
  expect(await sendEach(files, sent, send)).toEqual(['id a', 'id b', 'id c']);
  expect(send.mock.calls.map(([{ uri }]) => uri)).toEqual(['a', 'b', 'b', 'c']);
  expect(await sendEach([{ uri: 'd' }], sent, async () => undefined)).toBeUndefined();
});
