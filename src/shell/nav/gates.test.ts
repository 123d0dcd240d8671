import { screenHidden } from './gates';
import { readSide } from './records';

test.each([
  ['project', {}, ['quality_inspector']],
  ['ncr', {}, ['quality_inspector']],
  ['engel', {}, ['quality_manager', 'qs_engineer', 'quality_inspector']],
  ['restpunkte', {}, ['hse_officer', 'quality_inspector']],
  ['qualitydoc', {}, ['hse_officer']],
  ['purchasedetail', {}, ['hse_officer', 'quality_inspector']],
  ['bautagebuch', {}, ['hse_officer', 'quality_inspector']],
  ['chats', {}, ['quality_inspector']],
  ['web', { href: 'https://tavik.example/abnahme.php?pid=7#a' }, ['hse_officer', 'quality_inspector']],
  ['web', {}, []],
  ['inspections', {}, []],
  ['notifications', {}, []],
  ['index', {}, []],
])('the screen %s %j is kept from %j', (screen, params, roles) => {
  const all = ['', 'admin', 'project_manager', 'hse_officer', 'quality_manager', 'qs_engineer', 'quality_inspector'];
  expect(all.filter(role => screenHidden(screen, params, role, null))).toEqual(roles);
});

test.each([
  ['ntform', 'quality_manager', '/project_reports.php?pid=7'],
  ['btform', 'hse_officer', '/diary.php?pid=7'],
  ['qualitydoc', 'hse_officer', '/kalite_dosyasi.php?pid=7'],
])('the screen %s, without a row of its own, opens to a %s with the page that leads to it', (screen, role, href) => {
  const menu = (id: number) => readSide({ projects: [{ id, groups: [{ items: [{ href }] }] }] });
  expect([7, 12].map(id => screenHidden(screen, { pid: '7' }, role, menu(id)))).toEqual([false, true]);
});
