import type { Context } from 'hono';
import type { PoolRights } from '@/features/people/model/records';
import { type Env, refuse } from '../../protocol';
import type { Account } from '../../state';
import { mayRead, mayWrite, roleIn } from '../../users/rights';

/** What somebody may do with the pool; none of it without the level to read. */
export function poolRights(user: Account): PoolRights & { read: boolean } {
  const role = roleIn(user, 'people');
  const read = mayRead(user, 'people');
  const write = mayWrite(user, 'people');
  const leads = write && ['admin', 'management', 'project_manager'].includes(role);
  return {
    read,
    pdf: read,
    pool: write,
    certs: write,
    company: write,
    assign: write,
    leave: write,
    approve: leads,
    account: leads,
    verify: write && ['admin', 'hse_officer'].includes(role),
  };
}

/** Refuses whoever hasn't got the right. */
export function may({ var: { user } }: Context<Env>, right: keyof PoolRights | 'read') {
  if (!poolRights(user)[right]) refuse('Bu işlem için yetkiniz yok.', 403);
}

export async function allowed<Body>(c: Context<Env>, right: keyof PoolRights) {
  may(c, right);
  return c.req.json<Body>();
}
