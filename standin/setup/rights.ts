import type { Context } from 'hono';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { roleRights } from '../steel/rights';
import { isLetIntoSetup } from '../users/access';

/**
 * Those whose role lets them set a project up, and whoever was let into that. They choose who may open it, also once it is
 * over.
 */
export const mayLetIn = (user: Account, pid: number) => roleRights(user).edit === true || isLetIntoSetup(user, pid);

export const maySetUp = (state: State, user: Account, pid: number) => !isOver(state, pid) && mayLetIn(user, pid);

/** The steel of the request's project, for a change in its setup. */
export function setupToEdit(c: Context<Env>) {
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!maySetUp(c.var.state, c.var.user, pid)) refuse('Bu işlem için yetkiniz yok.', 403);
  return c.var.state.steel(pid);
}

/** Dates, budget and meetings stay as they are once a project is completed. */
export function refuseCompleted(c: Context<Env>) {
  const { completed } = c.var.state.projects.find(({ id }) => id === projectId(c)) ?? {};
  if (completed) refuse('Bu işlem için yetkiniz yok.', 403);
}

export function openToEdit(c: Context<Env>) {
  refuseCompleted(c);
  return setupToEdit(c);
}
