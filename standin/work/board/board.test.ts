import { api } from '@/core/server/client';
import {
  type AwAnswer,
  type AwBoard,
  type AwCheckKey,
  type AwPart,
  type AwReportBody,
  type AwReportSaved,
  readAwBoard,
  readAwNcrs,
  readAwPeopleSaved,
  readAwReport,
  readAwReports,
} from '@/features/work/board/records';
import type { WorkNcrCheck } from '@/features/work/forms/records';
import { today } from '../../days';
import { standinInTest } from '../../inTests';
import { isHeld, ncrs } from '../../ncr/ncrs';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('ingrid');
});

const aw = <T>(action: string, body?: object) => api<T>(`/api/awform.php?a=${action}&pid=${HALL}`, body);
const load = () => aw<AwBoard>('get').then(readAwBoard);
const part = async (no: string) =>
  (await load()).stages.flatMap(({ parts }) => parts).find(each => each.no === no) as AwPart;

const report = (key: string, k: number, check: AwCheckKey, answers: AwAnswer[]): AwReportBody => ({
  key,
  k,
  check,
  items: Object.fromEntries(answers.map((answer, i) => [i, answer])),
  ndt: { req: 'yok', rows: [] },
  dft: [],
  note: 'Kopfplatte verdreht',
  date: today(),
  ok: true,
  photos: [],
});

test('every piece of the workshop is there, with its work and its checks', async () => {
  const { stages, counts, sample } = await load();
  const rows = stages.flatMap(({ parts }) => parts.flatMap(each => each.rows));
  expect(rows).toHaveLength(Number(counts.pos));
  expect(rows.filter(({ due }) => due)).toHaveLength(Number(counts.due));
  expect(rows.filter(({ smp }) => smp)).toHaveLength(Number(sample?.n));
  const { rows: columns } = await part('ST-8');
  expect(columns[3]).toMatchObject({ pos: 'ST-8-4', locked: true, ship: { st: 'site' }, q: { weld: { src: 'insp' } } });
});

test('a rejection opens one report, which holds the part back', async () => {
  const { key, id, rows } = await part('WR-12');
  const k = rows.find(({ q, smp }) => !q.shape && !smp)?.k ?? 0;
  const rejected = report(key, k, 'shape', ['ok', 'ret']);
  const { res, ncr } = await aw<AwReportSaved>('report_save', rejected);
  expect([res, ncr?.no]).toEqual(['ret', expect.stringContaining('NCR')]);
  expect(await aw<AwReportSaved>('report_save', rejected)).toEqual({ res });
  expect(isHeld(server.state, HALL, 'pos', id)).toBe(true);
  // Pieces of such a part are checked in full from now on; this report keeps its questions.
  expect(await aw(`report&key=${key}&k=${k}&check=shape`).then(readAwReport)).toMatchObject({ short: true });

  const { list } = await aw('list&v=ncr').then(readAwNcrs);
  expect(list[0]).toMatchObject({ no: ncr?.no, key, k, work: 'shape', open: true });
  const found = ncrs(server.state, HALL).find(({ code }) => code === ncr?.no);
  // Whoever repairs it has to know which of them.
  expect(found).toMatchObject({ label: `WR-12-${k}`, dtype: 'dimension', responsible: 'Jonas Reuter' });
  const { rows: reports } = await aw('list&v=all').then(readAwReports);
  expect(reports).toContainEqual(expect.objectContaining({ key, k, check: 'shape', res: 'ret' }));
});

test('what an inspection has rejected is to be checked again once its report is closed', async () => {
  const rejected = async () => {
    const parts = (await load()).stages.flatMap(({ parts }) => parts);
    return parts.filter(({ rows }) => rows.some(({ q }) => Object.values(q).some(each => each && each.res === 'ret')));
  };
  const [{ id = '', no = '' } = {}, ...others] = await rejected();
  for (const ncr of ncrs(server.state, HALL)) if (ncr.unit_id === id) ncr.status = 'closed';
  expect((await rejected()).map(part => part.no)).toEqual(others.map(part => part.no));
  expect((await part(no)).rows.some(({ due }) => due)).toBe(true);
});

test.each([
  ['an unanswered question', 'shape', ['ok'], {}, ''],
  ['nothing that applies', 'shape', ['na', 'na', 'na', 'na', 'na'], {}, 'na'],
  ['no readings', 'paint', ['ok', 'ok', 'ok', 'ok', 'ok'], {}, ''],
  [
    'tests that are still to be made',
    'weld',
    ['ok', 'ok', 'ok', 'ok', 'ok', 'ok'],
    { ndt: { req: 'var', rows: [{ m: 'UT', st: 'wait' }] } },
    'ndt',
  ],
] as const)('a full check with %s', async (_, check, answers, more, res) => {
  const { key, rows } = await part('BT-1');
  const picked = rows.find(({ smp }) => smp)?.k ?? 0;
  const saved = await aw<AwReportSaved>('report_save', { ...report(key, picked, check, [...answers]), ...more });
  expect(saved.res).toBe(res);
});

test.each([
  ['ingrid', 'PF-14', 'kk', ''],
  ['ingrid', 'ST-8', 'kk', 'locked'],
  ['jonas', 'PF-14', 'kk', 'quality'],
  ['jonas', 'PF-14', 'shape', 'owner'],
  ['markus', 'PF-14', 'shape', 'quality'],
])('%s opens a report of %s (%s): %s', async (user, no, check, reason) => {
  const { key } = await part(no);
  for (const each of server.state.users) each.must_change_pw = false;
  await server.signIn(user);
  const { edit, why_ro } = await aw(`report&key=${key}&k=1&check=${check}`).then(readAwReport);
  expect([edit, why_ro]).toEqual([!reason, reason]);
});

test('whoever welded without a certificate is named, on the piece and when he is chosen', async () => {
  await server.signIn('markus');
  const { key } = await part('BT-1');
  const body = { key, units: [2], grp: 'weld', people: [101, 102], start: null, end: today() };
  const { cert_warn } = await aw('people_save', body).then(readAwPeopleSaved);
  expect(cert_warn).toMatchObject([{ pid: 102, code: 'welder' }]);
  const { rows } = await part('BT-1');
  expect(rows[1]?.g.weld).toMatchObject({
    p: ['Hasan Yıldırım', 'Tobias Grünwald'],
    fix: true,
    w: [{ by: 'Markus Brandstätter' }],
  });
  expect(rows[0]?.g.weld).toMatchObject({ fix: false, w: [] });
  expect(await aw<WorkNcrCheck>(`check&key=${key}&k=2&work=weld`)).toMatchObject({ doers: rows[1]?.g.weld?.p });

  const ask = () => api(`/api/certs.php?a=request&pid=${HALL}&area=shop`, { person_id: 102, cert_code: 'welder' });
  expect(await ask()).toEqual(await ask());
});

test('the same non-conformance sent twice is one, also of what only the site works on', async () => {
  const { id } = server.state.steel(HALL).positions.find(({ pos_no }) => pos_no === 'GR-1') ?? {};
  const found = { key: `p:${id}`, k: 2, work: 'other', at: 'site', text: 'Rost verbogen', photos: [] };
  expect(await aw('ncr_create', found)).toEqual(await aw('ncr_create', found));
  await expect(aw('ncr_create', { ...found, text: ' ' })).rejects.toThrow();
});
