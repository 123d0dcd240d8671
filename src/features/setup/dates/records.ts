import { optional, reader } from '@/core/data/reader';
import type { Lang } from '@/core/texts';
import { readProject, type SetupRecord } from '../base/records';

export type DateArea = 'plan' | 'shop' | 'site';

/** An acceptance needs its date. */
export type SetupMilestone = { key: string; date?: string | null; accept?: boolean } & {
  [Code in Lang]?: string | null;
};

export type DatesRecord = Pick<SetupRecord, 'project' | 'perm'> & {
  /** First and last day. */
  dates?: { [Area in DateArea]?: [string?, string?] | null } | null;
  act_start?: { date?: string | null; cause?: string | null; note?: string | null } | null;
  milestones?: SetupMilestone[] | null;
  /** The server's day. */
  today?: string;
};

export const readDates = reader<DatesRecord>({ project: readProject, milestones: optional([]) }, 'project');
