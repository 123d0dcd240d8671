import { addDays, dayOfWeek, nowHM, today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import type { Fault } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { Reminder } from './records';

export const FREQUENCIES = ['weekly', 'daily', 'monthly', 'once'] as const;

export const ZONES = [
  ['Europe/Istanbul', 'rem.tz_tr'],
  ['Europe/Berlin', 'rem.tz_de'],
] as const;

export const LAST_DAY = 31;

const NEW = {
  title: '',
  note: '',
  freq: 'weekly' as Reminder['freq'],
  weekdays: [1],
  month_day: 1,
  once_date: '',
  at_time: '08:00',
  tz: 'Europe/Istanbul',
  start_date: '',
  end_date: '',
  scope: 'personal' as Reminder['scope'],
  pid: 0,
  users: [] as number[],
  roles: [] as string[],
  active: true,
};

export type ReminderForm = typeof NEW;

/** What the schedule in words tells. */
export const SCHEDULE = [
  'freq',
  'weekdays',
  'month_day',
  'once_date',
  'at_time',
  'tz',
  'start_date',
  'end_date',
] as const;

export const newReminder = (scope: Reminder['scope'], pid: number, tz?: string | null): ReminderForm => ({
  ...NEW,
  scope,
  pid,
  tz: tz || NEW.tz,
});

export const reminderForm = (item: Reminder): ReminderForm => ({
  title: item.title,
  note: item.note ?? '',
  freq: item.freq,
  at_time: item.at_time,
  tz: item.tz,
  weekdays: item.freq === 'weekly' ? [...item.weekdays] : NEW.weekdays,
  month_day: toNumber(item.month_day) || 1,
  once_date: item.once_date ?? '',
  start_date: item.start_date ?? '',
  end_date: item.end_date ?? '',
  scope: item.scope,
  pid: toNumber(item.pid),
  users: item.users,
  roles: item.roles,
  active: item.active,
});

/** "2030-05-03 14:07" where the reminder lives; a phone that doesn't know the zone takes its own. */
export function clockIn(timeZone: string, now = new Date()) {
  try {
    const time = now.toLocaleTimeString('sv-SE', { timeZone, hour: '2-digit', minute: '2-digit' });
    const there = `${now.toLocaleDateString('sv-SE', { timeZone })} ${time}`;
    if (/^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(there)) return there;
  } catch {}
  return `${today(now)} ${nowHM(now)}`;
}

/** In a month without its day it comes on the last one. */
function comesOn({ freq, weekdays, month_day }: ReminderForm, day: string) {
  if (freq === 'weekly') return weekdays.includes(dayOfWeek(day) || 7);
  const isLast = addDays(day, 1).endsWith('-01');
  return freq !== 'monthly' || Number(day.slice(8)) === month_day || (isLast && month_day > Number(day.slice(8)));
}

const outOfRange = () => t('Seçilen sürede hiç gelmezdi. Lütfen tarihleri kontrol edin.');

/** Why it would never come; empty when it does. */
export function neverFault(form: ReminderForm, now: string): string {
  const { freq, once_date, at_time, start_date, end_date } = form;
  const first = freq === 'once' ? once_date : start_date;
  const last = freq === 'once' ? once_date : end_date;
  if ((end_date && first > end_date) || (last && last < start_date)) return outOfRange();
  if (!last) return '';
  const isOver = (day: string) => !!at_time && `${day} ${at_time}` <= now;
  if (isOver(last)) return t('Bu zaman geçti, hatırlatma hiç gelmezdi.');
  // Whatever comes at all comes within a month.
  const next = Array.from({ length: LAST_DAY }, (_, i) => addDays(first > now ? first : now.slice(0, 10), i));
  return next.some(day => day <= last && !isOver(day) && comesOn(form, day)) ? '' : outOfRange();
}

/** What is missing; null when it can be sent. */
export function reminderFault(form: ReminderForm): Fault | null {
  const { title, freq, weekdays, once_date, scope, pid, users, roles } = form;
  if (!title.trim()) return ['rem.e_title'];
  if (freq === 'weekly' && !weekdays.length) return ['rem.e_days'];
  if (freq === 'once' && !once_date) return ['rem.e_date'];
  if (scope === 'personal') return null;
  if (!pid) return ['rem.e_proj'];
  return users.length || roles.length ? null : ['rem.e_to'];
}

export const reminderBody = ({ users, roles, active, ...form }: ReminderForm, id?: string) => ({
  ...form,
  title: form.title.trim(),
  note: form.note.trim(),
  ...(id && { id, active }),
  ...(form.scope === 'project' && { users, roles }),
});
