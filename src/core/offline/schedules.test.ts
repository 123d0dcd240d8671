import { fileIn } from '@/platform/files';
import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/sample/users';
import { setReachHandler } from '../server/request';
import { login, logout, retry, session } from '../session/session';
import { openQueue } from './openQueue';
import { readQueue } from './queueFile';
import type { OfflineOp } from './records';
import { seeded, slowPhone, ticks } from './testing/slowPhone';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/__mocks__/files'));

const SCHEDULES = Number(process.env.SCHEDULES ?? 300);
const FIRST = Number(process.env.SEED ?? 1);

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { cookies } = jest.requireMock<typeof import('@/platform/__mocks__/http')>('@/platform/http');

const USERS = ['markus', 'petra'];
const FAULTS = ['lostRequest', 'lostReply', 'sessionOver', 'signedOut', 'conflict', 'tooMany', 'broken', 'noJson'] as const;

/** What a user wrote, and what he knows of it. */
type Sent = {
  user: string;
  key: string;
  carry: boolean;
  ops: OfflineOp[];
  /** He was told that it is saved or waits. */
  isReported: boolean;
  /** He sent it again by hand, so that it comes late; or deleted it, so that it may not come at all. */
  isTouched: boolean;
};

async function play(seed: number) {
  const random = seeded(seed);
  const oneOf = <T>(list: readonly T[]) => list[random(list.length)] as T;

  disk.clear();
  values.clear();
  cookies.clear();
  const server = standinInTest();
  const writes: Sent[] = [];
  /** How often the phone didn't hear that a request was stored, or couldn't keep a note of it. */
  const unheard = new Map<string, number>();
  const missed = (path: string) => unheard.set(path, (unheard.get(path) ?? 0) + 1);
  let faults = 20;
  let hadRoom = true;

  const log = (...a: unknown[]) => process.env.SEED && require('fs').appendFileSync('/tmp/log.txt', a.map(String).join(' ') + '\n');
  const send = globalThis.fetch;
  globalThis.fetch = async (url, init) => {
    const path = String(url).replace('https://tavik.example', '');
    if (!server.isOffline && path.includes('&op=') && random(100) < faults) server.fail(path, oneOf(FAULTS));
    const { length } = server.received;
    try {
      const r = await send(url, init); log('fetch', path, r.status, server.received[length]?.user); return r;
    } catch (error) {
      log('fetch', path, error);
      if (server.received[length]?.status === 200) missed(path);
      throw error;
    }
  };
  const phone = slowPhone(random);

  let queue = openQueue();
  let author = '';
  let isSwitching = false;
  let unwatch = () => {};

  /** The app starts, and its frame tells the queue who is signed in. */
  function start() {
    session.write({ ...session.read(), me: null });
    author = '';
    isSwitching = false;
    queue = openQueue();
    const { setUser, load, flush, reached } = queue;
    setReachHandler(reached);
    unwatch = session.watch(() => {
      const id = session.read().me?.user.id;
      author = server.state.users.find(user => user.id === id)?.username ?? author;
      setUser(id);
      load().then(flush);
    });
    retry();
  }

  async function stop() {
    log('STOP');
    await phone.stop();
    unwatch();
    const last = stored().at(-1);
    if (last) missed(last.path);
  }

  const changes = () => server.received.filter(({ path }) => path.includes('&op='));
  const stored = () => changes().filter(({ status }) => status === 200);

  async function signIn(name: string) {
    if (isSwitching) return;
    isSwitching = true;
    await logout();
    // Typing takes longer than handing a request to the network.
    await ticks(10);
    await login(name, PASSWORD).catch(() => {});
    isSwitching = false;
  }

  async function write() {
    if (!author) return;
    const n = writes.length;
    const key = oneOf(['', '', 'day-1', 'day-2']);
    const ops = Array.from({ length: 1 + random(3) }, (_, i): OfflineOp => {
      if (key || random(2)) return { path: `/api/notify.php?a=read&op=${n}.${i}`, body: { ids: [] } };
      const uri = fileIn('cache', `photo-${n}-${i}.jpg`);
      disk.set(uri, Buffer.from('photo'));
      return { path: `/api/feedback.php?a=send&op=${n}.${i}`, files: [{ uri }] };
    });
    const sent: Sent = { user: author, key, carry: random(2) > 0, ops, isReported: false, isTouched: false };
    writes.push(sent);
    log('write', n, author, key, sent.carry, ops.length);
    await queue.write({ ...sent, label: String(n) }).then(
      (r) => {
        log('written', n, JSON.stringify(r)); sent.isReported = true;
      },
      (e) => { log('failed', n, e); },
    );
    // The phone cleans up behind its pickers.
    for (const { uri } of ops.flatMap(op => op.files ?? [])) disk.delete(uri);
  }

  function touch(deed: 'removeItem' | 'retryItem') {
    const { pending, failed } = queue.state.read();
    const item = oneOf(deed === 'retryItem' ? failed : [...pending, ...failed]);
    const sent = writes[Number(item?.label)];
    if (!item || !sent) return;
    sent.isTouched = true;
    queue[deed](item.id);
  }

  const ACTIONS: [weight: number, act: () => unknown][] = [
    [40, write],
    [8, () => queue.flush()],
    [5, () => touch('retryItem')],
    [3, () => touch('removeItem')],
    [10, () => signIn(oneOf(USERS))],
    [10, () => { server.isOffline = !server.isOffline; }],
    [2, () => { hadRoom = phone.hasRoom = false; }],
    [2, () => { phone.hasRoom = true; }],
    [10, () => { phone.stepsLeft = random(30); }],
    [10, () => phone.calm()],
    [5, () => jest.advanceTimersByTime(11_000)],
  ];
  const deck = ACTIONS.flatMap(([weight, act]) => Array.from({ length: weight }, () => act));

  start();
  await signIn(oneOf(USERS));
  for (let i = 10 + random(20); i > 0; i--) {
    oneOf(deck)();
    await ticks(random(10));
    if (!phone.isStopped) continue;
    await stop();
    start();
  }

  // In the end all is well again, and everybody looks in once more.
  await stop();
  faults = 0;
  server.isOffline = false;
  phone.hasRoom = true;
  start();
  for (const name of USERS) {
    await phone.calm();
    await signIn(name);
    await phone.calm();
  }
  const kept = await readQueue();
  await stop();

  // Nothing is lost.
  const here = new Set([...stored(), ...kept.flatMap(item => item.ops.slice(item.done))].map(({ path }) => path));
  const isHere = (op: OfflineOp) => here.has(op.path);
  const isSafe = (sent: Sent): boolean =>
    sent.isTouched ||
    sent.ops.every(isHere) ||
    writes.slice(writes.indexOf(sent) + 1).some(
      next =>
        sent.key && next.key === sent.key && next.user === sent.user && isSafe(next) && (!next.carry || sent.ops.slice(1).every(isHere)),
    );
  const lost = writes.filter(sent => sent.isReported && !isSafe(sent));
  const waiting = kept.filter(item => item.state === 'pending');

  // Nothing comes twice without need, or under another's name.
  const times = new Map<string, number>();
  for (const { path } of stored()) times.set(path, (times.get(path) ?? 0) + 1);
  const twice = hadRoom ? [...times].filter(([path, n]) => n > 1 + (unheard.get(path) ?? 0)) : [];
  const place = (path: string) => path.split('&op=')[1]?.split('.').map(Number) as [write: number, op: number];
  const foreign = changes().filter(({ path, user }) => user && user !== writes[place(path)[0]]?.user);

  // Everybody's writes come in their order.
  const overtaken = !hadRoom ? [] : USERS.flatMap(user => {
    const order = [...times.keys()].map(place).filter(([n, i]) => {
      const sent = writes[n];
      return sent?.user === user && !sent.isTouched && (!sent.key || i === 0);
    });
    return order.filter(([n, i], at) => at > 0 && order.slice(0, at).some(([m, j]) => m > n || (m === n && j > i)));
  });
  if (process.env.SEED) console.log(server.received.map(r => `${r.user} ${r.path} ${r.status}`).join('\n'), writes.map((w,i) => JSON.stringify([i, w.user, w.key, w.carry, w.isReported, w.isTouched])).join('\n'));
  return { lost, waiting, twice, foreign, overtaken };
}

beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'performance'] }));

test('x', async () => {
  const t0 = performance.now();
  for (let seed = FIRST; seed < FIRST + SCHEDULES; seed++) {
    require('fs').writeFileSync('/tmp/seed', String(seed));
    const r = await play(seed);
    if (Object.values(r).some(x => x.length)) console.log(seed, JSON.stringify(r));
  }
  console.log(performance.now() - t0);
}, 600000);
