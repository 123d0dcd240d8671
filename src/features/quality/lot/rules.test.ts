import { setLang } from '@/core/texts';
import type { Inspection } from '../records';
import { type LotForm, type LotResults, lotBody, lotName, lotPart, lotsOf, rowsIn, withRestPassed } from './rules';

const parts = [
  lotPart({ kind: 'pos', id: '1', label: 'IPE-1', descr: 'Çapraz IPE 200' }),
  lotPart({ kind: 'group', id: '1', label: 'K-2', descr: null }),
  lotPart({ kind: 'pos', id: '3', label: 'ST-3', descr: 'Stütze' }),
];
const form: LotForm = { stage: 'weld', photos: ['a'], instr: '  ', note: 'Halle' };

beforeEach(() => setLang('tr'));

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

test('a stored lot reads as it was sent, whatever the order and the names of the server', () => {
  const check = (lot: number, target_id: string, status: string, project_id = 7) =>
    ({ lot, target_kind: 'pos', target_id, status, project_id, target_label: '?' }) as Inspection;
  const stored = [
    check(5, '3', 'failed'),
    check(4, '1', 'failed'),
    check(5, '1', 'passed'),
    check(6, '1', 'passed', 8),
  ];
  expect(lotsOf(stored, 7)).toEqual(['5', '4']);
  const results: LotResults = { 'pos:1': { result: 'passed' }, 'pos:3': { result: 'failed', failure_type: 'welding' } };
  const { rows } = lotBody(7, parts, results, form);
  expect(lotName(rowsIn(stored, '5', parts))).toBe(lotName(rows));
  expect(lotName(rowsIn(stored, '4', parts))).not.toBe(lotName(rows));
});
