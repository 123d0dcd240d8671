import type { TeamData } from './records';

/** What the page of a team gives its parts. */
export type TeamHost = {
  pid: number;
  data: TeamData;
  look: () => Promise<TeamData>;
  /** Sends a change, and shows the team that comes back. */
  send: <Reply extends object = object>(action: string, body: object) => Promise<(TeamData & Reply) | undefined>;
  isBusy: boolean;
  tell: (text: string) => void;
  /** For these people, a certificate of this type. */
  request: (code: string, people: { person_id: number; name: string }[]) => void;
};
