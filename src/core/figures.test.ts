import {
  countText,
  f1,
  fmtN,
  hoursText,
  money,
  pct,
  percentText,
  qtyTxt,
  rfmt,
  rnum,
  seriesShare,
  shortEuro,
  sizeText,
  speedText,
  tonnesText,
  unitLabel,
  wholeEuro,
  wholeShare,
} from './figures';
import { type Lang, setLang } from './texts';

const WRITERS = { f1, fmtN, countText, hoursText, rnum, percentText, pct, tonnesText };

test('the same value, written for different places', () => {
  setLang('de');
  const rows = [null, 0, 7, '12.5', 37.25, 1234.5, -0.04].map(value => [
    value,
    ...Object.values(WRITERS).map(write => write(value)),
  ]);
  expect([['', ...Object.keys(WRITERS)], ...rows]).toEqual([
    ['', 'f1', 'fmtN', 'countText', 'hoursText', 'rnum', 'percentText', 'pct', 'tonnesText'],
    [null, '0,0', '', '–', '–', '–', '–', '–', '0,0'],
    [0, '0,0', '0', '0', '0', '0', '0 %', '0 %', '0,0'],
    [7, '7,0', '7', '7', '7', '7,0', '7 %', '7 %', '0,0'],
    ['12.5', '12,5', '12,5', '13', '12,5', '13', '13 %', '12,5 %', '0,0'],
    [37.25, '37,3', '37,25', '37', '37,3', '37', '37 %', '37,3 %', '0,0'],
    [1234.5, '1.234,5', '1.234,5', '1.235', '1.235', '1.235', '1.235 %', '1.234,5 %', '1,2'],
    [-0.04, '-0,0', '-0,04', '-0', '-0,0', '0,0', '0 %', '0 %', '-0,0'],
  ]);
});

test.each([
  [45, { unit: '%' }, '%45', '45 %', '45%'],
  [45, { unit: 'h' }, '45 h', '45 h', '45 h'],
  [2500, {}, '2.500', '2.500', '2,500'],
  [-3.5, { dec: 1 }, '−3,5', '−3,5', '−3.5'],
  [8, { fmt: (value: number) => `${value} mm`, unit: 'h' }, '8 mm', '8 mm', '8 mm'],
  [null, { fmt: () => 'never' }, '–', '–', '–'],
  ['', { unit: '%' }, '–', '–', '–'],
  ['viele', {}, '–', '–', '–'],
  [Number.POSITIVE_INFINITY, {}, '–', '–', '–'],
])('%p with %p in three languages', (value, o, tr, de, en) => {
  const texts = (['tr', 'de', 'en'] as const).map(code => {
    setLang(code);
    return rfmt(value, o);
  });
  expect(texts).toEqual([tr, de, en]);
});

test('the same amount of money, written for different places', () => {
  setLang('de');
  const kinds = ['exact', 'whole', 'short', 'price'] as const;
  const rows = [12, 12.5, 1250.4, '0.035', -0.4, -1250].map(value => kinds.map(kind => money(value, kind)));
  expect([kinds, ...rows]).toEqual([
    ['exact', 'whole', 'short', 'price'],
    ['12 €', '12 €', '12 €', '12,00 €'],
    ['12,50 €', '13 €', '12,50 €', '12,50 €'],
    ['1.250,40 €', '1.250 €', '1.250 €', '1.250,40 €'],
    ['0,04 €', '0 €', '0,04 €', '0,035 €'],
    ['−0,40 €', '0 €', '−0,40 €', '−0,40 €'],
    ['−1.250 €', '−1.250 €', '−1.250 €', '−1.250,00 €'],
  ]);
  expect([money(null), money('viel'), money(0, 'exact', 'TRY'), money(5, 'whole', 'CHF')]).toEqual([
    '',
    '',
    '0 ₺',
    '5 CHF',
  ]);
});

test.each<[value: unknown, euro: string, share: string, turkish: string]>([
  [2.5, '3 €', '3 %', '%3'],
  [-2.5, '-2 €', '-2 %', '-%2'],
  [-0.4, '0 €', '0 %', '%0'],
  ['1234.4', '1.234 €', '1.234 %', '%1.234'],
  [null, '0 €', '0 %', '%0'],
])('in the columns of costs %p is %s and %s', (value, euro, share, turkish) => {
  setLang('de');
  expect([wholeEuro(value), wholeShare(value)]).toEqual([euro, share]);
  setLang('tr');
  expect([wholeEuro(value), wholeShare(value)]).toEqual([euro, turkish]);
});

test('quantities and speeds keep the decimals that their unit needs', () => {
  setLang('de');
  const quantities = [qtyTxt(250.5, 'kg'), qtyTxt(99.5, 'kg'), qtyTxt(250.5, 'm2'), qtyTxt(12, 'adet')];
  expect(quantities).toEqual(['251 kg', '99,5 kg', '250,5 m²', '12,0 Stk.']);
  expect([speedText(9.5, 'kg'), speedText(31.4, 'kg'), speedText(31.4, '')]).toEqual(['9,5', '31', '31,40']);
  expect([unitLabel('m2'), unitLabel(null)]).toEqual(['m²', '']);
  expect([15_728_640, 1_048_576, '1536', 1023, null].map(sizeText)).toEqual([
    '15,0 MB',
    '1,0 MB',
    '2 KB',
    '1.023 B',
    '0 B',
  ]);
});

test.each<[Lang, unknown, string]>([
  ['de', 1.5, '1,5'],
  ['de', '0.25', '0,25'],
  ['de', 1.004, '1'],
  ['de', 2000, '2.000'],
  ['de', 1500.5, '1.500,5'],
  ['en', 1500.5, '1,500.5'],
  ['de', 0, '0'],
  ['de', '', ''],
  ['de', null, ''],
  ['de', 'abc', ''],
])('in %s %j reads %j', (code, value, expected) => {
  setLang(code);
  expect(fmtN(value)).toBe(expected);
});

test.each<[value: unknown, euro: string, share: string, turkish: string]>([
  [12.34, '12,34 €', '12,3 %', '%12,3'],
  [7.5, '7,5 €', '7,5 %', '%7,5'],
  [99.999, '100 €', '100 %', '%100'],
  [1150.4, '1.150 €', '1.150,4 %', '%1.150,4'],
  [null, '—', ' %', '%'],
])('of a series %p is %s and %s', (value, euro, share, turkish) => {
  setLang('de');
  expect([shortEuro(value), seriesShare(value)]).toEqual([euro, share]);
  setLang('tr');
  expect(seriesShare(value)).toBe(turkish);
});
