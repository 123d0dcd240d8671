/*
 * Pins down two things: which address siteUrl makes of a link, and what decide does with an
 * address met inside a web view. The decide tests check the returned verdict together with its
 * side effect: the route that the router then shows, the address given to fetch, or the links
 * handed to the mocked platform module. Blank screens are enough for the routes, since just the
 * path and its parameters are read.
 */
import { act, renderRouter } from 'expo-router/testing-library';
import { BASE } from '@/core/server/site';
import { session } from '@/core/session/session';
import { decide } from './decide';
import { siteUrl } from './siteUrl';

/**
 * The routing table below expects this list to be empty, and the last test expects exactly its own
 * three links in it.
 */
const { opened } = jest.requireMock<typeof import('@/platform/__mocks__/links')>('@/platform/links');

test.each([
  ['', '/'],
  [' foo.php?x=1#a ', '/foo.php?x=1#a'],
  [`${BASE.toUpperCase()}/foo.php`, null],
  ['@other.host/foo.php', '/@other.host/foo.php'],
  ['//other.host/foo.php', '/home.php'],
  ['/\\other.host', '/home.php'],
  ['https://other.host/foo.php', '/home.php'],
  [`${BASE}.other.host/foo.php`, '/home.php'],
  [`${BASE}@other.host/foo.php`, '/home.php'],
])('%j shows the page %s', (href, path) => {
  // Null stands for a link that must come back unchanged, here one with the site's address in
  // capitals.
  expect(siteUrl(href)).toBe(path === null ? href : BASE + path);
});

/**
 * With '#part' added, path and query are still the same, so decide loads it as the same page.
 */
const CURRENT = `${BASE}/foo.php?pid=7&x=1`;

test.each([
  // Stays in the web view.
  ['about:blank', 'load', '/', {}],
  [`${CURRENT}#part`, 'load', '/', {}],
  [`${BASE}/other.php?x=1`, 'load', '/', {}],
  // Opens where it belongs.
  [`${BASE}/ncr.php?pid=7&open=12`, 'stop', '/ncr', { pid: '7', open: '12' }],
  [`${BASE}/report_print.php?id=3`, 'stop', '/web', { href: '/report_print.php?id=3' }],
  // Asks first, or doesn't open.
  [`${BASE}/saha_auth.php?op=logout`, 'stop', '/web', { href: '/saha_auth.php?op=logout' }],
  [`${BASE}/ILERLEME_RAPORU.php?to=x#sendnow`, 'stop', '/web', { href: '/ILERLEME_RAPORU.php?to=x#sendnow' }],
  [`${BASE}/logout.php`, 'stop', '/', {}],
  [`${BASE}/login.php?next=1`, 'login', '/', {}],
  ['market://details?id=x', 'stop', '/', {}],
])('%s: %s, and %s shows', async (url, verdict, pathname, params) => {
  const Blank = () => null;
  const app = renderRouter({ index: Blank, ncr: Blank, web: Blank });
  session.write({ ...session.read(), me: { projects: [] } as never });
  // With no third argument decide navigates through the real push, so act has to settle the router
  // before the path is read.
  await act(async () => expect(decide(url, CURRENT)).toBe(verdict));
  expect([app.getPathname(), app.getSearchParams(), opened]).toEqual([pathname, params, []]);
});

test('a cloud drive is connected on the storage page, which nothing else opens in a web view', async () => {
  const Blank = () => null;
  const app = renderRouter({ index: Blank, storage: Blank, ncr: Blank });
  session.write({ ...session.read(), me: { projects: [] } as never });
  const page = `${BASE}/storage.php`;
  // The query differs from the current page's, so it isn't the same-page rule that loads this:
  // both addresses are storage.php. From CURRENT the same address opens the screen instead.
  expect(decide(`${page}?connect=gd`, page)).toBe('load');
  await act(async () => expect(decide(`${BASE}/ncr.php?pid=7`, page)).toBe('stop'));
  expect(app.getPathname()).toBe('/ncr');
  await act(async () => expect(decide(`${page}?connect=gd`, CURRENT)).toBe('stop'));
  expect(app.getPathname()).toBe('/storage');
});

// The last row shows that an export is downloaded even between two storage addresses, which would
// otherwise load.
test.each([
  ['/x.php?a=export', CURRENT],
  ['/uploads/77', CURRENT],
  ['/plan.pdf', CURRENT],
  ['/storage.php?export=1', `${BASE}/storage.php`],
])('the file %s is downloaded', async (path, current) => {
  const asked: unknown[] = [];
  // Records the request and answers with an empty reply, so a second request would fail the test
  // too.
  globalThis.fetch = async url => {
    asked.push(url);
    return new Response();
  };
  await act(async () => expect(decide(BASE + path, current)).toBe('stop'));
  expect(asked).toEqual([BASE + path]);
});

test('other sites, mail addresses and telephone numbers are for other apps', () => {
  // The first link has the path of a page with its own screen, but the host is judged before the
  // path.
  const links = ['https://other.host/ncr.php', 'MAILTO:a@b.c', 'tel:+49 176'];
  expect(links.map(link => decide(link, CURRENT))).toEqual(['stop', 'stop', 'stop']);
  expect(opened).toEqual(links);
});
