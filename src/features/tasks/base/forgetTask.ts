import { forgetSheets } from '@/core/session/ownWork';

/** What was entered for a task that is deleted waits no more, among the user's own tasks or those of its project. */
export function forgetTask(pid: number, id: string) {
  forgetSheets<{ pid: number; id: string }>('tasks', task => task.pid === pid && String(task.id) === String(id));
  forgetSheets<{ id: string }>(`task ${pid}`, task => String(task.id) === String(id));
}
