import { api, upload } from '@/core/server/client';
import {
  type NcrPart,
  type NcrRecord,
  type NcrReply,
  type NcrStageTemplates,
  readNcrList,
} from '@/features/ncr/records';
import type { PartsAdded } from '@/features/ncr/replies';
import { disk } from '@/platform/__mocks__/files';
import { stamp } from '../days';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { addDefect } from '../parts/fieldReports';
import { inspections } from '../quality/inspections';
import { stagesOf } from '../quality/stages';
import type { Account } from '../state';
import { PASSED } from '../steel/progress';
import { isHeld, type Ncr, ncrs } from './ncrs';
import { dropOfReport } from './ofReports';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  for (const user of server.state.users) user.must_change_pw = false;
  await server.signIn('ingrid');
});

const ncr = <T = NcrReply>(action: string, body?: object) => api<T>(`/api/ncr.php?a=${action}&pid=${HALL}`, body);
const list = (more = '') => ncr(`list${more}`).then(reply => readNcrList(reply));
const get = async (key: string) => (await ncr(`get&key=${encodeURIComponent(key)}`)).item as NcrRecord;
const keyOf = async (code: string) => (await list()).items.find(each => each.code === code)?.key ?? '';

/** What the app sends with every change: the whole record. */
const body = ({ key, status, root_cause, responsible, due_on, corrective, preventive, cost }: NcrRecord) => {
  const fields = { status, root_cause, responsible, due_on, corrective, preventive };
  return { key, ...fields, cost: String(cost ?? '') };
};

const finding = (more: object = {}) => ({
  project_id: HALL,
  kind: 'group',
  id: 'g17',
  dtype: 'welding',
  prio: 'high',
  body: 'Risse am Fußblech',
  responsible: '',
  due_on: '',
  root_cause: '',
  found_on: '',
  area_sel: 'shop',
  followers: [12],
  client_key: 'a1',
  ...more,
});

/** The latest that somebody was told. */
const lastHeard = (name: string) =>
  server.state.users.flatMap(user => (user.username === name ? notificationsOf(server.state, user) : []))[0];

test('from the finding to its end: repaired in stages, handed back once, accepted, closed', async () => {
  const { item } = await ncr('create', finding());
  const key = item?.key ?? '';
  expect(item).toMatchObject({ status: 'open', responsible: 'Jonas Reuter', label: 'ST-9' });
  expect((await ncr('create', finding())).item?.key).toBe(key);
  expect(isHeld(server.state, HALL, 'group', 'g17')).toBe(true);

  const { tpl } = await ncr<NcrStageTemplates>('stage_tpl');
  const stages = tpl[0]?.stages.map((stage, i) => ({ ...stage, o: i ? -1 : 0 })) ?? [];
  await ncr('stages_save', { key, stages });
  await ncr('parts_add', { key, units: [{ kind: 'group', id: 'g17' }], force: 1 });
  const [part] = (await get(key)).multi?.parts ?? [];
  const ids = [part?.id];

  await server.signIn('jonas');
  await expect(ncr('parts_review', { key, ids, ok: 1, note: '' })).rejects.toThrow();
  disk.set('file:///seam', Buffer.from('seam'));
  const send = () =>
    upload<NcrReply>(`/api/ncr.php?a=part_upload&key=${key}&part=${part?.id}&ph=a`, [{ uri: 'file:///seam' }]);
  await send();
  expect((await send()).item?.multi?.parts[0]?.photos).toHaveLength(1);
  // Nobody has pressed that the repair begins.
  expect((await ncr('parts_stage', { key, ids, stage: 3 })).item?.status).toBe('in_fix');
  expect((await list('&area=shop')).wait).toContainEqual(expect.objectContaining({ key, st: 'wait' }));
  expect(lastHeard('ingrid')).toMatchObject({ title: 'Nacharbeit fertig, bitte prüfen', pid: HALL });

  await server.signIn('ingrid');
  await expect(ncr('parts_review', { key, ids, ok: 0, note: '' })).rejects.toThrow();
  const back = await ncr('parts_review', { key, ids, ok: 0, note: 'Noch offen' });
  expect(back.item?.multi?.parts[0]).toMatchObject({ stage: 2, rej: { note: 'Noch offen', by: 'Ingrid Löwenstein' } });
  expect(back.item?.multi?.state_n).toMatchObject({ fix: 1, rej: 1 });
  expect(lastHeard('jonas')).toMatchObject({ title: 'Abweichung zur Nacharbeit', pid: HALL });
  await ncr('parts_stage', { key, ids, stage: 3 });
  const { item: accepted } = await ncr('parts_review', { key, ids, ok: 1, note: '' });
  expect(accepted).toMatchObject({ status: 'verified', multi: { checked_n: 1, state_n: { ok: 1, rej: 0 } } });

  const closing = { ...body(accepted as NcrRecord), status: 'closed' };
  await expect(ncr('save', closing)).rejects.toThrow();
  const { item: closed } = await ncr('save', { ...closing, root_cause: 'fabrication', corrective: 'Neu geschweißt' });
  expect(closed).toMatchObject({ status: 'closed', closed_by: 'Ingrid Löwenstein' });
  expect(isHeld(server.state, HALL, 'group', 'g17')).toBe(false);
  await expect(ncr('parts_check', { key, ids, on: 0 })).rejects.toThrow();

  const { item: again } = await ncr('save', { ...body(closed as NcrRecord), status: 'in_fix' });
  expect(again?.multi).toMatchObject({ checked_n: 0, parts: [{ stage: 2 }] });
  expect(isHeld(server.state, HALL, 'group', 'g17')).toBe(true);
});

