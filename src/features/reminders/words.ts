import { addDays, dayOfWeek, fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { Reminder, ReminderList } from './records';

/** "Tomorrow 08:00", "Mo 04.03. 08:00 TR", seen from the server's day. */
export function when(value: string | null | undefined, today: string, zone?: string | null) {
  if (!value) return '';
  const day = value.slice(0, 10);
  const near: Record<string, string> = {
    [today]: 'rem.today',
    [addDays(today, 1)]: 'rem.tomorrow',
    [addDays(today, -1)]: 'rem.yesterday',
  };
  const key = near[day];
  const name = key ? wt(key) : `${wt(`rem.wd${dayOfWeek(day) || 7}`)} ${fmtDM(day)}`;
  return [name, value.slice(11, 16), zone].filter(Boolean).join(' ');
}

export const roleNames = ({ roles }: Reminder, list: Pick<ReminderList, 'roles'>) =>
  roles.map(key => list.roles.find(role => role.k === key)?.l ?? (wt(`role.${key}`) || key));
