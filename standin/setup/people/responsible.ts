import { filesOf } from '../../projects/office';
import { HALL } from '../../sample/projects';
import type { Account, State } from '../../state';
import { store } from '../../store';
import type { RoleKey } from '../../users/roles';

// responsible(state, pid)          who answers for what in a project; the names in its file follow from it
// SETUP_ROLE_OF                    what a new account may do, by what its owner answers for

type Area = 'all' | 'shop' | 'site';

export type Post = { id: number; role: string; area: Area; user: Account };

export const SETUP_ROLE_OF: Record<string, RoleKey> = {
  pm: 'project_manager',
  shop: 'fabrication_lead',
  site: 'site_manager',
  ka: 'quality_manager',
  kp: 'quality_inspector',
  is: 'hse_officer',
  sa: 'purchasing',
};

export const ROLE_NAMES: Record<string, string> = {
  pm: 'Proje müdürü',
  shop: 'Atölye şefi',
  site: 'Şantiye şefi',
  ka: 'Kalite mühendisi',
  kp: 'Kalite personeli',
  is: 'İş sağlığı ve güvenliği',
  sa: 'Satın alma',
};

/** Where the project's file has the first one of a role. */
const FIELDS = { pm: 'pm_name', shop: 'shop_chief_name', site: 'site_chief_name' } as const;

const fileOf = (state: State, pid: number) => filesOf(state).find(({ entry }) => entry.id === pid);

const SAMPLE: [username: string, role: string, area: Area][] = [
  ['ingrid', 'ka', 'shop'],
  ['ingrid', 'ka', 'site'],
  ['petra', 'kp', 'shop'],
  ['ayse', 'is', 'site'],
];

/** Whom the project's file doesn't name. */
const others = store((state, pid: number): Post[] =>
  SAMPLE.flatMap(([username, role, area], i) => {
    const user = state.users.find(each => each.username === username);
    return user && pid === HALL ? [{ id: 11 + i, role, area, user }] : [];
  }),
);

export const responsible = (state: State, pid: number): Post[] => {
  const file = fileOf(state, pid);
  const chiefs = Object.entries(FIELDS).flatMap(([role, field], i) => {
    const user = state.users.find(({ name }) => name === file?.[field]);
    return user ? [{ id: i + 1, role, area: role === 'pm' ? 'all' : (role as Area), user }] : [];
  });
  // The file names one of each; whoever came later stands among the others.
  return [...chiefs, ...others(state, pid).filter(post => !chiefs.some(chief => isSame(chief, post)))];
};

const isSame = (a: Post, b: Post) => a.role === b.role && a.area === b.area && a.user === b.user;

export function addPost(state: State, pid: number, post: Omit<Post, 'id'>) {
  const file = fileOf(state, pid);
  const field = FIELDS[post.role as keyof typeof FIELDS];
  const all = responsible(state, pid);
  if (!file || all.some(each => isSame(each, { ...post, id: 0 }))) return;
  if (field && !file[field]) file[field] = post.user.name;
  else others(state, pid).push({ ...post, id: Math.max(100, ...others(state, pid).map(({ id }) => id)) + 1 });
}

export function dropPost(state: State, pid: number, { id, role }: Post) {
  const own = others(state, pid);
  const at = own.findIndex(post => post.id === id);
  if (at >= 0) return own.splice(at, 1);
  const file = fileOf(state, pid);
  const next = own.findIndex(post => post.role === role);
  const [heir] = next < 0 ? [] : own.splice(next, 1);
  if (file) file[FIELDS[role as keyof typeof FIELDS]] = heir?.user.name ?? '';
}
