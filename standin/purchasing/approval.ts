import { addDays, today, workday, workdaysBetween } from '../days';
import { roleOf } from '../menus';
import type { Account, State } from '../state';
import { store } from '../store';
import type { Purchase } from './records';

/** Working days that a project manager has before it goes one level up. */
const MOST_DAYS = 2;

/** From this amount on nobody approves his own request alone. In euros. */
export const FOUR_EYES = 5000;

/** Who decides for whom while he is away, by the ids of their accounts. */
export const standIns = store(() => [{ of: 10, by: 12, until: addDays(today(), 5) }]);

const standInsToday = (state: State) => standIns(state).filter(({ until }) => until >= today());

export const waitDays = ({ quoted_at }: Purchase) =>
  quoted_at ? Math.max(0, workdaysBetween(workday(quoted_at, 0), workday(today(), 0))) : 0;

export const isEscalated = (row: Purchase) => row.st === 'quote' && (!!row.own_yes || waitDays(row) >= MOST_DAYS);

export const escalatesOn = ({ quoted_at }: Purchase) => (quoted_at ? workday(quoted_at, MOST_DAYS) : null);

function approversOf(state: State, row: Purchase) {
  const managers = state.users.filter(
    ({ role, projects }) => role === 'project_manager' && (!row.pid || projects.includes(row.pid)),
  );
  return managers.length && !isEscalated(row) ? managers : state.users.filter(({ role }) => role === 'management');
}

/** With the last day of their absence, if they are away. */
export const namedApprovers = (state: State, row: Purchase) =>
  approversOf(state, row).map(({ id, name }) => ({
    name,
    until: standInsToday(state).find(({ of }) => of === id)?.until,
  }));

/** In what place a user decides on the quotes; nothing when it isn't for him to decide. */
export function approvalBy(state: State, user: Account, row: Purchase): { via?: Purchase['via'] } | undefined {
  if (row.st !== 'quote' || row.own_yes === user.name) return undefined;
  const role = roleOf(user);
  const isManager = role === 'project_manager' && (!row.pid || user.projects.includes(row.pid));
  if (role === 'admin' || isManager) return {};
  const approvers = approversOf(state, row);
  if (role === 'management' && approvers.some(({ id }) => id === user.id)) return { via: { via: 'esc' } };
  const absent = standInsToday(state).find(({ of, by }) => by === user.id && approvers.some(({ id }) => id === of));
  const name = approvers.find(({ id }) => id === absent?.of)?.name;
  return name ? { via: { via: 'deputy', for: name } } : undefined;
}
