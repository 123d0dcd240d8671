import { setLang } from '@/core/texts';
import type { Inspection } from '../records';
import { found, type LotForm, type LotResults, lotBody, lotPart, lotsOf, storedOf, withRestPassed } from './rules';

const parts = [
  lotPart({ kind: 'pos', id: '1', label: 'IPE-1', descr: 'Çapraz IPE 200' }),
  lotPart({ kind: 'group', id: '1', label: 'K-2', descr: null }),
  lotPart({ kind: 'pos', id: '3', label: 'ST-3', descr: 'Stütze' }),
];
const form: LotForm = { stage: 'weld', photos: ['a'], instr: '  ', note: 'Halle' };

beforeEach(() => setLang('tr'));

test.each([
  ['ipe 2', ['IPE-1']],
  [' CAPRAZ', ['IPE-1']],
  ['STUTZE', ['ST-3']],
  ['', ['IPE-1', 'K-2', 'ST-3']],
  ['x', []],
])('"%s" finds %j', (typed, labels) => {
  expect(found(parts, typed).map(({ label }) => label)).toEqual(labels);
});

test('a lot holds what was decided', () => {
  const results: LotResults = {
    'pos:3': { result: 'failed', failure_type: 'welding', note: 'Pore' },
    'pos:gone': { result: 'passed' },
  };
  const all = withRestPassed(results, parts.slice(0, 2));
  expect(lotBody(7, parts, all, form)).toEqual({
    project_id: 7,
    stage_key: 'weld',
    rows: [
      { kind: 'pos', id: '1', label: 'IPE-1', descr: 'Çapraz IPE 200', result: 'passed' },
      { kind: 'group', id: '1', label: 'K-2', descr: '', result: 'passed' },
      { kind: 'pos', id: '3', label: 'ST-3', descr: 'Stütze', result: 'failed', failure_type: 'welding', note: 'Pore' },
    ],
    photos: ['a'],
    note: 'Halle',
    meas: {},
  });
  expect(() => lotBody(7, parts, { 'pos:3': { result: 'failed' } }, form)).toThrow(/^ST-3: /);
  expect(() => lotBody(7, parts, {}, form)).toThrow();
});

test('a lot is found again by its parts', () => {
  const check = (lot: number, target_id: string, status: string, project_id = 7) =>
    ({ lot, target_kind: 'pos', target_id, status, project_id }) as Inspection;
  const body = lotBody(7, parts, { 'pos:1': { result: 'passed' }, 'pos:3': { result: 'passed' } }, form);
  const before = [check(4, '1', 'passed')];
  const find = (...now: Inspection[]) => storedOf(body, [...before, ...now], lotsOf(before, 7)).count;
  expect(find()).toBe(0);
  expect(find(check(5, '1', 'failed'), check(5, '3', 'passed', 8))).toBe(0);
  expect(find(check(5, '1', 'passed'))).toBe(1);
  expect(storedOf(body, [check(5, '1', 'passed'), check(5, '3', 'passed')], lotsOf(before, 7))).toEqual({
    lot: 5,
    count: 2,
  });
});
