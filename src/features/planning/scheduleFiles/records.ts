import { type Figure, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';

export type PlanFile = {
  id: number;
  name: string;
  note?: string | null;
  version: string;
  created_by: string;
  created_at: string;
  /** In bytes. */
  size: Figure;
};

/** `/api/planfiles.php?a=list`: the files of a project's time schedule, the newest first. */
export type PlanFileList = {
  files: PlanFile[];
  /** May upload and delete. */
  can: boolean;
  can_setup: boolean;
  /** When workshop and site are planned to work. */
  dates?: { [A in Area]?: [start: string | null, end: string | null] | null } | null;
};

export const readPlanFiles = reader<PlanFileList>({ files: [] });

/** The reply to upload and delete. */
export type PlanFilesReply = Pick<PlanFileList, 'files'>;

export const readReply = reader<PlanFilesReply>({ files: [] });
