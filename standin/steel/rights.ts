import type { Phase } from '@/steel/records';
import { isOver } from '../projects/over';
import type { Account, State } from '../state';
import type { RoleKey } from '../users/records';
import { rolesIn } from '../users/rights';

type Rights = {
  /** Parts, assemblies, types, steps and the customer's access. */
  edit?: boolean;
  /** Stages and who works on them. */
  plan?: boolean;
  /** Where he may enter progress: true for everywhere. */
  progress?: true | Phase[];
  /** The step that says a part has passed. */
  quality?: boolean;
  /** Which pieces are checked in full. */
  sample?: boolean;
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

const PHASES: Phase[] = ['satinalma', 'imalat', 'kaplama', 'saha'];

/** What his role is for, also where a project is over: what he may see follows from it. */
export function roleRights(user: Account): Rights {
  const may = (section: string, has: (rights: Rights) => unknown) =>
    rolesIn(user, section).some(role => has(RIGHTS[role] ?? {}));
  const phases = PHASES.filter(phase =>
    may(phase === 'saha' ? 'site' : 'shop', ({ progress }) => progress === true || progress?.includes(phase)),
  );
  const quality = may('inspections', rights => rights.quality);
  return {
    edit: may('setup', rights => rights.edit),
    plan: may('planning', rights => rights.edit),
    progress: phases.length === PHASES.length ? true : phases.length ? phases : undefined,
    quality,
    sample: quality || may('inspections', rights => rights.edit),
    pack: may('shipping', rights => rights.pack),
    receive: may('shipping', rights => rights.receive),
  };
}

export const rightsOf = (state: State, user: Account, pid: number): Rights =>
  isOver(state, pid) ? {} : roleRights(user);
