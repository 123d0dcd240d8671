import { PROJECTS } from './sample/projects';
import { PASSWORD, USERS, type User } from './sample/users';
import { WAITING } from './sample/waiting';
import { steelStore } from './steel/store';

export type Account = User & { password: string; waiting: typeof WAITING };

const NOTHING: typeof WAITING = { chat: 0, tasks: { open: 0, late: 0 }, reminders: 0, news: 0, notifications: [] };

/** Everything that one stand-in remembers. Tests read it and change records behind the user's back. */
export function freshState() {
  return {
    projects: structuredClone(PROJECTS),
    users: USERS.map((user): Account => {
      const waiting = user.projects.length ? WAITING : NOTHING;
      return structuredClone({ ...user, password: PASSWORD, waiting });
    }),
    /** By the value of the session cookie. */
    sessions: new Map<string, Account>(),
    /** By device token. */
    devices: new Map<string, Account>(),
    /** By the phone's address at the push service. */
    phones: new Map<string, Account>(),
    /** Wrong passwords by user name. */
    attempts: new Map<string, { wrong: number; last: number }>(),
    /** Uploads; their place is their number. */
    files: [] as File[],
    /** By the id of the project. */
    steel: steelStore(),
    feedback: [] as { user: string; body: string; page: string; url: string; pid: number }[],
  };
}

export type State = ReturnType<typeof freshState>;
