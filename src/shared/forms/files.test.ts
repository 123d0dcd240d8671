import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { standinInTest } from '../../../standin/inTests';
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
});
