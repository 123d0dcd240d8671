import { screenHidden } from './gates';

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
