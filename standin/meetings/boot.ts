import type { Context } from 'hono';
import type {
  Meeting as MeetingRecord,
  MeetingRisk,
  MeetingsBoot,
  NotedTask,
  RiskBriefing,
} from '@/features/meetings/records';
import { today } from '../days';
import { pageId } from '../menus';
import { isOver } from '../projects/over';
import { isManager } from '../projects/projectList';
import type { Env } from '../protocol';
import { levelOf, risks, scoreOf } from '../risks/risks';
import { tasksOf } from '../risks/server';
import type { State } from '../state';
import type { Task } from '../tasks/records';
import { leads, membersOf, taskRecord } from '../tasks/server';
import { tasks } from '../tasks/tasks';
import { seesRow } from '../users/rights';
import { meetings, pinned } from './meetings';
import type { Meeting } from './records';
import { topicsIn } from './topics';

/** A task has its place in the minutes under a number that no decision has. */
export const TASKS_FROM = 1_000_000;

function noted(c: Context<Env>, task: Task): NotedTask {
  const { id, no, title, who, due, status, table, files } = taskRecord(c, task);
  return { id, no, title, who, due, status, table, files, seen: leads(c) || task.who === c.var.user.id };
}

/** What a weekly meeting finds undone from those before. */
const carriedInto = (state: State, pid: number, { id, kind, date }: Meeting) =>
  tasks(state).filter(
    task =>
      kind === 'weekly' &&
      task.pid === pid &&
      task.meeting_id !== id &&
      task.created_at.slice(0, 10) < date &&
      (task.status !== 'done' || (task.done_at ?? '').slice(0, 10) > date),
  );

const nameOf = (state: State, id: number) => state.users.find(user => user.id === id)?.name;

function briefing(state: State, pid: number, id?: number): RiskBriefing | undefined {
  const risk = risks(state, pid).find(each => each.id === id);
  if (!risk) return undefined;
  const { no, title, cat, owner_id, measure, created_by: by, created_at: at } = risk;
  return {
    no,
    title,
    cat,
    measure,
    by,
    at,
    level: levelOf(risk),
    score: scoreOf(risk),
    owner: nameOf(state, owner_id),
  };
}

const risksOf = (state: State, pid: number) =>
  risks(state, pid).map(
    (risk): MeetingRisk => ({
      ...risk,
      score: scoreOf(risk),
      owner: nameOf(state, risk.owner_id),
      tasks: tasksOf(state, pid, risk),
      meeting_id: meetings(state, pid).find(each => each.risk === risk.id)?.id ?? 0,
    }),
  );

function record(c: Context<Env>, pid: number, meeting: Meeting): MeetingRecord {
  const { state } = c.var;
  const { entries, risk, held_by, sent, ...fields } = meeting;
  const given = tasks(state).filter(task => task.pid === pid && task.meeting_id === meeting.id);
  return {
    ...fields,
    held_by_id: held_by,
    held_by: nameOf(state, held_by),
    sent_at: sent?.at ?? '',
    sent_by: sent?.by ?? '',
    sent_lang: sent?.lang ?? '',
    can_delete: meeting.kind !== 'kickoff',
    risk: briefing(state, pid, risk),
    items: [
      ...entries,
      ...given.map(task => ({
        id: TASKS_FROM + Number(task.id),
        kind: 'task' as const,
        topic: task.topic,
        text: task.title,
        table: [],
        files: [],
        task: noted(c, task),
      })),
    ],
    carry: carriedInto(state, pid, meeting).map(task => {
      const from = meetings(state, pid).find(({ id }) => id === task.meeting_id);
      const { table: _, files: __, ...listed } = noted(c, task);
      return { ...listed, from: from?.no ?? '', from_id: from?.id ?? 0 };
    }),
  };
}

/** All that the screen shows, as a user may see it. */
export function boot(c: Context<Env>): MeetingsBoot {
  const { state, user } = c.var;
  const pid = pageId(c, 'meetings');
  const members = membersOf(state, pid, user.lang);
  const isIn = new Set(members.map(({ id }) => id));
  return {
    meetings: meetings(state, pid).map(meeting => record(c, pid, meeting)),
    tasks: tasks(state)
      .filter(task => task.pid === pid && (leads(c) || task.who === user.id))
      .map(task => taskRecord(c, task)),
    topics: topicsIn(state, pid, user.lang),
    members,
    names: Object.fromEntries(state.users.flatMap(({ id, name }) => (isIn.has(id) ? [] : [[id, name]]))),
    me: { id: user.id, name: user.name },
    today: today(),
    manager: isManager(user, 'meetings'),
    can_run: leads(c),
    sees_all: leads(c),
    pinned_free: pinned(state, pid),
    risks: seesRow(user, 'risks') ? risksOf(state, pid) : [],
    risk_w: isManager(user, 'meetings') && !isOver(state, pid),
  };
}
