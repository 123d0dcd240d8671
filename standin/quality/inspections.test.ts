import { api } from '@/core/server/client';
import {
  type Inspection,
  type InspectionItem,
  type InspectionList,
  type InspectionUploadReply,
  type ItpPlan,
  type ItpStage,
  readInspectionList,
  readItpPlan,
} from '@/features/quality/records';
import type { WorkDoneData } from '@/features/work/units/records';
import { inlineInspectionPhotos } from '@/shared/report/inspectionReport';
import type { ReportModel } from '@/shared/report/records';
import { standinInTest } from '../inTests';
import { chiefsOf } from '../ncr/chiefs';
import { ncrs } from '../ncr/ncrs';
import type { Account } from '../state';
import { crowd } from './crowd';
import { inspections } from './inspections';
import { inspectorOf } from './inspectors';
import { itemsOf } from './items';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

const ask = <T extends object>(action: string, body?: object) => api<T>(`/api/inspections.php?a=${action}`, body);
const list = (query = '') => ask<InspectionList>(`list${query}`).then(readInspectionList);
const find = async (id: number) => (await list()).inspections.find(each => each.id === id) as Inspection;

const send = (query: string, bytes: string, type = 'image/jpeg') => {
  const form = new FormData();
  form.append('files[]', new File([bytes], 'photo', { type }) as never);
  return api<InspectionUploadReply>(`/api/inspections.php?a=${query}`, form);
};

/** All in order but one. */
const answers = (items: InspectionItem[], bad = -1) => items.map((item, i) => ({ ...item, ok: i !== bad }));

test('what fails opens a non-conformance; when it is mended, the part is checked again', async () => {
  await server.signIn('markus');
  const { targets, ...task } = await assignment();
  const before = inspections(server.state, HALL).length;
  for (const n of [1, 1]) expect(await ask('assign', { ...task, targets })).toMatchObject({ n });
  expect(inspections(server.state, HALL)).toHaveLength(before + 1);

  await server.signIn('ingrid');
  const [check] = (await list('&mine=1')).inspections.filter(({ instructions }) => instructions === task.instructions);
  const { id = 0, checklist = [] } = check ?? {};
  const { photos } = await send(`upload&id=${id}&item=1`, 'pores');
  expect(await send(`upload&id=${id}&item=1`, 'pores')).toMatchObject({ photos, added: photos });
  const paper = await send(`upload&id=${id}`, 'certificate', 'application/pdf');
  expect(paper).toMatchObject({ photos, added: [], warning: expect.stringContaining('kein Foto') });
  const result = { id, result: 'failed', failure_type: 'welding', responsible: '', note: 'Pore', performed_at: '' };
  const first = await ask('result&lite=1', { ...result, checklist: answers(checklist, 1) });
  expect(await ask('result&lite=1', { ...result, checklist: answers(checklist, 1) })).toEqual(first);
  await expect(ask('result', { ...result, result: 'passed', checklist: [] })).rejects.toThrow('abgeschlossen');
  expect(await find(id)).toMatchObject({ status: 'failed', photos, done_by: 'Ingrid Löwenstein', can_do: false });
  expect(ncrs(server.state, HALL).filter(({ key }) => key === `insp:${id}`)).toMatchObject([
    { status: 'open', responsible: 'Jonas Reuter' },
  ]);

  const again = await ask<{ id: number }>('reinspect', { id });
  expect(await ask('reinspect', { id })).toEqual(again);
  const repeated = await find(again.id);
  expect(repeated).toMatchObject({ reinspect_of: id, status: 'open', photos: [] });
  const passed = { ...result, ...again, result: 'passed', checklist: answers(repeated.checklist) };
  expect([first, await ask('result', passed)]).toMatchObject([
    { kal: null },
    { kal: 100, inspections: expect.anything() },
  ]);
  expect(ncrs(server.state, HALL).find(({ key }) => key === `insp:${id}`)?.status).toBe('verified');
});

