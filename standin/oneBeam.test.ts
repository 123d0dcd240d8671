import { api } from '@/core/server/client';
import type { CloseOutData } from '@/features/closeout/records';
import type { NcrReply } from '@/features/ncr/records';
import { type MissingItem, readMissing } from '@/features/purchasing/missing/records';
import { requestFor } from '@/features/purchasing/missing/rules';
import type { InspectionItem } from '@/features/quality/records';
import { readShippingBoot } from '@/features/shipping/records';
import { readAwBoard } from '@/features/work/board/records';
import { addDays, today } from './days';
import { standinInTest } from './inTests';
import { unitsOf } from './steel/figures';
import { SHIPPED } from './steel/progress';

const HALL = 7;
const MARK = 'WR-12';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const ask = <T extends object>(page: string, action: string, body?: object) =>
  api<T>(`/api/${page}.php?a=${action}&pid=${HALL}`, body);
const ship = (action: string, body?: object) =>
  ask('ship', action, body).then(reply => readShippingBoot(reply as never));

const isShort = async (id: unknown) => (await ship('boot')).packs.find(pack => pack.id === id)?.short;
const shopWaits = async () => Number((await ask<CloseOutData>('kapanis', 'checks')).sh?.wait);

/** The wall beam on the quality board. */
async function onBoard() {
  const { stages } = readAwBoard(await ask('awform', 'get'));
  return stages.flatMap(({ parts }) => parts).find(({ no }) => no === MARK);
}
const isRejected = async () => (await onBoard())?.rows.some(({ q }) => q.weld && q.weld.res === 'ret');

test('one beam goes through all areas, and each knows what the others have done', async () => {
  const steel = server.state.steel(HALL);
  await server.signIn('markus');
  const { key = '', n = 0 } = (await ship('boot')).waiting.find(({ label }) => label === MARK) ?? {};
  const id = key.replace('pos:', '');

  // The workshop finishes it, and a check rejects it without a word of its own.
  const waits = await shopWaits();
  const leaves = unitsOf(steel).find(({ record }) => record.id === id)?.leaves ?? [];
  const made = leaves.filter(leaf => leaf.area === 'shop' && leaf.key !== SHIPPED);
  const items = made.map(leaf => ({ position_id: id, step_key: leaf.key, pct: 100, work_date: today() }));
  await api(`/api.php?action=steel_save_progress&pid=${HALL}`, { items, source: 'workdone' });
  await server.signIn('ingrid');
  const { id: check, inspection } = await ask<{ id: number; inspection: { checklist: InspectionItem[] } }>(
    'inspections',
    'self_create',
    { target: 'part', type: 'quality', project_id: HALL, area: 'shop', stage_key: 'weld', part: { kind: 'pos', id } },
  );
  const checklist = inspection.checklist.map((item, i) => ({ ...item, ok: i > 0 }));
  const failed = { id: check, result: 'failed', failure_type: 'welding', responsible: '', checklist, note: '' };
  await ask('inspections', 'result', failed);
  const { item } = await ask<NcrReply>('ncr', `get&key=insp:${check}`);
  expect(item).toMatchObject({ descr: expect.stringMatching(/\w/), responsible: expect.stringMatching(/\w/) });
  expect(await isRejected()).toBe(true);

  // Repaired, checked again and closed, it is free.
  const again = await ask<{ id: number }>('inspections', 'reinspect', { id: check });
  const passed = { ...failed, ...again, result: 'passed', checklist: checklist.map(each => ({ ...each, ok: true })) };
  expect(await ask('inspections', 'result', passed)).toMatchObject({ kal: 100 });
  const { responsible } = item ?? {};
  const cause = { root_cause: 'fabrication', corrective: 'Neu geschweißt' };
  await ask('ncr', 'save', { key: item?.key, status: 'closed', responsible, ...cause });
  expect(await isRejected()).toBe(false);

  // Packed, it still weighs on its truck; sent, the workshop has done its part.
  await server.signIn('markus');
  const truck = { date: '', vehicle: 'kamyon', cap_t: 12.5, dest: 'Regensburg' };
  const planned = await ship('plan_add', { keys: [key], n: null, early: 0, from: null, lean: 0, new: truck });
  const { id: plan, kg } = planned.plans.find(({ no }) => no === planned.result?.no) ?? {};
  const eta = addDays(today(), 1);
  const { packs, plans } = await ship('create', { units: [{ key, n }], std: [], eta, plan });
  expect(plans.find(each => each.id === plan)?.kg).toBeCloseTo(Number(kg));
  expect(kg).toBeGreaterThan(0);
  const pack = packs[0]?.id;
  await ship('send', { id: pack });
  expect(steel.marks.pos[id]?.[SHIPPED]?.pct).toBe(100);
  expect(await shopWaits()).toBe(waits - 1);

  // One piece doesn't arrive. It is bought under its name, and one word ends it for everybody.
  await server.signIn('emre');
  await ship('receive', { id: pack, got: { [key]: n - 1 }, std: {}, date: today(), note_no: '', note: '' });
  expect(await isShort(pack)).toBe(true);
  const open = async () => readMissing(await ask('ncr', 'missing_list')).missing.find(each => each.label === MARK);
  const lost = await open();
  expect(requestFor(lost as MissingItem).body.title).toMatch(/^WR-12 · .*Wandriegel/);
  await ask('ncr', 'missing_save', { id: lost?.id, close: 1, note: 'Nachgeliefert' });
  expect([(await open())?.status, await isShort(pack)]).toEqual(['done', false]);
});
