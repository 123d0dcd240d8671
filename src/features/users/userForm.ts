import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { type LevelRow, levelRows, levelsIn } from './levels';
import type { Role, UserAdminData, UserProject, UserRecord } from './records';
import { roleIn } from './rules';

export type UserForm = {
  full_name: string;
  birth_date: string;
  email: string;
  role: string;
  company: string;
  all: boolean;
  /** By their ids. */
  projects: { key: string }[];
  /** Where he may do more or less than his role. */
  own: LevelRow[];
  /** Whether he gets into the worker pool: "add", or "link" for someone who is there already. */
  pool: string;
};

export type NewUserForm = UserForm & { username: string; lang: string };

export const projectRows = (ids: readonly (string | number)[]) =>
  [...new Set(ids.map(Number))].sort((a, b) => a - b).map(id => ({ key: String(id) }));

export const userForm = (user: UserRecord): UserForm => ({
  full_name: user.full_name ?? '',
  birth_date: user.birth_date ?? '',
  email: user.email ?? '',
  role: user.role,
  company: user.company,
  all: !!user.all,
  projects: projectRows(user.projects),
  own: levelRows(user.own),
  pool: 'add',
});

/** Whoever has signed up himself gets his projects and a present role only now. */
export const signUpForm = (data: Pick<UserAdminData, 'roles'>, user: UserRecord): UserForm => ({
  ...userForm(user),
  role: roleIn(data, user.role).kind === 'legacy' ? '' : user.role,
  all: false,
});

/** What the new account is for: someone of the worker pool, or whoever is entered. */
export type NewUser = { person: number; name: string; company: string };

export const newUserForm = ({ person, name, company }: NewUser): NewUserForm => ({
  full_name: name,
  birth_date: '',
  email: '',
  role: '',
  company: company || 'tavik_tr',
  all: false,
  projects: [],
  own: [],
  pool: person ? 'link' : 'add',
  username: '',
  lang: 'tr',
});

/** What changes with the role. `stored` is missing for an account that isn't in use yet. */
export function withRole(
  data: Pick<UserAdminData, 'roles'>,
  form: UserForm,
  role: string,
  stored?: UserForm,
): Partial<UserForm> {
  const isBack = stored?.role === role;
  const { all = false } = isBack ? stored : roleIn(data, role);
  if (stored) return { role, own: isBack ? stored.own : [], ...(form.role === 'admin' && { all }) };
  return { role, own: [], all, ...(form.pool !== 'link' && { pool: role === 'management' ? '' : 'add' }) };
}

/** An administrator may open everything. */
export const opensAll = ({ role, all }: Pick<UserForm, 'role' | 'all'>) => role === 'admin' || all;

export const userBody = (form: UserForm) => ({
  full_name: form.full_name.trim(),
  birth_date: form.birth_date,
  email: form.email.trim(),
  role: form.role,
  company: form.company,
  all: opensAll(form),
  projects: form.projects.map(({ key }) => Number(key)),
});

/** Sent by administrators only. They have every right themselves. */
export const ownBody = ({ can }: Pick<UserAdminData, 'can'>, { role, own }: UserForm) =>
  can.admin && role !== 'admin' ? { own: levelsIn(own) } : {};

/** What may be given to somebody; what he has already stays on offer. */
export function roleChoices(data: Pick<UserAdminData, 'roles' | 'can'>, current?: string): Role[] {
  const { roles, can } = data;
  const isOffered = ({ key, kind, priv }: Role) =>
    key === current || (kind !== 'legacy' && (can.admin || (key !== 'admin' && !priv)));
  const isListed = !current || roles.some(({ key }) => key === current);
  return [...roles.filter(isOffered), ...(isListed ? [] : [roleIn(data, current)])];
}

export const projectChoices = (projects: UserProject[], has: { key: string }[]) =>
  projects.filter(({ id, phase }) => phase !== 'tamamlandi' || has.some(({ key }) => Number(key) === Number(id)));

export const poolChoices = (isKnown = false): Option[] =>
  isKnown
    ? [['link', wt('users.person_linked')]]
    : [
        ['add', wt('users.add_person')],
        ['', wt('usr.pool_no')],
      ];