test('whoever is to check something finds it, also without the page in his menu', async () => {
  await server.signIn('mehmet');
  await expect(list(`&pid=${HALL}`)).rejects.toMatchObject({ status: 403 });
  await server.signIn('markus');
  await ask('assign', { ...(await assignment()), assigned_to: 6 });
  await server.signIn('mehmet');
  const { items } = await api<{ items: { route: string }[] }>('/api/notify.php?a=list');
  expect(items[0]?.route).toBe(`/inspections.php?pid=${HALL}&mine=1`);
  expect((await list(`&pid=${HALL}`)).inspections).toMatchObject([{ assigned_to: 6 }]);
});

async function assignment() {
  const { items } = await ask<{ items: { kind: string; id: string; label: string }[] }>(
    `search&project=${HALL}&q=wr-12`,
  );
  return {
    project_id: HALL,
    area: 'shop',
    stage_key: 'weld',
    assigned_to: 12,
    due_on: '',
    instructions: 'Nähte an der Kopfplatte',
    checklist: ['Çatlak, gözenek yok', '', 'Kopfplatte [≥ 6 mm]'],
    targets: items.slice(0, 1),
  };
}

test('an audit sent twice from a queue is stored once, with its photos where they belong', async () => {
  await server.signIn('petra');
  const { checklists } = await list();
  const texts: string[] = JSON.parse(checklists.find(({ code }) => code === 'site')?.items_json ?? '');
  const client_key = 'a1';
  const place = { type: 'quality', target: 'area', project_id: HALL, area: 'site', location: 'Achse 3' };
  const items = texts.map((text, i) => ({
    text,
    ok: i !== 2,
    na: false,
    ...(i === 2 && { note: 'Futterblech fehlt', to: 'ncr' }),
  }));
  const sendAll = async () => {
    const { id } = await ask<{ id: number }>('self_create', {
      ...place,
      checklist: texts,
      checklist_code: 'site',
      client_key,
    });
    await send(`upload&ckey=${client_key}`, 'whole');
    await send(`upload&ckey=${client_key}&item=2`, 'joint');
    const result = { client_key, checklist: items, note: '', performed_at: '2026-01-02 08:15' };
    return { id, ...(await ask<object>('result&lite=1', result)) };
  };
  const first = await sendAll();
  expect(first).toMatchObject({ status: 'failed', ncr: 1 });
  expect(await sendAll()).toEqual(first);
  const audit = await find(first.id);
  expect(audit).toMatchObject({ done_at: '2026-01-02 08:15', late_note: expect.stringContaining('nachgetragen') });
  expect([audit.photos.length, audit.checklist[2]?.photos]).toEqual([2, [audit.photos[1]]]);
  expect(ncrs(server.state, HALL).filter(({ key }) => key === audit.checklist[2]?.ncr)).toMatchObject([
    { descr: 'Nicht OK: Montage wie gezeichnet: Futterblech fehlt' },
  ]);
});

test('a lot answers the checks that wait, and passes parts that have passed everything before', async () => {
  await server.signIn('ingrid');
  const { items } = await ask<{ items: { kind: string; id: string; label: string }[] }>(
    `search&project=${HALL}&q=&all=1`,
  );
  const waits = inspections(server.state, HALL).find(
    ({ status, stage_key }) => status === 'open' && stage_key === 'weld',
  );
  const rows = items
    .filter(({ id }) => id === waits?.target_id || /^g2/.test(id))
    .map((item, i) => ({ ...item, result: i ? 'passed' : 'failed', failure_type: i ? undefined : 'welding' }));
  const lot = { project_id: HALL, stage_key: 'weld', rows, photos: [], note: '', meas: { instr: 'MT-Joch 3' } };
  const saved = await ask<{ lot: number }>('lot', lot);
  expect(saved).toMatchObject({ passed: rows.length - 1, failed: 1 });
  const { inspections: all, meas_draft } = await list(`&pid=${HALL}`);
  expect(all.filter(each => each.lot === saved.lot)).toHaveLength(rows.length);
  expect([waits?.lot, meas_draft?.instr]).toEqual([saved.lot, 'MT-Joch 3']);
  // Repaired, they pass in another.
  const again = await ask<{ lot: number }>('lot', { ...lot, rows: rows.map(row => ({ ...row, result: 'passed' })) });
  expect(again.lot).toBeGreaterThan(saved.lot);
  expect((await ask<{ lot: number }>('lot', lot)).lot).toBeGreaterThan(again.lot);
});

