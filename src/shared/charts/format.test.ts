import { setLang } from '@/core/texts';
import { rfmt, rnum } from './format';

test.each([
  [45, { unit: '%' }, '%45', '45 %', '45%'],
  [45, { unit: 'h' }, '45 h', '45 h', '45 h'],
  [5, {}, '5,0', '5,0', '5.0'],
  ['7', {}, '7,0', '7,0', '7.0'],
  [0, {}, '0', '0', '0'],
  [12.4, {}, '12', '12', '12'],
  [2500, {}, '2.500', '2.500', '2,500'],
  [-3.5, { dec: 1 }, '−3,5', '−3,5', '−3.5'],
  [-0.04, { dec: 1 }, '0,0', '0,0', '0.0'],
  [8, { fmt: (value: number) => `${value} mm`, unit: 'h' }, '8 mm', '8 mm', '8 mm'],
  [null, { fmt: () => 'never' }, '–', '–', '–'],
  ['', { unit: '%' }, '–', '–', '–'],
  ['viele', {}, '–', '–', '–'],
  [Number.POSITIVE_INFINITY, {}, '–', '–', '–'],
])('%p with %p', (value, o, tr, de, en) => {
  const written = (['tr', 'de', 'en'] as const).map(code => {
    setLang(code);
    return rfmt(value, o);
  });
  expect(written).toEqual([tr, de, en]);
});

test('without its unit', () => {
  setLang('de');
  expect(rnum(2000, 0)).toBe('2.000');
  expect(rnum(undefined)).toBe('–');
});
