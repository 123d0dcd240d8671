import { PROJECTS } from './sample/projects';
import { steelStore } from './steel/store';
import type { User } from './users/records';
import { PASSWORD, sampleUsers } from './users/sample';
import type { Session } from './users/sessions';

export type Account = User & { password: string };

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