test('a lot passes nothing that somebody else is to check', async () => {
  await server.signIn('emre');
  const check = inspections(server.state, HALL).find(({ status, area }) => status === 'open' && area === 'site');
  const {
    target_kind: kind,
    target_id: id,
    stage_key,
  } = Object.assign(check ?? {}, { assigned_to: 4 }) as NonNullable<typeof check>;
  const rows = [{ kind, id, result: 'passed' }];
  const lot = { project_id: HALL, stage_key, rows, photos: [], note: '', meas: {} };
  await expect(ask('lot', lot)).rejects.toThrow(check?.target_label);
  const work = await api<WorkDoneData>(`/api/work.php?a=get&pid=${HALL}&area=site`);
  expect(work.can).toMatchObject({ write: true, lot: false });
  expect(check?.status).toBe('open');
  // Where he was asked for the same, he answers his own.
  const { id: assigned_to } = server.state.users.find(({ username }) => username === 'emre') as Account;
  const own = { ...(check as NonNullable<typeof check>), id: 0, assigned_to };
  inspections(server.state, HALL).unshift(own);
  await ask('lot', lot);
  expect([own.status, check?.status]).toEqual(['passed', 'open']);
});

test('a check and its repair are for people who can open the project, though others are named there', () => {
  expect(chiefsOf(server.state, 3).site).toBe('Tuncay Eroğlu');
  for (const { id } of server.state.projects) expect(inspectorOf(server.state, id, 'site').projects).toContain(id);
});

test('a safety officer who may only read finds the audits all the same', async () => {
  await server.signIn('ayse');
  const before = (await list('')).inspections.map(({ id }) => id);
  Object.assign(server.state.users.find(({ username }) => username === 'ayse') ?? {}, { own: { inspections: 'r' } });
  expect(before).not.toEqual([]);
  expect((await list('')).inspections.map(({ id }) => id)).toEqual(before);
});

test.each([
  ['mehmet', 'self_create', { target: 'part', project_id: HALL, part: { kind: 'group', id: 'g3' } }],
  ['petra', 'assign', { target: 'area', project_id: HALL }],
  ['petra', 'result', { id: 1, checklist: [] }],
  ['emre', 'self_create', { target: 'area', type: 'hse', project_id: 12, checklist: [] }],
  ['ayse', 'self_create', { target: 'area', type: 'quality', project_id: HALL, checklist: [], location: '' }],
  ['markus', 'checklist_save', { code: 'shop', items: [] }],
])('%s is refused: %s', async (user, action, body) => {
  await server.signIn(user);
  await expect(ask(action, body)).rejects.toMatchObject({ status: expect.any(Number) });
});

test('many are passed, given to others and cancelled at once; hold points and others’ are left out', async () => {
  await server.signIn('ingrid');
  crowd(server.state, HALL, 400);
  const open = (await list(`&pid=${HALL}`)).inspections.filter(each => each.status === 'open' && !each.is_area);
  const ids = open.map(({ id }) => id);
  const held = open
    .filter(({ stage_point }) => stage_point === 'H')
    .sort((a, b) => a.id - b.id)
    .map(({ seq }) => `D-${seq}`);
  expect(held.length).toBeGreaterThan(0);
  const passed = await ask('bulk_pass', { ids, photos: [], note: '', meas: {}, mine: false });
  expect(passed).toMatchObject({ n: ids.length - held.length, skipped: held });
  const change = { ids, assigned_to: 4, due_on: '', reason: '', mine: false };
  expect(await ask('manage', { ...change, op: 'reassign' })).toMatchObject({
    n: held.length,
    skipped: ids.length - held.length,
  });
  expect((await list(`&pid=${HALL}`)).inspections.find(({ id }) => `D-${id}` === held[0])?.due_on).toBe('');
  expect(await ask('manage', { ...change, op: 'cancel' })).toMatchObject({ n: held.length });
});

