import { disk } from '@/platform/__mocks__/files';
import * as files from '@/platform/files';
import { standinInTest } from '../../../standin/inTests';
import { setReachHandler } from '../server/request';
import { openQueue } from './openQueue';

test('x', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  const queue = openQueue();
  queue.setUser(2);
  const spy = jest.spyOn(files, 'writeText');
  const r = await queue.write({ ops: [{ path: '/api/notify.php?a=read&n=1', body: { ids: [] } }] });
  console.log(r, server.received, disk.size, files.fileIn === require('@/platform/__mocks__/files').fileIn);
  server.isOffline = true;
  console.log(
    await queue.write({ ops: [{ path: '/api/notify.php?a=read&n=1', body: { ids: [] } }] }),
    [...disk.keys()],
    spy.mock.calls.length,
  );
  setReachHandler(() => {});
});
