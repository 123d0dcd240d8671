import { wt } from '@/core/server/webDict';
import type { NcrMulti, NcrPart, NcrRecord } from '../records';
import { ALL_STAGES, filterParts, firstTab, matchMarks, nextText, partsByTab, rightsOn } from './rules';

jest.mock('@/core/server/webDict', () => ({ wt: jest.fn((key: string) => key) }));

const part = (label: string, stage: number, more: Partial<NcrPart> = {}): NcrPart => ({
  id: stage * 100 + label.length,
  kind: 'pos',
  uid: label,
  label,
  stage,
  other: [],
  photos: [],
  ...more,
});

const stages = ['Start', 'Schleifen', 'Schweißen', 'Prüfung'].map(de => ({ de }));
const multiOf = (parts: NcrPart[], some = stages): NcrMulti => ({
  stages: some,
  parts,
  state_n: {},
  stage_n: [],
  followers: [],
});
const marks = (parts: NcrPart[] = []) => parts.map(({ label }) => label);

test('every part stands in one tab, in the order of its number', () => {
  const tabs = partsByTab(
    multiOf([
      part('T-10', 1),
      part('T-2', 1),
      part('far', 9),
      part('low', -1),
      part('done', 1, { chk_at: '2026-01-02' }),
      part('told', 3, { state: 'fix' }),
    ]),
  );
  expect([...tabs].map(([key, parts]) => [key, marks(parts)])).toEqual([
    ['0', ['low']],
    ['1', ['T-2', 'T-10']],
    ['2', ['told']],
    ['k', ['far']],
    ['ok', ['done']],
  ]);
});

test.each<[string, NcrPart[]]>([
  ['k', [part('A', 0), part('B', 3)]],
  ['2', [part('A', 2), part('B', 3, { chk_at: '2026-01-02' })]],
  ['0', []],
])('the control begins at %s', (tab, parts) => {
  expect(firstTab(partsByTab(multiOf(parts)))).toBe(tab);
});

test('parts are found by mark or section however it is typed', () => {
  const rej = { note: 'dünn' };
  const multi = multiOf([
    part('KİRİŞ-1', 1, { profile: 'IPE 200' }),
    part('B-2', 1, { rej }),
    part('B-3', 3, { rej }),
    part('B-4', 0),
  ]);
  const all = { state: '', stage: ALL_STAGES, typed: '' };
  const found = (filter: object) => marks(filterParts(multi, { ...all, ...filter }));
  expect(found({ typed: ' ipe ' })).toEqual(['KİRİŞ-1']);
  expect(found({ typed: 'kiris' })).toEqual(['KİRİŞ-1']);
  expect(found({ state: 'rej' })).toEqual(['B-2']);
  expect(found({ state: 'fix', stage: 1, typed: 'b-' })).toEqual(['B-2']);
  expect(found({ stage: 0 })).toEqual(['B-4']);
});

test('a pasted list is matched mark by mark', () => {
  const units = ['HT 12', 'b-1', 'B-1'].map((label, i) => ({ label, id: i }));
  const { found, missing } = matchMarks('ht12, B-1;b-1\n\nX-9 HT 12', units);
  expect(found.map(({ id }) => id)).toEqual([0, 2]);
  expect(missing).toEqual(['X-9', 'HT', '12']);
});

test('after the last repair stage comes the check', () => {
  nextText(1, multiOf([]));
  expect(wt).toHaveBeenLastCalledWith('ncr.ck_bulk_next', { s: 'Schweißen' });
  expect(nextText(2, multiOf([]))).toBe('ncr.ck_bulk_ctl');
  expect(nextText(0, multiOf([], stages.slice(2)))).toBe('ncr.ck_bulk_ctl');
});

test('who may only upload removes his own photos, and nobody works on a closed record', () => {
  const record = { status: 'in_fix', can_upload: true, me: 'Jonas', multi: multiOf([]) } as unknown as NcrRecord;
  const by = (name: string | null) => ({ id: '1', url: '', ph: 'a', by: name }) as const;
  const may = rightsOn(record);
  expect([may.work, may.note, may.check, may.edit]).toEqual([true, true, false, false]);
  expect(['Jonas', 'Ingrid', null].map(name => may.remove(by(name)))).toEqual([true, false, false]);
  expect(rightsOn({ ...record, me: null }).remove(by(null))).toBe(false);
  const closed = rightsOn({ ...record, status: 'closed', can_edit: true });
  expect([closed.work, closed.edit, closed.remove(by('Jonas'))]).toEqual([false, false, false]);
});
