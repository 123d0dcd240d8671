import type { Context } from 'hono';
import type { MeetingTask, TaskContext, TaskOp } from '@/features/tasks/base/records';
import type { MyTasksReply } from '@/features/tasks/mine/mine';
import { stamp, today } from '../days';
import { meetings } from '../meetings/meetings';
import { topicsIn } from '../meetings/topics';
import { keepPhotos, sendPhoto } from '../photoBrowser/uploads';
import { isManager } from '../projects/projectList';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { isAway } from '../users/absences';
import { seesRow } from '../users/rights';
import { roleOf } from '../users/roles';
import { date, type Words } from '../words';
import type { Task } from './records';
import { ownersIn, removeTask, seesAll, settle, tasks, tellOf, tellOwner, tellPartner } from './tasks';

/** Leads the meetings, and sees all that they have given people to do. */
export const leads = ({ var: { user } }: Context<Env>) => seesAll(user);

/** As a user sees it. */
export function taskRecord({ var: { state, user } }: Context<Env>, task: Task): MeetingTask {
  const { subs = [], files = [], table = [], hist = [], who, ...record } = task;
  return {
    ...record,
    subs,
    files,
    table,
    hist,
    who_id: who,
    mine: who === user.id,
    who: state.users.find(({ id }) => id === who)?.name ?? '',
  };
}

/** Named only to whoever may read its minutes. */
const meetingOf = ({ var: { state, user } }: Context<Env>, { pid, meeting_id }: Task) => {
  const meeting = seesRow(user, 'meetings') && meetings(state, pid).find(({ id }) => id === meeting_id);
  return meeting
    ? { id: meeting.id, no: meeting.no, kind: meeting.kind, date: meeting.date, closed: meeting.closed }
    : undefined;
};

const awayText = ({ away }: Account, lang?: string) =>
  textIn(lang, 'deputy.label')
    .replace('{a}', date(lang, away?.from ?? ''))
    .replace('{b}', date(lang, away?.to ?? ''));

export const membersOf = (state: State, pid: number, lang?: string) =>
  ownersIn(state, pid).map(each => {
    return { id: each.id, name: each.name, role: each.role, away: isAway(each) ? awayText(each, lang) : '' };
  });

const taskWith = (c: Context<Env>, id: unknown) =>
  tasks(c.var.state).find(task => task.id === String(id) && task.pid === projectId(c));

function contextOf(c: Context<Env>, task?: Task): TaskContext {
  const { state, user } = c.var;
  const pid = projectId(c);
  const entry = state.projects.find(({ id }) => id === pid);
  const manager = isManager(user, 'meetings');
  return {
    pid,
    task: task && (leads(c) || task.who === user.id) ? taskRecord(c, task) : null,
    meeting: task && meetingOf(c, task),
    topics: topicsIn(state, pid, user.lang),
    members: membersOf(state, pid, user.lang),
    manager,
    sees_all: leads(c),
    today: today(),
    project: entry && { number: entry.number, name: entry.name },
  };
}

/** A manager may do all; who answers for a task may not give it to somebody else, and who leads the meetings may speak. */
function taskToChange(c: Context<Env>, id: unknown, op: string) {
  const task = taskWith(c, id) ?? refuse('Bulunamadı.', 404);
  const { user } = c.var;
  const isOwn = task.who === user.id && !['edit', 'delete'].includes(op);
  if (!isManager(user, 'meetings') && !isOwn && !(op === 'update' && leads(c)))
    refuse('Bu işlem için yetkiniz yok.', 403);
  return task;
}

export const pages: Pages = {
  '/api/meetings.php': {
    mine(c): MyTasksReply {
      const { state, user } = c.var;
      const own = tasks(state).filter(({ who, pid }) => who === user.id && user.projects.includes(pid));
      const refs = own.flatMap(task => meetingOf(c, task) ?? []);
      return {
        tasks: own.map(task => ({ ...taskRecord(c, task), pid: task.pid })),
        projects: state.projects.filter(({ id }) => own.some(({ pid }) => pid === id)),
        meetings: Object.fromEntries(refs.map(ref => [ref.id, ref])),
      };
    },
    task_get: c => contextOf(c, taskWith(c, c.req.query('id'))),
    async task(c) {
      const { id, ctx: _, ...op } = await c.req.json<TaskOp & { id: string; ctx?: 1 }>();
      const task = taskToChange(c, id, op.op);
      const { state, user } = c.var;
      const tell = (t: string, k?: string) => {
        task.hist = [...(task.hist ?? []), { t, at: stamp(), by: user.name, k }];
      };
      if (op.op === 'delete') {
        removeTask(state, task);
        return { ...contextOf(c), deleted: true };
      }
      if (op.op === 'update') {
        tell(op.text);
        tellPartner(state, user, task, ['Görevde yeni not', 'Neues zu einer Aufgabe', 'News about a task'], op.text);
      }
      if (op.op === 'subs') task.subs = op.subs;
      if (op.op === 'reminder') task.reminder = op.reminder;
      if (op.op === 'postpone') {
        Object.assign(task, { due: op.date, post: (task.post ?? 0) + 1 });
        tell(op.reason, 'warn');
        const leaders = state.users.filter(each => each !== user && roleOf(each) === 'project_manager');
        const title: Words = ['Görev yine ertelendi', 'Aufgabe erneut verschoben', 'Task postponed again'];
        if (Number(task.post) > 1) tellOf(state, leaders, task, title, `${task.no} ${task.title} · ${op.reason}`);
      }
      if (op.op === 'status') {
        const done_at = op.status === 'done' ? (op.done_on ? `${op.done_on} 12:00` : stamp()) : undefined;
        const wasDone = task.status === 'done';
        Object.assign(task, { status: op.status, done_at, late_note: '' });
        if (wasDone && !done_at) tellOwner(state, user, task);
        if (!wasDone && done_at) tellPartner(state, user, task, ['Görev tamamlandı', 'Aufgabe erledigt', 'Task done']);
      }
      if (op.op === 'edit') {
        const { op: __, who_id, ...fields } = op;
        const isHanded = !!who_id && who_id !== task.who;
        Object.assign(task, fields, who_id && { who: who_id });
        if (isHanded) tellOwner(state, user, task);
      }
      settle(state, task);
      return contextOf(c, task);
    },
    async task_upload(c) {
      const task = taskToChange(c, c.req.query('id'), 'update');
      const names = await keepPhotos(c);
      task.files = [
        ...(task.files ?? []),
        ...names.map(name => ({ id: name, name: `${name}.jpg`, size: 240_000, keep: '30' })),
      ];
      return contextOf(c, task);
    },
    file(c) {
      const { state, user } = c.var;
      const pid = projectId(c);
      const seen = tasks(state).filter(task => task.pid === pid && (leads(c) || task.who === user.id));
      return sendPhoto(c, c.req.query('f'), () => seen.map(({ files }) => files));
    },
  },
};