test('whoever is asked to look at a repair finds its parts among those to be checked', async () => {
  const key = (await ncr('create', finding())).item?.key ?? '';
  await ncr('parts_add', { key, units: [{ kind: 'group', id: 'g17' }], force: 1 });
  await server.signIn('jonas');
  const { item } = await ncr('fix', { key, note: 'Neu geschweißt', done: 1 });
  expect(item?.multi?.state_n).toMatchObject({ new: 0, wait: 1 });
  expect(lastHeard('ingrid')?.title).toBe('Nacharbeit fertig, bitte prüfen');

  // Without their acceptance they wait for another check, and for no repair.
  const before = lastHeard('jonas');
  const ids = item?.multi?.parts.map(({ id }) => id);
  await server.signIn('ingrid');
  await ncr('parts_review', { key, ids, ok: 1, note: '' });
  expect((await ncr('parts_check', { key, ids })).item).toMatchObject({
    status: 'in_fix',
    multi: { state_n: { wait: 1 } },
  });
  expect(lastHeard('jonas')).toEqual(before);
});

test('a defect asks nobody any more once its record is settled', async () => {
  const { item } = await ncr('create', finding());
  expect(lastHeard('jonas')?.body).toContain(item?.code);
  await ncr('save', { ...body(item as NcrRecord), status: 'void', void_reason: 'Doppelt gemeldet' });
  expect(lastHeard('jonas')?.body ?? '').not.toContain(item?.code);

  const report = { unit: 'group:g17', category: 'damage', body: 'Beule am Steg', photos: [] };
  const id = addDefect(server.state, HALL, { ...report, created_at: stamp(), created_by: 'Emre Çağlayan' });
  expect(lastHeard('jonas')?.body).toContain(report.body);
  await ncr('save', { ...body(await get(`fr:${id}`)), status: 'void', void_reason: 'Doppelt gemeldet' });
  expect(lastHeard('jonas')?.body ?? '').not.toContain(report.body);
});

test('parts that another record holds are moved or shared only when somebody says so', async () => {
  const [from, to] = [await keyOf('NCR-034'), (await ncr('create', finding())).item?.key ?? ''];
  const { unit_kind: kind, unit_id: id } = (await list()).items.find(({ key }) => key === from) ?? {};
  const units = [{ kind, id }];
  expect(await ncr<PartsAdded>('parts_add', { key: to, units })).toMatchObject({
    need_confirm: true,
    warn: [{ codes: ['NCR-034'] }],
  });
  const parts = async (key: string) => (await get(key)).multi?.parts ?? [];
  expect(await parts(to)).toEqual([]);
  const shared = await ncr<PartsAdded>('parts_add', { key: to, units, force: 1, mode: 'both' });
  expect(shared).toMatchObject({ added: 1, moved: 0 });
  const held = (await parts(to)).find(({ uid }) => uid === id) as NcrPart;
  expect(held.other).toEqual(['NCR-034']);

  // Nobody takes a part out of a record that he may not edit.
  await server.signIn('emre');
  const own = (await ncr('create', finding({ client_key: 'c3', id: 'g18', area_sel: 'site' }))).item?.key ?? '';
  await expect(ncr('parts_add', { key: own, units, force: 1, mode: 'move' })).rejects.toMatchObject({ status: 403 });
  await server.signIn('ingrid');

  const other = (await ncr('create', finding({ client_key: 'b2', id: 'g18' }))).item?.key ?? '';
  expect(await ncr('parts_move', { key: other, ids: [held.id] })).toMatchObject({ moved: 1 });
  expect((await parts(to)).map(({ uid }) => uid)).toEqual(['g17']);
  expect((await parts(other)).map(({ uid }) => uid)).toEqual(['g18', id]);
});

