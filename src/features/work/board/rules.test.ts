import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import type { AwAnswer, AwBoard, AwCheck, AwCheckKey, AwPart, AwPiece, AwReport, AwSavedReport } from './records';
import { awMissing, awShip, awStages, awStepRows } from './rules';
import { awReportDraft, awResult } from './rulesReport';
import { awStepPlan, awTogether } from './rulesSteps';

const DAY = '2030-05-06';

beforeEach(() => setLang('tr'));

const piece = (k: number, fields: Partial<AwPiece> = {}): AwPiece => ({
  k,
  pos: `HI-3-${k}`,
  ready: {},
  q: {},
  g: {},
  st: {},
  ...fields,
});

/** Its pieces stand at these values in the step "cut". */
const part = (pcts: number[], fields: Partial<AwPart> = {}): AwPart => ({
  key: 'p:1',
  no: 'HI-3',
  n: pcts.length,
  kind: 'pos',
  id: '1',
  gp: { cut: pcts.reduce((all, pct) => all + pct, 0) / pcts.length },
  hu: [],
  rows: pcts.map((cut, i) => piece(i + 1, { st: { cut } })),
  ...fields,
});

const board = (...parts: AwPart[]): AwBoard => ({
  stages: [
    { code: '1', name: 'Halle', parts },
    { code: '2', parts: [] },
  ],
  counts: { pos: 0, ok: 0, ret: 0, due: 0 },
  can: {},
  steps: ['cut', 'weld'].map(key => ({ key, name: key })),
  lock: [],
  chk: ['weld'],
});

const rejected: AwCheck = { res: 'ret' };

test.each([
  ['', false, [1, 2]],
  ['hi-3-2', false, [2]],
  ['HI-3 ', false, [1, 2]],
  ['-1 hi-3', false, [1]],
  ['', true, [2]],
  ['3-1', true, []],
])('a search for "%s", rejected only: %s, finds pieces %j', (q, ret, found) => {
  const rows = [piece(1, { q: { shape: false, weld: { res: 'ok' } } }), piece(2, { q: { weld: rejected } })];
  const stages = awStages(board(part([0, 0], { rows })), { q, ret });
  expect(stages.flatMap(({ parts }) => parts.flatMap(each => each.rows.map(({ k }) => k)))).toEqual(found);
  expect(stages).toHaveLength(found.length && 1);
});

test('a part counts the pieces that need a look', () => {
  const work = (pct: number, p: string[]) => ({ pct, p, w: [] });
  const rows = [
    piece(1, { g: { mont: work(50, []), weld: work(10, []) }, due: true }),
    piece(2, { g: { mont: work(50, ['Jonas']), paint: work(0, []) }, q: { kk: rejected } }),
  ];
  expect(awMissing({ rows })).toEqual({ miss: 1, due: 1, ret: 1 });
});

test('where a piece is', async () => {
  await standinInTest('tr').signIn('markus');
  await loadWebDict(['hg.']);
  const places: AwPiece['ship'][] = [
    null,
    { st: 'plan', no: 'SP-1' },
    { st: 'pk', no: 'L-3' },
    { st: 'yolda', no: 'L-3', date: '2030-05-06' },
    { st: 'miss', no: 'L-3' },
    { st: 'site', no: 'L-3' },
  ];
  const told = [
    '',
    'sevkiyat planında',
    'yüklendi L-3',
    'yolda L-3, 06.05.2030',
    'teslimatta eksik L-3',
    'şantiyede, ',
  ];
  expect(places.map(place => awShip(place))).toEqual(told);
});

test.each([
  [{ cut: 99.94, weld: 0 }, ['cut']],
  [{ cut: 99.95, weld: 0 }, ['weld']],
  [{ weld: 100 }, ['done']],
  [{}, []],
])('a piece at %j waits for %j', (st, at) => {
  const data = board(part([0], { rows: [piece(1, { st })] }), part([0], { cx: true }));
  expect(awStepRows(data, { q: '', ret: false }).map(row => row.at)).toEqual(at);
});

const row = { m: 'UT', st: 'ok' } as const;
const coat = { coat: 'EP', t: '80', n: '5', mn: '70', mx: '90', av: '', st: 'ok' } as const;

