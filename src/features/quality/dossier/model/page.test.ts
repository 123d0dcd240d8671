import { dossierDecode } from './markup';
import { dossierFilePath, dossierPhotoPath } from './paths';
import { dossierTable } from './table';
import { type DossierNode, dossierText, dossierTree } from './tree';

test.each([
  ['&amp;&LT;&gt;&quot;&apos;&nbsp;|', '&<>"\' |'],
  ['&#65;&#x42;&#X1F600;', 'AB😀'],
  ['&#0;&#xD800;&#57343;&#x110000;|', '|'],
  ['&uuml; &amp;amp; & &#; &#xg;', '&uuml; &amp; & &#; &#xg;'],
  [undefined, ''],
])('%s means %s', (text, expected) => {
  expect(dossierDecode(text)).toBe(expected);
});

/** A tree in one line: `p.late(text)`. */
const outline = ({ tag, attrs, children, text }: DossierNode): string =>
  text ?? `${tag}${attrs.class ? `.${attrs.class}` : ''}(${children.map(outline).join('|')})`;

test.each([
  ['texts and elements', 'a<p>b<br>c</p><IMG src=x>d', 'a|p(b|br()|c)|img()|d'],
  ['comments', 'a<!-- <p>\n --><b>c</b>', 'a|b(c)'],
  ['scripts', '<script>if (a<b) "<script>"</script ><p>x</p><STYLE>p > b{}</STYLE>', 'p(x)'],
  ['hidden parts within hidden parts', '<details>a<details>b</details>c</details>d<form><p>e</p></form>', 'd'],
  ['a form that never ends', '<form><p>a</p>', 'p(a)'],
  ['closing tags without an opening one', 'a</b></root>c', 'a|c'],
  ['tags left open', '<div><p>a<b>c</div>d<i>e', 'div(p(a|b(c)))|d|i(e)'],
  ['declarations', '<!DOCTYPE html><?xml?>a', 'a'],
  ['tags that end where they begin', '<span class="x"/>a', 'span.x()|a'],
  ['a sign that begins no tag', 'a < 5 <b>c</b><', 'a < 5 |b(c)'],
  ['a caption with a sign in it', '<p title="a > b" class=\'late\'>c</p>', 'p.late(c)'],
])('the tree holds %s', (_case, html, expected) => {
  expect(outline(dossierTree(html))).toBe(`root(${expected})`);
});

test('of the attributes only those that the app uses are kept, the later of two', () => {
  const html = `<a HREF="/x?a=1&amp;b=2" title = 'It&#39;s' onclick="run()" class=a class=b colspan>x</a>`;
  expect(dossierTree(html).children[0]?.attrs).toEqual({ href: '/x?a=1&b=2', title: "It's", class: 'b' });
});

test.each([
  ['<p>a<b>b</b>c</p>', 'a b c'],
  ['<td>a<b>b</b><br>c</td>', 'ab\nc'],
  ['<ul><li>a</li><li>b</li></ul>', 'ab'],
])('%s reads "%s"', (html, expected) => {
  expect(dossierText(dossierTree(html))).toBe(expected);
});

