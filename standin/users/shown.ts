import type { Context } from 'hono';
import type { Role as RoleRecord, UserAdminData, UserRecord } from '@/features/users/records';
import type { Env } from '../protocol';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { date, say } from '../words';
import { companies } from './companies';
import type { RoleKey } from './records';
import { GROUPS, levelsOfRole, rightsOf, SECTIONS } from './rights';
import { type Role, roles } from './roles';
import { lastSeen } from './sessions';

// adminData(c)              accounts, roles and companies as the one who asks may see them
// isPrivileged(role)        only administrators give it, and change who has it
// isLocked(by, user)

const GROUP: Record<RoleKey, string> = {
  admin: 'mgmt',
  management: 'mgmt',
  project_manager: 'pm',
  site_manager: 'site',
  fabrication_lead: 'shop',
  quality_manager: 'qual',
  quality_inspector: 'qual',
  hse_officer: 'hse',
  purchasing: 'buy',
  viewer: 'other',
  field_worker: 'site',
};

export const isPrivileged = ({ base }: Pick<Role, 'base'>) => base === 'admin' || base === 'management';

/** Else whoever may change accounts could reset an administrator's password and sign in as him. */
export const isLocked = (by: Account, user: Account) => isPrivileged({ base: user.role }) && !rightsOf(by).admin;

export const roleKeyOf = ({ custom_role, role }: Account) => custom_role ?? role;

export function adminData(c: Context<Env>): UserAdminData {
  const { state, user: by } = c.var;
  const { lang } = by;
  const { write, admin, root } = rightsOf(by);
  return {
    me: by.id,
    users: state.users.map(user => userRecord(state, by, user)),
    roles: roles(state).map(role => roleRecord(state, lang, role)),
    groups: Object.entries(GROUPS).map(([key, name]) => ({ key, name: say(lang, name) })),
    sections: SECTIONS.map(({ key, group, name }) => ({ key, group, name: say(lang, name) })),
    companies: companies(state),
    projects: state.projects.map(({ id, number, name, phase }) => ({ id, number, name, phase })),
    can: { write, admin, root },
  };
}

function userRecord(state: State, by: Account, user: Account): UserRecord {
  const { id, username, name, email, birth_date, role, company = '', status, all, projects, own, person } = user;
  const { created_at, signup_at } = user;
  return {
    id,
    username,
    full_name: name,
    email,
    birth_date,
    role: roleKeyOf(user),
    company,
    group: GROUP[role],
    status: status ?? 'active',
    all,
    // Else who loses the access to all would keep all that there are today.
    projects: all ? [] : projects,
    own: own ?? {},
    away: absenceOf(state, by, user),
    person,
    locked: isLocked(by, user),
    last_seen: lastSeen(state, user),
    signup_at,
    created_at,
  };
}

export function absenceOf(state: State, { lang }: Account, { away }: Account) {
  if (!away) return undefined;
  const deputy = state.users.find(({ id }) => id === away.deputy);
  const days = textIn(lang, 'deputy.label').replace('{a}', date(lang, away.from)).replace('{b}', date(lang, away.to));
  return { ...away, deputy_name: deputy?.name, label: deputy ? `${days} → ${deputy.name}` : days };
}

function roleRecord(state: State, lang: string | undefined, role: Role): RoleRecord {
  const { key, kind, names, descs = ['', '', ''], all } = role;
  return {
    key,
    name: say(lang, names) || names[0],
    desc: say(lang, descs) || descs[0],
    names: [...names],
    descs: [...descs],
    kind,
    perms: levelsOfRole(role),
    n: state.users.filter(user => roleKeyOf(user) === key).length,
    priv: isPrivileged(role),
    all,
  };
}
