import { fromTo, setLang, shortened, t, trSfx, worded } from './texts';

afterEach(() => setLang('tr'));

test('a text follows the language, and stays as written without an entry', () => {
  expect(setLang('de')).toBe('de');
  expect(t('Kaydet')).toBe('Speichern');
  expect(t('Hiçbir sözlükte yok: {n}', { n: 3 })).toBe('Hiçbir sözlükte yok: 3');
  expect(t('constructor')).toBe('constructor');
  expect(setLang('fr')).toBe('de');
});

test('a note in parentheses tells two uses of a word apart and is never shown', () => {
  setLang('tr');
  expect(t('Giriş (menü)')).toBe('Giriş');
  setLang('en');
  expect(t('Giriş (menü)')).toBe('Home');
});

test.each([
  [{ n: 1 }, '1 Eintrag wartet auf Versand'],
  [{ n: '1' }, '1 Eintrag wartet auf Versand'],
  [{ n: 0 }, '0 Einträge warten auf Versand'],
  [{ n: 1.5 }, '1.5 Einträge warten auf Versand'],
  [{ n: null }, '{n} Einträge warten auf Versand'],
  [undefined, '{n} Einträge warten auf Versand'],
])('a count of %o picks its form', (params, expected) => {
  setLang('de');
  expect(t('{n} kayıt gönderilmeyi bekliyor', params)).toBe(expected);
});

test('a date that ends with a point ends its sentence as well', () => {
  setLang('de');
  const [ended, open] = ['30.12.', '30.12.2027'].map(d => worded('Fertig am {d}. Danke.', { d }));
  expect([ended, open]).toEqual(['Fertig am 30.12. Danke.', 'Fertig am 30.12.2027. Danke.']);
});

test('a text may count something else than {n}', () => {
  setLang('de');
  const used = (u: number) => t('"{n}" türü {u} pozda kullanılıyor, silinemez', { n: 'Rohr', u });
  expect([used(1), used(2)]).toEqual([
    '„Rohr“ wird in 1 Position verwendet und kann nicht gelöscht werden',
    '„Rohr“ wird in 2 Positionen verwendet und kann nicht gelöscht werden',
  ]);
});

test.each([
  ['5', 'ten', 'e'],
  ['10', 'dan', 'a'],
  ['40', 'tan', 'a'],
  ['70', 'ten', 'e'],
  ['%12,5', 'ten', 'e'],
  ['1.250', 'den', 'ye'],
  ['1.000', 'den', 'e'],
  ['1000000', 'dan', 'a'],
  ['0', 'dan', 'a'],
  ['?', 'dan', 'a'],
  ['A', 'dan', 'ya'],
  ['Index B', 'den', 'ye'],
])("the endings of %s are '%s and '%s", (value, from, to) => {
  expect(trSfx(value)).toEqual([from, to]);
});

test('a change is written the way of the language', () => {
  setLang('tr');
  expect(fromTo(5, 10)).toBe("5'ten 10'a");
  setLang('de');
  expect(fromTo(5, 10)).toBe('von 5 auf 10');
});

test.each([
  ['tr-TR', 'tr'],
  ['EN-us', 'en'],
  ['pt-BR', 'de'],
  ['', 'de'],
])('a phone set to "%s" starts in %s', (locale, expected) => {
  jest.isolateModules(() => {
    jest.doMock('@/platform/locale', () => ({ deviceLocale: () => locale }));
    expect(require('./texts').lang()).toBe(expected);
  });
});

test.each([
  ['a  b\n c', 'a b c'],
  ['x'.repeat(120), 'x'.repeat(120)],
  ['x'.repeat(121), `${'x'.repeat(119)}…`],
  [null, ''],
])('a long text is cut to one line', (text, line) => {
  expect(shortened(text, 120)).toBe(line);
});
