import { fileIn } from '@/platform/files';
import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/sample/users';
import { setReachHandler } from '../server/request';
import { login, logout, retry, session } from '../session/session';
import { openQueue } from './openQueue';
import { readQueue } from './queueFile';
import type { OfflineItem, OfflineOp } from './records';
import { seeded, slowPhone, ticks } from './testing/slowPhone';

// One disk for the files and for the uploads that read them.
jest.mock('@/platform/files', () => jest.requireActual('@/platform/__mocks__/files'));

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { cookies } = jest.requireMock<typeof import('@/platform/__mocks__/http')>('@/platform/http');

const SCHEDULES = 200;
const USERS = ['markus', 'petra'];
const FAULTS = [
  'lostRequest',
  'lostReply',
  'sessionOver',
  'signedOut',
  'conflict',
  'tooMany',
  'broken',
  'noJson',
] as const;

/** What a user wrote, and what he knows of it. Each operation has a path of its own: `…&op=<write>.<operation>`. */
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

type Arrival = { path: string; user?: string; status?: number };

type Outcome = {
  writes: Sent[];
  arrivals: Arrival[];
  /** The queue in the end, when everything works again and everybody has signed in once more. */
  kept: OfflineItem[];
  /** Requests that were stored without the phone hearing of it, or without it keeping a note: once for each time. */
  unheard: string[];
  /** The phone had no room for its notes at times. */
  wasFull: boolean;
};

/** Two people share a phone, and everything that can go wrong does, in the order that the seed gives. */
async function play(seed: number): Promise<Outcome> {
  const random = seeded(seed);
  const oneOf = <T>(list: readonly T[]) => list[random(list.length)] as T;

  for (const memory of [disk, values, cookies]) memory.clear();
  const server = standinInTest();
  const outcome: Outcome = { writes: [], arrivals: [], kept: [], unheard: [], wasFull: false };
  let faults = 20;

  const arrivals = () => server.received.filter(({ path }) => path.includes('&op='));
  const send = globalThis.fetch;
  globalThis.fetch = async (url, init) => {
    const path = String(url).replace('https://tavik.example', '');
    if (path.includes('&op=') && !server.isOffline && random(100) < faults) server.fail(path, oneOf(FAULTS));
    const at = server.received.length;
    try {
      return await send(url, init);
    } catch (error) {
      if (server.received[at]?.status === 200) outcome.unheard.push(path);
      throw error;
    }
  };
  const phone = slowPhone(random);

  let queue = openQueue();
  let author = '';
  let isSwitching = false;
  let unwatch = () => {};

  /** Like the app's frame, tells the queue who is signed in. */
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
    await phone.stop();
    unwatch();
    const last = arrivals().findLast(({ status }) => status === 200);
    if (last) outcome.unheard.push(last.path);
  }

  async function signIn(name: string) {
    if (isSwitching) return;
    isSwitching = true;
    await logout();
    await phone.wait(10);
    await login(name, PASSWORD).catch(() => {});
    isSwitching = false;
  }

  async function write() {
    if (!author) return;
    const n = outcome.writes.length;
    const key = oneOf(['', '', 'day-1', 'day-2']);
    const ops = Array.from({ length: 1 + random(3) }, (_, i): OfflineOp => {
      if (key || random(2)) return { path: `/api/notify.php?a=read&op=${n}.${i}`, body: { ids: [] } };
      const uri = fileIn('cache', `photo-${n}-${i}.jpg`);
      disk.set(uri, Buffer.from('photo'));
      return { path: `/api/feedback.php?a=send&op=${n}.${i}`, files: [{ uri }] };
    });
    const sent: Sent = { user: author, key, carry: random(2) > 0, ops, isReported: false, isTouched: false };
    outcome.writes.push(sent);
    const written = await queue.write({ ...sent, label: String(n) }).catch(() => null);
    sent.isReported = written !== null;
    // The phone cleans up behind its pickers.
    for (const { uri } of ops.flatMap(op => op.files ?? [])) disk.delete(uri);
  }

  function touch(deed: 'removeItem' | 'retryItem') {
    const { pending, failed } = queue.state.read();
    const item = oneOf(deed === 'retryItem' ? failed : [...pending, ...failed]);
    const sent = outcome.writes[Number(item?.label)];
    if (!item || !sent) return;
    sent.isTouched = true;
    queue[deed](item.id);
  }

  const actions: [weight: number, act: () => unknown][] = [
    [40, write],
    [8, () => queue.flush()],
    [5, () => touch('retryItem')],
    [3, () => touch('removeItem')],
    [10, () => signIn(oneOf(USERS))],
    [10, () => Object.assign(server, { isOffline: !server.isOffline })],
    [4, () => Object.assign(phone, { hasRoom: !phone.hasRoom })],
    [10, () => Object.assign(phone, { stepsLeft: random(30) })],
    [10, () => phone.calm()],
    [5, () => jest.advanceTimersByTime(11_000)],
  ];
  const deck = actions.flatMap(([weight, act]) => Array.from({ length: weight }, () => act));

  start();
  await signIn(oneOf(USERS));
  for (let i = 10 + random(20); i > 0; i--) {
    oneOf(deck)();
    outcome.wasFull ||= !phone.hasRoom;
    await ticks(random(10));
    if (!phone.isStopped) continue;
    await stop();
    start();
  }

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
  outcome.kept = await readQueue();
  outcome.arrivals = arrivals();
  await stop();
  return outcome;
}

