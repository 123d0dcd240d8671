import { responsible, SETUP_ROLE_OF } from '../setup/people/responsible';
import type { Account, State } from '../state';
import { levelOf } from '../users/access';
import { isNamed, userNamed } from '../users/names';
import { roleOf } from '../users/roles';
import type { Deed } from './deeds';
import { notify } from './notifications';

/** Who answers for something in a project: where nobody is named, those with the role, else whoever leads it. */
function inCharge(state: State, pid: number, post: string): Account[] {
  const named = (wanted: string) => responsible(state, pid).flatMap(({ role, user }) => (role === wanted ? user : []));
  const ofRole = state.users.filter(user => roleOf(user) === SETUP_ROLE_OF[post] && (!pid || levelOf(user, pid)));
  // Buyers work for all projects, also for those that they aren't in.
  const leads = post === 'sa' ? [] : named('pm');
  // Whoever can't sign in hears of nothing.
  return [named(post), ofRole, leads].find(users => users.some(({ status }) => !status)) ?? [];
}

/** Several deeds at once are one message. */
export function tellOf(state: State, { by, posts = [], people = [], ...news }: Deed) {
  const others = people.map(who =>
    typeof who === 'number' ? state.users.find(({ id }) => id === who) : userNamed(state, who),
  );
  const told = [...posts.flatMap(post => inCharge(state, news.pid ?? 0, post)), ...others];
  notify(state, told.filter(user => !!user && !isNamed(user, by)) as Account[], { ...news, isOneOfMany: true });
}
