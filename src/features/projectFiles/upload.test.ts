import { logout } from '@/core/session/session';
import * as files from '@/platform/files';
import { standinInTest } from '../../../standin/inTests';
import { sendFiles, unsentFile } from './upload';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

test('files that are still to be sent at the sign-out are not sent for the next user', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  for (const name of ['a', 'b', 'c']) disk.set(`file:///${name}`, Buffer.from(name));
  let finishReading = (_content: string) => {};
  const isReading = new Promise<void>(begin => {
    jest.spyOn(files, 'readBase64').mockImplementation(async uri => {
      if (!uri.endsWith('b')) return 'YQ==';
      begin();
      return new Promise(resolve => {
        finishReading = resolve;
      });
    });
  });
  const picked = ['a', 'b', 'c'].map(name => unsentFile({ uri: `file:///${name}`, name }, { kind: 'cizim', note: '' }));
  const sending = sendFiles(
    7,
    [],
    picked,
    () => {},
    run => run,
  );

  await isReading;
  await logout();
  await server.signIn('petra');
  finishReading('Yg==');
  expect(await sending).toMatchObject({ sent: 1, left: [{ name: 'b' }, { name: 'c' }] });
  const saves = server.received.filter(({ path }) => path.includes('project_file_save'));
  expect(saves.map(({ user }) => user)).toEqual(['markus']);
});
