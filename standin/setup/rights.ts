import type { Context } from 'hono';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { roleRights } from '../steel/rights';
import { isLetIntoSetup } from '../users/access';
import { isCut } from '../users/rights';

/** Plans and targets are a section of their own. */
const RIGHTS = { setup: 'edit', planning: 'plan' } as const;

type Section = keyof typeof RIGHTS;

/** Those whose role lets them do it, and whoever was let into the setup of the project. */
const runs = (user: Account, pid: number, section: Section = 'setup') =>
  roleRights(user)[RIGHTS[section]] === true || isLetIntoSetup(user, pid);

export const maySetUp = (state: State, user: Account, pid: number, section: Section = 'setup') =>
  !isOver(state, pid) && runs(user, pid, section) && !isCut(user, section);

/** Who may open a project is also chosen once it is over. */
export const mayLetIn = (user: Account, pid: number) => runs(user, pid);

/** The steel of the request's project, for a change in its setup. */
export function setupToEdit(c: Context<Env>, section?: Section) {
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!maySetUp(c.var.state, c.var.user, pid, section)) refuse('Bu işlem için yetkiniz yok.', 403);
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
