import { useSession } from '@/core/session/useSession';
import { resolveHref } from '../links/resolve';
import { screenHidden } from './gates';
import { menuLinks } from './matching';
import type { SideData, SiteHref } from './records';
import { useSideRecord } from './side';

/** Screens that only rows of the menu open, by the screens of these rows: whoever has none of them is refused there. */
const ROWS: Record<string, string[]> = {
  projectstages: ['projectstages'],
  schedule: ['schedule'],
  lookahead: ['lookahead', 'projectstages'],
  speed: ['speed', 'board'],
  productivity: ['productivity'],
  nachtrag: ['nachtrag'],
  behinderung: ['behinderung'],
  ncr: ['ncr'],
  meetings: ['meetings'],
  risks: ['risks'],
  restpunkte: ['restpunkte'],
  purchase: ['purchase'],
  quality: ['quality'],
  certs: ['certs', 'projcerts'],
  projcerts: ['certs', 'projcerts'],
  team: ['team'],
};

/** Whether the user may open the screen behind a link. One that ends at a closed door isn't offered. */
export function useMayOpen(): (href: SiteHref) => boolean {
  const role = useSession().me?.user.role ?? '';
  const side = useSideRecord();
  return href => {
    const { pathname, params } = resolveHref(href);
    const screen = pathname.slice(1) || 'index';
    return !screenHidden(screen, params, role, side) && hasRow(side, screen, Number(params.pid));
  };
}

/** Without the menu of the project the server decides. What belongs to no project is open to whoever has it in one. */
function hasRow(side: SideData | null, screen: string, pid: number) {
  const rows = ROWS[screen];
  const isKnown = side?.projects.some(({ id, groups }) => (!pid || id === pid) && groups?.length);
  if (!rows || !isKnown) return true;
  return menuLinks(side, pid).some(({ href }) => href && rows.includes(resolveHref(href).pathname.slice(1)));
}
