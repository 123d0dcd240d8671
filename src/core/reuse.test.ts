import { reuse } from './reuse';

type Row = { id?: number; key?: string; name: string; steps?: { cut: number } };

const copyOf = <T>(value: T): T => JSON.parse(JSON.stringify(value));
const rows: Row[] = [
  { id: 1, name: 'HEA 200', steps: { cut: 50 } },
  { id: 2, name: 'HEA 300', steps: { cut: 0 } },
  { id: 3, name: 'IPE 120' },
];

test('what reads as before is the same object, wherever it stands in its list', () => {
  expect(reuse({ rows }, copyOf({ rows }))).toEqual({ rows });
  expect(reuse(rows, copyOf(rows))).toBe(rows);

  const [, second, third] = rows;
  const now = copyOf([{ ...third, name: 'IPE 140' }, second, { id: 4, name: 'L 50' }]) as Row[];
  const shown = reuse(rows, now);
  expect(shown).toEqual([{ id: 3, name: 'IPE 140' }, second, { id: 4, name: 'L 50' }]);
  expect(shown.map(row => rows.includes(row))).toEqual([false, true, false]);
});

test.each<[string, unknown, unknown]>([
  ['a field that is gone', { a: 1, b: 2 }, { a: 1 }],
  ['a field more', { a: 1 }, { a: 1, b: null }],
  ['another order', [1, 2], [2, 1]],
  ['a shorter list', [1, 2], [1]],
  ['a list in place of a record', {}, []],
  ['null in place of a record', { a: {} }, { a: null }],
  ['a day', { at: new Date(0) }, { at: new Date(1) }],
  ['a map', new Map([[1, 2]]), new Map([[1, 3]])],
])('%s is news', (_, before, now) => {
  expect(reuse(before, now)).toBe(now);
  expect(now).not.toEqual(before);
});

test('what the app has built from a reply keeps its own records', () => {
  const build = () => {
    const units = copyOf(rows);
    return { units, find: (id: number) => units.find(unit => unit.id === id) };
  };
  const now = reuse(build(), build());
  expect(now.units[0]).toBe(now.find(1));
});
