import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { entryForRoute, parseHref, resolveHref, webHref } from './resolve';
import { ROUTES } from './routes';

test.each([
  [' https://any.host/a/ncr.php?x=1&&y=a+b%26c#top#2 ', '/a/ncr.php', 'ncr.php', { x: '1', y: 'a b&c' }, 'top#2'],
  ['/x.php?a=1=2&b&a=3', '/x.php', 'x.php', { a: '3', b: '' }, ''],
  ['/x.php?q=a+%E0&p=why?', '/x.php', 'x.php', { q: 'a+%E0', p: 'why?' }, ''],
  ['ncr.php#a?b=1', '/ncr.php', 'ncr.php', {}, 'a?b=1'],
  ['https://any.host?next=/x.php', '/', '', { next: '/x.php' }, ''],
  [null, '/', '', {}, ''],
])('%s is taken apart', (href, path, file, q, hash) => {
  expect(parseHref(href)).toEqual({ path, file, q, hash });
});

test.each([
  // A project page tells its parts apart by tab or hash.
  ['/project.php?id=12', '/board', { pid: '12' }],
  ['/project.php?id=9&tab=', '/board', { pid: '9' }],
  ['/project.php?id=12#liste', '/tracking', { pid: '12' }],
  ['/project.php?id=12#liste/77', '/tracking', { pid: '12', hash: 'liste/77' }],
  ['/project.php?id=12&tab=files#plan', '/files', { pid: '12', hash: 'plan' }],
  ['/project.php?id=12#foo', '/web', { href: '/project.php?id=12#foo', pid: '12' }],
  ['/project.php?id=12&tab=asama', '/projectstages', { pid: '12' }],
  ['/project.php?id=12&tab=asama&eski=1', '/stages', { pid: '12' }],
  ['/project_setup.php?pid=4', '/projectsetup', { pid: '4' }],
  ['/project_setup.php?pid=4&step=resp', '/projectsetup', { pid: '4', step: 'resp' }],
  ['/project_setup.php?pid=4&step=other', '/projectsetup', { pid: '4' }],
  ['/project_reports.php?pid=4#sr', '/bautagebuch', { pid: '4', hash: 'sr' }],
  // Only what the row passes on reaches the screen.
  ['https://any.host/ncr.php?pid=7&open=12&zz=1', '/ncr', { pid: '7', open: '12' }],
  ['/work_done.php?pid=2&view=log&area=3', '/worklog', { pid: '2' }],
  ['/work_done.php?pid=2&area=3', '/workdone', { pid: '2', area: '3' }],
  ['/inspections.php?iq=lot&area=5', '/lotinsp', { area: '5' }],
  ['/chat.php', '/chats', {}],
  ['/chat.php?pid=3&ask=1', '/chat', { pid: '3', ask: '1' }],
  ['/home.php', '/', {}],
  // A page without a screen shows as it is, always on the platform's own server.
  ['/foo.php?x=a+b&y=1#top', '/web', { href: '/foo.php?x=a%20b&y=1#top', title: 'Title' }],
  ['.other.host/foo.php', '/web', { href: '/.other.host/foo.php', title: 'Title' }],
  ['/app/tasks?x=1#y', '/tasks', { x: '1' }],
  ['/app', '/', {}],
  ['/apples', '/apples', {}],
])('%s leads to %s', (href, pathname, params) => {
  expect(resolveHref(href, 'title' in params ? 'Title' : undefined)).toEqual({ pathname, params });
});

test.each([
  ['tracking', { pid: 5 }, '/project.php?tab=liste&id=5'],
  ['bautagebuch', { pid: '5', kw: 12 }, '/project_reports.php?pid=5&kw=12#sr'],
  ['purchaserequest', { new: 'no', title: 'Blech & Co', note: null }, '/purchasing.php?new=1&title=Blech%20%26%20Co'],
  ['index', { pid: 5 }, '/home.php'],
  ['serial', { pid: 5, id: 2 }, '/seri_uretim.php?id=2'],
  ['nowhere', { pid: 5 }, ''],
])('the link of %s with %o', (screen, params, href) => {
  expect(webHref(screen, params)).toBe(href);
});

test('the row of the showing screen; a platform page has the row of its link', () => {
  expect(entryForRoute('shipping', { pid: '5' })?.f).toBe('sevkiyat.php');
  expect(entryForRoute('web', { href: '/ncr.php?pid=7' })?.screen).toBe('ncr');
  expect(entryForRoute('web', { href: '/foo.php' })).toBeNull();
  expect(entryForRoute('web')).toBeNull();
});

test('every row leads to a screen that exists', () => {
  const missing = ROUTES.filter(({ screen }) => !existsSync(join(__dirname, '../../app', `${screen}.tsx`)));
  expect(missing).toEqual([]);
});
