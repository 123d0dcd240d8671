import { disk, writeText } from '@/platform/__mocks__/files';
import { readQueue, saveQueue } from './queueFile';
import type { OfflineItem } from './records';
import { newItem } from './rules';
import { slowPhone } from './testing/slowPhone';

const FILE = 'file:///documents/tavik-offline-queue.json';

const list = (...labels: string[]): OfflineItem[] => labels.map(label => newItem({ label, ops: [] }, 7));
const labels = async () => (await readQueue()).map(({ label }) => label);

beforeEach(() => disk.clear());

test.each([
  ['broken text', '[{"id":"a","ops":['],
  ['no list', '{"items":[]}'],
  ['a list of something else', '[null]'],
])('%s is set aside, and the queue begins anew', async (_case, text) => {
  await writeText(FILE, text);
  expect(await readQueue()).toEqual([]);
  await saveQueue(list('next'));
  expect(await labels()).toEqual(['next']);
  expect([...disk.values()].map(String)).toContain(text);
});

test('however often the app is stopped while it writes, the next start finds the old list or the new one', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  const phone = slowPhone(() => 0);
  const stopAfter = async (steps: number, items: OfflineItem[]) => {
    phone.stepsLeft = steps;
    let isSaved = false;
    saveQueue(items).then(() => {
      isSaved = true;
    });
    await phone.calm();
    await phone.stop();
    return isSaved;
  };

  for (let first = 1; first < 14; first++) {
    for (let second = 1; second < 14; second++) {
      disk.clear();
      await saveQueue(list('old'));
      const expected = (await stopAfter(first, list('new'))) ? ['new'] : ['old', 'new'];
      const found = await labels();
      expect(expected).toContain(found[0]);
      const isNewest = await stopAfter(second, list('newest'));
      expect(isNewest ? ['newest'] : [found[0], 'newest']).toContain((await labels())[0]);
    }
  }
});
