import type { PoolRights } from '@/features/people/model/records';
import type { Account, State } from '../../state';
import { levelsOf } from '../../users/rights';
import { roleOf } from '../../users/roles';

/** What somebody may do with the pool; none of it without the level to read. */
export function poolRights(state: State, user: Account): PoolRights & { read: boolean } {
  const { people: level } = levelsOf(state, user);
  const role = roleOf(user);
  const read = level === 'r' || level === 'w';
  const write = level === 'w';
  const leads = write && ['admin', 'management', 'project_manager'].includes(role);
  return {
    ...{ read, pdf: read, pool: write, certs: write, company: write, assign: write, leave: write },
    ...{ approve: leads, account: leads, verify: write && ['admin', 'hse_officer'].includes(role) },
  };
}
