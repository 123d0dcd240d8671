import type { Context } from 'hono';
import type { Area } from '@/steel/records';
import { today } from '../days';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import { AREAS } from '../steel/figures';
import type { RoleKey } from '../users/records';
import { isCut, roleIn } from '../users/rights';
import { roleOf } from '../users/roles';
import { sitesOf } from './crews';
import type { Day, DayKey } from './records';

type Rights = { areas: Area[]; write?: boolean; approve?: boolean };

const READS: Rights = { areas: AREAS };
const ALL: Rights = { areas: AREAS, write: true, approve: true };

const RIGHTS: Partial<Record<RoleKey, Rights>> = {
  admin: ALL,
  project_manager: ALL,
  site_manager: { areas: ['site'], write: true },
  fabrication_lead: { areas: ['shop'], write: true },
  management: READS,
  quality_manager: READS,
  hse_officer: READS,
  field_worker: { areas: ['site'] },
};

/** Who asks, about which project, and what he may see and do of its days. */
export function visit(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const { areas: all, write, approve } = RIGHTS[roleIn(user, 'hours')] ?? { areas: [] };
  const { scope } = state.steel(pid);
  // Who may do less than usual sees no more areas than usual.
  const usual = isCut(user, 'hours') ? (RIGHTS[roleOf(user)]?.areas ?? []) : all;
  const areas = all.filter(area => usual.includes(area) && ((scope !== 'shop' && scope !== 'site') || area === scope));
  const isRunning = !isOver(state, pid);
  const sites = sitesOf(state, pid);
  const approves = approve === true && isRunning;
  /** Whose crew he sees first in the workshop. */
  const own = sites.find(site => site === user.company) ?? sites[0] ?? '';
  return {
    state,
    user,
    pid,
    areas,
    sites,
    own,
    /** In whose record something goes: the workshops may have changed since the phone has asked. */
    siteIn: (area: Area, asked?: string) => (area === 'site' ? '' : (sites.find(site => site === asked) ?? own)),
    approves,
    /** A foreman books the crew of his own company. */
    writes: (area: Area, site: string) =>
      write === true && isRunning && areas.includes(area) && (approves || !site || site === user.company),
  };
}

export type Visit = ReturnType<typeof visit>;

/** The same for a request that reads: without an area there is nothing to see. */
export function reader(c: Context<Env>) {
  const visitor = visit(c);
  if (!visitor.areas.length) refuse('Bu işlem için yetkiniz yok.', 403);
  return visitor;
}

/** Ends a request that may not change a day. */
export function checkChange({ writes, approves }: Visit, { area, site, work_date }: DayKey, day?: Day) {
  if (!writes(area, site)) refuse('Bu işlem için yetkiniz yok.', 403);
  if (work_date > today()) refuse('Bu gün henüz gelmedi.');
  if (day?.status === 'approved' && !approves) refuse('Bu gün onaylandı, değiştirilemez.', 403);
}
