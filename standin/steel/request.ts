import type { Context } from 'hono';
import { type Env, projectId, refuse } from '../protocol';
import type { State } from '../state';
import { rightsOf } from './rights';

/** The steel of the request's project. */
export const steelOf = (c: Context<Env>) => c.var.state.steel(projectId(c) || refuse('Proje bulunamadı', 404));

/** The same for a request that changes it: one of these rights is enough. */
export function steelToEdit(c: Context<Env>, ...rights: ('edit' | 'plan')[]) {
  const own = rightsOf(c.var.state, c.var.user, projectId(c));
  if (!(rights.length ? rights : ['edit' as const]).some(right => own[right]))
    refuse('Bu işlem için yetkiniz yok.', 403);
  return steelOf(c);
}

/** What a project is called now. */
export const projectName = ({ projects }: State, pid: number) => projects.find(({ id }) => id === pid)?.name;
