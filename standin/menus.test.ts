import { resolveHref } from '@/shell/links/resolve';
import { screenHidden } from '@/shell/nav/gates';
import type { MenuItem } from '@/shell/nav/records';
import { sideMenu } from './menus';
import { freshState } from './state';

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
      return isPage || screenHidden(pathname.slice(1), params as Record<string, string>, role);
    });
    expect(deadEnds).toEqual([]);
    expect(links.filter(({ label }) => /^\w+\.\w+$/.test(label))).toEqual([]);
  },
);
