import { readFileSync } from 'node:fs';
import { reportLogo } from './logo';
import { reportHtml } from './reportHtml';

/** The page without its stylesheet and pictures, as text lines and as markup. */
function page(model: Partial<Parameters<typeof reportHtml>[0]>) {
  const html = reportHtml({ title: 'Rapor', html: '', now: new Date('2030-01-31T23:05:00Z'), ...model })
    .replace(/<style>.*?<\/style>/s, '')
    .replace(/src="data:[^"]*"/g, '');
  return html;
}

test('texts show as they were typed, and the body is markup', () => {
  const typed = `<b>Müller & "Söhne"</b> 'A' $& $1`;
  const safe = '&lt;b&gt;Müller &amp; &quot;Söhne&quot;&lt;/b&gt; &#39;A&#39; $&amp; $1';
  const html = page({
    title: typed,
    sub: typed,
    badge: typed,
    foot: typed,
    meta: [[typed, typed]],
    sign: [typed],
    html: '<p class="mut">$&amp; $1</p>',
  });
  expect(html).not.toContain('<b>');
  expect(html.split(safe)).toHaveLength(9);
  expect(html).toContain('<p class="mut">$&amp; $1</p>');
});

test('what a report lacks leaves no trace', () => {
  const html = page({ sub: '', badge: null, sign: [], meta: null });
  expect(html).toContain('<div class="tt"><h1>Rapor</h1></div></div>');
  expect(html).toContain('<div class="tkdoc-meta"></div></div></td>');
  expect(html).toContain('<span>TAVIK</span>');
});

test('a value of 0 is a value', () => {
  const meta: [string, unknown][] = [
    ['Hata', 0],
    ['Not', null],
  ];
  expect(page({ meta })).toContain('<div><span>Hata</span>0</div><div><span>Not</span></div>');
});

test.each([
  ['tr', '01.02.2030 00:05 GMT+1'],
  ['de', '01.02.2030 00:05 MEZ'],
  ['en', '01/02/2030 00:05 CET'],
  ['fr', '01.02.2030 00:05 GMT+1'],
])('the time of printing is Berlin’s, written in %s', (lang, time) => {
  expect(page({ lang })).toContain(`<span>${time}</span></div>`);
});

test('documents carry the logo of the app; after a change of it makeAssets.ts must run', () => {
  expect(reportLogo === `data:image/png;base64,${readFileSync('assets/logo.png', 'base64')}`).toBe(true);
});
