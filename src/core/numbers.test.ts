import {
  amountParse,
  amountText,
  decimalParse,
  decimalText,
  moneyParse,
  numCheck,
  numOr,
  numParse,
  rounded,
} from './numbers';
import { setLang } from './texts';
import { shortNumber } from './written';

beforeEach(() => setLang('tr'));

const NO = Number.NaN;

test.each<[text: string, large: number | null, small: number | null]>([
  // The same text, another number.
  ['1.234', 1234, 1.234],
  ['0.500', 500, 0.5],
  ['-1.000', -1000, -1],
  // Only the forms with large figures know marks between thousands, and blanks.
  ['1.234.567', 1_234_567, NO],
  ['1.234,56', 1234.56, NO],
  ['1.23,4', 123.4, NO],
  ['1 234,50', 1234.5, NO],
  ['+5', NO, 5],
  // The rest is read alike.
  ['1,5', 1.5, 1.5],
  ['1.5', 1.5, 1.5],
  [',5', 0.5, 0.5],
  ['12.', 12, 12],
  ['1.0000', 1, 1],
  [' 7 ', 7, 7],
  ['  ', null, null],
  ['1,234,5', NO, NO],
  ['1.2.3', NO, NO],
  ['-', NO, NO],
  ['1e3', NO, NO],
  ['5%', NO, NO],
  ['9'.repeat(400), NO, NO],
])('"%s" is %p among large figures and %p among decimals', (text, large, small) => {
  expect(numParse(text)).toBe(large);
  expect(decimalParse(text)).toBe(small);
});

test.each<[text: string, de: number, en: number]>([
  ['2,500', 2.5, 2500],
  ['-1,900,000', NO, -1_900_000],
  ['1,234.56', 1.23456, 1234.56],
  // Only three digits can be thousands.
  ['0,125', 0.125, 0.125],
  ['12,50', 12.5, 12.5],
  ['1234,567', 1234.567, 1234.567],
  ['1.234,56', 1234.56, 1234.56],
  ['1.900.000', 1_900_000, 1_900_000],
])('"%s" is %p in German and %p in English', (text, de, en) => {
  setLang('de');
  expect(numParse(text)).toBe(de);
  setLang('en');
  expect(numParse(text)).toBe(en);
});

test.each(['tr', 'de', 'en'] as const)('large figures written in %s are read back', code => {
  setLang(code);
  expect([2500, 1_900_000, 1234.5].map(value => numParse(shortNumber(value)))).toEqual([2500, 1_900_000, 1234.5]);
});

test.each<[text: string, de: number | null, en?: number]>([
  ['1,500', 1.5, 1500],
  ['1.500', 1500, 1.5],
  ['-1.500', -1500, -1.5],
  // Everything else is the same number in every language.
  ['1.234,56', 1234.56],
  ['1,234.56', 1234.56],
  ['0.500', 0.5],
  ['1234.500', 1234.5],
  ['12.50', 12.5],
  ['1.500.000', 1_500_000],
  ['1,500,000', 1_500_000],
  [' 1\u202f234,5 € ', 1234.5],
  ["1'234.5", 1234.5],
  ['-3,25', -3.25],
  ['+3', 3],
  [' ', null],
  ['€', NO],
  ['-', NO],
  ['..', NO],
  ['1,2.3,4', NO],
  ['1,5,5', NO],
  ['1.23.4', NO],
  ['1e3', NO],
  ['12 Stk', NO],
])('the amount "%s" is %p in German and Turkish', (text, de, en = de as number) => {
  const read = (['de', 'tr', 'en'] as const).map(code => {
    setLang(code);
    return amountParse(text);
  });
  expect(read).toEqual([de, de, en]);
});

test.each<[text: string, de: number | null, en?: number]>([
  ['2400000', 2_400_000],
  ['2.400.000', 2_400_000],
  ['2,400,000', 2_400_000],
  ['2,4 mn', 2_400_000],
  ['2.4M', 2_400_000],
  ['2,4 Mio. €', 2_400_000],
  ['850 T€', 850_000],
  ['850 TEUR', 850_000],
  ['1250 Euro', 1250],
  ['12.500,-', 12_500],
  ['1,1 MİLYON TL', 1_100_000],
  ['850 Tsd.', 850_000],
  ['850k', 850_000],
  ['850 bin', 850_000],
  ['850,000', 850, 850_000],
  ['TRY 1.250', 1250],
  ['12.50', 12.5],
  ['7,5', 7.5],
  ['1.234,5 EUR', 1234.5],
  ['1,234.50', 1234.5],
  ['1 234 567,89', 1_234_567.89],
  ['−5', -5],
  ['0.500', 0.5],
  [' ', null],
  // Only three digits make a group.
  ['1.23,4', NO],
  ['12 50', NO],
  ['1.000.00', NO],
  ['1,234,5', NO],
  ['10-20', NO],
  ['1e3', NO],
  ['Mio', NO],
  ['€', NO],
  ['ca. 500', NO],
])('the money "%s" is %p', (text, de, en = de as number) => {
  const read = (['de', 'tr', 'en'] as const).map(code => {
    setLang(code);
    return moneyParse(text);
  });
  expect(read).toEqual([de, de, en]);
});

test.each(['tr', 'de', 'en'] as const)('an amount written for typing is read back in %s by every form', code => {
  setLang(code);
  for (const value of [0, 0.125, 1.125, -1.125, 1000, 1234.567, 1.1255, 12.5, 1_234_567.891]) {
    const text = amountText(value);
    expect([amountParse(text), numParse(text), decimalParse(text), moneyParse(text)]).toEqual(Array(4).fill(value));
  }
  expect(amountText(null)).toBe('');
});

test('a fallback stands for nothing and for what is no number, not for a zero', () => {
  expect([numOr('', 0), numOr('abc'), numOr('0', 7)]).toEqual([0, null, 0]);
});

test('a check names the first field with a wrong number', () => {
  const check = (...rows: [string, string][]) => numCheck(rows);
  expect(() => check(['Adet', ''], ['Menge', '-1'], ['Preis', 'abc'])).toThrow('Geçerli bir sayı yazın: Menge');
  expect(() => check(['Menge', '-0'], ['Preis', '1.250,00'])).not.toThrow();
  expect(() => numCheck([['Preis', '1.250,00 €']], amountParse)).not.toThrow();
});

test('a value is written as it is typed in each language', () => {
  expect([2.5, '0.25', 3, null].map(decimalText)).toEqual(['2,5', '0,25', '3', '']);
  setLang('en');
  expect([decimalText('8200,5'), amountText(1.125)]).toEqual(['8200.5', '1.1250']);
});

test('a half cent counts, however the computer holds it', () => {
  expect([14.5 * 154.67, 1.005, 0.1 + 0.2, -1.5].map(value => rounded(value, 2))).toEqual([2242.72, 1.01, 0.3, -1.5]);
});
