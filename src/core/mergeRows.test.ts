import { mergeRows } from './mergeRows';

const row = (text: string) => {
  const [key = '', name = '', norm = ''] = text.split(' ');
  return { key, name, norm };
};
const rows = (text: string) => text.split(', ').filter(Boolean).map(row);

test.each<[string, string, string, string, boolean]>([
  // What the user made of "a A, b B, c C", what it is by now, what is saved, and whether he must look first.
  ['each another field', 'a A1, b B, c C', 'a A x, b B, c C', 'a A1 x, b B, c C', false],
  ['both the same field', 'a A1, b B, c C', 'a A2, b B, c C', 'a A1, b B, c C', true],
  ['both the same text', 'a A1, b B, c C', 'a A1, b B, c C', 'a A1, b B, c C', false],
  ['moved here, renamed there', 'b B, a A, c C', 'a A1, b B, c C', 'b B, a A1, c C', false],
  ['renamed here, moved there', 'a A1, b B, c C', 'c C, a A, b B', 'c C, a A1, b B', false],
  ['each a new one', 'a A, +1 N, b B, c C', 'a A, b B, c C, d D', 'a A, +1 N, b B, c C, d D', false],
  ['moved here, new there', 'b B, a A, c C', 'a A, d D, b B, c C', 'b B, a A, d D, c C', false],
  ['each deletes one', 'a A, b B', 'b B, c C', 'b B', false],
  ['deleted here, changed there', 'a A, b B', 'a A, b B, c C1', 'a A, b B', true],
  ['changed here, deleted there', 'a A, b B, c C1', 'a A, b B', 'a A, b B, c C1', true],
  ['the new one was stored', 'a A, b B, c C, +1 N', 'a A, b B, c C, st7 N', 'a A, b B, c C, st7 N', false],
])('%s', (_, mine, now, saved, isClash) => {
  const known = [rows('a A, b B, c C')];
  expect(mergeRows(known, rows(mine), rows(now))).toEqual({ value: rows(saved), isClash });
  // Once he has seen it, his change goes through, and what he hasn't touched still stays.
  expect(mergeRows([...known, rows(now)], rows(mine), rows(now))).toEqual({ value: rows(saved), isClash: false });
});

test('a new row that was stored and then changed is still the same one', () => {
  const known = [rows('a A'), rows('a A, +1 N')];
  expect(mergeRows(known, rows('a A, +1 N1'), rows('a A, st7 N')).value).toEqual(rows('a A, st7 N1'));
});

test('a new row that was stored without the blank of a keyboard is there once, and no colleague’s', () => {
  const sent = [...rows('a A'), { ...row('+1 N'), name: 'N ' }];
  expect(mergeRows([rows('a A'), sent], sent, rows('a A, st7 N'))).toEqual({
    value: rows('a A, st7 N'),
    isClash: false,
  });
});
