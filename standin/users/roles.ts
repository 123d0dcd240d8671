import type { Account, State } from '../state';
import { store } from '../store';
import { role as NAMES } from '../texts/role';
import { roleTexts as DESCRIPTIONS } from '../texts/usrRoles';
import type { Words } from '../words';
import type { Levels, RoleKey } from './records';

// roleOf(user)                 the built-in role that he acts in; what he may do in a section `roleIn` of rights.ts says
// roles(state)                 all roles, also those that an administrator has made
// roleName(state, user)        how his role is called, in the three languages
// setRole(state, user, key)    gives him a role
// followRole(state, user)      after every change of his role, or of its levels

type Scope = {
  /** Feature rights of `me.can`. */
  can: string[];
  /** The group of the project menu that starts open. */
  opens: string;
  /** The rows of the project menu that the role sees: these alone, or all but these. */
  only?: string[];
  without?: string[];
  /** Sections of the main menu that it doesn't see. */
  hides?: string[];
};

const SETUP = ['setup', 'scope', 'types', 'board_cfg', 'portal'];

export const ROLES: Record<RoleKey, Scope> = {
  admin: { can: ['audit', 'hse', 'daily'], opens: 'sh.g_overview' },
  management: { can: ['audit', 'hse'], opens: 'sh.g_overview' },
  project_manager: { can: ['audit', 'hse', 'daily'], opens: 'sh.g_track' },
  site_manager: { can: ['audit', 'hse', 'daily'], opens: 'sh.g_site', without: SETUP },
  fabrication_lead: { can: ['hse', 'daily'], opens: 'sh.g_shop', without: [...SETUP, 'sr'] },
  quality_manager: {
    can: ['audit', 'hse'],
    opens: 'sh.g_quality',
    without: [...SETUP, 'hind_int', 'progrep', 'yapilan_is'],
  },
  quality_inspector: {
    can: ['audit'],
    opens: 'sh.g_quality',
    only: ['inspect', 'checklists'],
    hides: ['chats', 'tasks', 'reminders', 'projects', 'news'],
  },
  hse_officer: {
    can: ['audit', 'hse'],
    opens: 'sh.g_hse',
    only: ['overview', 'photos', 'meetings', 'daily', 'ncr', 'checklists', 'hse', 'team', 'chat'],
    hides: ['tasks'],
  },
  purchasing: { can: [], opens: 'sh.g_buy', without: [...SETUP, 'pnl', 'finish', 'daily', 'puantaj'] },
  viewer: { can: [], opens: 'sh.g_overview', only: ['overview', 'photos', 'progress', 'chat'] },
  field_worker: { can: ['hse'], opens: 'sh.g_site', only: ['overview', 'photos', 'tracking', 'daily', 'hse', 'chat'] },
};

/** As buyers and drivers know them on their phones. */
export const ROLE_CODES: Record<RoleKey, string> = {
  admin: 'ad',
  project_manager: 'pm',
  site_manager: 'ss',
  fabrication_lead: 'as',
  management: 'yo',
  quality_manager: 'ka',
  quality_inspector: 'kp',
  purchasing: 'sa',
  hse_officer: 'is',
  viewer: 'vw',
  field_worker: 'vw',
};

export type Role = {
  key: string;
  /** The built-in role that it started from; for those themselves their own key. */
  base: RoleKey;
  kind: 'built_in' | 'legacy' | 'custom';
  names: Words;
  descs?: Words;
  /** Who gets it may open all projects. */
  all: boolean;
  /** Its level in each section; the built-in ones have theirs in rights.ts. */
  perms?: Levels;
};

export const roles = store((): Role[] => [
  ...(Object.keys(ROLES) as RoleKey[]).map(
    (key): Role => ({
      key,
      base: key,
      kind: 'built_in',
      names: NAMES[`role.${key}`] ?? [key, key, key],
      descs: DESCRIPTIONS[`usr.role_${key}`],
      all: key === 'admin' || key === 'management',
    }),
  ),
  {
    key: 'site_chief',
    base: 'site_manager',
    kind: 'legacy',
    names: ['Saha şefi (eski)', 'Bauleiter (alt)', 'Site chief (old)'],
    all: false,
  },
]);

export const roleOf = (user: Account): RoleKey => user.test_role ?? user.role;

export function roleName(state: State, user: Account): Words {
  const key = user.test_role ?? user.custom_role ?? user.role;
  const [tr = key, de, en] = roles(state).find(role => role.key === key)?.names ?? [];
  return [tr, de || tr, en || tr];
}

/** Whoever is no administrator any more can't look at the app in another role either. */
export function setRole(state: State, user: Account, key: string) {
  const role = roles(state).find(each => each.key === key);
  if (!role) throw new Error(`There is no role ${key}.`);
  user.role = role.base;
  user.custom_role = role.kind === 'built_in' ? undefined : key;
  if (role.base !== 'admin') user.test_role = undefined;
  followRole(state, user);
}

export function followRole(state: State, user: Account) {
  const key = user.test_role ?? user.custom_role ?? user.role;
  user.levels = roles(state).find(role => role.key === key)?.perms;
}
