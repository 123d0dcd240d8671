import { api } from '@/core/server/client';
import { download } from '@/core/server/download';
import { type Lang, setLang } from '@/core/texts';
import { docDone, docNow } from '@/shared/report/openReport';
import { standinInTest } from '../../../../standin/inTests';
import { type LoadingDocument, readShippingBoot, readShippingModules } from '../records';
import { openShippingDocument, shippingDocumentPath, shippingParseDocument } from './loadingList';

const TOKEN = '0123456789abcdef'.repeat(2);
const link = (query: string) => `/ladeliste.php?${query}`;

test.each<[number, string, string, string | undefined, string]>([
  [7, 'L-03', 'en', undefined, link('pid=7&id=L-03&lang=en')],
  [7, 'L-03', 'de', link(`lang=tr&t=${TOKEN}&id=L-03&pid=7`), link(`pid=7&id=L-03&lang=de&t=${TOKEN}`)],
  [7, 'L-03', 'de', link('pid=7&id=L-03&t='), link('pid=7&id=L-03&lang=de')],
  [7, 'L-03', 'de', link(`pid=7&id=L-03&t=${TOKEN.toUpperCase()}`), ''],
  [7, 'L-03', 'de', link('pid=8&id=L-03'), ''],
  [7, 'L-03', 'de', link('pid=7&id=L-04'), ''],
  [7, 'L-03', 'de', link('pid=7&id=L-03#top'), ''],
  [7, 'L-03', 'de', `https://example.com${link('pid=7&id=L-03')}`, ''],
  [7, 'L-03', 'fr', undefined, ''],
  [7, 'L/03', 'de', undefined, ''],
  [7, 'L'.repeat(41), 'de', undefined, ''],
  [1.5, 'L-03', 'de', undefined, ''],
  [0, 'L-03', 'de', undefined, ''],
])('the list of %p %s in %s with the link %p lies at "%s"', (pid, id, lang, href, path) => {
  expect(shippingDocumentPath(pid, id, lang as Lang, href)).toBe(path);
});

const sample: LoadingDocument = {
  lang: 'de',
  title: 'Ladeliste L-03',
  sub: '',
  badge: '',
  foot: '',
  file: '',
  meta: [1, 2, 3, 4].map(i => [`${i}`, '']),
  sign: ['', '', ''],
  html: '<table class="t"><tr><td>HT-1</td></tr></table>',
};
const page = (change: object) =>
  `<html><script>(function () { var o = ${JSON.stringify({ ...sample, ...change })}; document.open(); document.write(TAVIKDOC.doc(o)); document.close(); })();</script></html>`;
const cell = (markup: string) => ({ html: `<table class="t"><tr><td>${markup}</td></tr></table>` });

test.each<[string, object]>([
  ['Invalid', { lang: 'en' }],
  ['Invalid', { title: '' }],
  ['Invalid', { file: undefined }],
  ['Invalid', { meta: sample.meta.slice(1) }],
  ['Invalid', { meta: [...sample.meta.slice(1), ['kg', 12]] }],
  ['Invalid', { sign: ['', ''] }],
  ['Invalid', { html: '<p></p>' }],
  ['Active', cell('<img>')],
  ['Active', cell('<b onclick = "x()">1</b>')],
  ['Active', cell('<b style="background:URL (x)">1</b>')],
  ['Active', cell('<svg><path xlink:href="x"></path></svg>')],
  ['Unexpected', cell('1<br>2')],
  ['Unexpected', cell('<SPAN>1</SPAN>')],
])('%s: a page with %p is refused', (message, change) => {
  expect(() => shippingParseDocument(page(change), 'de')).toThrow(message);
});

test('a page is read up to its largest size', () => {
  const drawn = cell('<svg viewBox="0 0 9 9"><path d="M0 0"/></svg>}; <b>1</b>');
  const text = page({ ...drawn, land: true });
  expect(shippingParseDocument(text.padEnd(8_388_608), 'de')).toEqual({ ...sample, ...drawn });
  expect(() => shippingParseDocument(text.padEnd(8_388_609), 'de')).toThrow('Invalid');
  expect(() => shippingParseDocument('<html></html>', 'de')).toThrow('Invalid');
});

describe('from the server', () => {
  const LIST = '/ladeliste.php';
  const FAILED = 'Datei konnte nicht geladen werden';
  let server: ReturnType<typeof standinInTest>;
  beforeEach(async () => {
    server = standinInTest();
    await server.signIn('markus');
    setLang('de');
  });
  afterEach(() => {
    const doc = docNow();
    if (doc) docDone(doc);
  });

  test('every loading list of the board and of the packing lists is a document', async () => {
    const { packs } = readShippingBoot(await api('/api/ship.php?a=boot&pid=7'));
    const { packlists } = readShippingModules(await api('/api/app_modules.php?a=shipping&pid=7'));
    const links = packlists.flatMap(({ id, lade }) => (lade ? [[id, lade] as const] : []));
    const lists = [...packs.map(({ id }) => [id] as const), ...links];
    expect(links.length).toBeGreaterThan(1);
    for (const [id, href] of lists) {
      const { bytes } = await download(shippingDocumentPath(7, id, 'en', href));
      expect(shippingParseDocument(new TextDecoder().decode(bytes), 'en').title).toContain('Loading list');
    }
  });

  test('a lost session is renewed, and the last part stays with the total', async () => {
    const [pack] = readShippingBoot(await api('/api/ship.php?a=boot&pid=7')).packs;
    server.fail(LIST, 'sessionOver');
    await openShippingDocument(7, pack?.id ?? '', 'tr');
    expect(docNow()?.title).toBe(`Yükleme listesi ${pack?.no}`);
    const [, foot = ''] = docNow()?.html.split('</tr></tbody><tfoot>') ?? [];
    expect(foot.slice(0, foot.indexOf('</tfoot>')).match(/<tr>/g)).toHaveLength(2);
  });

  test.each(['signedOut', 'broken', 'noJson'] as const)('%s is one message', async fault => {
    const [pack] = readShippingBoot(await api('/api/ship.php?a=boot&pid=7')).packs;
    server.fail(LIST, fault);
    await expect(openShippingDocument(7, pack?.id ?? '', 'de')).rejects.toThrow(FAILED);
    expect(docNow()).toBeNull();
  });

  test('without a connection it says so, and an impossible list asks for nothing', async () => {
    server.isOffline = true;
    await expect(openShippingDocument(7, 'L-03', 'de')).rejects.toThrow('Keine Verbindung');
    await expect(openShippingDocument(0, 'L-03', 'de')).rejects.toThrow(FAILED);
  });
});
