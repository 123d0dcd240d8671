import type { Context } from 'hono';
import type { MenuGroup, MenuItem, NavMenu, SideData } from '@/shell/nav/records';
import { unread } from './chat/messages';
import { openNotices } from './claims/notices';
import { newFeedback } from './feedback/messages';
import { seesMoney } from './finance/rights';
import { openMeetings } from './meetings/meetings';
import { isOpen, ncrs } from './ncr/ncrs';
import { unreadNews } from './news/news';
import { type Env, projectId, refuse } from './protocol';
import { purchases } from './purchasing/purchases';
import { openChecks } from './quality/open';
import { openDefects } from './quality/punch/partDefects';
import { openPoints } from './quality/punch/points';
import { waitingFor } from './reminders/reminders';
import { COMPANY, SYSTEM } from './sample/companyMenu';
import { projectMenu, type Row } from './sample/projectMenu';
import { allSeries, seesSeries } from './serial/series';
import type { Account, State } from './state';
import { isLate, tasksOf } from './tasks/tasks';
import { textIn } from './texts/serverTexts';
import { isLetIntoSetup, levelOf } from './users/access';
import { hiddenFrom, isOneOf, mayRead, rightsOf, seesRow } from './users/rights';
import { ROLES, roleName, roleOf } from './users/roles';
import { say } from './words';

/** Rows for whoever may change the setup of a project, whatever his role. */
const SETUP = ['setup', 'bom', 'scope', 'types', 'portal'];

/** The menu of a project as far as the user's rights go. */
function menuOf(user: Account, id: number) {
  const setsUp = isLetIntoSetup(user, id);
  const sees = ({ k }: Row) => (setsUp && SETUP.includes(k)) || seesRow(user, k);
  return projectMenu(id)
    .map(group => ({ ...group, rows: group.rows.filter(sees) }))
    .filter(group => group.rows.length > 0);
}

/** The pages of a project that the user may see, by the key of their row. */
export const pagesOf = (user: Account, id: number) => menuOf(user, id).flatMap(({ rows }) => rows.map(({ k }) => k));

/** Whoever can be named on a page of the project: what somebody answers for he can open. */
export const readersOf = (state: State, pid: number, row: string) =>
  state.users.filter(user => !user.status && levelOf(user, pid) && pagesOf(user, pid).includes(row));

/** The project of a request that belongs to a page, or to several: refused to whoever finds none of them in his menu. */
export function pageId(c: Context<Env>, ...rows: string[]) {
  const pid = projectId(c);
  if (!pagesOf(c.var.user, pid).some(k => rows.includes(k))) refuse('Bu işlem için yetkiniz yok.', 403);
  return pid;
}

const homeOf = (user: Account, id: number) => menuOf(user, id)[0]?.rows[0]?.href ?? '/home.php';

/** The menu record: `a=menu`. */
export function navMenu(state: State, user: Account, pid: number): NavMenu {
  const entry = ({ k, href }: Row) => ({ k, href, label: textIn(user.lang, `gn.${k}`) });
  const project = state.projects.find(({ id }) => id === pid);
  if (!project) return { entries: companyRows(user).map(entry) };
  return {
    project: { home: homeOf(user, pid), completed: project.completed },
    entries: menuOf(user, pid).map(({ k, rows }) => ({
      k,
      label: textIn(user.lang, k),
      items: rows.map(entry),
    })),
  };
}

