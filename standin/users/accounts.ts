import { randomInt } from 'node:crypto';
import { stamp } from '../days';
import type { Account, State } from '../state';
import { store } from '../store';
import { setProjects } from './access';
import type { User } from './records';
import { roles, setRole } from './roles';
import { endSessions } from './sessions';

// state.users                            all accounts; they are changed in place, since sessions hold them
// openAccount(state, {name, role, …})    makes one and gives it with its first password, to be shown once
// resetPassword(state, user, password)   a new one, or one of his choice, to be changed at the next sign-in
// setStatus(state, user, status)         takes an account out of use, or back into it
// deleteAccount(state, user)

type NewAccount = Pick<User, 'name'> &
  Partial<Pick<User, 'email' | 'lang' | 'company' | 'person' | 'projects' | 'edits' | 'all' | 'status'>> & {
    /** The key of any role. */
    role: string;
    /** Chosen where it is left out. One that is taken gets a number: a form with a typed name looks first. */
    username?: string;
    password?: string;
  };

/** Ids that are never given again: a new colleague would be the deputy that the old one was. */
const deleted = store((): number[] => []);

export function openAccount(state: State, { role, username, password = newPassword(), ...form }: NewAccount) {
  const account: Account = {
    projects: [],
    ...form,
    id: Math.max(...state.users.map(({ id }) => id), ...deleted(state)) + 1,
    username: freeName(state, username?.trim().toLowerCase() || nameFrom(form.name)),
    role: 'viewer',
    password,
    must_change_pw: true,
    created_at: stamp(),
  };
  setRole(state, account, role);
  state.users.push(account);
  const seesAll = form.all ?? roles(state).find(({ key }) => key === role)?.all;
  setProjects(state, account, { all: !!seesAll, projects: account.projects });
  return { account, password };
}

/** "Dr. Ayşe Öztürk" becomes "ayse.ozturk", which any keyboard can type. */
function nameFrom(name: string) {
  const words = name
    .replace(/\S+\.\s/g, '')
    .toLowerCase()
    .replaceAll('ß', 'ss')
    .replaceAll('ı', 'i')
    .normalize('NFD')
    .replace(/[^a-z\s-]/g, '')
    .split(/\s+/)
    .filter(Boolean);
  return [...new Set([words.at(0), words.at(-1)])].join('.') || 'user';
}

function freeName(state: State, wanted: string) {
  const isTaken = (name: string) => state.users.some(({ username }) => username === name);
  let name = wanted;
  for (let n = 2; isTaken(name); n++) name = `${wanted}${n}`;
  return name;
}

const LETTERS = 'abcdefghijkmnpqrstuvwxyz';

/** Without letters and digits that look alike. */
function newPassword() {
  const drawn = (count: number, from: string) =>
    Array.from({ length: count }, () => from[randomInt(from.length)]).join('');
  return `${drawn(5, LETTERS)}-${drawn(5, '23456789')}`;
}

export function resetPassword(state: State, user: Account, password = newPassword()) {
  Object.assign(user, { password, must_change_pw: true });
  endSessions(state, user);
  return password;
}

export function setStatus(state: State, user: Account, status: User['status']) {
  user.status = status;
  if (status) endSessions(state, user);
}

export function deleteAccount(state: State, user: Account) {
  state.users = state.users.filter(each => each !== user);
  // Records that name him show that he is gone.
  user.status = 'disabled';
  deleted(state).push(user.id);
  endSessions(state, user);
}
