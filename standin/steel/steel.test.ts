import { api } from '@/core/server/client';
import { buildBase } from '@/steel/model';
import type { ProgressBody, ProgressSaveReply, SteelBaseReply } from '@/steel/records';
import { workWeeks } from '../daily/days';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { isOpen, ncrs } from '../ncr/ncrs';
import { stageFigures } from '../planning/stageFigures';
import { progressOf } from '../projects/progress';
import { sum } from '../sum';
import { record } from './marks';
import { overviewOf } from './overview';
import { steelStore } from './store';

const HALL = 7;
const TOWER = 12;

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

const steel = <T>(action: string, body?: object, pid = HALL) =>
  api<T>(`/api.php?action=steel_${action}&pid=${pid}`, body);
const load = async (pid = HALL) => buildBase(await steel<SteelBaseReply>('get_all', undefined, pid));
const save = (body: ProgressBody) => steel<ProgressSaveReply>('save_group_progress', body);

/** Someone else reports a step. */
function colleague(id: string, step_key: string, pct: number) {
  const when = { work_date: '2030-05-06', changed_at: '2030-05-06 10:00', done_at: null };
  record(server.state.steel(HALL), 'group', id, { step_key, pct, ...when, changed_by: 'Emre Çağlayan' });
}

type Overview = ReturnType<typeof overviewOf>;

test('the app and the platform come to the same figures, whatever decides the shares of the types', async () => {
  for (const pid of [HALL, TOWER, HALL]) {
    const { kpi, curves } = await api<Overview>(`/api/overview.php?a=get&pid=${pid}`);
    const { progress, units } = await load(pid);
    expect(kpi.units_total).toBe(units.length);
    expect(kpi.pct).toBeCloseTo(progress, 1);
    expect(curves.progress.actual[curves.today_idx ?? -1]).toBeCloseTo(progress, 1);
    // The second time, no type has planned hours.
    for (const type of server.state.steel(HALL).types) Object.assign(type, { norm_hours_shop: 0, norm_hours_site: 0 });
  }
});

test('so they do after a Rozuve spreadsheet has taken the place of a project', async () => {
  await steel('apply_rozuve', {}, TOWER);
  const positions = [
    { id: 'a', type_key: 'profil', weight_total_kg: 300 },
    { id: 'b', type_key: 'izgara', weight_total_kg: 100 },
  ];
  await steel('save_stueckliste', { liste: { id: 's1' }, positions }, TOWER);
  const items = positions.map(({ id }) => ({
    position_id: id,
    step_key: 'iso_mont_st',
    pct: 100,
    work_date: '2030-05-06',
  }));
  await steel('save_progress', { items }, TOWER);
  const { kpi } = await api<Overview>(`/api/overview.php?a=get&pid=${TOWER}`);
  expect(kpi.pct).toBeCloseTo((await load(TOWER)).progress, 1);
  expect(kpi.pct).toBeGreaterThan(15);
});

test('the site is late in one zone, and nowhere else', async () => {
  const late = (await load()).units.filter(unit => unit.late);
  expect(new Set(late.map(({ zone }) => zone))).toEqual(new Set(['Achse 9–12']));
});

test('work without dates of its own is planned over the time of its project', () => {
  const steel = server.state.steel(HALL);
  Object.assign(steel, { stages: [], dates: { plan: [addDays(today(), -30), addDays(today(), 90)] } });
  const none = {
    stage: '',
    plan_start: null,
    plan_end: null,
    fab_start: null,
    fab_end: null,
    mont_start: null,
    mont_end: null,
  };
  for (const part of [...steel.groups, ...steel.positions]) Object.assign(part, none);
  const { plan } = progressOf(server.state, HALL);
  expect(plan).toBeGreaterThan(20);
  expect(plan).toBeLessThan(45);
  expect(overviewOf(server.state, HALL).curves.hours.plan.at(-1)).toBeCloseTo(
    stageFigures(server.state, HALL).total.plan,
    1,
  );
  // Once it is over, the weeks go on to the present one, with all hours.
  steel.dates = { plan: [addDays(today(), -150), addDays(today(), -30)] };
  const { weeks, today_idx, hours } = overviewOf(server.state, HALL).curves;
  expect(today_idx).toBe(weeks.length - 1);
  expect(hours.actual.at(-1)).toBeCloseTo(sum(workWeeks(server.state, HALL), week => week.hours));
  // Without an end nobody knows how far it should be.
  steel.dates = {};
  expect(progressOf(server.state, HALL).plan).toBeNull();
});

