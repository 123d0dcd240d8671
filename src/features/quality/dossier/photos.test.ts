/** @jest-environment jsdom */
import type { PhotoFile } from '@/shared/report/photos';
import { inlineDossierPhotos } from './photos';

const PATH = '/api/awform.php?a=photo&amp;pid=7&amp;id=';
const MIB = 1024 * 1024;

const shown = (id: string) => `<img src="data:image/jpeg;base64,${Buffer.from(id).toString('base64')}" alt="">`;
const missing = (caption = '') => `<div class="qd-bad">${caption}</div>`;
const image = (id: string, more = '') => `<img src="${PATH}${id}"${more}>`;

const fetched: string[] = [];
beforeEach(() => {
  fetched.length = 0;
});

async function fetcher(path: string): Promise<PhotoFile> {
  const id = path.split('&id=')[1] ?? '';
  fetched.push(id);
  if (id === 'dead') throw new Error('Image unavailable');
  const size = Number(id);
  return { mime: id === 'gif' ? 'image/gif' : 'image/jpeg', bytes: size ? new Uint8Array(size) : Buffer.from(id) };
}

const inline = (html: string | null) => inlineDossierPhotos(html, 7, fetcher);

test.each([
  ['a photo, and the link around it', `a <a href="/x" title="T"> ${image('p')}\n</a> b`, `a ${shown('p')} b`],
  ['a photo beside a link', `<a href="/x">x</a>${image('p')}`, `<a href="/x">x</a>${shown('p')}`],
  ['a link that says more than its photo', `<a href="/x">x ${image('p')}</a> b`, `<a href="/x">x ${shown('p')}</a> b`],
  [
    'the caption of a photo that fails',
    `<a title="A&amp;B <$&>">${image('dead', ' alt="C"')}</a>`,
    missing('A&amp;B &lt;$&amp;&gt;'),
  ],
  ['the other caption where one is empty', image('gif', ' title="" alt="C"'), missing('C')],
  ['no picture from elsewhere', '<img src="https://else.test/x.png" alt="Logo">', missing('Logo')],
  ['no photo of another project', image('p').replace('pid=7', 'pid=8'), missing()],
  [
    'texts and styles as they are',
    '<style>p > b{}</style><td class="c" colspan=2>&uuml; < $1</td>',
    '<style>p > b{}</style><td class="c" colspan="2">&uuml; < $1</td>',
  ],
  ['the way from the contents to a section', '<a href="#s1">1</a><h2 id="s1">x</h2>'],
  ['a head over several columns and rows', '<tr><th rowspan="2">x</th><th colspan="2">y</th></tr>'],
  ['nothing of nothing', null, ''],
])('on paper there is %s', async (_case, html, expected = html as string) => {
  expect((await inline(html)).html).toBe(expected);
});

test('a photo is fetched once and shown twice; missing ones are counted once', async () => {
  const { html, missing } = await inline(['b', 'dead', 'b', 'dead', 'gif'].map(id => image(id)).join(''));
  expect(html.match(/data:image/g)).toHaveLength(2);
  expect(fetched.filter(id => id === 'b')).toHaveLength(1);
  expect(missing).toBe(2);
});

test('photos that are too large, one alone or all together, stay out', async () => {
  const sizes = [10 * MIB + 1, ...Array.from({ length: 5 }, (_, i) => 10 * MIB - i)];
  expect((await inline(sizes.map(size => image(String(size))).join(''))).missing).toBe(2);
});

test.each([
  '<script>run()</script>',
  '<SCRIPT src="//else.test"></SCRIPT >',
  '<scr<form></form>ipt>run()</scr<form></form>ipt>',
  '<scr<!-- -->ipt>run()</script>',
  '<p onclick="run()">a</p>',
  '<p ONCLICK=run()>a</p>',
  '<p/onclick=run()>a</p>',
  '<p title="a>b" onclick=run()>a</p>',
  `<p title='"' onclick=run()>a</p>`,
  '<a href="javascript:run()">a</a>',
  '<a href=" java\nscript:run()">a</a>',
  '<a href="&#106;avascript:run()">a</a>',
  '<a href="javascript&colon;run()">a</a>',
  '<form action="/x"><button formaction="javascript:run()">a</button></form>',
  '<iframe srcdoc="<script>run()</script>"></iframe>',
  '<svg onload=run()><a xlink:href="javascript:run()">a</a></svg>',
  '<textarea><p title="</textarea><img src=x onerror=run()>"></textarea>',
  '<noscript><p title="</noscript><img src=x onerror=run()>">',
  '<<script></script>img src=x onerror=run()>',
  '<image src="//else.test/x.png" onerror=run()>',
  '<table background="//else.test/x.png"></table><video src="//else.test/x.mp4"></video>',
  '<svg><a><rect/><animate attributeName=href values="#;javascript:run()"></a></svg>',
])('nothing runs or loads of %s', async html => {
  const page = document.implementation.createHTMLDocument();
  page.body.innerHTML = (await inline(html)).html;
  const runs = ({ name, value }: Attr) =>
    name.startsWith('on') || /javascript:|else\.test/i.test(value.replace(/\s/g, ''));
  const running = [...page.querySelectorAll('*')].filter(
    ({ localName, attributes }) => ['script', 'iframe', 'form'].includes(localName) || [...attributes].some(runs),
  );
  expect(running.map(({ outerHTML }) => outerHTML)).toEqual([]);
});
