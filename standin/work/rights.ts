import type { Context } from 'hono';
import type { Area } from '@/steel/records';
import { pagesOf } from '../menus';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import { AREAS, areaOf } from '../steel/figures';
import { PASSED } from '../steel/progress';
import { roleRights } from '../steel/rights';
import { isCut, mayRead } from '../users/rights';

/** Who asks, about which project, and what he may see and enter of its work. */
export function visit(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const steel = state.steel(pid);
  const pages = pagesOf(user, pid);
  const { progress, quality } = roleRights(user);

  const entered = AREAS.filter(
    area => progress === true || progress?.some(phase => phase !== 'satinalma' && areaOf(phase) === area),
  );
  // Who may only read an area by now sees it as before.
  const read = AREAS.filter(area => isCut(user, area) && mayRead(user, area));
  const own = AREAS.filter(area => entered.includes(area) || read.includes(area));
  // The quality desk shows what waits in the workshop, too.
  const isShown = pages.some(k => ['yapilan_is', 'kalite'].includes(k));
  const seen = own.length || !isShown ? own : AREAS.filter(area => !isCut(user, area));
  const areas = seen.filter(area => (steel.scope !== 'shop' && steel.scope !== 'site') || area === steel.scope);
  if (!areas.length) refuse('Bu işlem için yetkiniz yok.', 403);
  return {
    state,
    user,
    pid,
    steel,
    areas,
    pages,
    writes: (area: Area) => !isOver(state, pid) && entered.includes(area) && areas.includes(area),
    /** Steps that are somebody else's to enter. */
    lock: quality ? [] : [PASSED],
  };
}

export type Visit = ReturnType<typeof visit>;

/** Who looks at which project, whatever he may do there. */
export type Looker = Pick<Visit, 'state' | 'pid' | 'steel' | 'user'>;

/** The area asked for, else the first that the user may see. */
export const areaIn = (c: Context<Env>, { areas }: Visit) =>
  areas.find(area => area === c.req.query('area')) ?? (areas[0] as Area);
