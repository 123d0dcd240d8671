import type { Context } from 'hono';
import type { MyReminders, Reminder, ReminderHistory, ReminderList } from '@/features/reminders/records';
import { addDays, stamp, today } from '../days';
import { takeBack } from '../notifications/notifications';
import { isOver } from '../projects/over';
import { isManager } from '../projects/projectList';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { roleName, roleOf } from '../users/roles';
import { date, joined, say } from '../words';
import {
  type Delivery,
  deliver,
  deliveries,
  mayReceive,
  NEW,
  nextOf,
  noticeOf,
  noticesOf,
  recipientsOf,
  reminders,
  type StoredReminder,
} from './reminders';

const labelOf = ({ var: { state } }: Context<Env>, pid: number) => {
  const project = state.projects.find(({ id }) => id === pid);
  return project ? joined(project.number, project.name) : '';
};

/** Whether he may remind the others of a project. */
const mayShare = (state: State, user: Account, pid: number) =>
  isManager(user, 'meetings') && user.projects.includes(pid) && !isOver(state, pid);

const mayEdit = (state: State, user: Account, { by, scope, pid }: StoredReminder) =>
  scope === 'project' ? mayShare(state, user, pid) || (user.id === by && !isOver(state, pid)) : user.id === by;

const zoneOf = (tz: string) => (tz === 'Europe/Istanbul' ? 'TR' : 'DE');

/** "Mo, Mi 07:30 (DE)" */
function scheduleIn(lang: string | undefined, { freq, weekdays, month_day, once_date, at_time, tz }: StoredReminder) {
  const text = (key: string) => textIn(lang, key);
  const days = {
    weekly: weekdays.map(day => text(`rem.wd${day}`)).join(', '),
    daily: text('rem.fq_daily'),
    monthly: `${text('rem.fq_monthly')}, ${month_day === 31 ? text('rem.mday_last') : `${month_day}.`}`,
    once: date(lang, once_date),
  }[freq];
  return `${days} ${at_time} (${zoneOf(tz)})`;
}

const doneIn = ({ people }: Delivery) => people.filter(({ done_at }) => done_at).length;

function shown(c: Context<Env>, reminder: StoredReminder): Reminder {
  const { state, user } = c.var;
  const people = recipientsOf(state, reminder);
  const last = deliveries(state).findLast(each => each.reminder === reminder.id);
  return {
    ...reminder,
    sched: scheduleIn(user.lang, reminder),
    project: labelOf(c, reminder.pid),
    rcp: people.map(({ id }) => id),
    rcp_names: people.map(({ name }) => name),
    next: reminder.active ? nextOf(reminder) : '',
    last: last && { at: last.at, done: doneIn(last), n: last.people.length },
    by: state.users.find(({ id }) => id === reminder.by)?.name,
    can_edit: mayEdit(state, user, reminder),
  };
}

function listOf(c: Context<Env>): ReminderList {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const members = state.users.filter(user => mayReceive(user, pid));
  const roles = [...new Set(members.map(roleOf))];
  return {
    items: reminders(state)
      .filter(each => each.pid === pid && each.scope === 'project')
      .map(each => shown(c, each)),
    today: today(),
    tz: user.lang === 'tr' ? 'Europe/Istanbul' : 'Europe/Berlin',
    can_create: mayShare(state, user, pid),
    members: members.map(each => ({
      id: each.id,
      name: each.name,
      role: roleOf(each),
      role_l: say(user.lang, roleName(state, each)),
    })),
    roles: roles.map(k => ({
      k,
      l: textIn(user.lang, `role.${k}`),
      n: members.filter(each => roleOf(each) === k).length,
    })),
  };
}

function mineOf(c: Context<Env>): MyReminders {
  const { state, user } = c.var;
  const all = reminders(state);
  const arrived = deliveries(state).flatMap(({ id, reminder, at, people }) => {
    const own = people.find(each => each.user === user.id);
    const found = all.find(each => each.id === reminder);
    if (!own || !found || (own.done_at && !own.done_at.startsWith(today()))) return [];
    const { title, note, pid, scope, by, tz } = found;
    const from = by === user.id ? '' : state.users.find(each => each.id === by)?.name;
    return [
      {
        occ: id,
        title,
        note,
        at,
        tz_s: zoneOf(tz),
        project: labelOf(c, pid),
        from,
        scope,
        done_at: own.done_at,
        snooze_until: own.snooze_until,
        late: !own.done_at && at < today(),
      },
    ];
  });
  const coming = all.filter(each => each.active && recipientsOf(state, each).includes(user) && nextOf(each));
  return {
    date: today(),
    today: arrived,
    upcoming: coming
      .map(each => ({
        occ: 0,
        title: each.title,
        at: nextOf(each),
        tz_s: zoneOf(each.tz),
        scope: each.scope,
        project: labelOf(c, each.pid),
      }))
      .sort((a, b) => (a.at < b.at ? -1 : 1)),
    own: all.filter(({ by }) => by === user.id).map(each => shown(c, each)),
    projects: state.projects
      .filter(({ id }) => user.projects.includes(id))
      .map(({ id }) => ({ id, label: labelOf(c, id), create: mayShare(state, user, id) })),
    tz: user.lang === 'tr' ? 'Europe/Istanbul' : 'Europe/Berlin',
  };
}

