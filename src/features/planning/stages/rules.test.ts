import { stageFault, stageForm } from './form';
import { readParts, type StagePart } from './records';
import { type PartFilter, partFilter, filtered as rowsOf, valuesOf } from './rules';

const { parts } = readParts({
  rows: [
    ['g', 1, 'A-9', 'Rahmen', '', 'Z10', 'profil', '', '10', '1', 0, 2],
    ['p', 1, 'A-10', null, 'R1', 'Z2', 'sac', 'HEA 200', 2.5, null, 0, 0],
    ['p', 2, 'a-15b', 'Blech', 'R1', '', 'sac', 'BL 10', 'abc', 'X9', 0, 0],
    ['p', 3, 'A-100', 'Blech', 'R2', 'Z2', 'sac', 'BL 10', 0, 1, 0, 0],
  ],
});
const marks = (found: readonly StagePart[]) => found.map(({ mark }) => mark);

test.each<[string, Partial<PartFilter>, string[]]>([
  ['everything', {}, ['A-9', 'A-10', 'a-15b', 'A-100']],
  ['a stage', { st: '1' }, ['A-9', 'A-100']],
  ['no stage, or one that nobody has made', { st: '' }, ['A-10', 'a-15b']],
  ['one that nobody has made', { st: 'X9' }, ['a-15b']],
  ['marks in natural order', { from: 'a-10', to: ' A-20' }, ['A-10', 'a-15b']],
  ['up to a mark', { to: 'A-10' }, ['A-9', 'A-10']],
  ['from a mark', { from: 'A-15B' }, ['a-15b', 'A-100']],
  ['profile and zone', { prof: 'hea', zone: 'Z2' }, ['A-10']],
  ['assembly and type', { asm: 'R1', type: 'profil' }, []],
])('filter: %s', (_, filter, expected) => {
  expect(marks(rowsOf(parts, { ...partFilter(), ...filter }, new Set(['1', '2'])))).toEqual(expected);
});

test('filters offer each value once, in natural order', () => {
  expect(valuesOf(parts, 'zone')).toEqual(['Z2', 'Z10']);
});

const STAGES = [
  { id: 1, code: 'K1', name: 'Dach', color: '#12345' },
  { id: 2, code: '2', name: null, color: '' },
];

test.each([
  ['blanks are no code', { code: '  ' }, '', 'asm.e_code'],
  ['an end before the start', { start_date: '2030-05-03', end_date: '2030-05-02' }, '', 'asm.e_dates'],
  ['a day', { start_date: '2030-05-03', end_date: '2030-05-03' }, '', undefined],
  ['a code in use', { code: 'k1' }, '', 'asm.e_dup'],
  ['its own code', { code: ' K1 ', color: '#12345' }, '1', undefined],
  ['five digits anew', { color: '#12345' }, '2', ''],
  ['eight digits', { color: '#12ABcd00' }, '', undefined],
  ['no colour', { color: '274d7e' }, '', ''],
])('form: %s', (_, change, id, fault) => {
  expect(stageFault({ ...stageForm(), code: 'N', ...change }, id, STAGES)?.[0]).toBe(fault);
});
