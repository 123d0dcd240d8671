import type { InspectionType } from '@/features/quality/records';
import { pagesOf } from '../menus';
import { isOver, needRunning } from '../projects/over';
import { refuse } from '../protocol';
import type { Account, State } from '../state';
import { isNamed } from '../users/names';
import type { RoleKey } from '../users/records';
import { roleIn } from '../users/rights';
import { ROLES, roleOf } from '../users/roles';
import type { Audit, Inspection } from './records';

const QUALITY: RoleKey[] = ['admin', 'quality_manager'];
const MANAGERS: RoleKey[] = [...QUALITY, 'management', 'project_manager'];

/** May check parts and places on his own account. */
export const mayInspect = (user: Account) => ROLES[roleIn(user, 'inspections')].can.includes('audit');

const is = (user: Account, roles: RoleKey[]) => roles.includes(roleIn(user, 'inspections'));

/** Sees and does what concerns safety, also with a lower level than usual. */
const isSafety = (user: Account) => roleOf(user) === 'hse_officer';

export const mayAssign = (user: Account) => is(user, [...QUALITY, 'project_manager', 'hse_officer']);

export const mayPlan = (state: State, user: Account, pid: number) =>
  !isOver(state, pid) && is(user, pid ? [...QUALITY, 'project_manager'] : QUALITY);

export const mayEditList = (user: Account, code: string) =>
  is(user, QUALITY) || (is(user, ['hse_officer']) && /_denetimi$/.test(code));

/** Sees the checks of his projects as a whole. */
export const isManager = (user: Account) => is(user, MANAGERS);

export const typesOf = (user: Account): InspectionType[] =>
  isSafety(user) ? ['hse', 'workshop_audit'] : ['quality', 'workshop_audit', 'hse'];

/**
 * Tells which checks of a project a user sees: inspectors what they make themselves, others what their menu leads to,
 * and everybody what he has asked for or is asked to do.
 */
export function seenBy(user: Account, pid: number) {
  const types = isSafety(user) ? typesOf(user) : undefined;
  const seesAll =
    roleOf(user) !== 'quality_inspector' && (pid ? pagesOf(user, pid).includes('inspect') : isManager(user));
  return ({ assigned_to, assigned_by, type }: Inspection | Audit) =>
    assigned_to === user.id || isNamed(user, assigned_by) || (types ? types.includes(type) : seesAll);
}

/** Answers for the result of a check. */
export const isInspector = (user: Account, { assigned_to }: Pick<Inspection, 'assigned_to'>) =>
  assigned_to === user.id || is(user, QUALITY);

export const mayManage = (user: Account, check: Inspection | Audit) =>
  check.status === 'open' && mayAssign(user) && typesOf(user).includes(check.type);

export function need(isAllowed: boolean) {
  if (!isAllowed) refuse('Bu işlem için yetkiniz yok.', 403);
}

/** A project that a request names in its body, to write in it. */
export function allowed(state: State, user: Account, id: unknown): number {
  const pid = Number(id) || 0;
  if (pid && !state.projects.some(project => project.id === pid)) refuse('Proje bulunamadı', 404);
  if (pid && !user.projects.includes(pid)) refuse('Bu projeye erişiminiz yok ya da proje kaldırıldı.', 403);
  needRunning(state, pid);
  return pid;
}
