import { api, upload } from '@/core/server/client';
import { partFacts } from '@/features/parts/part/facts';
import { type PartDetail, readPart } from '@/features/parts/part/records';
import { quickCode } from '@/features/purchasing/quickRequest';
import { disk } from '@/platform/__mocks__/files';
import { standinInTest } from '../inTests';
import { ncrs } from '../ncr/ncrs';
import { notificationsOf } from '../notifications/notifications';
import type { Account } from '../state';
import { SHIPPED } from '../steel/progress';
import type { RoleKey } from '../users/records';

const HALL = 7;
const COLUMNS = { kind: 'group', id: 'g16' };

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

const part = (action: string, body?: object, { kind, id } = COLUMNS) =>
  api<PartDetail>(`/api/part.php?pid=${HALL}&kind=${kind}&id=${id}&a=${action}`, body).then(readPart);
const note = { area: 'site', check: '', body: 'Kranhaken beschädigt', photos: [] };
const modules = (action: string) => `/api/app_modules.php?pid=${HALL}&a=${action}`;

test('the sample has a part that everything happened to, and one that nothing did', async () => {
  const full = await part('get');
  const { openNok, openDef, openIns, openNcr, late } = partFacts(full);
  expect([openNok, openDef, openIns, openNcr].filter(list => !list.length)).toEqual([]);
  expect(late).toBe(true);
  for (const list of [full.log, full.work, full.ship, full.revs, full.storage_areas]) expect(list).not.toEqual([]);

  const { comments, reports, inspections, log, work, ship } = await part('get', undefined, { kind: 'pos', id: 'm1' });
  expect([comments, reports, inspections, log, work, ship].flat()).toEqual([]);
});

test('a position is held by the non-conformance of its assembly', async () => {
  const { positions, groups } = server.state.steel(HALL);
  const beam = groups.find(({ code }) => code === 'BT-1')?.id;
  const { id = '' } = positions.find(({ group_id }) => group_id === beam) ?? {};
  const facts = partFacts(await part('get', undefined, { kind: 'pos', id }));
  expect(facts).toMatchObject({ inGroup: true, relNcr: [{ via: 'BT-1' }] });
});

test('an outside viewer reads of a part what his menu opens to him, a crew why it is held', async () => {
  await server.signIn('okan');
  const { log, inspections, qual } = await part('get');
  const report = () => api(`/api/inspection_doc.php?id=${inspections[0]?.id}`);
  const become = (role: RoleKey, own?: Account['own']) => {
    for (const user of server.state.users) Object.assign(user, { role, own });
  };
  become('viewer');
  const nothing = { comments: [], reports: [], ncr: {}, qual: null, work: [], ship: [], revs: [] };
  expect(await part('get')).toMatchObject({ ...nothing, log, inspections: [] });
  // Whoever has its number gets no further.
  await expect(report()).rejects.toMatchObject({ status: 404 });
  become('viewer', { inspections: 'r' });
  expect((await part('get')).inspections).toHaveLength(inspections.length);
  await report();
  become('field_worker');
  expect((await part('get')).qual).toMatchObject({ locked: true, ncr: qual?.ncr });
  // A higher level takes nothing from what his role may do.
  become('field_worker', { ncr: 'r' });
  expect((await part('get')).can_check).toBe(true);
});

test.each([
  ['okan', note, true],
  ['okan', { ...note, check: 'ok' }, false],
  ['emre', { ...note, check: 'ok', body: '' }, true],
  ['emre', { ...note, check: 'nok', body: '' }, false],
  ['emre', { ...note, body: '' }, false],
])('%s writes %j: %s', async (user, body, isStored) => {
  await server.signIn(user);
  const before = (await part('get')).comments.length;
  await part('comment', body).catch(() => {});
  expect((await part('get')).comments).toHaveLength(before + Number(isStored));
});

test('a note that arrives twice is one, and only its writer or a manager deletes it', async () => {
  await part('comment', { ...note, client_key: 'k1' });
  const { comments } = await part('comment', { ...note, client_key: 'k1' });
  expect(comments.filter(({ body }) => body === note.body)).toHaveLength(1);
  const [{ id: cid } = { id: 0 }] = comments;
  await server.signIn('emre');
  await expect(part('comment_delete', { cid })).rejects.toThrow();
  await server.signIn('selin');
  expect((await part('comment_delete', { cid })).comments.map(({ id }) => id)).not.toContain(cid);
});

