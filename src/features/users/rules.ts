import { daysBetween, fmtD, today } from '@/core/dates';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { GROUP_COMPANIES } from '@/shared/rich/companies';
import type { Company, Role, UserAdminData, UserRecord } from './records';

type Lists = Pick<UserAdminData, 'users' | 'roles' | 'companies' | 'projects'>;

export const nameOf = ({ full_name, username }: UserRecord) => full_name || username;

/** One that the list lacks counts as an old one. */
export const roleIn = ({ roles }: Pick<Lists, 'roles'>, key: string): Role =>
  roles.find(role => role.key === key) ?? { key, name: key, kind: 'legacy', names: [], descs: [], perms: {} };

export const companyName = ({ companies }: Pick<Lists, 'companies'>, code: string) =>
  GROUP_COMPANIES[code] ?? companies.find(company => company.code === code)?.name ?? code;

export const isActive = ({ status }: UserRecord) => !status || status === 'active';

export const isOld = (lists: Pick<Lists, 'roles'>, { role }: UserRecord) => roleIn(lists, role).kind === 'legacy';

/** As the accounts stand on the page, each with the text in which it is found. */
export function sorted(data: Lists) {
  const active = data.users.filter(isActive);
  return {
    active,
    pending: data.users.filter(({ status }) => status === 'pending'),
    off: data.users.filter(({ status }) => status === 'disabled'),
    old: active.filter(user => isOld(data, user)),
    texts: new Map(active.map(user => [user.id, foldTr(`${nameOf(user)} ${user.username} ${user.email ?? ''}`)])),
  };
}

/** Those of the group, and all that somebody works for, also one that isn't listed. */
export function companiesWithUsers({ companies }: Pick<Lists, 'companies'>, active: UserRecord[]): Company[] {
  const used = new Set(active.map(({ company }) => company));
  const listed = companies.filter(({ code, kind }) => kind === 'internal' || used.has(code));
  const unlisted = [...used].filter(code => !companies.some(company => company.code === code));
  return [...listed, ...unlisted.map(code => ({ code, name: code }))];
}

const GROUPS = ['mgmt', 'pm', 'shop', 'site', 'qual', 'buy', 'hse', 'other'];

/** Under the headings of the page; whoever has none of them stands last. */
export function byGroup(users: UserRecord[]) {
  const groupOf = ({ group }: UserRecord) => (group && GROUPS.includes(group) ? group : 'other');
  return GROUPS.map(group => ({ group, users: users.filter(user => groupOf(user) === group) })).filter(
    ({ users }) => users.length > 0,
  );
}

/** The projects that somebody may open, the first of them by number. */
export function accessText({ projects }: Pick<Lists, 'projects'>, { role, all, projects: ids }: UserRecord) {
  if (role === 'admin' || all) return wt('usr.all_projects');
  const numbers = ids
    .slice(0, 4)
    .map(id => projects.find(project => Number(project.id) === Number(id))?.number || `#${id}`);
  return numbers.join(', ') + (ids.length > 4 ? ` +${ids.length - 4}` : '') || '—';
}

/** When somebody was last there. */
export function lastSeenText({ last_seen, last_login }: UserRecord, now = today()) {
  const at = last_seen || last_login;
  if (!at) return wt('users.never');
  const days = daysBetween(at, now);
  const time = at.slice(11, 16);
  if (days <= 0) return `${wt('usr.today')} ${time}`.trim();
  return days === 1 ? `${wt('usr.yesterday')} ${time}`.trim() : fmtD(at);
}

export const companyKind = (lists: Pick<Lists, 'companies'>, { kind, sub_of }: Company) =>
  kind === 'internal' ? wt('usr.internal') : wt('usr.sub_of', { c: sub_of ? companyName(lists, sub_of) : '—' });
