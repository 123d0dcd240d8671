import { toNumber } from '@/core/figures';
import { recordOf } from '@/core/keys';
import { foldTr, sortNatural } from '@/core/order';
import { days, isLate, urgency } from '../tasks/base/dates';
import type { MeetingTask } from '../tasks/base/records';
import type { Meeting, MeetingItem, MeetingRisk, MeetingsBoot } from './records';

const isDone = ({ status }: MeetingTask) => status === 'done';

/** Due a few days ago or within the next two. */
function isThisWeek(task: MeetingTask) {
  const left = task.due ? days(task.due) : Number.NaN;
  return !isDone(task) && left >= -3 && left <= 2;
}

const STATES = {
  '': () => true,
  open: (task: MeetingTask) => !isDone(task),
  late: isLate,
  week: isThisWeek,
  done: isDone,
};

type TaskState = keyof typeof STATES;
export const COUNTED = ['open', 'late', 'week', 'done'] as const;

export type Pin = { item: MeetingItem; meeting?: Meeting };

/** What stays valid: first what belongs to no meeting, then from the latest meeting on. */
const pinnedIn = ({ meetings, pinned_free }: MeetingsBoot): Pin[] => [
  ...pinned_free.map(item => ({ item })),
  ...[...meetings]
    .reverse()
    .flatMap(meeting =>
      meeting.items.flatMap(item => (item.kind !== 'task' && toNumber(item.pin) ? [{ item, meeting }] : [])),
    ),
];

/** Everything that rows ask for, looked up once per reply. */
export function indexOf(boot: MeetingsBoot) {
  const { tasks, meetings } = boot;
  const byMeeting = new Map<number, { open: number; late: number }>();
  for (const task of tasks) {
    if (task.status === 'done') continue;
    const { open, late } = byMeeting.get(toNumber(task.meeting_id)) ?? { open: 0, late: 0 };
    byMeeting.set(toNumber(task.meeting_id), { open: open + 1, late: late + Number(isLate(task)) });
  }
  return {
    tasks: new Map(tasks.map(task => [String(task.id), task])),
    meetings: new Map(meetings.map(meeting => [meeting.id, meeting])),
    counts: recordOf(COUNTED, state => tasks.filter(STATES[state]).length),
    pins: pinnedIn(boot),
    /** What is still to be done of the tasks that a meeting has given. */
    leftOf: ({ id }: { id: number }) => byMeeting.get(id) ?? { open: 0, late: 0 },
    /** In which a task is found. */
    texts: new Map(tasks.map(task => [task, foldTr(`${task.no} ${task.title} ${task.who ?? ''}`)])),
  };
}

export type MeetingIndex = ReturnType<typeof indexOf>;

export const NO_FILTER = { who: '', topic: '', state: '' as TaskState, search: '', meeting: 0 };
export type TaskFilter = typeof NO_FILTER;

/** Somebody without an account is known by his name. */
export const personOf = ({ who_id, who }: MeetingTask) => String(toNumber(who_id) || (who ?? ''));

/** By what the user looks for: the tasks in the wanted state, the most urgent first, and those that are done. */
export function findTasks({ tasks }: MeetingsBoot, { texts }: MeetingIndex, filter: TaskFilter) {
  const { who, topic, state, search, meeting } = filter;
  const words = foldTr(search.trim());
  const found = tasks.filter(
    task =>
      (!who || personOf(task) === who) &&
      (!topic || task.topic === topic) &&
      (!meeting || toNumber(task.meeting_id) === meeting) &&
      (!words || texts.get(task)?.includes(words)),
  );
  return {
    listed: byUrgency(found.filter(STATES[state])),
    done: found.filter(isDone).sort((a, b) => compare(b.done_at ?? '', a.done_at ?? '')),
  };
}

const compare = <T extends string | number>(a: T, b: T) => (a < b ? -1 : a > b ? 1 : 0);

