import type { Phase } from '@/steel/records';
import { isOver } from '../projects/over';
import type { Account, State } from '../state';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';

type Rights = {
  /** Parts, assemblies, types, steps and the customer's access. */
  edit?: boolean;
  /** Where he may enter progress: true for everywhere. */
  progress?: true | Phase[];
  /** The step that says a part has passed. */
  quality?: boolean;
  pack?: boolean;
  receive?: boolean;
};

const RIGHTS: Partial<Record<RoleKey, Rights>> = {
  admin: { edit: true, progress: true, quality: true, pack: true, receive: true },
  project_manager: { edit: true, progress: true, pack: true, receive: true },
  site_manager: { progress: ['saha'], receive: true },
  fabrication_lead: { progress: ['satinalma', 'imalat', 'kaplama'], pack: true },
  quality_manager: { progress: true, quality: true },
  quality_inspector: { progress: true, quality: true },
  purchasing: { progress: ['satinalma'] },
  field_worker: { progress: ['saha'] },
};

/** What his role is for, also where a project is over: what he may see follows from it. */
export const roleRights = (user: Account): Rights => RIGHTS[roleOf(user)] ?? {};

export const rightsOf = (state: State, user: Account, pid: number): Rights =>
  isOver(state, pid) ? {} : roleRights(user);
