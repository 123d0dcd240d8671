import { rangeOfSorted, sortNatural } from '@/core/order';
import { setLang } from '@/core/texts';
import { byStage, filtered, NO_FILTER, NO_STAGE, rangeOf, valuesOf } from './filter';
import type { InclusionPart, InclusionRecord } from './records';
import { commonRow, coverState, groupsOf, summaryOf } from './rules';

const part = (no: string, change: Partial<InclusionPart> = {}): InclusionPart => ({
  k: no,
  no,
  nm: '',
  pr: '',
  r: 'a',
  t: '',
  s: '',
  z: '',
  pk: [],
  kg: '500',
  st: '1',
  ...change,
});

const recordOf = (units: InclusionPart[]): InclusionRecord => ({
  can: true,
  heads: [{ key: 'paint', name: 'Paint', area: 'shop', area_name: 'Shop' }],
  units,
  rows: [
    { id: 't', kind: 'type', value: 'stairs' },
    { id: 'a', kind: 'profile', value: 'HEA 200' },
    { id: 'b', kind: 'profile', value: 'HEA 100' },
  ],
  types: { stairs: 'Stairs' },
  stages: [],
  rules: [],
});

const numbers = (parts: readonly InclusionPart[]) => parts.map(({ no }) => no).join(' ');
const byNumber = (parts: readonly InclusionPart[]) => sortNatural(parts, ({ no }) => no);

test.each([
  ['', 'in'],
  ['13', 'in'],
  ['102', 'mix'],
  ['02', 'out'],
  ['22', 'fixed'],
])('parts with the codes "%s" are "%s"', (codes, state) => {
  const [group] = groupsOf(recordOf([...codes].map((st, i) => part(`${i}`, { st, r: 'b' }))));
  expect(group?.label).toBe('HEA 100');
  expect(group?.covers.map(coverState)).toEqual([state]);
});

test('profiles come before types, each in natural order', () => {
  expect(groupsOf(recordOf([])).map(({ label }) => label)).toEqual(['HEA 100', 'HEA 200', 'Stairs']);
});

const parts = ['P100', 'p10', 'P9', 'P2', 'A1-12', '10', '15', '20'].map(no => part(no));

test.each([
  ['P1-P20', 'P2 P9 p10'],
  ['P2..P9', 'P2 P9'],
  ['10 - 20', '10 15 20'],
  ['10 -20', '10 15 20'],
  ['10..20', '10 15 20'],
  // The beginning of a part's own number.
  ['A1-12', null],
  ['a1-1', null],
  ['HEA-200', null],
  ['1-2-3', null],
  ['IPE 200', null],
])('"%s" as a range: %s', (typed, expected) => {
  const range = rangeOf(typed, parts);
  expect(range && numbers(rangeOfSorted(byNumber(parts), ({ no }) => no, ...range))).toBe(expected);
});

test('parts are filtered by all that is chosen, and stand by stage and number', () => {
  const all = [
    part('3'),
    part('20', { s: '10' }),
    part('4', { s: '2', z: 'Roof, North', pk: ['L1', 'L2'] }),
    part('12', { s: '10', z: 'North side' }),
  ];
  expect(numbers(byStage(byNumber(all), valuesOf(all)))).toBe('4 12 20 3');
  const found = (filter: Partial<typeof NO_FILTER>) => numbers(filtered(all, { ...NO_FILTER, ...filter }));
  expect(found({ zone: 'North' })).toBe('4');
  expect(found({ pack: 'L2', stage: '2' })).toBe('4');
  expect(found({ pack: 'L2', stage: '10' })).toBe('');
  expect(found({ stage: NO_STAGE })).toBe('3');
});

test('a summary counts what changes, what stays and what can’t', () => {
  setLang('en');
  const record = recordOf([...'110023'].map((st, i) => part(`${i}`, { st })));
  const lines = (to: 'in' | 'out', keys = '01234') => {
    const { isChange, lines } = summaryOf(record, { keys: new Set(keys), set: { paint: to } });
    return [isChange, lines.map(({ look }) => look)];
  };
  expect(lines('in')).toEqual([true, ['strong', undefined, 'warning']]);
  expect(lines('in', '01')).toEqual([false, [undefined]]);
  expect(lines('out', '05')).toEqual([true, ['strong', 'warning']]);
  expect(lines('out', '234')).toEqual([false, [undefined]]);
});

test('a rule is offered only for parts of one group', () => {
  const record = recordOf([part('1'), part('2'), part('3', { r: 'b' }), part('4', { r: '' })]);
  const label = (...places: number[]) =>
    commonRow(
      record,
      record.units.filter((_, i) => places.includes(i)),
    )?.label;
  expect([label(0, 1), label(1, 2), label(3)]).toEqual(['HEA 200', undefined, undefined]);
});
