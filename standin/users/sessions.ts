import { randomUUID } from 'node:crypto';
import { stamp } from '../days';
import type { Account, Session, State } from '../state';

// state.sessions                        one for each sign-in; that of a request is `c.var.session`
// openSession(state, user, device, ip)  begins one
// endSessions(state, user, but)         ends all of a user, or all but some: the phone is signed out, its push is over
// lastSeen(state, user)                 when he last did something
// phonesOf(state, user)                 where his notifications go

export function openSession(state: State, user: Account, device = '', ip?: string): Session {
  const [id, cookie, token] = [randomUUID(), randomUUID(), randomUUID()];
  const session = { id, user, cookie, token, device, ip, since: stamp(), seen: stamp() };
  state.sessions.push(session);
  return session;
}

export const sessionOf = (state: State, cookie = '') =>
  state.sessions.find(session => !!cookie && session.cookie === cookie);

/** The last sign of life; empty when there was none. */
export const lastSeen = (state: State, user: Account) =>
  [user.last_seen ?? '', ...state.sessions.filter(session => session.user === user).map(({ seen }) => seen)]
    .sort()
    .at(-1) ?? '';

export function endSessions(state: State, user: Account, ...but: Session[]) {
  user.last_seen = lastSeen(state, user);
  state.sessions = state.sessions.filter(session => session.user !== user || but.includes(session));
}

export const phonesOf = (state: State, user: Account) =>
  state.sessions.flatMap(session => (session.user === user && session.push ? session.push : []));

/** A phone gets the notifications of whoever signed in last. */
export function registerPhone(state: State, push: string, session?: Session) {
  for (const each of state.sessions) if (each.push === push) each.push = undefined;
  if (session) session.push = push;
}
