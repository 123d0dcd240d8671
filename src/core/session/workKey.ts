import { session } from './session';

/** For what a user hasn't finished in a project; the next user of the phone doesn't see it. */
export const workKey = (pid: number) => `${session.read().me?.user.id}|${pid}`;
