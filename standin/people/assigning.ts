import type { Context } from 'hono';
import type { TeamArea } from '@/features/people/team/records';
import type { Area } from '@/steel/records';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import { levelOf, setLevel } from '../users/access';
import { roleIn } from '../users/rights';
import { join, memberIn } from './people';
import { may } from './pool/rights';
import type { Person } from './records';

export const BOTH: TeamArea[] = ['shop', 'site'];

/** Who leads an area chooses his people. */
export function areasOf({ state, user }: Env['Variables'], pid: number): TeamArea[] {
  const role = roleIn(user, 'people');
  if (isOver(state, pid)) return [];
  if (role === 'site_manager') return ['site'];
  if (role === 'fabrication_lead') return ['shop'];
  return ['admin', 'management', 'project_manager'].includes(role) ? BOTH : [];
}

/** Refuses whoever may not assign people to an area; empty for both. */
export function mayAssign(c: Context<Env>, area: '' | Area) {
  const own = areasOf(c.var, projectId(c));
  const leads = area ? own.includes(area) : own.length === BOTH.length;
  if (!leads) may(c, 'assign');
}

/**
 * Takes people into the team. Who leads one area takes nobody out of the other: he is in both then. Whoever has an account
 * may open the project from then on; `access` counts those who couldn't before.
 */
export function assign(c: Context<Env>, chosen: readonly Person[], area: '' | Area) {
  const { state, user: by } = c.var;
  const pid = projectId(c);
  if (chosen.some(({ left_at }) => left_at)) refuse('Geçersiz durum.', 409);
  const leadsOne = areasOf(c.var, pid).length === 1;
  for (const person of chosen) {
    const before = memberIn(person, pid);
    join(person, pid, leadsOne && before && before.area !== area ? '' : area);
  }
  const ids = chosen.map(({ person_id }) => person_id);
  const strangers = state.users.filter(user => ids.includes(user.person ?? 0) && !levelOf(user, pid));
  for (const user of strangers) setLevel(state, by, user, pid, 'r');
  return { assigned: chosen.length, access: strangers.length };
}
