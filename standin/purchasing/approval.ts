import { today, workday, workdaysBetween } from '../days';
import { isOver } from '../projects/over';
import type { Account, State } from '../state';
import { absentFor, isAway } from '../users/absences';
import { isNamed } from '../users/names';
import type { RoleKey } from '../users/records';
import { isCut } from '../users/rights';
import { roleOf } from '../users/roles';
import type { Purchase } from './records';

/** Working days that a project manager has before it goes one level up. */
const MOST_DAYS = 2;

/** From this amount on nobody approves his own request alone. In euros. */
export const FOUR_EYES = 5000;

export const waitDays = ({ quoted_at }: Purchase) =>
  quoted_at ? Math.max(0, workdaysBetween(workday(quoted_at, 0), workday(today(), 0))) : 0;

export const isEscalated = (row: Purchase) => row.st === 'quote' && (!!row.own_yes || waitDays(row) >= MOST_DAYS);

export const escalatesOn = ({ quoted_at }: Purchase) => (quoted_at ? workday(quoted_at, MOST_DAYS) : null);

/** One who can't sign in any more decides nothing: it goes one level up at once. */
const decidesAs = (role: RoleKey) => (user: Account) =>
  !user.status && roleOf(user) === role && !isCut(user, 'purchasing');

const leads = (user: Account, { pid }: Purchase) =>
  decidesAs('project_manager')(user) && (!pid || user.projects.includes(pid));

function approversOf({ users }: State, row: Purchase) {
  const levels = [
    isEscalated(row) ? [] : users.filter(user => leads(user, row)),
    users.filter(decidesAs('management')),
    users.filter(decidesAs('admin')),
  ];
  return levels.find(level => level.length) ?? [];
}

/** With the last day of their absence, if they are away. */
export const namedApprovers = (state: State, row: Purchase) =>
  approversOf(state, row).map(user => ({ name: user.name, until: isAway(user) ? user.away?.to : undefined }));

/** Those who are to decide, with the deputies of whoever is away; administrators only where there is nobody else. */
export function deciders(state: State, row: Purchase) {
  const approvers = approversOf(state, row);
  const isAsked = (user: Account) => roleOf(user) !== 'admin' || approvers.includes(user);
  return state.users.flatMap(user => (isAsked(user) && approvalBy(state, user, row) ? user.id : []));
}

/** In what place a user decides on the quotes; nothing when it isn't for him to decide. */
export function approvalBy(state: State, user: Account, row: Purchase): { via?: Purchase['via'] } | undefined {
  if (row.st !== 'quote' || isOver(state, row.pid ?? 0) || isNamed(user, row.own_yes)) return undefined;
  const role = roleOf(user);
  if (role === 'admin' || leads(user, row)) return {};
  const approvers = approversOf(state, row);
  if (role === 'management' && approvers.some(({ id }) => id === user.id)) return { via: { via: 'esc' } };
  const absent = absentFor(state, user).find(each => approvers.includes(each));
  return absent && { via: { via: 'deputy', for: absent.name } };
}
