import { compareNatural, foldTr, lower, rangeOfSorted, sortNatural, upper } from './order';
import { setLang } from './texts';

afterEach(() => setLang('tr'));

test.each([
  ['tr', 'Iğdır İnşaat', 'ığdır inşaat', 'IĞDIR İNŞAAT'],
  ['de', 'Istanbul Iris', 'istanbul iris', 'ISTANBUL IRIS'],
])('upper and lower case in %s', (lang, text, small, capital) => {
  setLang(lang);
  expect([lower(text), upper(small)]).toEqual([small, capital]);
});

test('a search finds words typed in a hurry', () => {
  expect(
    ['ÇAĞRI IŞIK', 'Çağrı Işık', 'cagri isik', 'İSTANBUL', 'Träger André', 'Tra\u0308ger', 'Weiß'].map(foldTr),
  ).toEqual(['cagri isik', 'cagri isik', 'cagri isik', 'istanbul', 'trager andre', 'trager', 'weiss']);
});

test.each([
  ['tr', ['B-9', 'B-10', 'B-10a', 'B-204', 'C', 'Ç-1', 'D', 'H', 'I', 'İ', 'J', 'Z']],
  ['tr', ['A', 'A-1-2', 'A-1-10', 'A-02-1', 'B']],
  ['de', ['Can', 'Ian', 'Ida', 'Işık', 'İbrahim', 'İlker', 'Jan']],
  ['de', ['Abel', 'Ärmel', 'Azur', 'Jansen', 'Jérôme', 'Jeske', 'Müller', 'Şimşek', 'Zoe']],
])('names and part marks in %s stand where people look for them', (lang, sorted) => {
  setLang(lang);
  expect([...sorted].reverse().sort(compareNatural)).toEqual(sorted);
});

test('marks that came as a number, or not at all, have their place too', () => {
  expect(sortNatural([10, null, 9], mark => mark as unknown as string)).toEqual([null, 9, 10]);
});

test.each([
  ['P2', 'P10', 'P2 p2 P9 p10'],
  ['P3', 'P9', 'P9'],
  ['', 'P1', 'A7 P1'],
  ['P10', '', 'p10 P100'],
  ['P11', 'P99', ''],
  ['P9', 'P2', ''],
])('of marks in their order, those from "%s" to "%s"', (first, last, expected) => {
  const marks = ['A7', 'P1', 'P2', 'p2', 'P9', 'p10', 'P100'];
  expect(rangeOfSorted(marks, mark => mark, first, last).join(' ')).toBe(expected);
});
