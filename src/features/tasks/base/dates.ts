import { addDays, daysBetween, fmtDM, today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { MeetingTask } from './records';

/** From today; negative for a day that has passed. */
export const days = (day: string) => daysBetween(today(), day.slice(0, 10));

export const isLate = ({ status, due }: Pick<MeetingTask, 'status' | 'due'>) =>
  status !== 'done' && !!due && days(due) < 0;

/** Sorts what is late before the rest, and each by its day. */
export const urgency = (task: Pick<MeetingTask, 'status' | 'due'>) => `${isLate(task) ? 0 : 1} ${task.due || '9999'}`;

/** When mails remind of a task: so many days before its day, and daily once it is late. */
export const TASK_REMINDERS = ['d1+late', 'd2+late', 'day+late', 'd1', 'none'];

type Reminded = Pick<MeetingTask, 'status' | 'due' | 'reminder'>;

/** What the next mail is about, and whether that is urgent; null when there is none to come. */
export function reminderText({ status, due, reminder }: Reminded): { text: string; isHot: boolean } | null {
  const code = reminder || 'd1+late';
  if (status === 'done' || /^(none|legacy)$/.test(code) || !due) return null;
  const left = days(due);
  const isDaily = code.includes('late');
  if (left < 0) return isDaily ? { text: wt('meet.rem_daily'), isHot: true } : null;
  const lead = toNumber(/^d(\d)/.exec(code)?.[1]);
  if (left >= lead) {
    const day = addDays(due, -lead);
    const d = day === today() ? wt('meet.today') : fmtDM(day);
    return { text: wt('meet.rem_next', { d }), isHot: false };
  }
  if (!left) return { text: wt('meet.rem_lastday'), isHot: true };
  return isDaily ? { text: wt(`meet.rem.${code}`), isHot: false } : null;
}
