import { setLang } from '@/core/texts';
import { pct, qtyTxt } from './figures';

beforeAll(() => setLang('de'));

test.each([
  [12.04, '12 %'],
  [12.96, '13 %'],
  [12.5, '12,5 %'],
  [0, '0 %'],
  [null, '–'],
])('percentage %p', (value, text) => {
  expect(pct(value)).toBe(text);
});

test.each([
  [250.5, 'kg', '251 kg'],
  [99.5, 'kg', '99,5 kg'],
  [250.5, 'm2', '250,5 m²'],
  [12, 'adet', '12,0 Stk.'],
])('quantity %p %s', (qty, unit, text) => {
  expect(qtyTxt(qty, unit)).toBe(text);
});
