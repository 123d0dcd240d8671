import { responsible, SETUP_ROLE_OF } from '../setup/people/responsible';
import type { Account, State } from '../state';
import { levelOf } from '../users/access';
import { isNamed, userNamed } from '../users/names';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';
import type { Deed } from './deeds';
import { notify } from './notifications';

/**
 * Who answers for something in a project: where nobody is named, those with the role, else whoever leads it, at last an
 * administrator. Whoever can't sign in or open the project hears of nothing, and others do in his place.
 */
function inCharge(state: State, pid: number, post: string): Account[] {
  const named = (wanted: string) => responsible(state, pid).flatMap(({ role, user }) => (role === wanted ? user : []));
  const ofRole = (role?: RoleKey) => state.users.filter(user => roleOf(user) === role);
  // Buyers work for all projects, also for those that they aren't in.
  const leads = post === 'sa' ? [] : [named('pm'), ofRole('project_manager'), ofRole('admin')];
  const isThere = (user: Account) => !user.status && (!pid || !!levelOf(user, pid));
  return [named(post), ofRole(SETUP_ROLE_OF[post]), ...leads].find(users => users.some(isThere)) ?? [];
}

/** Several deeds at once are one message. */
export function tellOf(state: State, { by, posts = [], people = [], ...news }: Deed) {
  const others = people.map(who =>
    typeof who === 'number' ? state.users.find(({ id }) => id === who) : userNamed(state, who),
  );
  const told = [...posts.flatMap(post => inCharge(state, news.pid ?? 0, post)), ...others];
  notify(state, told.filter(user => !!user && !isNamed(user, by)) as Account[], { ...news, isOneOfMany: true });
}
