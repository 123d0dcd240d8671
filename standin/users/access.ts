import type { ProjectEntry } from '@/core/session/records';
import { log } from '../history/changes';
import { tell } from '../notifications/deeds';
import { filesOf } from '../projects/office';
import { COMPANY } from '../sample/companyMenu';
import { projectMenu } from '../sample/projectMenu';
import type { Account, State } from '../state';
import { joined } from '../words';
import { isCut, mayRead, seesRow } from './rights';

// user.projects                                   those that he may open, by id
// levelOf(user, pid)                              "" for none, "r" to open the project, "w" to change its setup, too
// isLetIntoSetup(user, pid)
// mayFollow(user, pid, route)                     what a link leads to is open to him
// setLevel(state, by, user, pid, level)           changes that for one project, and the history tells of it
// setProjects(state, user, { all, projects }, by) changes them all; who keeps a project keeps his level in it
// openProject(state, pid, by)                     lets people into a new project
// entrust(state, by, user, project, isLead)       he answers for something in it: he may open it, and hears of it

export type Level = '' | 'r' | 'w';

/** Let into the setup of a project, as long as his own level for setups isn't less than that of his role. */
export const isLetIntoSetup = (user: Account, pid: number) => levelOf(user, pid) === 'w' && !isCut(user, 'setup');

export const levelOf = ({ projects, edits }: Account, pid: number): Level =>
  !projects.includes(pid) ? '' : edits?.includes(pid) ? 'w' : 'r';

/** Whether a link leads him to a page that he finds in his menus; what no menu has is open. */
export function mayFollow(user: Account, pid: number, route: string) {
  if (/[?&]mine=1/.test(route)) return true;
  const [page] = route.split('?');
  const { section } = COMPANY.find(({ href }) => href === page) ?? {};
  if (section && !mayRead(user, section)) return false;
  const rows = projectMenu(pid).flatMap(group =>
    group.rows.filter(({ href }) => href?.startsWith(`${page}?`)).map(({ k }) => ({ k, group: group.k })),
  );
  const setsUp = isLetIntoSetup(user, pid);
  return !rows.length || rows.some(({ k, group }) => seesRow(user, k) || (setsUp && group === 'sh.g_setup'));
}

const NAMES = { r: 'Okur', w: 'Yazar' };

const put = (ids: number[] = [], id: number, isIn: boolean) =>
  isIn ? [...new Set([...ids, id])] : ids.filter(each => each !== id);

/** The project's history tells who has changed it. */
function note(state: State, by: Account, user: Account, pid: number, before: Level) {
  const level = levelOf(user, pid);
  if (level === before) return;
  const line = { pid, module: 'setup', entity: 'access', entity_id: user.id };
  const { name } = user;
  if (!level) log(state, by, { ...line, action: 'delete', summary: `Proje erişimi: − ${name}` });
  else if (before) log(state, by, { ...line, action: 'update', summary: `Proje erişimi: ${name} › ${NAMES[level]}` });
  else log(state, by, { ...line, action: 'create', summary: `Proje erişimi: + ${name} (${NAMES[level]})` });
}

export function setLevel(state: State, by: Account, user: Account, pid: number, wanted: Level) {
  const before = levelOf(user, pid);
  const level = wanted || (user.all ? 'r' : '');
  user.projects = put(user.projects, pid, level !== '');
  user.edits = put(user.edits, pid, level === 'w');
  note(state, by, user, pid, before);
}

type Access = { all: boolean; projects: number[] };

export function setProjects(state: State, user: Account, { all, projects }: Access, by?: Account) {
  const known = filesOf(state).map(({ entry }) => ({ id: entry.id, before: levelOf(user, entry.id) }));
  user.all = all;
  user.projects = all ? known.map(({ id }) => id) : [...projects];
  user.edits = user.edits?.filter(pid => user.projects.includes(pid));
  if (by) for (const { id, before } of known) note(state, by, user, id, before);
}

export function openProject(state: State, pid: number, by: Account) {
  for (const each of state.users) if ((each === by || each.all) && !levelOf(each, pid)) each.projects.push(pid);
}

export function entrust(
  state: State,
  by: Account,
  user: Account,
  { id: pid, number, name }: Pick<ProjectEntry, 'id' | 'number' | 'name'>,
  isLead: boolean,
) {
  if (!levelOf(user, pid)) setLevel(state, by, user, pid, isLead ? 'w' : 'r');
  tell(state, {
    by: by.name,
    people: [user.id],
    type: 'other',
    title: ['Projede sorumluluk aldınız', 'Sie sind in einem Projekt verantwortlich', 'You are in charge in a project'],
    body: joined(number, name),
    pid,
    route: `/project_overview.php?pid=${pid}`,
  });
}
