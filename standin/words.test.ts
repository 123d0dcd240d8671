import { readFigure } from './words';

test.each([
  ['de', '1.900.000', 1_900_000],
  ['tr', '1.900.000,50', 1_900_000.5],
  ['en', '1,900,000.50', 1_900_000.5],
  ['de', '0,125', 0.125],
  // As the app fills in what is stored.
  ['de', '1868000.5', 1_868_000.5],
  ['en', '1.234,50', 1234.5],
  ['de', '1,234.50 €', 1234.5],
  ['de', '1.500', 1500],
  ['en', '1.500', 1.5],
  ['de', '1,500', 1.5],
  ['en', '0,500', 0.5],
  ['de', '1,2.3,4', Number.NaN],
  ['de', '1e3', Number.NaN],
  ['de', '', 0],
  ['de', '1,9 Mio', Number.NaN],
])('in %s, "%s" is %d', (lang, typed, value) => {
  expect(readFigure(lang, typed)).toBe(value);
});