test('a missing part is reported and ordered once, however often its requests arrive', async () => {
  disk.set('file:///bolts.jpg', new Uint8Array(1));
  const { files } = await upload(modules('fp_upload'), [{ uri: 'file:///bolts.jpg' }]);
  const defect = { ...COLUMNS, category: 'missing', qty: 6, pr_ref: '', body: 'M24', photos: files, client_key: 'k2' };
  const before = (await part('get')).reports.length;
  const send = async () => {
    const { source_ref } = await api(modules('defect'), defect);
    return api<{ request: { seq: number } }>(`/api/purchasing.php?a=save&pid=${HALL}`, { title: 'M24', source_ref });
  };
  const [first, second] = [await send(), await send()];
  expect(second).toEqual(first);
  const { reports } = await part('get');
  expect(reports).toHaveLength(before + 1);
  expect(reports[0]).toMatchObject({ status: 'open', pr_ref: quickCode(first.request.seq) });
  const { rows } = await api<{ rows: object[] }>(`/api/fotograflar.php?a=get&pid=${HALL}`);
  expect(rows[0]).toMatchObject({ k: reports[0]?.photos[0]?.id, s: 'field' });
});

test('damage that is reported of a part is on everybody’s list, until somebody has mended it', async () => {
  const damage = { ...COLUMNS, category: 'damage', qty: 1, pr_ref: '', body: 'Kopfplatte verbogen', photos: [] };
  const { source_ref: id } = await api<{ source_ref: string }>(modules('defect'), damage);
  const punch = (action: string, body?: object) =>
    api<{ rows: { id: string }[] }>(`/api/restpunkte.php?pid=${HALL}&a=${action}`, body);
  expect((await punch('get')).rows).toContainEqual(expect.objectContaining({ id, dt: 'damage', done: false }));
  expect((await part('get')).ncr[id]).toMatchObject({ status: 'open', origin: 'field' });
  const lastHeard = (name: string) =>
    server.state.users.flatMap(user => (user.username === name ? notificationsOf(server.state, user) : []))[0]?.title;
  // Who answers for the repair, and then who checks it.
  expect(lastHeard('emre')).toBe('Kusurlu parça');

  await punch('defect_close', { id, note: 'Gerichtet' });
  expect(lastHeard('ingrid')).toBe('Nacharbeit fertig, bitte prüfen');
  expect((await part('get')).ncr[id]).toMatchObject({ status: 'in_fix' });
  expect((await part('get')).reports[0]).toMatchObject({ status: 'done', done_note: 'Gerichtet' });

  // She hands it back.
  await server.signIn('ingrid');
  await api('/api/ncr.php?a=save', { key: id, status: 'open', responsible: 'Emre Çağlayan' });
  expect((await part('get')).reports[0]).toMatchObject({ status: 'open' });
  expect((await punch('get')).rows).toContainEqual(expect.objectContaining({ id, done: false }));
});

test('damage to what has arrived is mended on site, though the rest of the series is still being made', async () => {
  const { marks, positions } = server.state.steel(HALL);
  const { id = '' } = positions.find(({ pos_no }) => pos_no === 'PF-17') ?? {};
  marks.pos[id] = { ...marks.pos[id], [SHIPPED]: { pct: 20, done_at: null, hist: [] } };
  await server.signIn('emre');
  await api(modules('defect'), { kind: 'pos', id, category: 'damage', qty: 1, pr_ref: '', body: 'Delle', photos: [] });
  expect(ncrs(server.state, HALL).at(-1)).toMatchObject({ area_sel: 'site', responsible: 'Emre Çağlayan' });
});

test('an inspection asked for twice is one', async () => {
  const ask = (action: string, body: object) => api(`/api/inspections.php?a=${action}&pid=${HALL}`, body);
  const own = { type: 'quality', target: 'part', project_id: HALL, part: COLUMNS, area: 'shop', client_key: 'k3' };
  expect(await ask('self_create', own)).toEqual(await ask('self_create', own));
  const failed = partFacts(await part('get')).openNcr[0]?.id;
  expect(await ask('reinspect', { id: failed })).toEqual(await ask('reinspect', { id: failed }));
});

test('a deleted list takes its parts and their progress along, and stays in the history', async () => {
  const steel = (action: string, body: object) =>
    api<{ revs: object[] }>(`/api.php?action=steel_${action}&pid=${HALL}`, body);
  await steel('delete_stueckliste', { id: 'l1' });
  await expect(part('get')).rejects.toThrow();
  const { positions, marks, listen } = server.state.steel(HALL);
  expect(positions.filter(({ stueckliste_id }) => stueckliste_id === 'l1')).toEqual([]);
  expect([marks.group.g16, listen.some(({ id }) => id === 'l1')]).toEqual([undefined, false]);
  expect((await steel('rev_list', {})).revs[0]).toMatchObject({ kind: 'delete', stueckliste_id: 'l1' });
});
