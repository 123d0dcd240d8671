import { setLang } from '@/core/texts';
import type { TrackingUnit } from '@/steel/units';
import {
  checkEntry,
  fieldOf,
  type PieceLists,
  pieceEntry,
  piecesOf,
  storedTexts,
  type Typed,
  wholeEntry,
} from './typed';

beforeAll(() => setLang('tr'));

const step = { step_key: 'kay', name_tr: 'Kaynak' };
const steps = [step];

function form(pct: number, typed: Record<number, string>, list?: number[], count = 3) {
  const unit = { kind: 'group', id: 'g1', pct: { kay: pct }, count } as unknown as TrackingUnit;
  const lists: PieceLists = list ? { kay: list } : {};
  const fields = Object.entries(typed).map(([piece, text]) => [fieldOf(Number(piece), step), text]);
  const all: Typed = { ...storedTexts(unit, steps, lists), ...Object.fromEntries(fields) };
  return { unit, steps, lists, typed: all, date: '2030-05-07' };
}

test.each([
  ['untouched', 45.44, undefined, undefined],
  ['a comma', 0, '12,5', 12.5],
  ['too much', 0, '150', 100],
  ['an emptied field', 40, '', 0],
  ['the same again', 45.44, '45,4', undefined],
  ['untouched, and shown as 12.4', 12.35, undefined, undefined],
])('the part as a whole: %s', (_case, stored, text, pct) => {
  const { changes } = wholeEntry(form(stored, text === undefined ? {} : { 0: text }));
  expect(changes).toEqual(pct === undefined ? [] : [{ step_key: 'kay', pct, old: stored }]);
});

test.each([
  ['pieces that are alike', [50, 50, 50], 0],
  ['pieces that differ', [50, 60, 50], 1],
])('a new value for all: %s', (_case, list, n) => {
  const { pieces } = wholeEntry(form(53.33, { 0: '80' }, list));
  expect(pieces).toEqual(
    n ? [{ key: 'g:g1', step: 'kay', pcts: null, group_pct: 80, prev: list, date: '2030-05-07' }] : [],
  );
});

test.each([
  ['as they are recorded', 60, [100, 40, 40], { 2: '70' }, [100, 70, 40], [100, 40, 40], 70],
  [
    'of a list that the part has left behind',
    60.6,
    [100, 40, 40],
    { 2: '70' },
    [60.6, 70, 60.6],
    [60.6, 60.6, 60.6],
    63.73,
  ],
  ['two at once', 0, undefined, { 1: '100', 3: '50' }, [100, 0, 50], [0, 0, 0], 50],
])('pieces: %s', (_case, stored, list, typed, pcts, prev, group_pct) => {
  const { n, changes, pieces } = pieceEntry(form(stored, typed, list));
  expect(n).toBe(Object.keys(typed).length);
  expect(changes).toEqual([{ step_key: 'kay', pct: group_pct, old: stored }]);
  expect(pieces).toEqual([{ key: 'g:g1', step: 'kay', pcts, prev, group_pct, date: '2030-05-07' }]);
});

test('a part of 2 to 60 whole pieces can be entered piece by piece', () => {
  expect([1, 2, 2.5, 60, 61].map(count => piecesOf({ count }))).toEqual([0, 2, 0, 60, 0]);
});

test('what is no number is refused, not saved as 0', () => {
  expect(() => checkEntry(wholeEntry(form(50, { 0: '1.2.3' })), steps)).toThrow('Kaynak');
  expect(() => checkEntry(pieceEntry(form(50, { 2: '1.2.3' })), steps)).toThrow('Kaynak');
  expect(() => checkEntry(wholeEntry(form(50, {})), steps)).toThrow('Değişiklik yok.');
});
