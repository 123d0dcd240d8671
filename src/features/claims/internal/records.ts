import { reader } from '@/core/data/reader';
import { api } from '@/core/server/client';
import { claimsPath } from '../model/request';

/** What held up the work and concerns no client. */
export type InternalObstruction = {
  id: number;
  no: string;
  status: string;
  from: string;
  /** Empty while it goes on. */
  to?: string | null;
  cat: string;
  cat_other?: string | null;
  /** Missing for ourselves. */
  resp?: string | null;
  area?: string | null;
  desc: string;
  measures?: string | null;
  can_end?: boolean;
};

export type InternalList = {
  rows: InternalObstruction[];
  can_write?: boolean;
  /** May see the notices of the project. */
  reports?: boolean;
};

const readList = reader<InternalList>({ rows: [] });

/** 0 is for what belongs to no project. */
export const internalPath = (pid: number, action: string) =>
  pid ? claimsPath(pid, action) : `/api/claims.php?a=${action}`;

export const askInternal = (pid: number) => api(internalPath(pid, 'hind_int_list')).then(readList);
