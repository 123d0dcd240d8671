import { setLang } from '@/core/session/session';
import { standinInTest } from '../../../standin/inTests';
import { loadBase } from './base';
import { type StepChange, saveProgress } from './save';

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

test('one load serves every screen for five minutes', async () => {
  const base = await loadBase(HALL);
  jest.advanceTimersByTime(299_999);
  expect(await loadBase(HALL)).toBe(base);
  jest.advanceTimersByTime(1);
  const next = await loadBase(HALL);
  expect(next).not.toBe(base);
  expect(await loadBase(HALL, true)).not.toBe(next);
});

test.each([
  ['a write', () => saveProgress(HALL, unit, [], '2030-05-07')],
  ['another user', () => server.signIn('selin')],
  ['another language', () => setLang('en')],
])('after %s everything is loaded anew, and a load begun before is not kept', async (_case, change) => {
  const base = await loadBase(HALL);
  server.fail(GET, 'slow');
  const begun = loadBase(HALL, true);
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
  expect(server.received.at(-1)).toMatchObject({
    path: `${SAVE}&pid=7`,
    body: { source: 'app', items: [{ ...item, group_id: 'g1' }] },
  });
  await saveProgress(HALL, { ...unit, kind: 'pos', id: 'p1' }, [step], '2030-05-07', 'Ölçüm');
  expect(server.received.at(-1)).toMatchObject({
    path: '/api.php?action=steel_save_progress&pid=7',
    body: { items: [{ ...item, position_id: 'p1', reason: 'Ölçüm' }] },
  });
});
