import { PROJECTS } from './sample/projects';
import { steelStore } from './steel/store';
import type { User } from './users/records';
import { PASSWORD, sampleUsers } from './users/sample';

export type Account = User & { password: string };

export type Session = {
  id: string;
  user: Account;
  /** Empty once it has run out; the phone renews it with its token. */
  cookie: string;
  token: string;
  device: string;
  ip?: string;
  since: string;
  seen: string;
  /** The phone's address at the push service. */
  push?: string;
};

/** Everything that one stand-in remembers. Tests read it and change records behind the user's back. */
export function freshState() {
  return {
    projects: structuredClone(PROJECTS),
    users: sampleUsers().map((user): Account => ({ ...user, password: PASSWORD })),
    sessions: [] as Session[],
    /** Wrong passwords by user name. */
    attempts: new Map<string, { wrong: number; last: number }>(),
    /** Uploads; their place is their number. */
    files: [] as File[],
    /** By the id of the project. */
    steel: steelStore(),
  };
}

export type State = ReturnType<typeof freshState>;
