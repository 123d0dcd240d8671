import { oneByOne } from '@/core/oneByOne';
import { api } from '@/core/server/client';
import { seeded } from '@/core/testing/schedules';
import { standinInTest } from '../../../../standin/inTests';
import { pieceValues } from '../../../../standin/work/pieces';
import { savedState, workChanges, workRestoreBatch } from './changes';
import { workPct } from './model';
import { readWorkDone, type WorkDoneData } from './records';
import { createWorkQueue, type WorkOutcome, withWaiting } from './saveQueue';

const HALL = 7;
/** Four columns on site, the first of them up. */
const COLUMNS = 'g16';
const KEY = `g:${COLUMNS}`;
const PIECES = [1, 2, 3, 4];
const GROUPS = '/api.php?action=steel_save_group_progress';
const UNITS = '/api/work.php?a=units_save';
const ROWS = '/api/work.php?a=rows';

const mean = (list: readonly number[]) => list.reduce((all, pct) => all + pct, 0) / list.length;

async function open() {
  const server = standinInTest();
  await server.signIn('markus');
  let data: WorkDoneData = readWorkDone(await api(`/api/work.php?a=get&pid=${HALL}&area=site`));
  const inTurn = oneByOne();
  const outcomes: WorkOutcome[] = [];
  const queue = createWorkQueue({
    pid: HALL,
    get: () => data,
    day: () => data.today,
    async change(request, take) {
      const reply = await inTurn(request);
      if (take instanceof Function) data = take(data, reply);
      return reply;
    },
    reload: () => {},
    onDone: outcome => outcomes.push(outcome),
  });
  queue.forget();

  const stored = () => {
    const { pct = 0 } = server.state.steel(HALL).marks.group[COLUMNS]?.rot ?? {};
    const list = pieceValues(server.state, HALL).get(`${KEY}|rot`);
    const isTold = list && Math.abs(mean(list) - pct) < 0.5;
    return { pct, list: isTold ? list : PIECES.map(() => pct) };
  };
  return {
    server,
    queue,
    outcomes,
    stored,
    summary: () => data.summary,
    tap: (v: number, ...ks: number[]) =>
      queue.enqueue(data.today, now =>
        workChanges(now, [{ key: KEY, sk: 'rot', ks: ks.length ? ks : null, v }], data.today),
      ),
    undo: () =>
      queue.enqueue(
        data.today,
        now => workRestoreBatch(now, outcomes.at(-1)?.job.saves.map(save => save.undo) ?? [], data.today),
        outcomes.at(-1)?.job.saves.map(savedState),
        true,
      ),
    /** Somebody else records a piece. */
    colleague(piece: number, v: number) {
      const list = stored().list.map((pct, i) => (i + 1 === piece ? v : pct));
      const { marks } = server.state.steel(HALL);
      marks.group[COLUMNS] = { ...marks.group[COLUMNS], rot: { pct: mean(list), done_at: null, hist: [] } };
      pieceValues(server.state, HALL).set(`${KEY}|rot`, list);
    },
    /** What the pieces show. */
    shown() {
      const unit = withWaiting(data, queue.state.read()).units.find(({ key }) => key === KEY);
      return unit && PIECES.map(piece => workPct(unit, 'rot', piece));
    },
    async settled() {
      while (queue.state.read().jobs.length && !queue.state.read().error) await new Promise(setImmediate);
    },
  };
}

test('a press shows at once; the next one builds on it', async () => {
  const { tap, undo, shown, settled, stored, server } = await open();
  tap(100, 1);
  tap(50, 2);
  expect(shown()).toEqual([100, 50, 0, 0]);
  await settled();
  expect(stored()).toEqual({ pct: 37.5, list: [100, 50, 0, 0] });
  const bases = server.received.flatMap(({ path, body }) =>
    path.startsWith(GROUPS) ? (body as { items: { base_pct: number }[] }).items.map(item => item.base_pct) : [],
  );
  expect(bases).toEqual([0, 25]);
  tap(50, 2);
  expect(shown()).toEqual([100, 50, 0, 0]);
  undo();
  await settled();
  expect(stored().list).toEqual([100, 0, 0, 0]);
});

test('on a dead line all presses are kept and show, and go out in order', async () => {
  const { tap, shown, settled, stored, server, queue } = await open();
  server.isOffline = true;
  tap(100, 1);
  tap(100, 2);
  await settled();
  expect([shown(), queue.state.read().jobs.length]).toEqual([[100, 100, 0, 0], 2]);
  tap(20, 1);
  expect(shown()).toEqual([20, 100, 0, 0]);
  await settled();
  server.isOffline = false;
  queue.retry();
  await settled();
  expect(stored().list).toEqual([20, 100, 0, 0]);
  expect(shown()).toEqual([20, 100, 0, 0]);
});

test('what was done on another day is none of the work of this one', async () => {
  const { queue, summary, settled, stored } = await open();
  const [before, day] = [summary(), '2020-01-02'];
  queue.enqueue(day, now => workChanges(now, [{ key: KEY, sk: 'rot', ks: null, v: 100 }], day));
  await settled();
  expect(stored().pct).toBe(100);
  expect(summary()).toEqual(before);
});

