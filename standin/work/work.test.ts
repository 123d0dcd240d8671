import { api } from '@/core/server/client';
import type { PayWeights } from '@/features/setup/payWeights/records';
import type { ShippingBoot, ShippingPlansReply } from '@/features/shipping/records';
import { readAwBoard } from '@/features/work/board/records';
import type { WorkLogReply } from '@/features/work/log/records';
import { readLocations } from '@/features/work/tracking/records';
import { readWorkDone, type UnitsSaveReply } from '@/features/work/units/records';
import { type PieceProgressItem, readWorkUnit, type WorkUnit } from '@/steel/workRecords';
import { today } from '../days';
import { standinInTest } from '../inTests';
import { sendToCheck } from '../quality/followUp';
import { inspections } from '../quality/inspections';

const HALL = 7;
const TOWER = 12;
/** Four columns on site, the first of them up. */
const COLUMNS = 'g16';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

const work = <T>(action: string, body?: object, pid = HALL) => api<T>(`/api/work.php?a=${action}&pid=${pid}`, body);
const get = (area = '', pid = HALL) => work(`get&area=${area}&date=${today()}`, undefined, pid).then(readWorkDone);
const part = async (no: string, area = 'shop') => {
  const { units } = await get(area);
  return units.find(unit => unit.no === no) as WorkUnit;
};

const saveStep = (group_id: string, step_key: string, pct: number) => {
  const items = [{ group_id, step_key, pct, work_date: today() }];
  return api(`/api.php?action=steel_save_group_progress&pid=${HALL}`, { items, source: 'workdone' });
};

/** As the app does it: the part's own value goes first. */
async function savePieces(step: string, prev: number[], pcts: number[], id = COLUMNS) {
  const group_pct = pcts.reduce((all, pct) => all + pct, 0) / pcts.length;
  await saveStep(id, step, group_pct);
  const item: PieceProgressItem = { key: `g:${id}`, step, pcts, prev, group_pct, date: today() };
  return work<UnitsSaveReply>('units_save', { items: [item] });
}

test.each([
  ['markus', ['shop', 'site'], true, ['kal']],
  ['ingrid', ['shop', 'site'], true, []],
  ['emre', ['site'], true, ['kal']],
  ['friederike', ['shop', 'site'], false, ['kal']],
])('%s sees %j; may enter: %s', async (user, areas, write, lock) => {
  await server.signIn(user);
  expect(await get()).toMatchObject({ areas, lock, can: { write } });
});

test('who has no part in the work sees none of it', async () => {
  await server.signIn('ayse');
  await expect(get()).rejects.toThrow();
});

test('what is done today counts by its type, and stands in the log', async () => {
  const { summary } = await get('site');
  await saveStep(COLUMNS, 'rot', 100);
  const after = (await get('site')).summary;
  const kg = Number(after.types[0]?.kg) - Number(summary.types[0]?.kg ?? 0);
  expect(kg).toBeGreaterThan(100);
  const { rows } = await work<WorkLogReply>('log&area=site');
  expect(rows[0]).toMatchObject({ no: 'ST-8', old: 0, new: 100, by: 'Markus Brandstätter', area: 'site' });
  expect(rows[0]?.kg).toBeCloseTo(kg, 1);
});

test('a piece that a colleague has recorded meanwhile is not overwritten', async () => {
  const none = [0, 0, 0, 0];
  expect(await savePieces('rot', none, [100, 0, 0, 0])).toMatchObject({ skipped_n: 0 });
  expect(await savePieces('rot', none, [0, 100, 0, 0])).toMatchObject({
    skipped_n: 1,
    conflicts: ['ST-8 · Rötuş boya'],
  });
  const { areas } = await work(`unit&key=g:${COLUMNS}`).then(readWorkUnit);
  expect(areas.site).toContainEqual(expect.objectContaining({ key: 'rot', pct: 25, units: [100, 0, 0, 0] }));
});

