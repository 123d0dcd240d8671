import type { HomeData, RunningProject } from '@/features/home/records';
import type { CoCode } from '@/shared/rich/records';
import { unread } from '../chat/messages';
import { areasOf } from '../dashboard/areaProgress';
import { mondayOf, today, weekOf } from '../days';
import { textsOf, unreadNews } from '../news/news';
import { filesOf, type ProjectFile } from '../projects/office';
import { PHASES, progressOf } from '../projects/progress';
import type { Actions, Pages } from '../protocol';
import { workshopOf } from '../serial/places';
import type { Series } from '../serial/records';
import { allSeries, seesSeries } from '../serial/series';
import type { Account, State } from '../state';
import { sum } from '../sum';
import { hrefOf, isLate, tasksOf } from '../tasks/tasks';
import { mayFollow } from '../users/access';
import type { RoleKey } from '../users/records';
import { hiddenFrom } from '../users/rights';
import { roleOf } from '../users/roles';
import { joined, type Speech, speech } from '../words';
import { portfolioOf } from './portfolio';
import { QUICK } from './startSample';
import { alertsOf, approvalsOf, dueOf } from './waiting';

const MANAGES: RoleKey[] = ['management', 'admin'];

/** Whose progress the role looks at, and whether the weather matters to it. */
const LENS: Partial<Record<RoleKey, 'shop' | 'site'>> = {
  fabrication_lead: 'shop',
  purchasing: 'shop',
  site_manager: 'site',
  field_worker: 'site',
  hse_officer: 'site',
};

/** The latest that he hasn't opened. */
function newsBanner(state: State, user: Account) {
  const [item] = unreadNews(state, user);
  return item ? { id: item.id, imp: item.important, ...textsOf(item, user.lang) } : null;
}

/** `/api/app_home.php` */
const home: Actions = {
  get(c): HomeData {
    const { state, user } = c.var;
    const role = roleOf(user);
    const words = speech(user.lang);
    const { say, date } = words;
    const own = filesOf(state).filter(
      ({ entry }) => state.projects.includes(entry) && user.projects.includes(entry.id),
    );
    const running = own.filter(({ entry }) => !entry.completed);
    // With several projects a page asks for one, or shows the one that he was in last.
    const main = running.length === 1 ? running[0] : undefined;
    const link = (href: string) =>
      main ? href.replace('{pid}', String(main.entry.id)) : href.replace(/pid={pid}&?/, '').replace(/\?$/, '');
    const site = running.find(({ location }) => location);

    const mine = <T extends { for: RoleKey[]; href: string }>(rows: T[], pid = running[0]?.entry.id) =>
      rows.filter(row => pid && row.for.includes(role) && mayFollow(user, pid, row.href));
    /** Of all his projects, each row with the name of its own. */
    const gathered = <T extends ReturnType<typeof alertsOf>[0]>(
      rowsOf: (state: State, user: Account, pid: number) => T[],
    ) => {
      const rows = running.flatMap(file =>
        mine(rowsOf(state, user, file.entry.id), file.entry.id).map(({ for: _, isGeneral, sub = '', ...row }) => {
          const named = sub ? joined(file.entry.number, sub) : placeOf(file);
          return { ...row, sub: isGeneral ? sub : named };
        }),
      );
      return [...new Map(rows.map(row => [`${row.t} ${row.sub}`, row])).values()];
    };
    const waits = (rowsOf: typeof dueOf) =>
      gathered(rowsOf)
        .filter(({ n }) => n)
        .map(({ bad = false, sub, ...row }) => ({ ...row, bad, ctx: sub }))
        .sort((a, b) => Number(b.bad) - Number(a.bad));
    const todo = waits(dueOf);
    const approve = waits(approvalsOf);
    const tasks = (hiddenFrom(user).includes('tasks') ? [] : tasksOf(state, user)).map(task => ({
      title: task.title,
      project: placeOf(own.find(({ entry }) => entry.id === task.pid)),
      href: hrefOf(user, task),
      when: task.due === today() ? say('bugün', 'heute', 'today') : date(task.due).slice(0, user.lang === 'en' ? 5 : 6),
      late: isLate(task),
    }));

    return {
      hello: `${greeting(words)}, ${user.name.replace(/^\S+\. ?/, '').split(' ')[0]}`,
      dow: words.weekday(today()),
      date: date(today()),
      kw: `${say('H', 'KW ', 'W')}${weekOf(mondayOf(today())).kw}`,
      lead: lead(words, [
        ...[...todo, ...approve].map(({ n, bad }) => ({ n, late: bad })),
        ...tasks.map(({ late }) => ({ n: 1, late })),
      ]),
      show: {
        quick: role !== 'quality_inspector',
        today: !MANAGES.includes(role),
        approve: role === 'project_manager' || MANAGES.includes(role),
        alerts: !['purchasing', 'viewer', 'field_worker'].includes(role),
      },
      quick: mine(QUICK).map(({ label, href, icon }) => ({ label: say(...label), href: link(href), icon })),
      main_pid: main?.entry.id,
      news: hiddenFrom(user).includes('news') ? null : newsBanner(state, user),
      projects: running.map(file => runningRow(state, file, role, words)),
      phases: PHASES.map(([, name]) => say(...name)),
      lens: LENS[role] ?? '',
      all_link: !hiddenFrom(user).includes('projects'),
      admin: role === 'admin',
      done: own
        .filter(({ entry }) => entry.completed)
        .map(file => ({ ...rowOf(file, role), on: date(file.completed_on ?? '') })),
      ...series(seesSeries(user) ? allSeries(state) : undefined, words),
      weather:
        site?.location && (LENS[role] === 'site' || role === 'project_manager')
          ? { loc: site.location, tag: joined(site.entry.number, site.location) }
          : null,
      today: todo,
      approve,
      unread: own.flatMap(file => {
        const n = hiddenFrom(user).includes('chats') ? 0 : unread(state, user, file.entry.id);
        const sub = say(
          `${n} yeni mesaj`,
          n > 1 ? `${n} neue Nachrichten` : '1 neue Nachricht',
          `${n} new message${n > 1 ? 's' : ''}`,
        );
        return n ? [{ title: placeOf(file), sub, pid: file.entry.id }] : [];
      }),
      tasks,
      alerts: gathered(alertsOf),
      portfolio: portfolioOf(state, user, words, (c.req.query('co') ?? '') as CoCode),
    };
  },
};