/** What is late comes first, then what is due next; of the same day the older one: "A-112" before "A-113". */
function byUrgency(tasks: MeetingTask[]) {
  const keyed = tasks.map(task => ({ task, due: urgency(task), no: toNumber(task.no.slice(2)) }));
  return keyed.sort((a, b) => compare(a.due, b.due) || a.no - b.no).map(({ task }) => task);
}

export const GROUPINGS = ['topic', 'who', 'mt', ''] as const;
export type Grouping = (typeof GROUPINGS)[number];

export type TaskGroup = { key: string; tasks: MeetingTask[] };

/** By topic in the project's order, by meeting from the latest, or by name; what belongs nowhere stands last. */
export function groupTasks(
  tasks: MeetingTask[],
  by: Grouping,
  { topics, meetings }: Pick<MeetingsBoot, 'topics' | 'meetings'>,
) {
  const ids = new Set(meetings.map(({ id }) => id));
  const keyOf = {
    '': () => '',
    topic: ({ topic }: MeetingTask) => topic ?? '',
    who: ({ who }: MeetingTask) => who || '—',
    mt: ({ meeting_id }: MeetingTask) => (ids.has(toNumber(meeting_id)) ? String(toNumber(meeting_id)) : ''),
  }[by];
  const groups = new Map<string, MeetingTask[]>();
  if (by === 'topic') for (const { code } of topics) groups.set(code, []);
  if (by === 'mt') for (const { id } of [...meetings].reverse()) groups.set(String(id), []);
  for (const task of tasks) {
    const key = keyOf(task);
    const own = groups.get(key);
    if (own) own.push(task);
    else groups.set(key, [task]);
  }
  const all = [...groups].flatMap(([key, own]): TaskGroup[] => (own.length ? [{ key, tasks: own }] : []));
  return by === 'who' ? sortNatural(all, ({ key }) => key) : all;
}

/** The meetings in their order, and how many of them have been by today. */
export function timelineOf(meetings: readonly Meeting[], today: string) {
  const sorted = [...meetings].sort((a, b) => compare(a.date, b.date) || a.id - b.id);
  return { sorted, past: sorted.filter(({ date }) => date <= today).length };
}

/** The latest by its date, open or closed. */
export const latestOf = (meetings: readonly Meeting[]) => timelineOf(meetings, '').sorted.at(-1);

/** The open ones, the latest first. */
export const openMeetings = (meetings: readonly Meeting[]) =>
  timelineOf(meetings, '')
    .sorted.filter(({ closed }) => !toNumber(closed))
    .reverse();

const dayOf = (time: string | null | undefined) => (time ?? '').slice(0, 10);

/** What a meeting says about risks: those that belong to it, and in a weekly one all that were open on its day. */
export function risksIn({ risks }: MeetingsBoot, { id, kind, date }: Meeting): MeetingRisk[] | null {
  const wasOpen = ({ status, created_at, closed_at }: MeetingRisk) =>
    dayOf(created_at) <= date && (status !== 'closed' || dayOf(closed_at) >= date);
  const listed = (risks ?? []).filter(risk => toNumber(risk.meeting_id) === id || (kind === 'weekly' && wasOpen(risk)));
  if (!risks || (kind !== 'weekly' && !listed.length)) return null;
  return listed.sort((a, b) => toNumber(b.score) - toNumber(a.score) || a.id - b.id);
}

/** The codes of all topics that are in use, in the project's order; risks come first. */
export function topicsOf({ topics }: MeetingsBoot, items: readonly MeetingItem[]) {
  const codes = [...new Set([...topics, ...items.map(({ topic: code }) => ({ code }))].map(({ code }) => code ?? ''))];
  return codes.includes('risk') ? ['risk', ...codes.filter(code => code !== 'risk')] : codes;
}

/** Also of somebody who has left the project. */
export const nameOf = ({ members, names }: MeetingsBoot, id: number) =>
  members.find(member => member.id === id)?.name ?? names[id] ?? '?';
