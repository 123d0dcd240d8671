import { resolveHref } from '../links/resolve';
import type { MenuGroup, MenuItem, MenuLink, SideData, SideProject, SiteHref } from './records';
import { type Route, useHere } from './route';
import { useSideData } from './side';

// Which row of the menus belongs to the screen that is showing. The side menu, the breadcrumbs and the group tabs
// all ask here, so that a screen is named and marked the same way everywhere.

type LinkedItem = MenuItem & { href: SiteHref };

/** The rows of a project's menu that can be opened, each with its group's label. */
export const linkedRows = (groups?: MenuGroup[] | null): { area: string; row: LinkedItem }[] =>
  (groups ?? []).flatMap(({ g, items }) => items.filter(isLinked).map(row => ({ area: g, row })));

const isLinked = (row: MenuItem): row is LinkedItem => Boolean(row.href) && row.sec !== '_sub';

const pathOf = (name: string) => (name === 'index' ? '/' : `/${name}`);

/** The log of the work is a tab of another screen, to which most menus lead. */
const isTabOf = (pathname: string, name: string) => pathname === '/workdone' && name === 'worklog';

const beforeHash = (href: unknown) => String(href ?? '').split('#')[0];

/** How closely a link leads to the screen that is showing: -1 for another screen, else the higher the closer. */
export function hrefScore(href: SiteHref | undefined, route: Route | null, pid: number): number {
  if (!href || !route) return -1;
  const { pathname, params } = resolveHref(href);
  const isTab = isTabOf(pathname, route.name);
  if (pathname !== pathOf(route.name) && !isTab) return -1;
  if (pathname === '/web') return beforeHash(params.href) === beforeHash(route.params.href) ? 2 : -1;
  let score = isTab ? 1 : 2;
  for (const [name, value] of Object.entries(params)) {
    if (name === 'hash' || name === 'title') continue;
    if (name === 'pid') {
      if (Number(value) !== pid) return -1;
    } else if (name === 'area' && !route.params.area) {
      score -= 1;
    } else if ((route.params[name] ?? '') === String(value)) {
      score += 4;
    } else {
      return -1;
    }
  }
  return score;
}

export const rowScore = (row: MenuItem, route: Route | null, pid: number) =>
  Math.max(hrefScore(row.href, route, pid), ...(row.tabs ?? []).map(tab => hrefScore(tab.href, route, pid)));

type MenuHit = { project: SideProject | null; area: string; row: MenuItem; best: number };

/** The first of the rows that match the screen best; with `href` the one that leads there. */
export function menuHit(side: SideData | null, route: Route | null, pid: number, href?: SiteHref): MenuHit | null {
  if (!side || !route) return null;
  const project = side.projects.find(({ id }) => id === pid) ?? null;
  const rows = project ? linkedRows(project.groups) : companyRows(side).map(row => ({ area: '', row }));
  let hit: MenuHit | null = null;
  for (const { area, row } of rows) {
    const best = href ? (beforeHash(row.href) === beforeHash(href) ? 2 : -1) : rowScore(row, route, pid);
    if (best > (hit?.best ?? -1)) hit = { project, area, row, best };
  }
  return hit;
}

/** The rows that belong to no project. */
const companyRows = ({ tasks_row, news, company, system }: SideData): MenuItem[] => [
  ...(tasks_row ? [tasks_row] : []),
  ...(news ? [news] : []),
  ...company,
  ...system,
];

export type GroupTabsRecord = { row: MenuItem; area: string; tabs: MenuLink[]; cur: number };

/** The pages that the screen's menu row offers as tabs, when there are several. */
export function groupOf(hit: MenuHit | null, route: Route, pid: number): GroupTabsRecord | null {
  if (!hit) return null;
  if (!hit.project && (route.name === 'tasks' || route.name === 'reminders')) return null;
  if (route.name === 'checklists' && !route.params.area) return null;
  const { row, area, best } = hit;
  const tabs = row.tabs ?? [];
  if (tabs.length < 2) return null;
  const cur = tabs.findIndex(tab => hrefScore(tab.href, route, pid) === best);
  return { row, area, tabs, cur: Math.max(0, cur) };
}

/** A screen that gets these leaves out tabs of its own: the breadcrumbs show them already. */
export function useGroupTabs(): GroupTabsRecord | null {
  const here = useHere();
  return groupOf(menuHit(useSideData(here.pid), here, here.pid), here, here.pid);
}

/** Where the menu leads, its rows before their tabs: in one project, or without one in all. */
export function menuLinks(side: SideData | null, pid: number): Partial<MenuLink>[] {
  if (!side) return [];
  const projects = side.projects.filter(({ id }) => !pid || id === pid);
  const rows = [...companyRows(side), ...projects.flatMap(({ groups }) => linkedRows(groups).map(({ row }) => row))];
  return [...rows, ...rows.flatMap(({ tabs }) => tabs ?? [])];
}

/** What the menu calls a screen, in a row or one of its tabs; empty when nothing there leads to it. */
export function menuLabelFor(side: SideData | null, { name, params }: Route): string {
  const isHere = ({ href }: Partial<MenuLink>) => {
    if (!href) return false;
    const target = resolveHref(href);
    if (target.pathname !== pathOf(name) && !isTabOf(target.pathname, name)) return false;
    if (name === 'web') return beforeHash(target.params.href) === beforeHash(params.href);
    return !target.params.pid || Number(target.params.pid) === Number(params.pid);
  };
  return menuLinks(side, Number(params.pid)).find(isHere)?.label ?? '';
}
