import type { PageHost } from '@/core/data/host';
import type { TeamData } from './records';

/** What the page of a team gives its parts. */
export type TeamHost = PageHost<TeamData, TeamData> & {
  pid: number;
  /** For these people, a certificate of this type. */
  request: (code: string, people: { person_id: number; name: string }[]) => void;
};
