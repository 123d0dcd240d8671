import { disk } from '@/platform/__mocks__/files';
import { cookies } from '@/platform/__mocks__/http';
import { values } from '@/platform/__mocks__/keyValue';
import { fileIn } from '@/platform/files';
import { standinInTest } from '../../../../standin/inTests';
import { PASSWORD } from '../../../../standin/users/sample';
import { setReachHandler } from '../../server/request';
import { BASE } from '../../server/site';
import { login, logout, retry, session } from '../../session/session';
import { seeded, ticks } from '../../testing/schedules';
import { openQueue } from '../openQueue';
import { readQueue } from '../queueFile';
import type { OfflineItem, OfflineOp } from '../records';
import { slowPhone } from './slowPhone';

export const USERS = ['markus', 'petra'];

const FAULTS = [
  'lostRequest',
  'lostReply',
  'sessionOver',
  'signedOut',
  'conflict',
  'tooMany',
  'broken',
  'noJson',
  'silence',
] as const;

/** What a user wrote, and what he knows of it. Its operations are numbers: 12.1 is the second one of write 12. */
export type Sent = {
  user: string;
  key: string;
  carry: boolean;
  ops: number[];
  /** He was told that it is saved or waits, or has had no answer for so long that it must be on the phone. */
  isReported?: boolean;
  /** He sent it again by hand, so that it comes late; or deleted it, so that it may not come at all. */
  isTouched: boolean;
};

export type Outcome = {
  writes: Sent[];
  /** Every operation that reached the server, and whose session it came in. */
  arrivals: { op: number; user?: string; isStored: boolean }[];
  /** The queue in the end, when everything works again and everybody has signed in once more. */
  kept: OfflineItem[];
  /** Operations that were stored without the phone hearing of it or keeping a note: once for each time. */
  unheard: number[];
  /** At times the phone had no room. */
  wasFull: boolean;
  /** Copies of photos that no write needs any more. */
  leftovers: string[];
};

const FILE = fileIn('documents', 'tavik-offline-queue.json');

export const opOf = (path: string) => Number(path.split('&op=')[1]);

/** Two people share a phone, and everything that can go wrong does, in the order that the seed gives. */
export async function play(seed: number): Promise<Outcome> {
  const random = seeded(seed);
  const oneOf = <T>(list: readonly T[]) => list[random(list.length)] as T;

  for (const memory of [disk, values, cookies]) memory.clear();
  const server = standinInTest();
  const writes: Sent[] = [];
  const unheard: number[] = [];
  let faults = 20;
  let isFull = false;
  let wasFull = false;
  let wasDamaged = false;

  const send = globalThis.fetch;
  globalThis.fetch = async (url, init) => {
    const path = String(url).slice(BASE.length);
    const op = opOf(path);
    if (op >= 0 && !server.isOffline && random(100) < faults) server.fail(path, oneOf(FAULTS));
    const at = server.received.length;
    try {
      return await send(url, init);
    } catch (error) {
      if (server.received[at]?.status === 200) unheard.push(op);
      throw error;
    }
  };
  const phone = slowPhone(random);

  const answer = globalThis.fetch;
  globalThis.fetch = async (url, init) => {
    const response = await answer(url, init);
    // A sign-out ended it.
    if (response.ok && init?.signal?.aborted) unheard.push(opOf(String(url)));
    return response;
  };

  const arrivals = () =>
    server.received
      .map(({ path, user, status }) => ({ op: opOf(path), user, isStored: status === 200 }))
      .filter(({ op }) => op >= 0);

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
    const { setUser, flush, reached } = queue;
    setReachHandler(reached);
    unwatch = session.watch(() => {
      const id = session.read().me?.user.id;
      author = server.state.users.find(user => user.id === id)?.username ?? author;
      setUser(id);
      flush();
    });
    retry();
  }

  async function stop() {
    await phone.stop();
    unwatch();
    if (!random(8)) damage();
    const last = arrivals().findLast(({ isStored }) => isStored);
    if (last) unheard.push(last.op);
  }

  function damage() {
    const text = String(disk.get(FILE) ?? '');
    if (!text.startsWith('[{')) return;
    disk.set(FILE, Buffer.from(text.replace('[', '[null,')));
    wasDamaged = true;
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
    const key = oneOf(['', '', 'day-1', 'day-2']);
    const label = String(writes.length);
    const ops = Array.from({ length: 1 + random(3) }, (_, i): OfflineOp => {
      if (key || random(2)) return { path: `/api/notify.php?a=read&op=${label}.${i}`, body: { ids: [] } };
      const uri = fileIn('cache', `${label}-${i}.jpg`);
      disk.set(uri, Buffer.from('photo'));
      return { path: `/api/feedback.php?a=send&op=${label}.${i}`, files: [{ uri }] };
    });
    const request = { label, key, carry: random(2) > 0, ops };
    const sent: Sent = { ...request, user: author, ops: ops.map(op => opOf(op.path)), isTouched: false };
    writes.push(sent);
    setTimeout(async () => {
      await phone.wait(200);
      if (!wasFull) sent.isReported ??= true;
    }, 5_500);
    sent.isReported = await queue.write(request).then(
      () => true,
      () => false,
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

  function fill(next: boolean) {
    isFull = next;
    wasFull ||= next;
    phone.fill(next);
  }

  const actions: [weight: number, act: () => unknown][] = [
    [40, write],
    [8, () => queue.flush()],
    [10, () => touch('retryItem')],
    [5, () => touch('removeItem')],
    [10, () => signIn(oneOf(USERS))],
    [10, () => Object.assign(server, { isOffline: !server.isOffline })],
    [4, () => fill(!isFull)],
    [10, () => Object.assign(phone, { stepsLeft: random(30) })],
    [10, () => phone.calm()],
    [10, () => jest.advanceTimersByTime(6_000)],
  ];
  const deck = actions.flatMap(([weight, act]) => Array.from({ length: weight }, () => act));

  /** A sign-out waits for what is being sent. */
  async function signInAtLast(name: string) {
    let isOver = false;
    signIn(name).then(() => {
      isOver = true;
    });
    while (!isOver) {
      jest.advanceTimersByTime(100);
      await ticks(1);
    }
  }

  start();
  await signInAtLast(oneOf(USERS));
  for (let i = 10 + random(20); i > 0; i--) {
    oneOf(deck)();
    await ticks(random(10));
    if (!phone.isStopped) continue;
    await stop();
    start();
  }

  await stop();
  faults = 0;
  server.isOffline = false;
  fill(false);
  start();
  for (const name of USERS) {
    await phone.calm();
    await signInAtLast(name);
    await phone.calm();
  }
  const kept = await readQueue();
  await phone.stop();
  unwatch();
  const needed = JSON.stringify(kept);
  const leftovers = [...disk.keys()].filter(uri => uri.includes('tavik-offline/') && !needed.includes(uri));
  return { writes, arrivals: arrivals(), kept, unheard, wasFull, leftovers: wasDamaged ? [] : leftovers };
}
