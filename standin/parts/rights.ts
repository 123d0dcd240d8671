import type { Context } from 'hono';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import type { RoleKey } from '../users/records';
import { rolesIn } from '../users/rights';

type Right = 'comment' | 'check' | 'moderate' | 'storage' | 'plan_fab' | 'plan_mont';

const OFFICE: Right[] = ['comment', 'check', 'moderate', 'storage', 'plan_fab', 'plan_mont'];

const RIGHTS: Record<RoleKey, Right[]> = {
  admin: OFFICE,
  project_manager: OFFICE,
  site_manager: ['comment', 'check', 'storage', 'plan_mont'],
  fabrication_lead: ['comment', 'check', 'storage', 'plan_fab'],
  quality_manager: ['comment', 'check'],
  quality_inspector: ['comment', 'check'],
  field_worker: ['comment', 'check', 'storage'],
  management: ['comment'],
  hse_officer: ['comment'],
  purchasing: ['comment'],
  viewer: [],
};

/** Where the right goes with the level of a section. */
const SECTION: Partial<Record<Right, string>> = { check: 'ncr', storage: 'site', plan_fab: 'shop', plan_mont: 'site' };

/** What a user may do on the page of a part. */
export const mayOnPart = (state: State, user: Account, pid: number, right: Right) =>
  !isOver(state, pid) && rolesIn(user, SECTION[right]).some(role => RIGHTS[role].includes(right));

export function need(c: Context<Env>, right: Right) {
  if (!mayOnPart(c.var.state, c.var.user, projectId(c), right)) refuse('Bu işlem için yetkiniz yok.', 403);
}