export const pages: Pages = { '/api/app_home.php': home };

const placeOf = (file?: ProjectFile) => (file ? joined(file.entry.number, file.entry.name) : '');

function greeting({ say }: Speech) {
  const hour = new Date().getHours();
  if (hour < 11) return say('Günaydın', 'Guten Morgen', 'Good morning');
  return hour < 17
    ? say('İyi günler', 'Guten Tag', 'Good afternoon')
    : say('İyi akşamlar', 'Guten Abend', 'Good evening');
}

function lead({ say }: Speech, waiting: { n: number; late: boolean }[]) {
  const open = sum(waiting, ({ n }) => n);
  const late = sum(waiting, each => each.late && each.n);
  if (!open) return say('bugün bekleyen iş yok', 'heute steht nichts an', 'nothing due today');
  const all = say(`${open} iş açık`, `${open} offen`, `${open} open`);
  return late ? `${all}, ${say(`${late} gecikmiş`, `${late} überfällig`, `${late} overdue`)}` : all;
}

const rowOf = ({ entry: { id, number, name }, client }: ProjectFile, role: RoleKey) => ({
  id,
  no: number,
  name,
  client: client ?? undefined,
  // An inspector sees nothing of a project but what he inspects.
  href: `/${role === 'quality_inspector' ? 'inspections' : 'project_overview'}.php?pid=${id}`,
});

function runningRow(state: State, file: ProjectFile, role: RoleKey, words: Speech): RunningProject {
  const { say, figure, percent, date } = words;
  const progress = progressOf(state, file.entry.id);
  const { end, slip, forecast } = progress;
  const row = { ...rowOf(file, role), steel: true, phase: PHASES.findIndex(([code]) => code === file.entry.phase) };
  const lens = LENS[role];
  const own = lens ? areasOf(state, file.entry.id).rk[lens] : progress;
  // Without a plan there is nothing to compare it with, and without parts nothing to tell.
  if (!end) return state.steel(file.entry.id).positions.length && own ? { ...row, val: percent(own.pct ?? 0) } : row;
  const ends = {
    end: `${say('Bitiş', 'Ende', 'End')} ${date(end)}`,
    fc: `${say('Tahmin', 'Prognose', 'Forecast')} ${date(forecast)}`,
    fc_bad: slip > 0,
  };
  // The whole project's figure would stand under the name of the area.
  if (!own) return { ...row, ...ends };
  const pct = own.pct ?? 0;
  const behind = Math.round((own.plan ?? 0) - pct);
  const gap = figure(behind);
  return {
    ...row,
    val: percent(pct),
    note:
      behind > 0
        ? say(`plandan ${gap} puan geride`, `${gap} Pkt. hinter Plan`, `${gap} pt behind plan`)
        : say('plana uygun', 'im Plan', 'on plan'),
    note_tone: behind > 0 ? 'late' : 'ok',
    ...ends,
  };
}

function series(all: Series[] | undefined, { say }: Speech) {
  const running = all?.filter(({ status }) => status === 'active') ?? [];
  return {
    serials: running.map(each => ({
      id: each.id,
      code: each.number,
      name: each.name,
      loc: say(...workshopOf(each).name),
      go: say('Aç', 'Öffnen', 'Open'),
      href: `/seri_uretim.php?id=${each.id}`,
    })),
    serial_t: {
      tab: say('Seri', 'Serie', 'Series'),
      empty: say('Süren seri yok.', 'Keine laufende Serie.', 'No series running.'),
      open: say('Seri başlat', 'Serie anlegen', 'Start a series'),
      hint: say(
        'Seri ürünler stoka üretilir ve projelere oradan verilir.',
        'Serienteile gehen auf Lager und von dort in die Projekte.',
        'Series parts go into stock and from there to the projects.',
      ),
      mgr: all !== undefined,
    },
  };
}
