import type { Account, State } from '../state';

// rename(user, name)          a new name
// isNamed(user, name)         whether a record that has this name means him: also one from before he was renamed
// userNamed(state, name)      who that is

type Name = string | null | undefined;

export function rename(user: Account, name: string) {
  if (name !== user.name) user.former = [...(user.former ?? []), user.name];
  user.name = name;
}

export const isNamed = ({ name: now, former }: Pick<Account, 'name' | 'former'>, name: Name) =>
  !!name && (name === now || !!former?.includes(name));

/** A new colleague may be called as somebody was before. */
export const userNamed = ({ users }: Pick<State, 'users'>, name: Name) =>
  users.find(user => user.name === name) ?? users.find(user => isNamed(user, name));
