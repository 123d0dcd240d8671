import { filesOf } from '../projects/office';
import type { Account, State } from '../state';

// rename(state, user, name)   a new name, which the files of his projects take over
// isNamed(user, name)         whether a record that has this name means him: also one from before he was renamed
// userNamed(state, name)      who that is

type Name = string | null | undefined;

/** Where a project's file names people. */
export const POSTS = ['pm_name', 'shop_chief_name', 'site_chief_name'] as const;

export function rename(state: State, user: Account, name: string) {
  if (name === user.name) return;
  for (const file of filesOf(state)) for (const post of POSTS) if (file[post] === user.name) file[post] = name;
  user.former = [...(user.former ?? []), user.name];
  user.name = name;
}

export const isNamed = ({ name: now, former }: Pick<Account, 'name' | 'former'>, name: Name) =>
  !!name && (name === now || !!former?.includes(name));

/** A new colleague may be called as somebody was before. */
export const userNamed = ({ users }: Pick<State, 'users'>, name: Name) =>
  users.find(user => user.name === name) ?? users.find(user => isNamed(user, name));
