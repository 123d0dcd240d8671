import { setLang } from '@/core/texts';
import { type NcrFilter, type NcrListItem, type NcrPart, type NcrPartPhoto, type NcrRecord, readNcr } from '../records';
import { ncrConfirmation, ncrDraft, ncrMissing, ncrResponsibleOptions, ncrSaveBody } from './draft';
import { NO_FILTER, ncrMatches } from './filter';
import { isStepBack, ncrLogText } from './log';
import { daysLate, type Words } from './names';
import { hasCtl, hasStart, isSentBack, partRemark, partState, partStateText, photoGroups, stageName } from './parts';
import { ncrPhotoPath } from './photoPath';

/** Shows which texts are asked for, and with what. */
const words: Words = { lang: 'de', text: (key, params = {}) => [key, ...Object.values(params)].join('|') };

beforeEach(() => setLang('de'));

const record = (fields: Partial<NcrRecord> = {}) =>
  readNcr({ key: 'ncr:1', code: 'NCR-001', project_id: 7, origin: 'ncr', status: 'open', ...fields });

describe('the life cycle', () => {
  const closing = { status: 'closed', root_cause: 'design', corrective: 'Neu geschweißt' } as const;

  test.each<[string, NcrRecord['status'], object, string, string]>([
    ['closed once it is verified', 'verified', closing, '', ''],
    ['closed while it is repaired', 'in_fix', closing, '', 'ncr.skip_verify_q'],
    ['closed without a cause', 'verified', { ...closing, root_cause: '' }, 'ncr.root_cause', ''],
    ['closed with an action of blanks', 'verified', { ...closing, corrective: ' \n' }, 'ncr.f_corr', ''],
    ['closed with neither', 'verified', { status: 'closed' }, 'ncr.root_cause,ncr.f_corr', ''],
    ['made void without a reason', 'open', { status: 'void', void_reason: ' ' }, 'ncr.d1_void_reason', 'ncr.d1_void_q'],
    ['made void', 'open', { status: 'void', void_reason: 'Doppelt' }, '', 'ncr.d1_void_q'],
    ['void already', 'void', {}, '', ''],
  ])('%s', (_case, status, changes, fault, question) => {
    const stored = record({ status });
    const draft = { ...ncrDraft(stored), ...changes };
    expect([ncrMissing(stored, draft).join(), ncrConfirmation(stored, draft)]).toEqual([fault, question]);
  });

  test.each<[string, Partial<NcrRecord>, string[]]>([
    ['open', { status: 'open' }, []],
    ['verified', { status: 'verified' }, ['verify_insp_id', 'verify_note']],
    ['void', { status: 'void' }, ['void_reason']],
    ['stored as a field report', { src: 'fr' }, ['descr']],
  ])('a save of one that is %s sends what belongs to it', (_case, fields, more) => {
    const stored = record(fields);
    const always = ['status', 'root_cause', 'responsible', 'due_on', 'cost', 'corrective', 'preventive'];
    expect(Object.keys(ncrSaveBody(stored, ncrDraft(stored))).sort()).toEqual(
      ['key', ...always, 'category', 'cause_name', 'dtype', ...more].sort(),
    );
  });
});

test.each([
  ['tr', '12,5'],
  ['de', '12,5'],
  ['en', '12.5'],
])('a cost is typed as in %s', (lang, typed) => {
  setLang(lang);
  expect(ncrDraft(record({ cost: 12.5 })).cost).toBe(typed);
});

test.each([
  ['2030-05-08', 2],
  ['2030-05-10 07:00', 0],
  ['2030-05-20', 0],
  [null, 0],
])('due on %s it is %i days late', (due, days) => {
  expect(daysLate(due, '2030-05-10')).toBe(days);
});

test.each<[Partial<NcrFilter>, boolean]>([
  [{}, true],
  [{ st: 'late' }, true],
  [{ st: 'open' }, false],
  [{ src: 'punch' }, false],
  [{ proj: '7', part: 'pos:p1' }, true],
  [{ proj: '8' }, false],
  [{ rc: '-' }, true],
  [{ rc: 'design' }, false],
  [{ q: ' WELD ' }, true],
  [{ q: 'ışık' }, true],
  [{ q: 'IŞIK KIRIŞI' }, true],
  [{ q: 'weld ncr' }, false],
])('the filter %j', (filter, isShown) => {
  const item: NcrListItem = {
    key: 'insp:1',
    code: 'NCR-001',
    project_id: 7,
    origin: 'insp',
    status: 'closed',
    late: true,
    unit_kind: 'pos',
    unit_id: 'p1',
    label: 'Işık kirişi',
    dtype: 'welding',
    created_at: '2030-05-01 08:00',
  };
  expect(ncrMatches(item, { ...NO_FILTER, ...filter })).toBe(isShown);
  expect(ncrMatches(item, { ...NO_FILTER, ...filter, st: 'void' }, false)).toBe(isShown || filter.st === 'open');
});

test.each([
  ['mf', 'a1-F', '/api/ncr.php?a=photo&t=mf&id=a1-F'],
  ['fp', 'a1', '/api/ncr.php?a=photo&t=fp&id=a1&size=full'],
])('a photo of %s lies where its address says, and nowhere else', (t, id, full) => {
  const photo = { id, t, from: 'ncr', ok: true, full };
  expect(ncrPhotoPath(photo)).toBe(full);
  const others = [
    { full: `https://else.test${full}` },
    { full: `${full}&x=1` },
    { ok: false },
    { t: 'xx' },
    { id: '../' },
  ];
  expect(others.map(other => ncrPhotoPath({ ...photo, ...other }))).toEqual(['', '', '', '', '']);
});

