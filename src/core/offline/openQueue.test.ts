import { AppState } from 'react-native';
import * as files from '@/platform/__mocks__/files';
import { standinInTest } from '../../../standin/inTests';
import { api } from '../server/client';
import { setReachHandler } from '../server/request';
import { logout } from '../server/signIn';
import { ticks } from '../testing/schedules';
import { openQueue } from './openQueue';
import type { OfflineOp } from './records';

const { disk } = files;
const MARKUS = 2;
const PETRA = 4;
const COUNT = '/api/notify.php?a=count';
const PHOTO = 'file:///cache/photo.png';

const change = (name: string, more: Partial<OfflineOp> = {}): OfflineOp => ({
  path: `/api/notify.php?a=read&op=${name}`,
  body: { ids: [] },
  ...more,
});
const photos = (name: string): OfflineOp => ({
  path: `/api/feedback.php?a=send&op=${name}`,
  files: [{ uri: PHOTO, fileName: 'Schweißnaht.png' }],
});

let server: ReturnType<typeof standinInTest>;
let queue: ReturnType<typeof openQueue>;

/** What the server has stored, in the order of arrival. */
const stored = () =>
  server.received.flatMap(({ path, status }) => (status === 200 ? (path.split('&op=')[1] ?? []) : []));
const waiting = () => queue.state.read().pending.map(({ label }) => label);
const failed = () => queue.state.read().failed.map(({ label, error }) => `${label}: ${error}`);
const copies = () => [...disk.keys()].filter(uri => uri.includes('tavik-offline/'));

beforeEach(async () => {
  disk.clear();
  server = standinInTest();
  await server.signIn('markus');
  queue = openQueue();
  queue.setUser(MARKUS);
});
afterEach(() => {
  setReachHandler(() => {});
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('with a connection everything goes out at once, and nothing is kept on the phone', async () => {
  expect(await queue.write({ ops: [change('a'), change('b')] })).toEqual({
    queued: false,
    data: { unread: 3 },
    results: [{ unread: 3 }, { unread: 3 }],
  });
  expect(disk.size).toBe(0);
});

test('a text that goes out on another day says when it was written', async () => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date('2030-05-04T16:05') });
  server.isOffline = true;
  await queue.write({ ops: [change('a', { body: { text: 'Bolzen fehlen', client_key: 'k' }, dated: 'text' })] });
  jest.setSystemTime(new Date('2030-05-05T07:16'));
  server.isOffline = false;
  await queue.flush();
  expect(server.received.at(-1)?.body).toEqual({
    text: expect.stringMatching(/^04.05.2030 16:05 — Bolzen fehlen$/),
    client_key: 'k',
  });
});

test('a refused write tells how far it came, and is not kept', async () => {
  server.fail(change('b').path, 'conflict');
  const refusal = { status: 409, done: 1, results: [{ unread: 3 }] };
  await expect(queue.write({ ops: [change('a'), change('b')] })).rejects.toMatchObject(refusal);
  expect(disk.size).toBe(0);
});

test('a chain that breaks off goes on where it stopped, even after a new start of the app', async () => {
  server.fail(change('b').path, 'lostRequest');
  const ops = [change('a'), change('b', { use: [['count', 0, 'unread']] })];
  expect(await queue.write({ ops })).toMatchObject({ queued: true });
  queue = openQueue();
  queue.setUser(MARKUS);
  await queue.flush();
  expect(stored()).toEqual(['a', 'b']);
  expect(server.received.at(-1)?.body).toEqual({ ids: [], count: 3 });
});

