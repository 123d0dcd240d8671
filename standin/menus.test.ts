import { resolveHref } from '@/shell/links/resolve';
import { screenHidden } from '@/shell/nav/gates';
import type { MenuItem } from '@/shell/nav/records';
import { standinInTest } from './inTests';
import { sideMenu } from './menus';
import { type Account, freshState } from './state';

const state = freshState();

test.each(state.users.map(user => [user.role, user] as const))(
  'every row of the menus leads somewhere: %s',
  (role, user) => {
    const { projects, company, system, tasks_row, news, serial } = sideMenu(state, user);
    const ofProjects = [...projects, ...(serial?.rows ?? [])].flatMap(({ groups = [] }) =>
      groups.flatMap(g => g.items),
    );
    const rows = [...ofProjects, ...company, ...system, tasks_row, news, serial?.new].filter(row => row !== undefined);
    const links = rows.flatMap((row: MenuItem) => [row, ...(row.tabs ?? [])]);

    const deadEnds = links.filter(({ href }) => {
      if (!href) return false;
      const { pathname, params } = resolveHref(href);
      const isPage = pathname === '/web' && !href.startsWith('/abnahme.php');
      return isPage || screenHidden(pathname.slice(1), params as Record<string, string>, role, null);
    });
    expect(deadEnds).toEqual([]);
    expect(links.filter(({ label }) => /^\w+\.\w+$/.test(label))).toEqual([]);
  },
);

test('every project counts what is open in it', () => {
  const [markus] = state.users.filter(({ username }) => username === 'markus') as [Account];
  const counts = sideMenu(state, markus).projects.map(({ groups = [] }) =>
    groups.flatMap(({ items }) => items).reduce((all, { badge = 0 }) => all + badge, 0),
  );
  expect(counts).toHaveLength(2);
  expect(counts).not.toContain(0);
});

/** What the pages of a project ask for first, by their screens. */
const REQUESTS: Record<string, string> = {
  nachtrag: '/api/claims.php?a=get',
  behinderung: '/api/claims.php?a=get',
  engel: '/api/claims.php?a=hind_int_list',
  bautagebuch: '/api/diary.php?a=week',
  maliyet: '/api/cost.php?a=get',
  budget: '/api.php?action=budget_get',
  pnl: '/api.php?action=pnl_load',
  restpunkte: '/api/restpunkte.php?a=get',
  risks: '/api/risks.php?a=get',
};

test('and none at a closed door', async () => {
  const server = standinInTest();
  const asked = new Set<string>();
  const closed: string[] = [];
  for (const user of server.state.users.filter(each => !each.status && !each.has_no_phone_access)) {
    user.must_change_pw = false;
    await server.signIn(user.username);
    for (const { id, groups = [] } of sideMenu(server.state, user).projects) {
      for (const { href } of groups.flatMap(({ items }) => items)) {
        const screen = href ? resolveHref(href).pathname.slice(1) : '';
        const request = REQUESTS[screen];
        if (!request) continue;
        asked.add(screen);
        const { ok } = await fetch(`${request}&pid=${id}`);
        if (!ok) closed.push(`${user.username} ${id} ${screen}`);
      }
    }
  }
  expect(closed).toEqual([]);
  expect([...asked].sort()).toEqual(Object.keys(REQUESTS).sort());
});