const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`;
const td = (text: string, more = '') => `<td${more}>${text}</td>`;
const HEAD = '<thead><tr><th>Teil</th><th colspan="2">Maß</th><th>Foto</th></tr></thead>';
const IMAGE = '<img src="x">';

test.each<[string, string, string[][]]>([
  ['labels', HEAD + row(td('T1'), td('5'), td('mm'), td('f')), [['Teil: T1', 'Maß: 5', 'Maß: mm', 'Foto: f']]],
  ['a cell under several heads', HEAD + row(td('T1'), td('alle', ' colspan=3')), [['Teil: T1', 'Maß / Foto: alle']]],
  [
    'heads and cells over several rows',
    row('<th rowspan="2">Teil</th>', '<th colspan="2">Maß</th>') +
      row('<th>Breite</th>', '<th>Höhe</th>') +
      row(td('T1', ' rowspan="2"'), td('5'), td('6')) +
      row(td('7'), td('8')) +
      row(td('T2'), td('9'), td('')),
    [
      ['Teil: T1', 'Maß / Breite: 5', 'Maß / Höhe: 6'],
      ['Teil: T1', 'Maß / Breite: 7', 'Maß / Höhe: 8'],
      ['Teil: T2', 'Maß / Breite: 9', 'Maß / Höhe: '],
    ],
  ],
  ['no head', row(td('a'), td('b')), [[': a', ': b']]],
  ['rows that begin with a head', row('<th>Projekt</th>', td('Halle')), [[': Projekt', ': Halle']]],
  ['an empty corner in the head', row(td(''), '<th>A</th>') + row(td('1'), td('2')), [[': 1', 'A: 2']]],
  [
    'what a group of rows has in common',
    row(td('T1'), td('a')) + row(td(''), td('b')) + row(td(' '), td('c'), td('')) + row() + row(td(''), td('d')),
    [[': T1', ': a'], [': T1', ': b'], [': T1', ': c', ': '], [], [': ', ': d']],
  ],
  [
    'own photos',
    row(td(IMAGE), td('a')) + row(td(IMAGE.replace('x', 'y')), td('b')),
    [
      [': x', ': a'],
      [': y', ': b'],
    ],
  ],
  ['an absurd width', row(td('a', ' colspan="99"'), td('b', ' colspan="-3"'), td('c')), [[': a', ': b', ': c']]],
])('a table keeps %s', (_case, html, expected) => {
  const shown = dossierTable(dossierTree(`<table>${html}</table>`)).map(cells =>
    cells.map(({ label, node }) => `${label}: ${node.children[0]?.attrs.src ?? dossierText(node).trim()}`),
  );
  expect(shown).toEqual(expected);
});

const PHOTO = '/api/awform.php?a=photo&pid=7&id=se-12';
const MODULE = '/api/app_modules.php?a=img&pid=7&id=3&t=mf&size=thumb';

test.each<[string, boolean]>([
  [PHOTO, true],
  [PHOTO.replaceAll('&', '&amp;'), true],
  [`${PHOTO}&size=full`, true],
  [`${PHOTO}&size=`, true],
  [`${PHOTO}&size=thumb`, false],
  [`${PHOTO}&x=1`, false],
  [`${PHOTO}&toString=1`, false],
  [`${PHOTO}?pid=7`, false],
  [`${PHOTO}&id=%`, false],
  [`${PHOTO}&pid=8`, false],
  [PHOTO.replace('se-12', 'a'.repeat(100)), true],
  [PHOTO.replace('se-12', 'a'.repeat(101)), false],
  [PHOTO.replace('a=photo', 'a=file'), false],
  [MODULE, true],
  [MODULE.replace('&size=thumb', ''), false],
  [MODULE.replace('t=mf', 't=fr'), false],
  [`https://else.test${PHOTO}`, false],
  ['data:image/png;base64,AA', false],
  ['', false],
])('%s is a photo of the project: %s', (src, isPhoto) => {
  expect(dossierPhotoPath(src, 7)).toBe(isPhoto ? src.replaceAll('&amp;', '&') : '');
});

test.each<[string, boolean]>([
  ['/api/inspections.php?a=photo&id=3&f=ab', true],
  ['/api/purchasing.php?id=3&amp;a=file', true],
  ['/api/awform.php?a=file', true],
  ['/api/awform.php?a=files', false],
  ['/api/awform.php?', false],
  ['/api/awform.php?a=file#x', false],
  ['/api/awform.php?a=file&n=a b', false],
  ['/api/users.php?a=file', false],
  ['javascript:/api/awform.php?a=file', false],
])('%s is a file of a record: %s', (href, isFile) => {
  expect(dossierFilePath(href)).toBe(isFile ? href.replaceAll('&amp;', '&') : '');
});
