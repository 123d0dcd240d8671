import { kbarItems } from './kbarItems';
import { dec, parseRich, plainOf } from './parseRich';

/** Runs as "text[looks]". */
const runs = (html: unknown) =>
  parseRich(html).map(({ t, href, ...look }) => {
    const marks = Object.entries(look).flatMap(([name, isOn]) => (isOn ? [name] : []));
    return t + [...marks, ...(href ? [href] : [])].map(mark => `[${mark}]`).join('');
  });

test.each([
  ['plain text', 'Halle 3', ['Halle 3']],
  ['nothing', null, []],
  ['a number', 12, ['12']],
  ['a unit', '87 <small>%</small>', ['87 ', '%[small]']],
  ['line breaks of every kind', 'a<br>b<BR>c<br/>d', ['a', '\n', 'b', '\n', 'c', '\n', 'd']],
  [
    'looks inside looks',
    '<span class="bad">spät <span class="x r">KW 14</span></span> Ende',
    ['spät [bad]', 'KW 14[bad][mut]', ' Ende'],
  ],
  ['a word of a class counts whole', '<b class="badge">a</b><b class="row">b</b>', ['a', 'b']],
  ['a link', '<a href="/ncr.php?pid=7&amp;open=1">NCR</a>', ['NCR[/ncr.php?pid=7&open=1]']],
  ['a link without a target of its own', '<a href="/a.php"><b>x</b></a>', ['x[/a.php]']],
  ['single quotes', "<b class='bad'>x</b>", ['x']],
  ['an end before any beginning', '</b>x<b class="bad">y', ['x', 'y[bad]']],
  ['a sign that begins no tag', '<5 mm', ['<5 mm']],
])('%s', (_case, html, expected) => {
  expect(runs(html)).toEqual(expected);
});

test('entities are read once, and only those that the server writes', () => {
  expect(dec('&amp;lt; &quot;A&#39;&nbsp;&copy; &#233;')).toBe('&lt; "A\' &copy; &#233;');
  expect(plainOf(' <b>Schweißen</b><br/>fertig ')).toBe('Schweißen\nfertig');
});

test('key figures become tiles', () => {
  const [progress, hours, share] = kbarItems([
    {
      label: 'Fortschritt',
      v: '87,4 <small>%</small>',
      sub: 'Plan 90 %',
      bad: true,
      href: '/project_overview.php?pid=7',
    },
    { label: 'Stunden', v: '1.240', sub: '' },
    { label: 'Anteil', v: '<small>neu</small>' },
  ]);
  expect(progress).toMatchObject({ main: [['87,4', '%']], subs: [{ t: 'Plan 90 %' }], bad: true });
  expect(progress?.onPress).toBeDefined();
  expect(hours).toMatchObject({ main: [['1.240', '']], subs: [] });
  expect(hours?.onPress).toBeUndefined();
  expect(share).toMatchObject({ main: [['', 'neu']] });
  expect(kbarItems(null)).toEqual([]);
});
