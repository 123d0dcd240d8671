import { api } from '@/core/server/client';
import { poolPath } from './requests';

// What the server is asked before something is offered. Only what it has clearly said counts: an answer without a list is
// no empty list.

export type HoursRow = {
  d: string;
  proj: string;
  pid: number;
  /** "shop", else the construction site. */
  area: string;
  h: number;
  /** Can't be changed any more. */
  ro?: boolean | number;
};

export type Target = { pid: number; label: string; areas: string[] };

export type TypeUsage = {
  used?: boolean | number | null;
  people?: { id: number; name: string; company?: string; active?: boolean | number }[] | null;
  reqs?: number;
  trainings?: number;
  requests?: number;
  history?: number;
};

const ask = <Reply>(action: string, body: object) => api<Reply>(poolPath(action), body);

/** Undefined when the server didn't say. */
export const hoursOf = (id: number) => ask<{ rows?: HoursRow[] | null }>('hours_of', { id }).then(({ rows }) => rows);

export const targetsFor = (person_id: number) =>
  ask<{ projects?: Target[] | null }>('assign_targets', { person_id }).then(({ projects }) => projects ?? []);

export const usageOf = (code: string) =>
  ask<{ usage?: TypeUsage | null }>('cert_type_usage', { code }).then(({ usage }) => usage ?? {});

export const isUnused = ({ used }: TypeUsage) => used === false || used === 0;
