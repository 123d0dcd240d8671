import { refuse } from '../protocol';
import { responsible } from '../setup/people/responsible';
import type { Account, State } from '../state';
import { levelOf } from '../users/access';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';

/** The quality staff first, then the quality engineer, then whoever leads the project. */
const POSTS = ['kp', 'ka', 'pm'];

const TRADE: RoleKey[] = ['quality_manager', 'project_manager', 'admin'];

/** Can still sign in and open the project, where the check waits for him. */
export const isThere = (user: Account, pid: number) => !user.status && levelOf(user, pid) !== '';

/** Who makes the checks of a project's area, or approves its dossier: where nobody is named, somebody of the trade. */
export function inspectorOf(state: State, pid: number, area?: 'shop' | 'site'): Account {
  const named = responsible(state, pid).filter(({ user }) => isThere(user, pid));
  const posts = area ? POSTS : POSTS.slice(1);
  const [user] = [
    ...posts.flatMap(post =>
      named.flatMap(each => (each.role === post && (!area || [area, 'all'].includes(each.area)) ? each.user : [])),
    ),
    ...TRADE.flatMap(role => state.users.filter(each => isThere(each, pid) && roleOf(each) === role)),
  ];
  return user ?? refuse('Bulunamadı.', 404);
}
