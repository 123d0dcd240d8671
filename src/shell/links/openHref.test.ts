import { router } from 'expo-router';
import { act, renderRouter } from 'expo-router/testing-library';
import { BASE } from '@/core/server/site';
import { session } from '@/core/session/session';
import { openHref, openSite } from './openHref';
import { addRecent, recentList } from './recent';

const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { opened } = jest.requireMock<typeof import('@/platform/__mocks__/links')>('@/platform/links');

const me = { user: { id: 1, name: 'Ayşe', role: 'pm', lang: 'tr', layout: '', avatar: '' }, projects: [], can: {} };

let app: ReturnType<typeof renderRouter>;

beforeEach(() => {
  const Blank = () => null;
  app = renderRouter({ index: Blank, ncr: Blank, tasks: Blank, web: Blank });
  session.write({ ...session.read(), me });
  opened.length = 0;
  values.clear();
});

const title = 'İlerleme %50';

test.each([
  ['/ncr.php?pid=7&open=12', '/ncr', { pid: '7', open: '12' }],
  [`${BASE}/foo.php?x=R%26D&y=%2550#top`, '/web', { href: '/foo.php?x=R%26D&y=%2550#top', title }],
  ['app/tasks', '/tasks', {}],
  ['/report_print.php?id=3', '/web', { href: '/report_print.php?id=3' }],
  ['/logout.php', '/', {}],
  ['//other.host/ncr.php', '/', {}],
  ['/\\other.host/ncr.php', '/', {}],
  ['', '/', {}],
])('%s opens %s', async (href, pathname, params) => {
  await act(async () => openHref(href, title));
  expect([app.getPathname(), app.getSearchParams()]).toEqual([pathname, params]);
  expect(opened).toEqual([]);
});

test.each(['MAILTO:a@b.c', 'tel:+49 176', 'https://other.host/ncr.php', `${BASE}.other.host/ncr.php`])(
  '%s is for another app',
  async href => {
    await act(async () => openHref(href, title));
    expect([opened, app.getPathname(), await recentList()]).toEqual([[href], '/', []]);
  },
);

test('before the sign-in a page of the platform opens in the browser', async () => {
  await act(async () => openSite('/privacy.php'));
  expect([opened, app.getPathname()]).toEqual([[], '/web']);
  session.write({ ...session.read(), me: null });
  openSite('/privacy.php');
  expect(opened).toEqual([`${BASE}/privacy.php`]);
});

test('two taps in a hurry open a screen once; the way back is free for the next', async () => {
  const tap = () => act(async () => openHref('/ncr.php?pid=7'));
  for (const _ of ['first', 'again']) {
    await tap();
    await tap();
    expect(app.getPathname()).toBe('/ncr');
    await act(async () => router.back());
    expect(app.getPathname()).toBe('/');
  }
});

test('who goes back from a screen gets there again, however he taps', async () => {
  const clock = jest.spyOn(Date, 'now');
  const tapAt = (ms: number) => {
    clock.mockReturnValue(ms);
    return act(async () => openHref('/ncr.php?pid=7'));
  };
  await act(async () => openHref('/tasks.php'));
  await tapAt(10_000);
  await act(async () => router.back());
  for (const ms of [10_400, 10_800, 11_200]) await tapAt(ms);
  clock.mockRestore();
  expect(app.getPathname()).toBe('/ncr');
});

test('pages opened by a titled link are offered again', async () => {
  await act(async () => openHref(`${BASE}/foo.php?id=1`, 'Foo', '1204 Halle'));
  for (const href of ['/app/tasks', '/home.php', '/report_print.php']) await act(async () => openHref(href, 'No'));
  await act(async () => openHref('/ncr.php?pid=7'));
  expect(await recentList()).toEqual([{ t: 'Foo', c: '1204 Halle', u: '/foo.php?id=1', at: Date.now() }]);
});

test('eight recent pages are kept, each once, the newest first', async () => {
  for (const n of [1, 2, 3, 4, 5, 6, 7, 8, 9, 3]) await addRecent(`/ncr.php?pid=${n}`, `NCR ${n}`);
  expect((await recentList()).map(page => page.t)).toEqual(['NCR 3', 'NCR 9', 'NCR 8', 'NCR 7', 'NCR 6', 'NCR 5']);
  expect(await recentList(20)).toHaveLength(8);
  values.set('tavik_recent', '{"no":"list"}');
  expect(await recentList()).toEqual([]);
});

test('each user has his own recent pages, and the first one keeps those of an older version', async () => {
  const signIn = (id: number) => session.write({ ...session.read(), me: { ...me, user: { ...me.user, id } } });
  values.set('tavik_recent', JSON.stringify([{ t: 'NCR', c: '', u: '/ncr.php', at: 1 }]));
  expect(await recentList()).toMatchObject([{ t: 'NCR' }]);
  signIn(2);
  expect(await recentList()).toEqual([]);
  await addRecent('/tasks.php', 'Aufgaben');
  expect(await recentList()).toMatchObject([{ t: 'Aufgaben' }]);
  signIn(1);
  expect(await recentList()).toMatchObject([{ t: 'NCR' }]);
});
