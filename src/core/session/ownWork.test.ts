import { fileIn } from '@/platform/files';

type Note = { text: string; photos: { uri: string }[] };

const files = () => jest.requireMock<{ disk: Map<string, Uint8Array> }>('@/platform/files').disk;

/** The app as it starts, on the same phone. */
async function start() {
  const stored = [...files()];
  jest.resetModules();
  for (const [uri, bytes] of stored) files().set(uri, bytes);
  await (require('./keptWork') as typeof import('./keptWork')).readKeptWork();
  const { ownWork } = require('./ownWork') as typeof import('./ownWork');
  return ownWork<Note | null>(null, 'note');
}

test('what was typed outlives the app for a week, with the photos that the phone had room for; what was sent is forgotten', async () => {
  jest.useFakeTimers();
  const notes = await start();
  files().set('file:///cache/2.png', Buffer.from('photo'));
  const photos = [1, 2].map(n => ({ uri: `file:///cache/${n}.${n === 1 ? 'jpg' : 'png'}` }));
  notes(7).write({ text: 'Bolzen fehlen', photos });
  notes(8).write({ text: 'Erledigt', photos: [] });
  notes(8).write(null);
  await jest.advanceTimersByTimeAsync(1000);

  const again = await start();
  const told: string[] = [];
  (require('../dialogs') as typeof import('../dialogs')).bindDialogs(request => {
    if (request) told.push(request.title);
  });
  expect([again(8).read(), jest.getTimerCount()]).toEqual([null, 0]);
  expect(again(7).read()).toEqual({ text: 'Bolzen fehlen', photos: [{ uri: expect.stringMatching(/\.png$/) }] });
  const copy = again(7).read()?.photos[0]?.uri ?? '';
  expect([copy.includes('/cache/'), String(files().get(copy))]).toEqual([false, 'photo']);
  await jest.advanceTimersByTimeAsync(1);
  expect(told).toHaveLength(1);
  jest.setSystemTime(Date.now() + 8 * 24 * 3_600_000);
  expect((await start())(7).read()).toBeNull();
});

test('what waits to be sent is counted from the start, and stays however long it takes', async () => {
  jest.useFakeTimers();
  const open = async () => {
    await start();
    const { ownWork } = require('./ownWork') as typeof import('./ownWork');
    const { waitingWork } = require('./keptWork') as typeof import('./keptWork');
    const ticks = ownWork<number[]>([], 'ticks', undefined, ({ length: n }, pid) =>
      n ? { n, href: `/work?${pid}` } : null,
    );
    return { ticks: ticks(7), waiting: () => Object.values(waitingWork.read()) };
  };
  (await open()).ticks.write([1, 2]);
  await jest.advanceTimersByTimeAsync(1000);
  jest.setSystemTime(Date.now() + 30 * 24 * 3_600_000);
  const { ticks, waiting } = await open();
  expect(waiting()).toEqual([{ n: 2, href: '/work?7', user: 0 }]);
  expect(ticks.read()).toEqual([1, 2]);
  ticks.write([]);
  expect(waiting()).toEqual([]);
});

test('with a record goes what waits in its page’s sheets about it, whatever it says by now, and nothing of anybody else', async () => {
  await start();
  const { forgetSheets } = require('./ownWork') as typeof import('./ownWork');
  const { waitingWork } = require('./keptWork') as typeof import('./keptWork');
  const waiting = (key: string, name = 'punch 7', user = 0) => {
    return { n: 1, href: '/restpunkte.php', user, sheet: { name, subject: { item: { key, descr: 'Delle' } } } };
  };
  const others = {
    'form 0 other': waiting('part:5'),
    'form 0 there': waiting('punch:5', 'punch 8'),
    'form 2 done': waiting('punch:5', 'punch 7', 2),
    'form 0 day': { n: 1, href: '/restpunkte.php', user: 0 },
  };
  waitingWork.write({ 'form 0 done': waiting('punch:5'), ...others });
  forgetSheets<{ item?: { key: string } }>('punch 7', ({ item }) => item?.key === 'punch:5');
  expect(waitingWork.read()).toEqual(others);
});

test('on a phone that several people use, what one of them never sends keeps nobody else’s old texts', async () => {
  const old = { value: { text: 'Kran' }, at: 0 };
  const kept = { 'form 2 7': { ...old, waits: { n: 1, href: '/', user: 2 } }, 'tries 2 7': old, 'form 3 7': old };
  files().set(fileIn('documents', 'tavik-unsaved.json'), Buffer.from(JSON.stringify(kept)));
  await start();
  const { keptNames } = require('./keptWork') as typeof import('./keptWork');
  expect(keptNames()).toEqual(['form 2 7', 'tries 2 7']);
});

test.each([
  ['{"note 0 7":{"val', 'Kran'],
  ['', 'Kran'],
  ['"text"', undefined],
  ['[null,3]', undefined],
])('a damaged file (%s) does no harm', async (text, found) => {
  const kept = { 'note 0 7': { value: { text: 'Kran', photos: [] }, at: Date.now() } };
  files().set(fileIn('documents', 'tavik-unsaved.json'), Buffer.from(text));
  files().set(fileIn('documents', 'tavik-unsaved.next.json'), Buffer.from(JSON.stringify(kept)));
  expect((await start())(7).read()?.text).toBe(found);
});

test('a screen that can not draw what an older app has left starts without it', async () => {
  jest.useFakeTimers();
  (await start())(7).write({ text: 'alt', photos: [] });
  await jest.advanceTimersByTimeAsync(1000);
  const [notes, { forgetRevived }] = [await start(), require('./ownWork') as typeof import('./ownWork')];
  expect(notes(7).read()?.text).toBe('alt');
  notes(8).write({ text: 'neu', photos: [] });
  forgetRevived();
  expect([notes(7).read(), notes(8).read()?.text]).toEqual([null, 'neu']);
});
