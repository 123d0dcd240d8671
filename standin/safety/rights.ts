import type { Context } from 'hono';
import { pagesOf } from '../menus';
import { isOver } from '../projects/over';
import { type Env, refuse } from '../protocol';
import type { Account, State } from '../state';
import { isNamed } from '../users/names';
import type { RoleKey } from '../users/records';
import { isOneOf } from '../users/rights';
import { incidents } from './incidents';
import type { Incident } from './records';
import { trainings } from './trainings';

/** Who keeps the records of his projects; the first ones also those of the company. */
const KEEPERS: RoleKey[] = ['hse_officer', 'admin'];
const WRITERS: RoleKey[] = [...KEEPERS, 'project_manager', 'site_manager'];
/** Who learns what has happened to whom, besides those who write it down. */
const READERS: RoleKey[] = [...WRITERS, 'management'];

type Record = Pick<Incident, 'project_id' | 'created_by'> & Partial<Pick<Incident, 'actions'>>;

/** What a user may do on a page of safety at work, and the projects whose records he sees there. */
export function rightsIn({ state, user }: { state: State; user: Account }) {
  const is = (roles: RoleKey[]) => isOneOf(user, 'hse', roles);
  const pids = user.projects.filter(pid => pagesOf(user, pid).includes('hse'));
  if (!pids.length) refuse('Bu işlem için yetkiniz yok.', 403);
  const isKeeper = is(KEEPERS);
  const isReader = is(READERS);
  const canWrite = is(WRITERS);
  const seesCompany = is([...KEEPERS, 'management']);
  return {
    pids,
    isKeeper,
    isReader,
    canWrite,
    seesCompany,
    /** What somebody has reported himself, or is to do something about, he sees anywhere. */
    sees: ({ project_id, created_by, actions }: Record) =>
      isNamed(user, created_by) ||
      actions?.some(({ owner_user_id }) => owner_user_id === user.id) ||
      (project_id ? pids.includes(project_id) : seesCompany),
    /** Into the records of a project, or with 0 into those of the company. */
    writes: (pid: number) => (pid ? canWrite && pids.includes(pid) && (!isOver(state, pid) || isKeeper) : isKeeper),
  };
}

export const forbid = () => refuse('Bu işlem için yetkiniz yok.', 403);

/** A record that the user sees; to write into it takes more. */
function recordOf<T extends Record & { id: number }>(c: Context<Env>, all: T[], id: unknown, isWriting: boolean) {
  const record = all.find(each => each.id === Number(id)) ?? refuse('Bulunamadı.', 404);
  const rights = rightsIn(c.var);
  if (!rights.sees(record) || (isWriting && !rights.writes(record.project_id))) forbid();
  return record;
}

export const incidentOf = (c: Context<Env>, id: unknown, isWriting = false) =>
  recordOf(c, incidents(c.var.state), id, isWriting);

export const trainingOf = (c: Context<Env>, id: unknown, isWriting = false) =>
  recordOf(c, trainings(c.var.state), id, isWriting);
