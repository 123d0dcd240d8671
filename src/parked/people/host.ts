import type { PageHost } from '@/core/data/host';
import type { PeopleList, PeoplePerson, TeamReply } from './records';
import type { TeamHelpers } from './team';

/** What the page of a team gives its parts. */
export type TeamHost = PageHost<TeamReply, Partial<TeamReply>> & { pid: number; help: TeamHelpers };

/** What lies over the list, in the place of the chosen person. */
export type Open = { sheet: 'new' | 'edit' | 'leave' | 'absence' } | { sheet: 'certificate'; code?: string };

export type Reply = { person?: PeoplePerson; code?: string };

/** What the page of the people gives its parts. */
export type PeopleHost = PageHost<PeopleList, Reply> & {
  reload: () => Promise<void>;
  /** Chooses somebody; 0 for nobody. */
  show: (person: number) => void;
  open: (sheet: Open) => void;
};
