import { setLang } from '@/core/session/session';
import { setLang as setTextLang } from '@/core/texts';
import { standinInTest } from '../../standin/inTests';
import { record } from '../../standin/steel/marks';
import { loadBase } from './base';
import type { SteelBase } from './model';
import { refusalNotes, refusedBy, type StepChange, saveProgress } from './progress';
import type { TrackingUnit } from './units';

const HALL = 7;
const GET = '/api.php?action=steel_get_all';
const SAVE = '/api.php?action=steel_save_group_progress';
const unit = { kind: 'group', id: 'g1', dates: { kab: '2030-05-02 10:00' } } as const;

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  server = standinInTest();
  await server.signIn('markus');
  server.received.length = 0;
});

const lastSave = () => server.received.findLast(({ path }) => path.includes('steel_save'));

const loads = () => server.received.filter(({ path }) => path.startsWith(GET)).length;

test('one load serves every screen for five minutes', async () => {
  await loadBase(HALL);
  jest.advanceTimersByTime(299_999);
  await loadBase(HALL);
  expect(loads()).toBe(1);
  jest.advanceTimersByTime(1);
  await loadBase(HALL);
  expect(loads()).toBe(2);
  await loadBase(HALL, true);
  expect(loads()).toBe(3);
});

test('a load that brings nothing new leaves every list as it is drawn, and a colleague shows', async () => {
  jest.setSystemTime(new Date().setHours(8));
  const base = await loadBase(HALL);
  expect(await loadBase(HALL, true)).toBe(base);
  const [position] = server.state.steel(HALL).positions;
  if (position) position.qty = 77;
  const next = await loadBase(HALL, true);
  expect(next.raw.positions?.[0]).toMatchObject({ qty: 77 });
  expect(next.raw.positions?.[1]).toBe(base.raw.positions?.[1]);
});

test.each([
  ['a write', () => saveProgress(HALL, unit, [], '2030-05-07')],
  ['another user', () => server.signIn('selin')],
  ['another language', () => setLang('en')],
])('after %s everything is loaded anew, and a load begun before is not kept', async (_case, change) => {
  const base = await loadBase(HALL);
  server.fail(GET, 'slow');
  // With its user it ends.
  const begun = loadBase(HALL, true).catch(() => null);
  await change();
  await jest.advanceTimersByTimeAsync(3000);
  const next = await loadBase(HALL);
  expect(next).not.toBe(base);
  expect(next).not.toBe(await begun);
});

test('a failed write leaves everything as it was', async () => {
  const base = await loadBase(HALL);
  server.fail(SAVE, 'broken');
  await expect(saveProgress(HALL, unit, [], '2030-05-07')).rejects.toThrow('HTTP 500');
  expect(await loadBase(HALL)).toBe(base);
});

test.each([
  ['a finished step', { step_key: 'rot', pct: 99.5, old: 0 }, '2030-05-07', 0],
  ['an open one', { step_key: 'rot', pct: 99.4 }, null, null],
  ['one that was finished before', { step_key: 'kab', pct: 100, old: '100' }, '2030-05-02', null],
] as [string, StepChange, string | null, number | null][])('%s', async (_case, step, done_at, base_pct) => {
  const { step_key, pct } = step;
  const item = { step_key, pct, done_at, base_pct, work_date: '2030-05-07', reason: '' };
  await saveProgress(HALL, unit, [step], '2030-05-07');
  expect(lastSave()).toMatchObject({
    path: `${SAVE}&pid=7`,
    body: { source: 'app', items: [{ ...item, group_id: 'g1' }] },
  });
  await saveProgress(HALL, { ...unit, kind: 'pos', id: 'p1' }, [step], '2030-05-07', 'Ölçüm');
  expect(lastSave()).toMatchObject({
    path: '/api.php?action=steel_save_progress&pid=7',
    body: { items: [{ ...item, position_id: 'p1', reason: 'Ölçüm' }] },
  });
});

