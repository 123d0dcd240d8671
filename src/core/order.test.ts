import { compareNatural, foldTr, lower, sortNatural, upper } from './order';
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
  expect(['ÇAĞRI IŞIK', 'Çağrı Işık', 'cagri isik', 'İSTANBUL', 'Träger André', 'Tra\u0308ger'].map(foldTr)).toEqual([
    'cagri isik',
    'cagri isik',
    'cagri isik',
    'istanbul',
    'trager andre',
    'trager',
  ]);
});

test.each([
  ['tr', ['B-9', 'B-10', 'B-10a', 'B-204', 'C', 'Ç-1', 'D', 'H', 'I', 'İ', 'J', 'Z']],
  ['tr', ['A', 'A-1-2', 'A-1-10', 'A-02-1', 'B']],
  ['de', ['Abel', 'Ärmel', 'Azur', 'Jansen', 'Jérôme', 'Jeske', 'Müller', 'Şimşek', 'Zoe']],
])('names and part marks in %s stand where people look for them', (lang, sorted) => {
  setLang(lang);
  expect([...sorted].reverse().sort(compareNatural)).toEqual(sorted);
});

test('marks that came as a number, or not at all, have their place too', () => {
  expect(sortNatural([10, null, 9], mark => mark as unknown as string)).toEqual([null, 9, 10]);
});