test('the queue file of an earlier version of the app goes on where it stopped', async () => {
  const copy = 'file:///documents/tavik-offline/mb1x2-0-0.jpg';
  disk.set(copy, Buffer.from('photo'));
  const common = {
    uid: '2',
    pid: 7,
    kind: 'defect',
    at: '2030-05-06T07:08:09.010Z',
    key: '',
    inherit: [],
    carry: false,
  };
  const upload = { path: photos('photo').path, files: [{ uri: copy, own: true }] };
  const record = { path: change('record').path, body: { ids: [] }, use: [['photos', 0, 'files']] };
  const items = [
    { label: 'sent', ops: [record], done: 1, res: [{}], state: 'sent', error: '', tries: 0 },
    { label: 'refused', ops: [record], done: 0, res: [], state: 'failed', error: 'Kayıt yok', tries: 0 },
    {
      label: 'half',
      ops: [upload, record],
      done: 1,
      res: [{ files: ['a.jpg'] }],
      state: 'pending',
      error: '',
      tries: 1,
    },
  ];
  const file = JSON.stringify(items.map((item, i) => ({ id: `mb1x${i}`, ...common, ...item })));
  await files.writeText('file:///documents/tavik-offline-queue.json', file);
  await queue.flush();
  expect([waiting(), failed(), stored(), copies()]).toEqual([[], ['refused: Kayıt yok'], ['record'], []]);
  expect(server.received.at(-1)?.body).toEqual({ ids: [], photos: ['a.jpg'] });
});

test('the same record saved twice in a hurry waits once, as it was saved last', async () => {
  server.isOffline = true;
  await Promise.all(['first', 'last'].map(label => queue.write({ ops: [change(label)], key: 'day', label })));
  expect(waiting()).toEqual(['last']);
});

describe('a newer write of a record that waits', () => {
  beforeEach(async () => {
    server.isOffline = true;
    for (const [label, key] of [
      ['old', 'day'],
      ['other', 'night'],
    ]) {
      await queue.write({ ops: [change(label ?? '')], label, key });
    }
    server.isOffline = false;
  });
  const correct = (key = 'day', pid?: number) => queue.write({ ops: [change('new')], label: 'new', key, pid });

  test('goes out in its place, in its own turn, and its caller hears the answer', async () => {
    expect(await correct()).toMatchObject({ queued: false, data: { unread: 3 } });
    expect([stored(), waiting(), await queue.held('day')]).toEqual([['other', 'new'], [], []]);
  });

  test('stays as refused when the server refuses it: its user knows the record to be on the phone', async () => {
    server.fail(change('new').path, 'conflict');
    await expect(correct()).rejects.toMatchObject({ status: 409, done: 0 });
    expect([stored(), failed()]).toEqual([['other'], [expect.stringMatching(/^new: /)]]);
  });

  test('is on the phone when the app is closed before the answer', async () => {
    server.fail(change('new').path, 'silence');
    correct();
    await ticks(50);
    queue = openQueue();
    queue.setUser(MARKUS);
    await queue.flush();
    expect(stored()).toEqual(['other', 'new']);
  });

  test('leaves that of another project alone', async () => {
    await correct('day', 7);
    expect(stored()).toEqual(['old', 'other', 'new']);
  });
});

test.each([
  ['another record: its user may go on', '', ['b', 'c'], ['a', 'b', 'c']],
  ['the same record: only the answer tells what becomes of it', 'day', ['c'], ['b', 'c']],
])('behind a slow write of %s', async (_case, key, soon, later) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  server.fail(change('a').path, 'silence');
  for (const label of ['a', 'b']) queue.write({ ops: [change(label)], label, key });
  queue.write({ ops: [change('c')], label: 'c' });
  for (const [pause, expected] of [
    [5_000, soon],
    [25_000, later],
  ] as const) {
    await ticks(20);
    jest.advanceTimersByTime(pause);
    await ticks(20);
    expect(waiting()).toEqual(expected);
  }
  await queue.flush();
  expect(stored()).toEqual(later);
});

test('a write that the server keeps failing on lets the others pass, until the user sends it again', async () => {
  server.isOffline = true;
  for (const label of ['a', 'b']) await queue.write({ ops: [change(label)], label });
  server.isOffline = false;
  server.fail(change('a').path, 'broken', 5);
  for (let i = 0; i < 4; i++) await queue.flush();
  expect([waiting(), stored()]).toEqual([['a', 'b'], []]);
  await queue.flush();
  expect([failed(), stored()]).toEqual([['a: Server error (HTTP 500) — try again in a moment.'], ['b']]);
  const [item] = queue.state.read().failed;
  await queue.retryItem(item?.id ?? '');
  expect([failed(), stored()]).toEqual([[], ['b', 'a']]);
});

