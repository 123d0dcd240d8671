import { refuse } from '../protocol';
import { responsible } from '../setup/people/responsible';
import type { Account, State } from '../state';
import { roleOf } from '../users/roles';

/** The quality staff first, then the quality engineer, then whoever leads the project. */
const POSTS = ['kp', 'ka', 'pm'];

/**
 * Who makes the checks of a project's area, or approves its dossier: where nobody is named who can still sign in, somebody
 * of the trade.
 */
export function inspectorOf(state: State, pid: number, area?: 'shop' | 'site'): Account {
  const named = responsible(state, pid).filter(({ user }) => !user.status);
  const posts = area ? POSTS : POSTS.slice(1);
  const [user] = posts.flatMap(post =>
    named.flatMap(each => (each.role === post && (!area || [area, 'all'].includes(each.area)) ? each.user : [])),
  );
  return (
    user ?? state.users.find(each => !each.status && roleOf(each) === 'quality_manager') ?? refuse('Bulunamadı.', 404)
  );
}
