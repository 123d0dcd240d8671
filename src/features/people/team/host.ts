import type { PageHost } from '@/core/data/host';
import type { TeamData } from './records';
import type { Wanted } from './rules';

/** What the page of a team gives its parts. */
export type TeamHost = PageHost<TeamData, TeamData> & {
  pid: number;
  request: (wanted: Wanted) => void;
};
