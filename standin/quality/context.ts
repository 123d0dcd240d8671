import type { Context } from 'hono';
import type { QualityContext } from '@/features/quality/desk/records';
import { pagesOf } from '../menus';
import { mayOnPart } from '../parts/rights';
import { type Env, projectId, refuse } from '../protocol';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';

/** What the quality desk calls its people: engineers, inspectors, site managers. */
const ROLES: Partial<Record<RoleKey, string>> = { quality_manager: 'ka', quality_inspector: 'kp', site_manager: 'ss' };

/** `/api/quality_context.php`: who stands at the quality desk of a project, and where it leads him. */
export function context(c: Context<Env>): QualityContext {
  const { state, user } = c.var;
  const pid = projectId(c);
  const project = state.projects.find(({ id }) => id === pid) ?? refuse('Proje bulunamadı', 404);
  const pages = pagesOf(user, pid);
  const { number, name } = project;
  return {
    role: ROLES[roleOf(user)] ?? '',
    me: user.name,
    proj: { number, name },
    ncr: mayOnPart(state, user, pid, 'check'),
    links: { dossier: pages.includes('dossier'), insp: pages.includes('inspect'), ncr: pages.includes('ncr') },
  };
}
