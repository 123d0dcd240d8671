import { groupOf, hrefScore, menuHit, menuLabelFor } from './matching';
import type { MenuItem, SideData } from './records';
import type { Route } from './route';

/** "ncr pid=7 area=shop" */
function at(text: string): Route {
  const [name = '', ...pairs] = text.split(' ');
  return { name, params: Object.fromEntries(pairs.map(pair => pair.split(/=(.*)/s).slice(0, 2))) };
}

test.each([
  ['/ncr.php?pid=7', 'ncr pid=7', 7, 2],
  ['/ncr.php?pid=7', 'ncr', 7, 2],
  ['/ncr.php?pid=7', 'ncr pid=12', 12, -1],
  ['/ncr.php?pid=7&area=shop', 'ncr pid=7 area=shop', 7, 6],
  ['/ncr.php?pid=7', 'ncr pid=7 area=shop', 7, 2],
  ['/ncr.php?pid=7&area=shop', 'ncr pid=7', 7, 1],
  ['/ncr.php?pid=7&area=shop', 'ncr pid=7 area=site', 7, -1],
  ['/ncr.php?pid=7', 'ncr pid=7 open=12', 7, 2],
  ['/ncr.php?pid=7&open=12', 'ncr pid=7', 7, -1],
  ['/ncr.php?pid=7#top', 'ncr pid=7', 7, 2],
  ['/ncr.php?pid=7', 'risks pid=7', 7, -1],
  ['/home.php', 'index', 0, 2],
  ['/work_done.php?pid=7&view=log', 'worklog pid=7', 7, 2],
  ['/work_done.php?pid=7', 'worklog pid=7', 7, 1],
  ['/work_done.php?pid=7&view=log', 'workdone pid=7', 7, -1],
  ['/abnahme.php?pid=7#a', 'web href=/abnahme.php?pid=7#b', 7, 2],
  ['/abnahme.php?pid=7', 'web href=/abnahme.php?pid=12', 7, -1],
  ['/abnahme.php?pid=7', 'web', 7, -1],
  [undefined, 'index', 0, -1],
])('%s scores for the screen "%s" of project %i', (href, route, pid, score) => {
  expect(hrefScore(href, at(route), pid)).toBe(score);
});

const tab = (label: string, href: string) => ({ label, href });

const quality: MenuItem[] = [
  { label: 'Heading', href: '/ncr.php?pid=7', sec: '_sub' },
  { label: 'Portal' },
  { label: 'NCR', href: '/ncr.php?pid=7' },
  { label: 'NCR again', href: '/ncr.php?pid=7' },
  { label: 'NCR shop', href: '/ncr.php?pid=7&area=shop' },
  {
    label: 'Meetings',
    href: '/meetings.php?pid=7',
    tabs: [tab('Meetings', '/meetings.php?pid=7'), tab('Reminders', '/reminders.php?pid=7')],
  },
  { label: 'Risks', href: '/risks.php?pid=7', tabs: [tab('Risks', '/risks.php?pid=7')] },
  {
    label: 'Checklists',
    href: '/checklists.php?pid=7&area=shop',
    tabs: [tab('Shop', '/checklists.php?pid=7&area=shop'), tab('Site', '/checklists.php?pid=7&area=site')],
  },
  { label: 'Acceptance', href: '/abnahme.php?pid=7' },
];

const side: SideData = {
  projects: [
    { id: 7, number: '2417', name: 'Hall', home: '/project_overview.php?pid=7', chat: 0 },
    { id: 12, number: '2503', name: 'Tower', home: '/project_overview.php?pid=12', chat: 0 },
  ].map(project => ({ ...project, groups: project.id === 7 ? [{ g: 'Quality', items: quality }] : undefined })),
  tasks_row: {
    label: 'My tasks',
    href: '/gorevlerim.php',
    tabs: [tab('Tasks', '/gorevlerim.php'), tab('Reminders', '/reminders.php')],
  },
  tasks: { open: 0, late: 0 },
  rem: null,
  chats: 0,
  news: { label: 'News', href: '/news.php', n: 0 },
  company: [{ label: 'Clients', href: '/customers.php' }],
  system: [{ label: 'Users', href: '/users.php' }],
  fb_admin: false,
  fb_new: 0,
  main_hide: [],
  hse: false,
  role: '',
  role_group: '',
};

test.each([
  ['the first of two equal rows', 'ncr pid=7', 7, 'Quality/NCR'],
  ['the closest row', 'ncr pid=7 area=shop', 7, 'Quality/NCR shop'],
  ['the row of a tab', 'reminders pid=7', 7, 'Quality/Meetings'],
  ['rows outside of projects', 'users', 0, '/Users'],
  ['the same for a project that nobody listed', 'customers', 99, '/Clients'],
  ['none in a project without a menu', 'ncr pid=12', 12, undefined],
  ['none outside the menus', 'notifications', 0, undefined],
])('the menu finds %s', (_case, route, pid, found) => {
  const hit = menuHit(side, at(route), pid);
  expect(hit && `${hit.area}/${hit.row.label}`).toBe(found ?? null);
});

test.each([
  ['meetings pid=7', 7, 'Meetings*, Reminders'],
  ['reminders pid=7', 7, 'Meetings, Reminders*'],
  ['checklists pid=7 area=site', 7, 'Shop, Site*'],
  ['checklists pid=7', 7, undefined],
  ['risks pid=7', 7, undefined],
  ['ncr pid=7', 7, undefined],
  ['tasks', 0, undefined],
  ['reminders', 0, undefined],
])('the group tabs of "%s" in project %i', (text, pid, tabs) => {
  const route = at(text);
  const group = groupOf(menuHit(side, route, pid), route, pid);
  expect(group?.tabs.map(({ label }, i) => (i === group.cur ? `${label}*` : label)).join(', ')).toBe(tabs);
});

test.each([
  ['ncr pid=7', 'NCR'],
  ['ncr pid=12', ''],
  ['ncr', ''],
  ['web href=/abnahme.php?pid=7#signed pid=7', 'Acceptance'],
  ['web href=/other.php pid=7', ''],
  ['news', 'News'],
  ['users', 'Users'],
  ['tasks', 'My tasks'],
  ['reminders pid=7', 'Reminders'],
  ['notifications', ''],
])('the menu calls the screen "%s" "%s"', (route, label) => {
  expect(menuLabelFor(side, at(route))).toBe(label);
  expect(menuLabelFor(null, at(route))).toBe('');
});