async function toChange(c: Context<Env>) {
  const body = await c.req.json<{ id: string; active?: boolean }>();
  const reminder = reminders(c.var.state).find(({ id }) => id === body.id) ?? refuse('Bulunamadı.', 404);
  if (!mayEdit(c.var.state, c.var.user, reminder)) refuse('Bu işlem için yetkiniz yok.', 403);
  return { reminder, body };
}

/** The user's part in a delivery. */
async function arrival(c: Context<Env>) {
  const { occ, mode } = await c.req.json<{ occ: number; mode?: '1h' | 'tomorrow' }>();
  const people = deliveries(c.var.state).find(({ id }) => id === occ)?.people ?? [];
  return { occ, own: people.find(({ user }) => user === c.var.user.id) ?? refuse('Bulunamadı.', 404), mode };
}

export const pages: Pages = {
  '/api/reminders.php': {
    list: listOf,
    mine: mineOf,
    history(c): ReminderHistory {
      const { state, user } = c.var;
      const found = reminders(state).find(({ id }) => id === c.req.query('id')) ?? refuse('Bulunamadı.', 404);
      const isOfProject = found.scope === 'project' && user.projects.includes(found.pid);
      if (found.by !== user.id && !isOfProject) refuse('Bu işlem için yetkiniz yok.', 403);
      const own = deliveries(state).filter(({ reminder }) => reminder === found.id);
      const nameOf = (id: number) => state.users.find(user => user.id === id)?.name ?? '';
      return {
        occ: own.reverse().map(({ people, ...delivery }) => ({
          ...delivery,
          people: people.map(({ user, ...state }) => ({ name: nameOf(user), ...state })),
        })),
      };
    },
    async save(c) {
      const { state, user } = c.var;
      const all = reminders(state);
      const { id, ...form } = await c.req.json<Partial<StoredReminder>>();
      const old = all.find(each => each.id === id);
      if (old && !mayEdit(state, user, old)) refuse('Bu işlem için yetkiniz yok.', 403);
      const { scope, pid } = { ...NEW, ...old, ...form };
      const isNew = scope !== old?.scope || pid !== old?.pid;
      if (scope === 'project' && isNew && !mayShare(state, user, pid)) refuse('Bu işlem için yetkiniz yok.', 403);
      if (old) Object.assign(old, form);
      const added = `r${all.length + 1}-${Date.now()}`;
      if (!old) all.push({ ...NEW, title: '', ...form, id: added, by: user.id });
      return { id: old?.id ?? added };
    },
    async toggle(c) {
      const { reminder, body } = await toChange(c);
      reminder.active = !!body.active;
      return {};
    },
    async delete(c) {
      const { reminder } = await toChange(c);
      const { state } = c.var;
      const all = reminders(state);
      all.splice(all.indexOf(reminder), 1);
      // Nobody can tick off what he no longer finds.
      const sent = deliveries(state);
      takeBack(state, ...sent.filter(each => each.reminder === reminder.id).flatMap(noticesOf));
      sent.splice(0, sent.length, ...sent.filter(each => each.reminder !== reminder.id));
      return {};
    },
    async send_now(c) {
      const { reminder } = await toChange(c);
      return { sent: deliver(c.var.state, reminder, true) };
    },
    async done(c) {
      const { occ, own } = await arrival(c);
      own.done_at = stamp();
      takeBack(c.var.state, noticeOf(occ, own.user));
      return {};
    },
    async undo(c) {
      (await arrival(c)).own.done_at = '';
      return {};
    },
    async snooze(c) {
      const { own, mode } = await arrival(c);
      const hour = String(Math.min(23, Number(stamp().slice(11, 13)) + 1)).padStart(2, '0');
      own.snooze_until = mode === '1h' ? `${today()} ${hour}:${stamp().slice(14)}` : `${addDays(today(), 1)} 08:00`;
      return { until: own.snooze_until, tz_s: zoneOf('') };
    },
  },
};