test('after a save the held base says what a new load would, and all other units are the same objects', async () => {
  const base = await loadBase(HALL);
  const units = [
    base.units.find(each => each.kind === 'group' && !each.done),
    base.units.find(each => each.kind === 'pos' && !each.done),
  ];
  for (const open of units as TrackingUnit[]) {
    const [step] = base.editable(open).filter(({ step_key }) => Number(open.pct[step_key] ?? 0) < 50);
    const change = { step_key: step?.step_key ?? '', pct: 62.5, old: Number(open.pct[step?.step_key ?? ''] ?? 0) };
    expect(refusedBy([await saveProgress(HALL, open, [change], '2030-05-07')]).n).toBe(0);
  }
  const held = await loadBase(HALL);
  const told = ({ units: all, typeRows, progress }: SteelBase) => ({
    units: all.map(({ key, pct, dates, total, done, next }) => ({
      key,
      pct,
      dates,
      total,
      done,
      next: next?.step_key,
    })),
    typeRows,
    progress,
  });
  expect(held.units.filter((each, i) => each !== base.units[i]).map(({ key }) => key)).toEqual(
    units.map(each => each?.key),
  );
  expect(told(held)).toEqual(told(await loadBase(HALL, true)));
});

test('after a refusal the held base has what the server kept, without a new load', async () => {
  const base = await loadBase(HALL);
  const open = base.units.find(each => each.kind === 'group' && !each.done) as TrackingUnit;
  const old = (step_key: string) => Number(open.pct[step_key] ?? 0);
  // A colleague is faster with the first step; the last one is for quality staff only.
  const [first, second] = base.editable(open).filter(({ step_key }) => step_key !== 'kal' && old(step_key) < 50);
  const [taken, kept] = [first?.step_key ?? '', second?.step_key ?? ''];
  const when = { work_date: '2030-05-06', changed_at: '2030-05-06 10:00' };
  record(server.state.steel(HALL), 'group', open.id, {
    step_key: kept,
    pct: 71,
    done_at: null,
    ...when,
    changed_by: 'Emre',
  });
  const changes = [taken, kept, 'kal'].map(step_key => ({ step_key, pct: 80, old: old(step_key) }));
  const reply = await saveProgress(HALL, open, changes, '2030-05-07');
  expect([reply.taken, refusedBy([reply]).n]).toEqual([[taken], 2]);
  const now = (await loadBase(HALL)).units.find(({ key }) => key === open.key);
  expect([taken, kept, 'kal'].map(step => Number(now?.pct[step] ?? 0))).toEqual([80, 71, old('kal')]);
  expect(server.received.filter(({ path }) => path.startsWith(GET))).toHaveLength(1);
});

test('the own value, sent again after a lost answer, is no conflict', async () => {
  const base = await loadBase(HALL);
  const open = base.units.find(each => each.kind === 'group' && !each.done) as TrackingUnit;
  const step_key = base.editable(open).find(step => !open.pct[step.step_key])?.step_key ?? '';
  const send = globalThis.fetch;
  globalThis.fetch = async (...request) => {
    const answer = await send(...request);
    if (!String(request[0]).includes(SAVE)) return answer;
    const strict = Response.json({ ...(await answer.json()), skipped_n: 1, conflicts: ['ST-1'] });
    return Object.defineProperty(strict, 'url', { value: answer.url });
  };
  const reply = await saveProgress(HALL, open, [{ step_key, pct: 80, old: 0 }], '2030-05-07');
  expect([reply.taken, refusedBy([reply]).n]).toEqual([[step_key], 0]);
});

test('refused values are counted once and named by reason', () => {
  setTextLang('de');
  const refused = refusedBy([
    { skipped_n: 3, skipped_lock: ['ST-1 · Prüfung'], conflicts: ['ST-2 · Schweißen', { step: 'boy' }] },
    { skipped_n: 1, conflicts: [] },
    null,
    { conflicts: [{}] },
  ]);
  expect(refused.n).toBe(5);
  expect(refusalNotes(refused)).toEqual([
    expect.stringMatching(/ST-1 · Prüfung$/),
    expect.stringMatching(/^3 .*ST-2 · Schweißen$/),
  ]);
  expect(refusalNotes(refusedBy([{ skipped_n: 1 }]))).toHaveLength(1);
  expect(refusalNotes(refusedBy([{}]))).toEqual([]);
});