test.each<[string, AwCheckKey, AwAnswer[], Partial<AwSavedReport>, Partial<AwReport>, string]>([
  ['a rejection before all is answered', 'shape', ['ret'], {}, {}, 'ret'],
  ['an open question', 'shape', ['ok'], {}, {}, ''],
  ['all in order', 'shape', ['ok', 'na'], {}, {}, 'ok'],
  ['nothing that applies', 'measure', ['na', 'na'], {}, {}, 'na'],
  ['a short one', 'weld', ['ok'], {}, { short: true, short_idx: [0] }, 'ok'],
  ['a short one that does not apply', 'paint', ['na'], {}, { short: true, short_idx: [0] }, 'na'],
  ['tests: not asked yet', 'weld', ['ok', 'ok'], {}, {}, ''],
  ['tests: not needed', 'weld', ['na', 'na'], { ndt: { req: 'yok', rows: [] } }, {}, 'na'],
  ['tests: none entered', 'weld', ['ok', 'ok'], { ndt: { req: 'var', rows: [] } }, {}, ''],
  ['tests: waiting', 'weld', ['na', 'na'], { ndt: { req: 'var', rows: [row, { ...row, st: 'wait' }] } }, {}, 'ndt'],
  [
    'tests: one rejected, one waiting',
    'weld',
    ['ok', 'ok'],
    {
      ndt: {
        req: 'var',
        rows: [
          { m: '', st: 'wait' },
          { ...row, st: 'ret' },
        ],
      },
    },
    {},
    'ret',
  ],
  ['tests: no method', 'weld', ['ok', 'ok'], { ndt: { req: 'var', rows: [{ m: '', st: 'ok' }] } }, {}, ''],
  ['coats: none', 'paint', ['ok', 'ok'], {}, {}, ''],
  ['coats: without a mean', 'paint', ['ok', 'ok'], { dft: [coat] }, {}, 'ok'],
  ['coats: a blank', 'paint', ['ok', 'ok'], { dft: [{ ...coat, n: ' ' }] }, {}, ''],
  [
    'coats: one rejected, one open',
    'paint',
    ['ok', 'ok'],
    {
      dft: [
        { ...coat, n: '' },
        { ...coat, st: 'ret' },
      ],
    },
    {},
    'ret',
  ],
])('a report, %s: its result', (_, check, answers, saved, asked, result) => {
  const items = Object.fromEntries(answers.map((answer, i) => [i, answer]));
  const reply = { short_idx: [], items_n: 2, today: DAY, ...asked } as unknown as AwReport;
  const draft = awReportDraft({ ...reply, report: { items, dft: [], photos: [], ...saved } });
  expect(awResult(check, { ...reply, ...draft })).toBe(result);
});

const FINISHED = { pct: 100, done_at: DAY };

test.each<[string, AwPart, number[], number, object | null, object | null]>([
  ['one of two', part([0, 0]), [2], 100, { pct: 50, done_at: null, base_pct: 0 }, { pcts: [0, 100], prev: [0, 0] }],
  ['the last one', part([100, 0]), [2], 100, { ...FINISHED, base_pct: 50 }, { pcts: null, prev: [100, 0] }],
  ['all of those that stood alike', part([0, 0]), [1, 2], 100, FINISHED, null],
  ['the last one, kept for each piece', part([100, 0], { hu: ['cut'] }), [2], 100, FINISHED, { pcts: [100, 100] }],
  ['what is finished already', part([100, 0]), [1], 100, null, null],
  ['one back', part([100, 100, 100]), [1], 0, { pct: 66.67 }, { pcts: [0, 100, 100], group_pct: 66.67 }],
  ['a part set as a whole since', part([0, 100], { gp: { cut: 80 } }), [1], 100, { pct: 90 }, { pcts: [100, 80] }],
  ['60 pieces', part(Array(60).fill(0)), [1], 100, { pct: 1.67 }, { group_pct: 1.67 }],
  ['61 pieces', part(Array(61).fill(0)), [1], 100, FINISHED, null],
  ['a single piece, nearly there', part([99.997]), [1], 100, null, null],
  ['a part without the step', part([0], { gp: {} }), [1], 100, null, null],
  ['a part that is made no more', part([0], { cx: true }), [1], 100, null, null],
])('to set %s saves', (_, unit, pieces, target, item, units) => {
  const [save, ...more] = awStepPlan(
    board(unit),
    pieces.map(k => ({ key: unit.key, k })),
    'cut',
    target,
    DAY,
  );
  expect(more).toEqual([]);
  if (item) expect(save?.item).toMatchObject({ position_id: '1', step_key: 'cut', work_date: DAY, ...item });
  else expect(save).toBeUndefined();
  if (units) expect(save?.pieces).toMatchObject({ key: 'p:1', step: 'cut', date: DAY, ...units });
  else expect(save?.pieces ?? null).toBeNull();
});

test('a part of very many pieces is passed on as a whole, and all of them are counted', () => {
  const [many, few] = [part(Array(61).fill(0)), part([0, 0], { key: 'p:2' })];
  const passed = awTogether(board(many, few), [
    { key: 'p:1', k: 1 },
    { key: 'p:1', k: 2 },
    { key: 'p:2', k: 2 },
  ]);
  expect(passed).toHaveLength(62);
});

test('a finished step that a check follows is told for its pieces', () => {
  const welded = part([0, 0], { gp: { weld: 0 }, kind: 'group' });
  const all = [1, 2].map(k => ({ key: 'p:1', k }));
  const pieces = { pcts: null, group_pct: 100 };
  expect(awStepPlan(board(welded), all, 'weld', 100, DAY)).toMatchObject([{ item: { group_id: '1' }, pieces }]);
});