describe.each([
  ['a new write', false],
  ['a waiting write', true],
])('%s', (_case, isWaiting) => {
  async function send() {
    server.isOffline = isWaiting;
    const written = queue.write({ ops: [change('a'), change('b')], label: 'ab' });
    if (isWaiting) await written;
    server.isOffline = false;
    await queue.flush();
    return written;
  }

  async function signInAgain(name: string, id: number) {
    for (const user of server.state.users) user.must_change_pw = false;
    await server.signIn(name);
    queue.setUser(id);
    await queue.flush();
  }

  test('stops when its user signs out, and goes on when he is back', async () => {
    setReachHandler(() => queue.setUser(null));
    expect(await send()).toMatchObject({ queued: true });
    await signInAgain('petra', PETRA);
    expect([waiting(), stored()]).toEqual([[], ['a']]);
    await signInAgain('markus', MARKUS);
    expect([waiting(), stored()]).toEqual([[], ['a', 'b']]);
  });

  test('stays on the phone when a guest network answers it while its user signs out', async () => {
    setReachHandler(() => void logout());
    server.fail(change('a').path, 'noJson');
    expect(await send()).toMatchObject({ queued: true });
    setReachHandler(() => {});
    await signInAgain('markus', MARKUS);
    expect([waiting(), stored()]).toEqual([[], ['a', 'b']]);
  });

  test.each(['signedOut', 'passwordDue'] as const)('waits for its user when the session ends: %s', async fault => {
    server.fail(change('a').path, fault);
    expect(await send()).toMatchObject({ queued: true });
    queue.setUser(null);
    await queue.write({ ops: [change('c')], label: 'c' });
    await signInAgain('petra', PETRA);
    expect([waiting(), stored()]).toEqual([[], []]);
    await signInAgain('markus', MARKUS);
    expect([waiting(), stored()]).toEqual([[], ['a', 'b', 'c']]);
  });
});

test('a chat message on a slow line has its answer before its user is signed out, and arrives once', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const send = globalThis.fetch;
  globalThis.fetch = async (url, init) => {
    const reply = await send(url, init);
    if (String(url).includes('&op=')) await new Promise(resolve => setTimeout(resolve, 10_000));
    if (init?.signal?.aborted) throw new TypeError('Aborted');
    return reply;
  };
  const ops = [change('text', { body: { ids: [], client_key: 'k' } })];
  const written = queue.write({ kind: 'chat', label: 'text', ops });
  await ticks(20);
  let isOver = false;
  Promise.all([logout(), written]).then(() => {
    isOver = true;
  });
  for (let second = 0; second < 60 && !isOver; second++) {
    jest.advanceTimersByTime(1_000);
    await ticks(5);
  }
  jest.useRealTimers();
  await server.signIn('markus');
  await queue.flush();
  expect([stored(), waiting()]).toEqual([['text'], []]);
});

test('a chat message lets all others pass, and its sound waits in a file of its own', async () => {
  server.isOffline = true;
  disk.set(PHOTO, Buffer.from('sound'));
  const files = [{ uri: PHOTO, field: 'audio', head: 'data:,' }];
  await queue.write({ kind: 'chat', label: 'voice', ops: [change('voice', { files }), change('voice-2')] });
  await queue.write({ kind: 'chat', label: 'text', ops: [change('text')] });
  await queue.write({ label: 'day', ops: [change('day')] });
  disk.delete(PHOTO);
  expect(waiting()).toEqual(['day', 'voice', 'text']);
  expect(Buffer.from(disk.get('file:///documents/tavik-offline-queue.json') ?? []).toString()).not.toContain('c291bmQ');
  server.isOffline = false;
  // The line is too weak for it.
  server.fail(change('voice').path, 'lostRequest');
  await queue.flush();
  expect([stored(), waiting()]).toEqual([['day'], ['voice', 'text']]);
  await queue.write({ label: 'night', ops: [change('night')] });
  await queue.flush();
  expect(stored()).toEqual(['day', 'night', 'voice', 'voice-2', 'text']);
  expect(server.received.findLast(({ path }) => path === change('voice').path)?.body).toEqual({
    ids: [],
    audio: `data:,${Buffer.from('sound').toString('base64')}`,
  });
  expect(copies()).toEqual([]);
});