test('a check passes only the pieces that are finished', async () => {
  await server.signIn('ingrid');
  await saveStep('g1', 'kal', 0);
  const check = async (...stages: string[]) => {
    for (const stage_key of stages) {
      const rows = [{ kind: 'group', id: 'g1', label: 'ST-1', result: 'passed' }];
      await api('/api/inspections.php?a=lot', { project_id: HALL, stage_key, rows, photos: [], note: '', meas: {} });
    }
    return (await part('ST-1')).up.kal;
  };
  const [one, all] = [
    [100, 0, 0, 0],
    [100, 100, 100, 100],
  ];
  await savePieces('kay_tas', all, one, 'g1');
  expect(await check('size', 'weld')).toEqual(one);
  const { stages } = await api(`/api/awform.php?a=get&pid=${HALL}`).then(readAwBoard);
  const { rows = [] } = stages.flatMap(({ parts }) => parts).find(({ no }) => no === 'ST-1') ?? {};
  expect(rows.map(({ q }) => !!q.weld)).toEqual([true, false, false, false]);
  await savePieces('kay_tas', one, all, 'g1');
  // Nobody has looked at the new welds. What somebody passes by hand stays.
  expect(await check('size')).toEqual(one);
  const two = [100, 100, 0, 0];
  await savePieces('kal', one, two, 'g1');
  expect(await check('size')).toEqual(two);
  await saveStep('g1', 'kal', 75);
  await check('size');
  expect((await part('ST-1')).pct.kal).toBe(75);
  expect(await check('weld')).toEqual(all);
});

test('a part that is not welded passes without a check of its welds', async () => {
  await server.signIn('ingrid');
  const record = server.state.steel(HALL).positions.find(({ pos_no }) => pos_no === 'PF-17');
  Object.assign(record ?? {}, { steps_off_json: '["kay"]' });
  const rows = [{ kind: 'pos', id: record?.id, label: 'PF-17', result: 'passed' }];
  const lot = { project_id: HALL, stage_key: 'size', rows, photos: [], note: '', meas: {} };
  await api('/api/inspections.php?a=lot', lot);
  const checks = inspections(server.state, HALL).filter(each => each.target_id === record?.id);
  expect(checks.map(({ stage_key }) => stage_key)).toEqual(['size']);
  expect((await part('PF-17')).pct.kal).toBe(100);
});

test('what the pieces had is void once the whole part was given another value', async () => {
  expect((await part('ST-8', 'site')).up.mon_kal).toEqual([100, 20, 0, 0]);
  await saveStep(COLUMNS, 'mon_kal', 60);
  expect(await savePieces('mon_kal', [60, 60, 60, 60], [100, 60, 60, 60])).toMatchObject({ skipped_n: 0 });
});

test('a finished step calls for its check, once', async () => {
  const pendingOf = async (pcts: number[], prev: number[]) => (await savePieces('mon_civ', prev, pcts)).pending;
  const open = async (id = COLUMNS) => {
    const { units } = await api<{ units: Record<string, { insp?: number }> }>(`/api/qual.php?a=open_map&pid=${HALL}`);
    return units[`group:${id}`]?.insp ?? 0;
  };
  const before = await open();
  expect(await pendingOf([50, 0, 0, 0], [0, 0, 0, 0])).toBe(0);
  expect(await pendingOf([100, 0, 0, 0], [50, 0, 0, 0])).toBe(1);
  expect(await pendingOf([100, 100, 0, 0], [100, 0, 0, 0])).toBe(1);
  expect(await open()).toBe(before + 1);

  // Other screens enter the part as a whole.
  const beam = 'g17';
  const checks = await open(beam);
  await saveStep(beam, 'mon_civ', 100);
  expect(await open(beam)).toBe(checks + 1);
});

