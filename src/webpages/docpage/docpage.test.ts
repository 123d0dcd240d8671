/** @jest-environment jsdom */

import type { DocModel } from '@/shared/report/docModel';
import { deliver, pdfName } from './deliver';
import { doc, tavikDoc } from './doc';
import type { PageWindow } from './records';
import { unit } from './units';

const page = globalThis as unknown as Omit<PageWindow, 'TK' | 'TAVIK_SH'> & Pick<PageWindow, 'TK' | 'TAVIK_SH'>;
/**
 * Five past midnight on 1 February in German winter time, but still January in UTC: a footer
 * printed in the wrong zone would show another day.
 */
const now = new Date('2030-01-31T23:05:00Z');
/**
 * A model with its own `now` wins over the fixed one. Scripts in a page parsed this way are not
 * run, so the tests can count them.
 */
const parse = (model: DocModel, lay = doc) => new DOMParser().parseFromString(lay({ now, ...model }), 'text/html');

test('a document is laid out from whatever its page knows', () => {
  const typed = '<b>Müller & "Söhne"</b>';
  const shown = parse({
    lang: 'de',
    title: typed,
    sub: typed,
    badge: typed,
    brand: 'TAVIK GmbH',
    foot: typed,
    meta: [[typed, typed], ['Mängel', 0], ['Stand', '<i>gut</i>', 1], ['Ort', ''], ['Zeit', null], null],
    html: '<p>Text</p>',
    sign: [typed],
  });
  // The typed text stands in the title, badge, foot, facts and signature, so one `b` element would
  // show that a place was not escaped.
  expect(shown.querySelector('b')).toBeNull();
  expect([shown.title, shown.querySelector('h1')?.textContent]).toEqual([typed, typed]);
  const facts = [...shown.querySelectorAll('.tkdoc-meta>div')].map(each => each.textContent);
  expect(facts).toEqual([typed + typed, 'Mängel0', 'Standgut']);
  expect(shown.querySelector('.tkdoc-foot')?.textContent).toBe(`TAVIK GmbH · ${typed}01.02.2030 00:05 MEZ`);

  // No such time zone exists, and no texts for `fr` are expected either: the page must still come
  // out, with `tr` as its language.
  const empty = parse({ lang: 'fr', meta: [], sign: [], autoPrint: 1, noAuto: 1, tz: 'Mond/Krater' });
  expect(empty.documentElement.lang).toBe('tr');
  expect(empty.querySelectorAll('.tkdoc-meta,.tkdoc-sign,.sub,.badge')).toHaveLength(0);
  // `noAuto` wins over `autoPrint`, which leaves only the script for the button and the photos.
  expect(empty.querySelectorAll('script')).toHaveLength(1);
  expect(parse({ autoPrint: 1 }).querySelectorAll('script')).toHaveLength(2);

  // Just the exact address `logo.png` is replaced; one with a folder before it stays.
  const raw = parse({ raw: '<img src="logo.png"><img src="a/logo.png">' });
  expect([...raw.images].map(each => each.getAttribute('src'))).toEqual(['http://localhost/logo.png', 'a/logo.png']);
  expect(tavikDoc({ title: 'A' })).toContain('<img src="/logo.png"');
});

test('the button speaks the language of the page, and says what it will do', () => {
  const label = (model: DocModel = {}) => parse(model).querySelector('[data-tkdoc-out]')?.textContent;
  // `uiLang` goes before `lang`, so an English document can have a German button.
  expect([label(), label({ lang: 'en' }), label({ lang: 'en', uiLang: 'de' })]).toEqual([
    'Yazdır / PDF',
    'Print / PDF',
    'Drucken / PDF',
  ]);
  page.TAVIK_SH = { lang: 'de' };
  page.ReactNativeWebView = { postMessage() {} };
  expect([label(), label({ ui: { pdf_file: 'Kopie' } })]).toEqual(['PDF herunterladen / teilen', 'Kopie']);
  // Both stand on the global object and would outlast this test, with `isPhone` still answering
  // true.
  page.TAVIK_SH = page.ReactNativeWebView = undefined;
});

// Spaces and case don't matter, `fr` gets the German name, and an unknown unit comes back as
// typed. `TAKIM` is there for its I, whose small letter differs between Turkish and other
// languages.
test.each([
  [' Stk ', 'en', 'pcs'],
  ['adet', 'fr', 'Stk'],
  ['TAKIM', 'de', 'Satz'],
  ['kg', 'tr', 'kg'],
  ['LITRE', 'de', 'LITRE'],
  [null, 'de', ''],
])('the unit "%s" in %s is %s', (text, lang, name) => {
  expect(unit(text, lang)).toBe(name);
});

// An ending already there is not doubled, each forbidden character or line break becomes one
// underscore, and the 120 letters are counted without `.pdf`.
test.each([
  [undefined, 'TAVIK.pdf'],
  ['  ', 'TAVIK.pdf'],
  ['Bericht.PDF', 'Bericht.pdf'],
  ['Halle 3: A/B\n "neu"', 'Halle 3_ A_B_ _neu_.pdf'],
  ['x'.repeat(200), `${'x'.repeat(120)}.pdf`],
])('the file of %j is %s', (title, name) => {
  expect(pdfName(title)).toBe(name);
});

// Each row gives the circumstances, the expected answer and what was really done. `isSpent` marks
// the second try: the same refusal that first asks for a new tap then ends in a download.
test.each<[string, { isApp?: boolean; refusal?: string; isSpent?: boolean; isOld?: boolean }, string, string[]]>([
  ['the app takes it', { isApp: true }, 'app', ['pdf A.pdf UERG']],
  ['a phone shares it', {}, 'shared', ['share A.pdf Titel']],
  ['the user changes his mind', { refusal: 'AbortError' }, 'cancel', []],
  ['the tap was too long ago', { refusal: 'NotAllowedError' }, 'gesture', []],
  ['so was the second one', { refusal: 'NotAllowedError', isSpent: true }, 'download', ['save A.pdf']],
  ['nothing can be shared', { refusal: 'DataError' }, 'download', ['save A.pdf']],
  ['an old browser', { isOld: true }, 'download', ['save A.pdf']],
])('%s', async (_, { isApp, refusal, isSpent, isOld }, delivery, done) => {
  const found: string[] = [];
  const navigator = {
    canShare: () => true,
    async share({ files, title }: ShareData) {
      // Thrown before anything is noted, so a refused share leaves no trace in `found`.
      if (refusal) throw Object.assign(new Error(), { name: refusal });
      found.push(`share ${files?.[0]?.name} ${title}`);
    },
  };
  const bridge = {
    postMessage(text: string) {
      const { type, name, data } = JSON.parse(text);
      found.push(`${type} ${name} ${data}`);
    },
  };
  // The bridge hangs on the opener and not on the view itself, so the app's case also covers the
  // search in `bridgeOf`.
  const view = { document, navigator: isOld ? {} : navigator, opener: isApp ? { ReactNativeWebView: bridge } : null };
  // `isPhone` reads the global navigator, not the one in `view`. This name also matches before
  // `matchMedia` is reached, which jsdom lacks.
  jest.spyOn(window.navigator, 'userAgent', 'get').mockReturnValue('Android');
  Object.defineProperty(globalThis, 'URL', { value: { createObjectURL: () => 'blob:a' } });
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    found.push(`save ${this.download}`);
  });
  expect(await deliver(new Blob(['PDF']), 'A.pdf', 'Titel', view as unknown as PageWindow, isSpent)).toBe(delivery);
  expect(found).toEqual(done);
});