test('what was stored though its answer was lost is no conflict when it is sent again', async () => {
  const { tap, settled, stored, outcomes, server, queue } = await open();
  server.fail(GROUPS, 'lostReply');
  tap(100, 1);
  await settled();
  // A server may compare only what the user saw.
  const { fetch } = globalThis;
  globalThis.fetch = async (path, init) =>
    String(path).includes(GROUPS) ? Response.json({ skipped_n: 1, conflicts: ['ST-8'] }) : fetch(path, init);
  queue.retry();
  await settled();
  expect(stored().list).toEqual([100, 0, 0, 0]);
  expect(outcomes).toMatchObject([{ refused: { n: 0 } }]);
});

test('whoever is at another piece is no hindrance, also to taking it back', async () => {
  const { tap, undo, shown, settled, stored, outcomes, colleague } = await open();
  // Both have finished one: the part has the same value either way.
  colleague(4, 100);
  tap(100, 1);
  tap(50, 2);
  await settled();
  expect([stored().list, shown()]).toEqual([
    [100, 50, 0, 100],
    [100, 50, 0, 100],
  ]);
  colleague(3, 20);
  undo();
  await settled();
  expect(stored().list).toEqual([100, 0, 20, 100]);
  expect(outcomes.map(({ refused }) => refused.n)).toEqual([0, 0, 0]);
});

test('a colleague finishes another piece between the two requests: the part has the same value either way', async () => {
  const { tap, settled, stored, outcomes, server } = await open();
  const { fetch } = globalThis;
  globalThis.fetch = async (path, init) => {
    if (String(path).includes(UNITS)) {
      pieceValues(server.state, HALL).set(`${KEY}|rot`, [0, 100, 0, 0]);
      globalThis.fetch = fetch;
    }
    return fetch(path, init);
  };
  tap(100, 1);
  await settled();
  expect(stored().list).toEqual([100, 100, 0, 0]);
  expect(outcomes).toMatchObject([{ refused: { n: 0 } }]);
});

test("a colleague's value stays, and so does what was entered of other pieces after the refused one", async () => {
  const { tap, shown, settled, stored, outcomes, colleague } = await open();
  colleague(4, 60);
  tap(100, 4);
  tap(50, 4);
  tap(100, 1);
  await settled();
  expect(stored().list).toEqual([100, 0, 0, 60]);
  expect(shown()).toEqual([100, 0, 0, 60]);
  expect(outcomes.map(({ refused }) => refused.n)).toEqual([1, 0]);
  tap(100, 4);
  await settled();
  expect(stored().list).toEqual([100, 0, 0, 100]);
});

/** SEED=561 SCHEDULES=1 plays one again, SCHEDULES=2000 looks for rare faults. */
const { SEED = 1, SCHEDULES = 40 } = process.env;

test('whatever the connection does, every press ends up as if it had been good', async () => {
  for (let seed = Number(SEED); seed < Number(SEED) + Number(SCHEDULES); seed++) {
    const random = seeded(seed);
    const { server, queue, tap, settled, stored, shown } = await open();
    const wanted = [0, 0, 0, 0];
    for (let presses = 3 + random(8); presses; presses--) {
      const fault = (['lostRequest', 'lostReply', 'broken', 'noJson'] as const)[random(4)];
      const path = [GROUPS, UNITS, ROWS][random(3)];
      if (fault && path && random(2)) server.fail(path, fault);
      const v = [0, 25, 50, 100][random(4)] ?? 0;
      const piece = random(5);
      tap(v, ...(piece ? [piece] : []));
      for (const i of wanted.keys()) if (!piece || i + 1 === piece) wanted[i] = v;
      if (random(2)) await settled();
      for (let turns = random(6); turns; turns--) await new Promise(setImmediate);
    }
    for (let tries = 0; tries < 30 && queue.state.read().jobs.length; tries++) {
      await settled();
      if (queue.state.read().error) queue.retry();
    }
    expect({ seed, list: stored().list, shown: shown() }).toEqual({ seed, list: wanted, shown: wanted });
  }
}, 60_000);

test('what a colleague records meanwhile stays, whatever the user does to the other pieces', async () => {
  for (let seed = Number(SEED); seed < Number(SEED) + Number(SCHEDULES); seed++) {
    const random = seeded(seed);
    const { server, queue, tap, colleague, settled, stored } = await open();
    let theirs = 0;
    for (let presses = 3 + random(8); presses; presses--) {
      if (!random(3)) server.fail([GROUPS, UNITS, ROWS][random(3)] ?? '', random(2) ? 'lostRequest' : 'lostReply');
      tap([0, 25, 50, 100][random(4)] ?? 0, 1 + random(3));
      for (let turns = random(12); turns; turns--) await new Promise(setImmediate);
      theirs = [0, 25, 50, 100][random(4)] ?? 0;
      colleague(4, theirs);
      if (random(2)) await settled();
    }
    for (let tries = 0; tries < 30 && queue.state.read().jobs.length; tries++) {
      await settled();
      if (queue.state.read().error) queue.retry();
    }
    expect({ seed, theirs: stored().list[3] }).toEqual({ seed, theirs });
  }
}, 60_000);