test('photos wait as copies, which go with their write', async () => {
  server.isOffline = true;
  disk.set(PHOTO, Buffer.from('photo'));
  for (const label of ['sent', 'deleted']) await queue.write({ ops: [photos(label), change(`${label}-2`)], label });
  disk.delete(PHOTO);
  expect(copies()).toHaveLength(2);
  await queue.removeItem(queue.state.read().pending[1]?.id ?? '');
  expect(copies()).toHaveLength(1);
  server.isOffline = false;
  await queue.flush();
  expect([stored(), copies()]).toEqual([['sent', 'sent-2'], []]);
});

test('a damaged write hides no other, and its photos stay for whoever rescues it', async () => {
  server.isOffline = true;
  disk.set(PHOTO, Buffer.from('photo'));
  for (const label of ['damaged', 'sent']) await queue.write({ ops: [photos(label)], label });
  const file = 'file:///documents/tavik-offline-queue.json';
  await files.writeText(file, (await files.readText(file)).replace('"ops"', '"o?s"'));
  queue = openQueue();
  queue.setUser(MARKUS);
  server.isOffline = false;
  await queue.flush();
  expect([stored(), copies().filter(uri => uri.endsWith('.png'))]).toEqual([['sent'], [expect.any(String)]]);
});

test('an area knows what it still has to send, and hears when that is through or refused halfway', async () => {
  const heard: unknown[] = [];
  queue.onSent(({ label }, replies) => heard.push([label, replies.length]));
  const held = async (key: string) => (await queue.held(key)).map(({ label }) => label);
  server.isOffline = true;
  await queue.write({ ops: [change('a')], label: 'a', key: 'day' });
  await queue.write({ ops: [change('b'), change('c')], label: 'bc', key: 'night' });
  expect([await held('day'), await held('night')]).toEqual([['a'], ['bc']]);
  server.isOffline = false;
  server.fail(change('c').path, 'conflict');
  await queue.flush();
  expect([heard, await held('day'), await held('night')]).toEqual([
    [
      ['a', 1],
      ['bc', 1],
    ],
    [],
    ['bc'],
  ]);
  queue.setUser(PETRA);
  expect(await held('night')).toEqual([]);
});

test('without room on the phone the caller hears of it, and what waits stays as it is', async () => {
  server.isOffline = true;
  disk.set(PHOTO, Buffer.from('photo'));
  await queue.write({ ops: [photos('old')], key: 'day', label: 'old' });
  const before = new Map(disk);
  jest.spyOn(files, 'writeText').mockRejectedValue(new Error('No space left on device'));
  await expect(queue.write({ ops: [photos('new')], key: 'day' })).rejects.toThrow('could not be stored on the phone');
  expect(waiting()).toEqual(['old']);
  expect(new Map(disk)).toEqual(before);
});

test('a photo that could not be copied and is gone when its turn comes is reported', async () => {
  server.isOffline = true;
  disk.set(PHOTO, Buffer.from('photo'));
  jest.spyOn(files, 'copy').mockRejectedValueOnce(new Error('No space left on device'));
  await queue.write({ ops: [photos('a'), change('b')], label: 'ab' });
  disk.delete(PHOTO);
  server.isOffline = false;
  await queue.flush();
  expect([failed(), stored()]).toEqual([['ab: Photo file not found on the phone.'], []]);
});

test('answers of the server start a flush, at most one in ten seconds', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  server.isOffline = true;
  await queue.write({ ops: [change('a')] });
  server.isOffline = false;
  server.fail(change('a').path, 'broken', 9);
  setReachHandler(queue.reached);
  const tries = () => server.received.filter(({ path }) => path === change('a').path).length;
  for (const [pause, expected] of [
    [0, 1],
    [9_000, 1],
    [2_000, 2],
  ] as const) {
    jest.advanceTimersByTime(pause);
    await Promise.all([api(COUNT), api(COUNT)]);
    jest.advanceTimersByTime(0);
    await ticks(20);
    expect(tries()).toBe(expected);
  }
});

test('what is under way when another app comes in front is sent by the next run of the app', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  server.fail(change('a').path, 'silence');
  queue.write({ ops: [change('a')] });
  await ticks(20);
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1]('background');
  await ticks(20);
  queue = openQueue();
  queue.setUser(MARKUS);
  await queue.flush();
  expect(stored()).toEqual(['a']);
});