const placeOf = (path: string) => path.split('&op=')[1]?.split('.').map(Number) as [write: number, op: number];

/** Everything that must not happen, each with its examples. */
function faultsOf({ writes, arrivals, kept, unheard, wasFull }: Outcome) {
  const stored = arrivals.filter(({ status }) => status === 200).map(({ path }) => path);
  const here = new Set([...stored, ...kept.flatMap(item => item.ops.slice(item.done)).map(({ path }) => path)]);
  const areHere = (ops: OfflineOp[]) => ops.every(({ path }) => here.has(path));

  const isSafe = (sent: Sent): boolean => sent.isTouched || areHere(sent.ops) || isReplaced(sent);
  const isReplaced = ({ key, user, ops }: Sent) =>
    writes
      .slice(writes.findIndex(sent => sent.ops === ops) + 1)
      .filter(next => key && next.key === key && next.user === user)
      .some(next => next.isTouched || (isSafe(next) && (!next.carry || areHere(ops.slice(1)))));

  const times = (path: string, list: string[]) => list.filter(each => each === path).length;

  /** First arrivals by user. What was carried over to a newer write comes with that one. */
  const orders = USERS.map(user =>
    [...new Set(stored)].map(placeOf).filter(([n, i]) => {
      const sent = writes[n];
      return sent?.user === user && !sent.isTouched && !(sent.key && i);
    }),
  );

  return {
    lost: writes.filter(sent => sent.isReported && !isSafe(sent)),
    stuck: kept.filter(item => item.state === 'pending'),
    underAnotherName: arrivals.filter(({ path, user }) => user && user !== writes[placeOf(path)[0]]?.user),
    twice: wasFull ? [] : stored.filter(path => times(path, stored) > 1 + times(path, unheard)),
    overtaken: wasFull ? [] : orders.flatMap(order => order.filter(([n, i], at) => at && isBefore([n, i], order[at - 1]))),
  };
}

const isBefore = ([n, i]: number[], [m, j]: number[] = []) => Number(n) < Number(m) || (n === m && Number(i) < Number(j));

beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }));

test('x', async () => {
  const none = { lost: [], stuck: [], underAnotherName: [], twice: [], overtaken: [] };
  const first = Number(process.env.SEED ?? 1);
  const t0 = process.hrtime.bigint();
  for (let seed = first; seed < first + Number(process.env.SCHEDULES ?? SCHEDULES); seed++) {
    const f = faultsOf(await play(seed));
    if (Object.values(f).some(l => l.length)) console.log(seed, JSON.stringify(f));
    void none;
  }
  console.log((process.hrtime.bigint() - t0) / 1000000n);
}, 600_000);