test('who can be responsible', () => {
  const users = [{ name: 'Ayşe' }, { name: 'Markus' }];
  const offered = (value: string, isForced?: boolean) =>
    ncrResponsibleOptions(users, value, isForced).map(([name]) => name);
  expect([offered(''), offered('Ayşe'), offered('Fremd'), offered('Fremd', true)]).toEqual([
    ['', 'Ayşe', 'Markus'],
    ['Ayşe', 'Markus'],
    ['Fremd', 'Ayşe', 'Markus'],
    ['', 'Fremd', 'Ayşe', 'Markus'],
  ]);
  expect(ncrResponsibleOptions([], '')).toHaveLength(1);
});

describe('a part', () => {
  const stages = [{ tr: 'Başla' }, { de: 'Schleifen', tr: 'Taşlama' }, { de: 'Schweißen' }, { tr: 'Tamam' }];
  const rej = { note: 'Pore', by: 'Ayşe', at: '2030-05-03 10:00' };
  const part = (fields: Partial<NcrPart>): NcrPart => ({
    id: 1,
    kind: 'pos',
    uid: 'p1',
    label: 'P1',
    stage: 0,
    other: [],
    photos: [],
    ...fields,
  });

  test.each<[Partial<NcrPart>, number, string, string, string]>([
    [{}, 4, 'new', 'ncr.ps.new', ''],
    [{ stage: -1 }, 4, 'new', 'ncr.ps.new', ''],
    [{ stage: 1 }, 4, 'fix', 'ncr.ps.fix · Schleifen', 'ncr.ps.step|1|3'],
    [{ stage: 1 }, 2, 'wait', 'ncr.ps.wait', ''],
    [{ stage: 9 }, 4, 'wait', 'ncr.ps.wait', ''],
    [{ stage: 1, rej }, 4, 'fix', 'ncr.ps.rej · ncr.ps.fix · Schleifen', '"Pore" · Ayşe · 03.05.2030'],
    [{ stage: 3, rej }, 4, 'wait', 'ncr.ps.wait', '"Pore" · Ayşe · 03.05.2030'],
    [{ stage: 1, chk_at: '2030-05-04', chk_by: 'Ayşe' }, 4, 'ok', 'ncr.ps.ok', 'Ayşe · 04.05.2030'],
    [{ state: 'new', chk_at: '2030-05-04' }, 4, 'new', 'ncr.ps.new', ''],
  ])('%j of %i stages is %s', (fields, length, state, text, sub) => {
    const multi = { stages: stages.slice(0, length) };
    expect(partState(part(fields), multi)).toBe(state);
    expect(isSentBack(part(fields), multi)).toBe(text.includes('rej'));
    expect([partStateText(part(fields), multi, words), partRemark(part(fields), multi, words)]).toEqual([text, sub]);
  });

  test.each<[Partial<NcrPartPhoto>, string, boolean, boolean]>([
    [{ ph: 'b' }, 'ncr.ph_g0|Başla', true, false],
    [{ ph: 'a' }, 'ncr.ph_gk', false, false],
    [{ ph: 'a', st: 0 }, 'ncr.ph_g0|Başla', true, false],
    [{ ph: 'a', st: 2 }, 'Schweißen', false, false],
    [{ ph: 'a', st: 3 }, 'ncr.ph_gk', false, false],
    [{ ph: 'b', k: true }, 'ncr.ph_gk', false, true],
    [{ ph: 'b', k: true, rv: true }, 'ncr.ph_gk', false, false],
    [{ ph: 'b', k: true, rj: true, st: 0 }, 'ncr.ph_grj', false, true],
  ])('a photo %j stands under %s', (photo, caption, isStart, isForCheck) => {
    const owner = part({ photos: [{ id: 'a', url: '', ph: 'a', ...photo }] });
    expect(photoGroups(owner, { stages }, words).map(group => group.caption)).toEqual([caption]);
    expect([hasStart(owner), hasCtl(owner)]).toEqual([isStart, isForCheck]);
  });

  test('a stage has its name in any language rather than none', () => {
    expect([stageName(stages[1], words), stageName(stages[0], words), stageName(undefined, words)]).toEqual([
      'Schleifen',
      'Başla',
      '',
    ]);
  });
});

test.each([
  ['status', 'closed', 'open', 'ncr.status: ncr.d1_chg|ncr.st.closed|ncr.st.open'],
  ['due_on', null, '2030-05-03', 'ncr.due: ncr.d1_chg|—|03.05.2030'],
  ['cost', 0, 12.5, 'ncr.k_cost: ncr.d1_chg|0,00 €|12,50 €'],
  ['corrective', '', 'x', 'ncr.corrective ncr.log.changed'],
  ['verify', null, null, 'ncr.d1_log_verify0'],
  ['parts_add', 3, '0', 'ncr.log.p_add|3'],
  ['parts_add', 3, '1', 'ncr.log.p_add|3 · ncr.log.p_add_w|1'],
  ['parts_rej', 1, '{"p":"HT-1","n":"Pore"}', 'ncr.log.p_rej|1|HT-1|Pore'],
  ['parts_move_in', 2, '{"from":"NCR-3"', 'ncr.log.p_mvin|2||'],
  ['parts_stage', 2, 'null', 'ncr.log.p_stage|2|'],
  ['stages', null, '[{"de":"Start"},{"tr":"Tamam"}]', 'ncr.log.stages: Start · Tamam'],
  ['part_qty', '', 'HT-1', 'ncr.log.p_qty|HT-1|ncr.p_qty_all'],
])('the history of %s from %s to %s', (f, a, b, text) => {
  expect(ncrLogText({ f, a, b, at: '' }, words)).toBe(text);
  expect(isStepBack({ f, a, b, at: '' })).toBe(b === 'open');
});
