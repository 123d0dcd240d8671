import type { Context } from 'hono';
import { type Env, projectId, refuse } from '../protocol';
import { rightsOf } from './rights';

/** The steel of the request's project. */
export const steelOf = (c: Context<Env>) => c.var.state.steel(projectId(c) || refuse('Proje bulunamadı', 404));

/** The same for a request that changes it. */
export function steelToEdit(c: Context<Env>, right: 'edit' | 'plan' = 'edit') {
  if (!rightsOf(c.var.state, c.var.user, projectId(c))[right]) refuse('Bu işlem için yetkiniz yok.', 403);
  return steelOf(c);
}
