import { filesOf } from '../../projects/office';
import { HALL } from '../../sample/projects';
import type { Account, State } from '../../state';
import { store } from '../../store';
import { isNamed, userNamed } from '../../users/names';
import type { RoleKey } from '../../users/records';

// responsible(state, pid)          who answers for what in a project; the names in its file follow from it
// SETUP_ROLE_OF                    what a new account may do, by what its owner answers for

const AREAS = ['all', 'shop', 'site'] as const;

type Place = { role: string; area: (typeof AREAS)[number]; user: Account };

export type Post = Place & { id: number };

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

const SAMPLE: [username: string, role: string, area: Place['area']][] = [
  ['ingrid', 'ka', 'shop'],
  ['ingrid', 'ka', 'site'],
  ['petra', 'kp', 'shop'],
  ['ayse', 'is', 'site'],
];

/** Whom the project's file doesn't name. */
const others = store((state, pid: number): Place[] =>
  SAMPLE.flatMap(([username, role, area]) => {
    const user = state.users.find(each => each.username === username);
    return user && pid === HALL ? [{ role, area, user }] : [];
  }),
);

/** Nobody has a place twice: it keeps its id wherever it is stored. */
const idOf = ({ role, area, user }: Place) =>
  100 * user.id + 10 * Object.keys(SETUP_ROLE_OF).indexOf(role) + AREAS.indexOf(area);

export const responsible = (state: State, pid: number): Post[] => {
  const file = fileOf(state, pid);
  const chiefs = Object.entries(FIELDS).flatMap(([role, field]): Place[] => {
    const user = userNamed(state, file?.[field]);
    return user ? [{ role, area: role === 'pm' ? 'all' : (role as 'shop' | 'site'), user }] : [];
  });
  // The file names one of each; whoever came later stands among the others.
  const ids = new Map([...chiefs, ...others(state, pid)].map(place => [idOf(place), place]));
  return [...ids].map(([id, place]) => ({ ...place, id }));
};

export function addPost(state: State, pid: number, place: Place) {
  const file = fileOf(state, pid);
  const field = FIELDS[place.role as keyof typeof FIELDS];
  if (!file || responsible(state, pid).some(({ id }) => id === idOf(place))) return;
  if (field && !file[field]) file[field] = place.user.name;
  else others(state, pid).push(place);
}

export function dropPost(state: State, pid: number, { id, role, user }: Post) {
  const own = others(state, pid);
  const take = (at: number) => (at < 0 ? [] : own.splice(at, 1));
  take(own.findIndex(place => idOf(place) === id));
  const file = fileOf(state, pid);
  const field = FIELDS[role as keyof typeof FIELDS];
  if (file && isNamed(user, file[field]))
    file[field] = take(own.findIndex(place => place.role === role))[0]?.user.name ?? '';
}