/** The side record: `a=side`. */
export function sideMenu(state: State, user: Account): SideData {
  const tasks = tasksOf(state, user);
  const role = roleOf(user);
  const text = (key: string) => textIn(user.lang, key);
  const named = ({ k, href, icon }: (typeof COMPANY)[number]): MenuItem => ({ label: text(`gn.${k}`), href, icon });
  const hides = hiddenFrom(user);
  const seesChat = (id: number) => pagesOf(user, id).includes('chat');
  const tasksRow = { label: text('sh.tasks'), href: '/gorevlerim.php' };
  return {
    projects: state.projects
      .filter(({ id }) => user.projects.includes(id))
      .map(({ id, number, name }) => ({
        id,
        number,
        name,
        home: homeOf(user, id),
        chat: seesChat(id) ? unread(state, user, id) : 0,
        groups: menuOf(user, id).map(group => groupIn(user, group, badgesOf(state, id))),
      })),
    tasks_row: hides.includes('tasks')
      ? undefined
      : { ...tasksRow, tabs: [tasksRow, { label: text('sh.reminders'), href: '/reminders.php' }] },
    tasks: { open: tasks.length, late: tasks.filter(isLate).length },
    rem: hides.includes('reminders') ? null : waitingFor(state, user).length,
    chats: hides.includes('chats') ? 0 : unread(state, user),
    news: hides.includes('news')
      ? undefined
      : { label: text('sh.news'), href: '/news.php', n: unreadNews(state, user).length },
    company: companyRows(user).map(named),
    system: SYSTEM.filter(({ k }) => role === 'admin' || (k === 'users' && rightsOf(user).read)).map(named),
    fb_admin: role === 'admin',
    fb_new: role === 'admin' ? newFeedback(state) : 0,
    main_hide: hides,
    hse: role === 'hse_officer',
    serial: seesSeries(user) ? serialMenu(state, user) : undefined,
    role: say(user.lang, roleName(state, user)),
    role_group: ROLES[role].opens,
    role_test: user.role === 'admin' ? roleTest(user) : undefined,
  };
}

const companyRows = (user: Account) =>
  COMPANY.filter(
    ({ k, section, for: roles }) =>
      (!section || mayRead(user, section)) &&
      isOneOf(user, section ?? '', roles) &&
      (k !== 'management' || seesMoney(user)),
  );

/** What is open on the pages of a project, by the key of their row. */
const badgesOf = (state: State, pid: number): Record<string, number> => ({
  meetings: openMeetings(state, pid).length,
  hind_int: openNotices(state, pid).filter(({ responsible }) => responsible === 'intern').length,
  restpunkte: openPoints(state, pid) + openDefects(state, pid),
  inspect: openChecks(state, pid).length,
  ncr: ncrs(state, pid).filter(isOpen).length,
  purchase: purchases(state, pid).filter(({ st }) => st === 'req').length,
});

function groupIn(
  { lang }: Account,
  { k, rows }: { k: string; rows: Row[] },
  badges: ReturnType<typeof badgesOf>,
): MenuGroup {
  const named = (row: { k: string; href: string }) => ({ label: textIn(lang, `gn.${row.k}`), href: row.href });
  return {
    g: textIn(lang, k),
    k,
    items: rows.map(row => ({
      label: textIn(lang, `gn.${row.k}`),
      href: row.href,
      tabs: row.tabs?.map(named),
      badge: badges[row.k],
      sec: row.isHeading ? '_sub' : undefined,
    })),
  };
}

function serialMenu(state: State, { lang }: Account): SideData['serial'] {
  return {
    label: textIn(lang, 'gn.serial'),
    rows: allSeries(state)
      .filter(({ status }) => status === 'active')
      .map(({ id, number, name }) => ({
        id,
        number,
        name,
        groups: [
          {
            g: '',
            items: [
              { label: textIn(lang, 'sh.g_overview'), href: `/seri_uretim.php?id=${id}` },
              { label: textIn(lang, 'gn.recv'), href: `/gelen_malzemeler.php?serial=${id}` },
            ],
          },
        ],
      })),
    new: { label: textIn(lang, 'gn.serial_new'), href: '/seri_uretim.php?new=1' },
  };
}

function roleTest(user: Account): SideData['role_test'] {
  const name = (role: string) => textIn(user.lang, `role.${role}`);
  const cur = roleOf(user);
  return {
    label: textIn(user.lang, 'sh.role_test'),
    cur,
    cur_name: name(cur),
    roles: Object.keys(ROLES).map(k => ({ k, name: name(k) })),
    // In his own role he tests nothing.
    bar: cur === 'admin' ? '' : textIn(user.lang, 'sh.role_test_bar').replace('{role}', name(cur)),
  };
}