test('what a step has set off goes back with it, but for a check that somebody has begun', async () => {
  const { units, summary } = await get();
  const untouched = units.filter(
    ({ kind, off, pct }) => kind === 'group' && !off.includes('cat') && !Object.keys(pct).length,
  );
  const parts = untouched.slice(0, 2).map(({ id }) => id);
  const [first = '', begun = ''] = parts;
  const { marks } = server.state.steel(HALL);
  const checks = () =>
    inspections(server.state, HALL).filter(({ isByStep, target_id }) => isByStep && parts.includes(target_id));
  expect(checks()).toEqual([]);
  marks.group[first] = {};
  // Half of it has been bought.
  await saveStep(begun, 'sip', 50);
  for (const part of parts) await saveStep(part, 'cat', 100);
  expect([checks().length, marks.group[first]?.sip?.pct]).toEqual([2, 100]);

  // A check may wait before its step is finished.
  const record = server.state.steel(HALL).groups.find(({ id }) => id === first);
  if (record) sendToCheck(server.state, HALL, { kind: 'group', record }, 'kay_tas');
  await saveStep(first, 'kay_tas', 40);
  expect(checks()).toHaveLength(3);
  await saveStep(first, 'kay_tas', 100);
  await saveStep(first, 'kay_tas', 0);

  Object.assign(checks().find(({ target_id }) => target_id === begun)?.checklist[0] ?? {}, { ok: true });
  for (const part of parts) await saveStep(part, 'cat', 0);
  expect(parts.map(part => marks.group[part]?.sip?.pct)).toEqual([0, 50]);
  expect((await get()).summary).toEqual(summary);
  expect(checks()).toMatchObject([{ target_id: begun }]);

  const ids = server.state.steel(HALL).positions.flatMap(({ id, group_id }) => (group_id === begun ? id : []));
  await api(`/api.php?action=steel_delete_positions&pid=${HALL}`, { ids });
  expect(checks()).toEqual([]);
});

test('a part gets a step that it did not have', async () => {
  const { key, off } = await part('AP-1');
  expect(off).toContain('kap_son');
  await work('scope_in', { key, step: 'kap' });
  expect((await part('AP-1')).off).toEqual([]);
});

test('finished pieces go on a lorry, every piece once', async () => {
  const ship = <T>(action: string, body: object) => api<T>(`/api/ship.php?a=${action}&pid=${HALL}`, body);
  const { id, n } = await part('PF-14');
  const request = { keys: [`pos:${id}`, 'group:g44'], n: null, early: 0 as const, from: null };
  const stands = async () => (await work('loc_map').then(readLocations)).units[`pos:${id}`];
  const { shop = 0, plan = 0 } = (await stands()) ?? {};
  expect(shop + plan).toBe(n);

  const { sel, plans } = await ship<ShippingPlansReply>('plans', request);
  expect(sel).toMatchObject({ parts: 1, pcs: shop, skip: 1 });
  const van = plans.find(({ vehicle }) => vehicle === 'kamyonet');
  const added = { ...request, n: 1, lean: 1, plan: van?.id };
  expect(await ship<ShippingBoot>('plan_add', added)).toMatchObject({ result: { no: van?.no, over: true } });
  expect(await stands()).toEqual({ shop: shop - 1, plan: plan + 1 });
  await ship('plan_remove', { keys: request.keys, lean: 1 });
  expect(await stands()).toEqual({ shop: n });

  await server.signIn('emre');
  await expect(ship('plan_add', added)).rejects.toThrow();
});

test('shares by hand are read as they were typed, and the rest is filled in by weight', async () => {
  const steps = <T>(action: string, body?: object) => api<T>(`/api/steps.php?a=${action}&pid=${TOWER}`, body);
  const { manual } = await get('', TOWER);
  expect(manual?.missing).toHaveLength(2);
  await work('pay_fill', {}, TOWER);
  const { rows } = await steps<PayWeights>('weights');
  expect(rows.reduce((all, { w }) => all + Number(w), 0)).toBeCloseTo(100, 5);

  const [{ kind, id } = { kind: 'pos', id: '' }] = rows;
  await steps('weights_save', { items: [{ kind, id, w: '12,5' }] });
  await expect(steps('weights_save', { items: [{ kind, id, w: 'viel' }] })).rejects.toThrow();
  expect((await steps<PayWeights>('weights')).rows[0]?.w).toBe(12.5);
});
