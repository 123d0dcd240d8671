import { api } from '@/core/server/client';
import { claimsPath } from '../model/request';
import {
  type ClaimContext,
  type ClaimProject,
  type NtClaimForm,
  type PoolWorker,
  type ProjectChoice,
  type RateRow,
  readClaim,
  readContext,
} from './records';

export const reportsPath = (pid: number, action: string) => `/reports.php?action=${action}&pid=${pid}`;

/** All that the form of a project's claim needs. */
export type ClaimDesk = {
  /** Which claim of which project it is for. */
  name: string;
  context: ClaimContext;
  project: ClaimProject;
  pool: PoolWorker[];
  /** Missing when they couldn't be loaded: then none are saved over them. */
  rates?: RateRow[];
  claim?: NtClaimForm;
  /** What a drawing revision proposes. */
  prefill?: Partial<NtClaimForm>;
  projects: ProjectChoice[];
  /** Something is missing that the form can do without. */
  hasGaps: boolean;
};

export type Which = { pid: number; id?: string; from?: string };

/** Also the name of its draft: half-typed work of one never shows in another. */
export const claimName = ({ pid, id, from }: Which) => `claim ${pid} ${id ?? `new ${from ?? ''}`}`;

/** Undefined where the form does without. */
const maybe = <T>(reply: Promise<T>) => reply.catch(() => undefined);

export async function askDesk(which: Which): Promise<ClaimDesk> {
  const { pid, id, from } = which;
  const ask = <T>(action: string) => api<T>(reportsPath(pid, action));
  const [context, project, pool, rates, projects, claim, revision] = await Promise.all([
    maybe(api(claimsPath(pid, 'nt_ctx'))),
    ask<ClaimProject>('get_project'),
    maybe(ask<PoolWorker[]>('get_workers')),
    maybe(ask<RateRow[]>('rates_get')),
    maybe(ask<ProjectChoice[]>('get_projects')),
    id ? askClaim(pid, id) : undefined,
    from && !id
      ? maybe(api<{ rev?: { nt_prefill?: object } }>(`/api/partrev.php?a=get&pid=${pid}&id=${from}`))
      : undefined,
  ]);
  const listed = <T>(list: T[] | undefined) => (Array.isArray(list) ? list : []);
  const prefill = revision?.rev?.nt_prefill;
  return {
    name: claimName(which),
    context: readContext(context ?? {}),
    project: project ?? {},
    pool: listed(pool),
    rates: rates && listed(rates),
    projects: listed(projects),
    claim,
    // It has no photos yet: that tells it from a stored one.
    prefill: prefill && { ...readClaim(prefill), photos: undefined },
    hasGaps: !context || !pool || !rates || (!!from && !id && !revision),
  };
}

export async function askClaim(pid: number, id: string) {
  const path = `/reports.php?action=nt_get&id=${encodeURIComponent(id)}&pid=${pid}`;
  const { data, error } = await api<{ data?: object; error?: string }>(path);
  if (!data) throw new Error(error || `Nachtrag ${id}`);
  return readClaim(data);
}
