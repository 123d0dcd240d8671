import { lower } from '@/core/order';
import { t } from '@/core/texts';
import { type GroupTabsRecord, groupOf, menuHit } from '../nav/matching';
import type { SideData, SiteHref } from '../nav/records';
import type { Here } from '../nav/route';

type Crumb = { label: string; href?: SiteHref };

/**
 * The way to a page: home, its project, the menu's group, row and tab, and its own title; and the row's tabs. A page may
 * name its row by a link.
 */
export function crumbsOf(
  side: SideData,
  here: Here,
  title = '',
  href?: SiteHref,
): { crumbs: Crumb[]; tabs: GroupTabsRecord | null } {
  const hit = menuHit(side, here, here.pid, href);
  const tabs = groupOf(href ? menuHit(side, here, here.pid) : hit, here, here.pid);

  const crumbs: Crumb[] = [{ label: t('Giriş (menü)'), href: '/home.php' }];
  const project = side.projects.find(({ id }) => id === here.pid);
  if (project) {
    const { id, number, name, groups } = project;
    const href = groups?.[0]?.items[0]?.href ?? `/project_overview.php?pid=${id}`;
    crumbs.push({ label: `${number} ${name}`.trim(), href });
  }

  const inMenu: Crumb[] = [];
  if (hit) {
    const { area, row } = hit;
    const tab = tabs?.row === row ? tabs.tabs[tabs.cur] : undefined;
    if (area) inMenu.push({ label: area });
    if (row.label !== area) inMenu.push({ label: row.label, href: row.href });
    if (tab && tab.label !== row.label) inMenu.push(tab);
  }
  const named = inMenu.filter(({ label }) => label);
  const isNamed = named.some(({ label }) => lower(label) === lower(title));
  if (title.trim() && !isNamed) named.push({ label: title });
  return { crumbs: [...crumbs, ...named], tabs };
}
