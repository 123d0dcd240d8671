import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { api } from '@/core/server/client';
import { type MeetingTask, readContext, type TaskContext, type TaskOp } from '../base/records';

export type TaskHost = {
  /** The task as it is by now. */
  look: () => Promise<TaskContext>;
  send: (op: TaskOp) => Promise<TaskContext | undefined>;
  /** The same, worked out from the task as it is when its turn comes; null for nothing to do. */
  sendOver: (change: (task: MeetingTask) => TaskOp | null) => Promise<TaskContext | undefined>;
  /** The same, if the task still stands as the user sees it: not when somebody has done or postponed it. */
  sendAsSeen: (
    shown: TaskContext,
    op: TaskOp,
    wanted: Partial<MeetingTask> | null,
  ) => Promise<TaskContext | null | undefined>;
};

/** A task and all that changes it, one request at a time. */
export function useTask(pid: number, id: string, onChange: (reply: TaskContext) => void) {
  const at = (action: string) => `/api/meetings.php?a=${action}&pid=${pid}`;
  const load = () => api<TaskContext>(`${at('task_get')}&id=${encodeURIComponent(id)}`).then(readContext);
  const query = useData(load, [pid, id], { offline: `task|${pid}|${id}` });
  const post = (op: TaskOp) => api<TaskContext>(at('task'), { id, ctx: 1, ...op }).then(readContext);

  async function change(request: () => Promise<TaskContext>) {
    const reply = await query.change(request, 'reply');
    if (reply) onChange(reply);
    return reply;
  }

  const host: TaskHost = {
    look: query.look,
    send: op => change(() => post(op)),
    sendOver: over =>
      change(async () => {
        const now = await load();
        const op = now.task && over(now.task);
        return op ? post(op) : now;
      }),
    async sendAsSeen(shown, op, wanted) {
      const send = () => change(() => post(op));
      const reply = await decide({ shown, look: query.look, find: ({ task }) => task ?? undefined, wanted, send });
      // It was done already, and nobody has told the lists.
      if (reply === null) onChange({ ...shown, deleted: op.op === 'delete' });
      return reply;
    },
  };
  return { query, host, takeReply: (reply: TaskContext) => change(async () => readContext(reply)) };
}
