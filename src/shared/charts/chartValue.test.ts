import { setLang } from '@/core/texts';
import { chartValue } from './chartValue';

test.each([
  [45, { unit: '%' }, '%45', '45 %', '45%'],
  [2.5, { unit: 'h' }, '2,5 h', '2,5 h', '2.5 h'],
  [2500, {}, '2.500', '2.500', '2,500'],
  [8, { fmt: (value: number) => `${value} mm`, unit: 'h' }, '8 mm', '8 mm', '8 mm'],
  [null, { fmt: () => 'never' }, '—', '—', '—'],
  ['', { unit: '%' }, '—', '—', '—'],
])('%p with %p in three languages', (value, format, tr, de, en) => {
  const texts = (['tr', 'de', 'en'] as const).map(code => {
    setLang(code);
    return chartValue(value, format);
  });
  expect(texts).toEqual([tr, de, en]);
});
