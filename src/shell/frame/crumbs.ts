import { lower } from '@/core/order';
import { t } from '@/core/texts';
import { groupOf, menuHit } from '../nav/matching';
import type { SideData, SiteHref } from '../nav/records';
import type { Route } from '../nav/route';

export type Crumb = { label: string; href?: SiteHref };

/** The way to a page: home, its project, the menu's group, row and tab, and the page's own title. */
export function crumbsOf(side: SideData, route: Route, pid: number, title = ''): Crumb[] {
  const home = { label: t('Giriş (menü)'), href: '/home.php' };
  const project = side.projects.find(({ id }) => pid !== 0 && Number(id) === pid);
  const inMenu = menuCrumbs(side, route, pid);
  const isNamed = inMenu.some(({ label }) => lower(label) === lower(title));
  return [
    home,
    ...(project
      ? [
          {
            label: `${project.number} ${project.name}`,
            href: project.groups?.[0]?.items[0]?.href ?? `/project_overview.php?pid=${project.id}`,
          },
        ]
      : []),
    ...inMenu,
    ...(title.trim() && !isNamed ? [{ label: title }] : []),
  ];
}

function menuCrumbs(side: SideData, route: Route, pid: number): Crumb[] {
  const hit = menuHit(side, route, pid);
  if (!hit) return [];
  const { area, row } = hit;
  const group = groupOf(side, route, pid);
  const tab = group?.tabs[group.cur];
  return [
    ...(area ? [{ label: area }] : []),
    ...(row.label === area ? [] : [{ label: row.label, href: row.href }]),
    ...(tab && tab.label !== row.label ? [tab] : []),
  ];
}
