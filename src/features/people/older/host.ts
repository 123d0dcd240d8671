import type { TeamHelpers } from '@/shared/forms/team/team';
import type { TeamReply } from './records';

/** What the page of a team gives its parts. */
export type TeamHost = {
  pid: number;
  team: TeamReply;
  help: TeamHelpers;
  look: () => Promise<TeamReply>;
  /** Sends a change, and shows the team that comes back. */
  send: (action: string, body: object) => Promise<Partial<TeamReply> | undefined>;
  isBusy: boolean;
  tell: (text: string) => void;
};
