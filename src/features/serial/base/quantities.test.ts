import { loadWebDict } from '@/core/server/webDict';
import { type Lang, setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import { approxPieces, productQuantity, quantities, quantity, readQuantity } from './quantities';
import { lastWeeks, seriesWeek } from './weeks';

beforeAll(async () => {
  setLang('de');
  await standinInTest('de').signIn('selin');
  await loadWebDict(['p5.']);
});
afterEach(() => setLang('de'));

test('quantities have the decimals and the word of their unit', () => {
  expect([quantity(2.5, null), quantity('2.5', 'kg'), quantity('x', 'kg')]).toEqual(['3 Stk.', '2,5 kg', '0 kg']);
  expect(productQuantity({ unit: 'koli', unit_l: 'Karton' }, 4)).toBe('4 Karton');
  const list = [
    [3, ''],
    [2.5, 'kg'],
    ['4', 'adet'],
    [0, 'm'],
    [null, 'm2'],
  ] as const;
  expect([quantities(list), quantities([], 'kg')]).toEqual(['7 Stk. · 2,5 kg', '0 kg']);
});

test.each([
  ['kg', 50, 125, '≈ 2,5 Stk.'],
  ['kg', 0, 125, ''],
  ['kg', 50, 0, ''],
  ['adet', 50, 125, ''],
])('%s, %s to a piece: %s is "%s"', (unit, per_piece, value, text) => {
  expect(approxPieces({ unit, per_piece }, value)).toBe(text);
});

test.each<[Lang, string, string, number | null]>([
  ['de', 'kg', '1.200', 1200],
  ['tr', 'kg', '1.200,5', 1200.5],
  ['en', 'kg', '1,200', 1200],
  ['en', 'kg', '2,5', 2.5],
  ['de', 'kg', '0,004', 0],
  ['de', '', '2,6', 3],
  ['de', '', ' ', null],
  ['de', '', '12abc', Number.NaN],
  ['de', '', '-4', Number.NaN],
])('%s, %s: "%s" is %s', (lang, unit, text, value) => {
  setLang(lang);
  expect(readQuantity({ unit }, text)).toBe(value);
});

test('weeks belong to the year of their Thursday', () => {
  expect([seriesWeek('2021-01-01T08:00'), seriesWeek('2024-12-31')]).toEqual(['2020-W53', '2025-W01']);
  expect(lastWeeks(3, '2021-01-10')).toEqual(['2020-W52', '2020-W53', '2021-W01']);
});