test('a repeated check that passes proves the repair', async () => {
  const key = await keyOf('NCR-032');
  const failed = (await get(key)).inspection;
  await server.signIn('markus');
  const { id } = await api<{ id: number }>(`/api/inspections.php?a=reinspect&pid=${HALL}`, { id: failed?.id });
  const result = { id, result: 'passed', checklist: [], note: '', performed_at: '' };
  await api(`/api/inspections.php?a=result&pid=${HALL}`, result);
  await server.signIn('ingrid');
  expect(await get(key)).toMatchObject({ status: 'verified', verify_insp_id: id, verify_opts: [{ id }] });
  expect(lastHeard('ingrid')?.title).toBe('Nacharbeit in Ordnung, bitte abschließen');
  await server.signIn('selin');
  const causes = { root_cause: 'fabrication', corrective: 'Neu geschweißt' };
  await ncr('save', { ...body(await get(key)), ...causes, status: 'closed' });
  expect(lastHeard('ingrid')?.title).not.toBe('Nacharbeit in Ordnung, bitte abschließen');
});

test('whoever repairs it proves nothing by a check of his own: others are asked to look at it', async () => {
  const key = await keyOf('NCR-034');
  const { inspection, responsible } = await get(key);
  expect(responsible).toBe('Emre Çağlayan');
  // Nobody is asked to look at it yet.
  const asked = inspections(server.state, HALL).find(({ reinspect_of }) => reinspect_of === inspection?.id);
  Object.assign(asked ?? {}, { status: 'cancelled' });
  await server.signIn('emre');
  const { id } = await api<{ id: number }>(`/api/inspections.php?a=reinspect&pid=${HALL}`, { id: inspection?.id });
  const result = { id, result: 'passed', checklist: [], note: '', performed_at: '' };
  await api(`/api/inspections.php?a=result&pid=${HALL}`, result);
  expect(await get(key)).toMatchObject({ status: 'open', verify_opts: [{ id }] });
  expect(lastHeard('ingrid')?.title).toBe('Nacharbeit fertig, bitte prüfen');
});

test.each([
  ['open', 'void'],
  ['in_fix', 'in_fix'],
] as const)('a report that is taken back leaves a non-conformance that was %s as %s', (before, after) => {
  const found = ncrs(server.state, HALL).find(({ key }) => key.startsWith('fr:')) as Ncr;
  found.status = before;
  dropOfReport(server.state, HALL, { id: Number(found.key.slice(3)) }, 'Teslim geri alındı');
  expect(found.status).toBe(after);
});

test('a repair that is reported done is checked again by the same inspector, once', async () => {
  const key = await keyOf('NCR-032');
  const { inspection } = await get(key);
  const repeats = () => inspections(server.state, HALL).filter(each => each.reinspect_of === inspection?.id);
  await ncr('fix', { key, note: 'Ausgefugt', done: 0 });
  expect(repeats()).toEqual([]);
  for (const note of ['Ausgefugt', 'Ausgefugt, nachgeschweißt']) await ncr('fix', { key, note, done: 1 });
  const failed = inspections(server.state, HALL).find(({ id }) => id === inspection?.id);
  expect(repeats()).toMatchObject([{ status: 'open', assigned_to: failed?.assigned_to }]);

  // It isn't good yet: whoever has repaired it goes on.
  expect((await get(key)).fix_at).toBeTruthy();
  await server.signIn('ingrid');
  const result = { id: repeats()[0]?.id, result: 'failed', checklist: [], note: 'Pore', performed_at: '' };
  await api(`/api/inspections.php?a=result&pid=${HALL}`, result);
  const { status, fix_at, responsible } = await get(key);
  expect([status, fix_at]).toEqual(['in_fix', undefined]);
  const repairer = server.state.users.find(({ name }) => name === responsible) as Account;
  const titles = notificationsOf(server.state, repairer).map(({ title }) => title);
  expect(titles.filter(title => /Onarılması|zur Nacharbeit/.test(title))).toHaveLength(1);
});

test('when that inspector has left, another one checks the repair', async () => {
  const key = await keyOf('NCR-032');
  const { inspection } = await get(key);
  const checks = inspections(server.state, HALL);
  const failed = checks.find(({ id }) => id === inspection?.id);
  const gone = server.state.users.find(({ id }) => id === failed?.assigned_to);
  await server.signIn('markus');
  Object.assign(gone ?? {}, { status: 'disabled' });
  await ncr('fix', { key, note: 'Ausgefugt', done: 1 });
  const repeat = checks.find(({ reinspect_of }) => reinspect_of === inspection?.id);
  expect(server.state.users.find(({ id }) => id === repeat?.assigned_to)?.status).toBeUndefined();
  expect(repeat?.status).toBe('open');
});

