import { today } from '@/core/dates';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import type { MeRecord } from '@/core/session/records';
import type { InspectionList, InspectionType } from '../../records';
import { readInspectionList } from '../../records';
import { cached } from './cached';

/** What an audit is chosen from. `stale`: as last loaded, or made up on the phone. */
export type AuditLists = Pick<
  InspectionList,
  'can_self' | 'self_types' | 'projects_all' | 'checklists' | 'users' | 'today'
> & { stale?: boolean };

export async function loadLists(me: MeRecord): Promise<AuditLists> {
  try {
    const load = () => api<object>('/api/inspections.php?a=list&mine=1');
    const { stale, ...reply } = await cached(`insp-${me.user.id}`, load);
    return { ...readInspectionList(reply), stale };
  } catch (error) {
    if (failureOf(error).kind === 'net') return offlineLists(me);
    throw error;
  }
}

/** For the first audit on a phone that has no connection. */
const offlineLists = ({ user, can, projects }: MeRecord): AuditLists => ({
  stale: true,
  can_self: !!can.audit,
  self_types: user.layout === 'hse' ? ['hse', 'workshop_audit'] : ['workshop_audit', 'hse', 'quality'],
  projects_all: projects,
  checklists: [],
  users: [],
  today: today(),
});

const TYPES: InspectionType[] = ['workshop_audit', 'hse', 'quality'];

/** What the user may audit. */
export const offeredTypes = ({ can_self, self_types }: AuditLists) =>
  can_self === false ? [] : TYPES.filter(type => self_types.includes(type));

/** Completed projects are left out, but for the one that the user comes from. */
export const offeredProjects = ({ projects_all }: AuditLists, pid: number) =>
  projects_all.filter(({ id, phase }) => phase !== 'tamamlandi' || id === pid);
