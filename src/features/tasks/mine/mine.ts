import { type Reader, reader } from '@/core/data/reader';
import type { SideData } from '@/shell/nav/records';
import { isLate, urgency } from '../base/dates';
import { type MeetingRef, type MeetingTask, readTask } from '../base/records';

export type MyTask = MeetingTask & { pid: number };
type TaskProject = { id: number; number?: string | null; name: string };

/** GET `/api/meetings.php?a=mine` */
export type MyTasksReply = {
  tasks: MyTask[];
  /** In the order in which they are listed. */
  projects: TaskProject[];
  /** By id. */
  meetings: Record<string, MeetingRef>;
};

export const readMyTasks = reader<MyTasksReply>({ tasks: [readTask as Reader<MyTask>], projects: [], meetings: {} });

/** Whether the project's menu leads to its meetings; as long as nobody knows, it does. */
export function hasMeetings(side: SideData | null, pid: number) {
  const groups = side?.projects.find(({ id }) => id === pid)?.groups;
  return !groups || groups.some(({ items }) => items.some(({ href }) => href?.startsWith('/meetings.php')));
}

export const FILTERS = ['open', 'late', 'done'] as const;
export type TaskFilter = (typeof FILTERS)[number];

const FITS: Record<TaskFilter, (task: MyTask) => boolean> = {
  open: ({ status }) => status !== 'done',
  late: isLate,
  done: ({ status }) => status === 'done',
};

export const tasksIn = ({ tasks }: MyTasksReply, filter: TaskFilter) => tasks.filter(FITS[filter]);

/** What is late stands first in each project, then what is due next. */
export function byProject(reply: MyTasksReply, filter: TaskFilter) {
  const sorted = tasksIn(reply, filter).sort((a, b) =>
    urgency(a) < urgency(b) ? -1 : urgency(a) > urgency(b) ? 1 : 0,
  );
  return reply.projects
    .map(project => ({ project, tasks: sorted.filter(({ pid }) => pid === project.id) }))
    .filter(({ tasks }) => tasks.length);
}

/** The last 60, the latest first. */
export const lastDone = (reply: MyTasksReply) =>
  tasksIn(reply, 'done')
    .sort((a, b) => ((a.done_at ?? '') < (b.done_at ?? '') ? 1 : -1))
    .slice(0, 60);