test.each<[string, (key: string) => Promise<unknown>]>([
  ['is verified by hand', async key => ncr('save', { ...body(await get(key)), status: 'verified' })],
  [
    'has accepted it, but not all of its parts',
    async key => {
      await ncr('parts_add', { key, units: [{ kind: 'group', id: 'g18' }], force: 1 });
      const ids = (await get(key)).multi?.parts.flatMap(({ id, uid }) => (uid === 'g17' ? id : []));
      expect((await ncr('parts_review', { key, ids, ok: 1, note: '' })).item?.status).toBe('in_fix');
    },
  ],
])('a part whose non-conformance %s has passed what it was checked for meanwhile', async (_, release) => {
  const shop = stagesOf(server.state, HALL).filter(({ area }) => area === 'shop');
  const { key = '' } = (await ncr('create', finding())).item ?? {};
  const { group } = server.state.steel(HALL).marks;
  const passed = () => group.g17?.[PASSED]?.pct;
  Object.assign(group.g17?.[PASSED] ?? {}, { pct: 0 });
  const rows = [{ kind: 'group', id: 'g17', label: 'ST-9', result: 'passed' }];
  for (const { key: stage_key } of shop) {
    const lot = { project_id: HALL, stage_key, rows, photos: [], note: '', meas: {} };
    await api('/api/inspections.php?a=lot', lot);
  }
  expect(passed()).toBe(0);
  await release(key);
  expect(passed()).toBe(100);
});

test('a check that fails without a word leaves a finding and somebody who answers for it', async () => {
  const { inspection } = await get(await keyOf('NCR-032'));
  const { id } = await api<{ id: number }>(`/api/inspections.php?a=reinspect&pid=${HALL}`, { id: inspection?.id });
  const checklist = [{ ok: false, note: 'drei Poren' }, { ok: true }, { ok: false }];
  const result = { id, result: 'failed', failure_type: 'welding', responsible: '', checklist, note: '' };
  await api(`/api/inspections.php?a=result&pid=${HALL}`, result);
  const { descr, responsible } = await get(`insp:${id}`);
  expect(descr).toBe('Nicht OK: Keine Risse, keine Poren: drei Poren; Nahtdicke a');
  expect(['Jonas Reuter', 'Emre Çağlayan']).toContain(responsible);
});

test('stages that are planned anew take their parts along', async () => {
  const coating = (await list()).items.find(({ parts_n }) => parts_n === 12)?.key ?? '';
  const before = (await get(coating)).multi;
  const [first, , ...rest] = (before?.stages ?? []).map((stage, o) => ({ ...stage, o }));
  const { item } = await ncr('stages_save', { key: coating, stages: [first, ...rest] });
  const placed = (stage: number) => Math.max(0, stage - 1);
  expect(item?.multi?.parts.map(({ stage }) => stage)).toEqual(before?.parts.map(({ stage }) => placed(stage)));
});

test.each<[user: string, action: string, more: object, so: string]>([
  ['petra', 'list', {}, 'sees none'],
  ['jonas', 'save', { status: 'void', void_reason: 'x' }, 'makes none void'],
  ['jonas', 'save', { status: 'verified' }, 'leaves the check of his repair to others'],
  ['emre', 'save', { status: 'in_fix' }, 'changes none of the workshop'],
  ['okan', 'fix', { note: 'x', done: 1 }, 'repairs only what is his'],
  ['ingrid', 'save', { status: 'closed' }, 'closes none without a cause'],
  ['ingrid', 'fix', { note: ' ', done: 1 }, 'reports no repair without a word'],
  ['ingrid', 'extra_save', { hours_manual: 'drei', rate_eur: '', cost: '' }, 'enters no words as hours'],
])('%s: %s %j is refused, for he or she %s', async (user, action, more) => {
  const key = await keyOf('NCR-032');
  const before = JSON.stringify(await get(key));
  await server.signIn(user);
  await expect(ncr(action, { key, ...more })).rejects.toThrow();
  expect(server.received.at(-1)?.status).toBeLessThan(500);
  await server.signIn('ingrid');
  expect(JSON.stringify(await get(key))).toBe(before);
});

test('its photos go to whoever reads the documents that show them', async () => {
  const key = await keyOf('NCR-041');
  disk.set('file:///seam', Buffer.from('seam'));
  const { item } = await upload<NcrReply>(`/api/ncr.php?a=upload&key=${key}`, [{ uri: 'file:///seam' }]);
  const name = Buffer.from(item?.photo_list.at(-1)?.id ?? '', 'hex').toString();
  await server.signIn('markus');
  const { status } = await fetch(`/api/awform.php?a=photo&pid=${HALL}&id=${name}`);
  expect([name, status]).toEqual([expect.stringMatching(/^up-/), 200]);
});