test('a stage that is passed opens the next one; the plan may change, and goes back to the company’s', async () => {
  await server.signIn('ingrid');
  const { items } = await ask<{ items: object[] }>(`search&project=${HALL}&q=pf-17`);
  const size = { type: 'quality', target: 'part', project_id: HALL, part: items[0], stage_key: 'size' };
  const { inspection } = await ask<{ inspection: Inspection }>('self_create', size);
  const { id, checklist } = inspection;
  const result = { id, result: 'passed', checklist: answers(checklist), note: '', performed_at: '' };
  expect(await ask('result&lite=1', result)).toMatchObject({ next: { stage: 'Schweißnahtprüfung (VT, MT)' } });

  const plan = (action: string, body?: object) => api<ItpPlan>(`/api/qual.php?a=${action}&pid=${HALL}`, body);
  const { stages } = await plan('itp').then(readItpPlan);
  const added: Partial<ItpStage> = {
    key: '',
    name: 'Harç',
    area: 'site',
    point: 'R',
    lines: 'Kalınlık [30–50 mm]',
    active: true,
  };
  await plan('itp_save', { stages: [...stages, added] });
  const saved = (await plan('itp').then(readItpPlan)).stages.at(-1);
  expect(saved).toMatchObject({ key: 'st1', items: [{ text: 'Kalınlık', meas: true, min: 30, max: 50, unit: 'mm' }] });
  // What has passed one is not taken for the results of another.
  await plan('itp_save', { stages: [...stages, { ...added, name: 'Verzinkung' }] });
  expect((await plan('itp').then(readItpPlan)).stages.at(-1)?.key).toBe('st2');
  await plan('itp_reset', {});
  expect(await plan('itp')).toMatchObject({ source: 'default' });
});

test('a piece is taken into the sample and out of it, also for the workshop', async () => {
  await server.signIn('ingrid');
  type Sample = { n: number; rows: { sid: string; cls: string }[]; removed: object[] };
  const { n, rows } = await ask<Sample>(`sample&pid=${HALL}`);
  const [{ sid, cls } = { sid: '', cls: '' }] = rows;
  const set = (op: string) => ask<Sample>(`sample_set&pid=${HALL}`, { sid, op });
  expect(await set('remove')).toMatchObject({ n: n - 1, removed: [{ sid, cls }] });
  expect(await api(`/api/awform.php?a=get&pid=${HALL}`)).toMatchObject({ sample: { n: n - 1 } });
  expect((await set('add')).rows[0]).toMatchObject({ sid, cls });
});

test('a report is printed with the photos of its check', async () => {
  await server.signIn('petra');
  const check = (await list()).inspections.find(({ photos, status }) => photos.length && status === 'failed');
  const { doc } = await api<{ doc: ReportModel }>(`/api/inspection_doc.php?id=${check?.id}`);
  const html = await inlineInspectionPhotos(doc.html, check?.id ?? 0);
  expect([html.split('data:image/').length - 1, html.includes('ir-bad')]).toEqual([check?.photos.length, false]);
});

test.each([
  ['Boy [-2–2 mm]', { text: 'Boy', meas: true, min: -2, max: 2, unit: 'mm' }],
  ['Boy [-2...2 mm]', { text: 'Boy', min: -2, max: 2 }],
  ['Einbrandkerbe [≤ 0,5 mm]', { max: 0.5, unit: 'mm' }],
  ['Nahtdicke [>=5]', { min: 5, unit: '' }],
  ['Spalt [mm]', { meas: true, unit: 'mm' }],
  ['Belge [EN 1090]', { text: 'Belge [EN 1090]' }],
  ['Fotoğraf [isteğe bağlı]', { text: 'Fotoğraf [isteğe bağlı]' }],
])('a line of a checklist: %s', (lines, item) => {
  expect(itemsOf({ lines, lines_de: '', lines_en: '' })).toMatchObject([item]);
});