test('the hall grows to the size asked for', () => {
  const { positions, groups, steps } = steelStore(20_000)(HALL);
  expect(positions.length / 20_000).toBeCloseTo(1, 1);
  expect(groups.length / 1_500).toBeCloseTo(1, 0);
  expect(steps).toHaveLength(25);
});

test('what someone else changed meanwhile is not overwritten', async () => {
  const id = 'g44';
  const item = { group_id: id, work_date: '2030-05-07' };
  await steel('tracking_snapshot', { token: 't1', payload: { [`group:${id}|rot`]: 0, [`group:${id}|kab`]: 0 } });
  colleague(id, 'rot', 40);

  const oneConflict = { skipped_n: 1, conflicts: [expect.anything()] };
  expect(await save({ items: [{ ...item, step_key: 'rot', pct: 60, base_pct: 0 }] })).toMatchObject(oneConflict);
  // The sheet's "rot" is as it was exported, its "kab" was filled in.
  const rows = [
    { ...item, step_key: 'rot', pct: 0 },
    { ...item, step_key: 'kab', pct: 80 },
  ];
  expect(await save({ items: rows, token: 't1' })).toMatchObject(oneConflict);
  expect((await load()).raw.group_progress?.[id]).toEqual({ rot: 40, kab: 80 });
});

test('quality steps are for quality staff, and an open report holds them back', async () => {
  const blocked = ncrs(server.state, HALL).find(ncr => isOpen(ncr) && ncr.unit_kind === 'group')?.unit_id ?? '';
  const items = [blocked, 'g1'].map(group_id => ({ group_id, step_key: 'kal', pct: 100, work_date: '2030-05-07' }));
  expect(await save({ items })).toMatchObject({ skipped_n: 2, skipped_lock: [expect.anything(), expect.anything()] });
  await server.signIn('ingrid');
  expect(await save({ items })).toMatchObject({ skipped_n: 1, skipped_lock: [], skipped_ncr: [expect.anything()] });
  await server.signIn('emre');
  expect(await save({ items: items.map(item => ({ ...item, step_key: 'cat' })) })).toMatchObject({ skipped_n: 2 });
});

test('with the first later step of a part its material is bought', async () => {
  const marks = () => server.state.steel(HALL).marks.group.g44 ?? {};
  server.state.steel(HALL).marks.group.g44 = {};
  await save({ items: [{ group_id: 'g44', step_key: 'cat', pct: 10, work_date: '2030-05-07' }] });
  expect([marks().sip?.pct, marks().tes?.pct, marks().cat?.pct]).toEqual([100, 100, 10]);
  // What somebody takes back stays so.
  await save({ items: [{ group_id: 'g44', step_key: 'tes', pct: 50, work_date: '2030-05-07' }] });
  await save({ items: [{ group_id: 'g44', step_key: 'cat', pct: 20, work_date: '2030-05-07' }] });
  expect(marks().tes?.pct).toBe(50);
});

test('a finished step keeps its date when none is sent', async () => {
  const item = { group_id: 'g1', step_key: 'kab', pct: 100, work_date: '2030-05-07' };
  const dates = async () => (await load()).raw.group_progress_dates?.g1?.kab;
  await save({ items: [{ ...item, done_at: '2030-05-06' }] });
  await save({ items: [item] });
  expect(await dates()).toBe('2030-05-06');
  await save({ items: [{ ...item, pct: 50, done_at: null }] });
  expect(await dates()).toBeNull();
});

test('a level above the usual one takes nothing away: an inspector who plans, too', async () => {
  Object.assign(server.state.users.find(({ username }) => username === 'petra') ?? {}, {
    own: { shop: 'r', planning: 'w' },
  });
  await server.signIn('petra');
  const item = { group_id: 'g1', step_key: 'kal', pct: 100, work_date: '2030-05-07' };
  expect(await save({ items: [item] })).toMatchObject({ skipped_n: 0 });
  await steel('assign_stage', { stage: '2', position_ids: [], group_ids: ['g1'] });
  expect(server.state.steel(HALL).groups.find(({ id }) => id === 'g1')?.stage).toBe('2');
});
