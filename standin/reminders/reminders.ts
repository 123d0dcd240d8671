import type { Reminder } from '@/features/reminders/records';
import { addDays, lastWorkday, mondayOf, stamp, today } from '../days';
import { notify } from '../notifications/notifications';
import { HALL } from '../sample/projects';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import { hiddenFrom } from '../users/rights';
import { roleOf } from '../users/roles';

// reminders(state)                       all that somebody has asked for
// deliveries(state)                      each time that one went out, the oldest first
// recipientsOf(state, reminder)          whom it goes to, by now
// nextOf(reminder)                       when it is due next; empty for never
// deliver(state, reminder, isManual)     sends it
// waitingFor(state, user)                what has come to him and isn't done

export type StoredReminder = Pick<
  Reminder,
  'id' | 'title' | 'freq' | 'weekdays' | 'at_time' | 'tz' | 'scope' | 'users' | 'roles' | 'active'
> & {
  note: string;
  month_day: number;
  once_date: string;
  start_date: string;
  end_date: string;
  pid: number;
  by: number;
};

export type Delivery = {
  id: number;
  reminder: string;
  at: string;
  manual: boolean;
  people: { user: number; done_at: string; snooze_until: string }[];
};

export const NEW: Omit<StoredReminder, 'id' | 'title' | 'by'> = {
  note: '',
  freq: 'weekly',
  weekdays: [],
  month_day: 1,
  once_date: '',
  at_time: '08:00',
  tz: 'Europe/Berlin',
  start_date: '',
  end_date: '',
  pid: 0,
  scope: 'personal',
  users: [],
  roles: [],
  active: true,
};

export const reminders = store((): StoredReminder[] => [
  { ...NEW, id: 'r1', by: 2, title: 'Wochenbericht an den Bauherrn', weekdays: [5], at_time: '14:00', pid: HALL },
  {
    ...NEW,
    id: 'r2',
    by: 2,
    title: 'Kranprüfbuch kontrollieren',
    freq: 'daily',
    at_time: '07:30',
    pid: HALL,
    note: 'Eintrag des Kranführers von heute früh, mit Unterschrift.',
    scope: 'project',
    users: [3],
    roles: ['hse_officer'],
  },
  {
    ...NEW,
    id: 'r3',
    by: 1,
    title: 'Bürgschaft verlängern',
    freq: 'once',
    once_date: addDays(today(), 12),
    pid: HALL,
    scope: 'project',
    roles: ['project_manager'],
    active: false,
  },
]);

const sent = (id: number, reminder: string, at: string, users: number[]): Delivery => ({
  id,
  reminder,
  at,
  manual: false,
  people: users.map(user => ({ user, done_at: '', snooze_until: '' })),
});

/** The latest Friday that is over. */
const lastFriday = () => lastWorkday(mondayOf(addDays(today(), 2)));

export const deliveries = store((): Delivery[] => [
  sent(501, 'r1', `${lastFriday()} 14:00`, [2]),
  sent(502, 'r2', `${today()} 07:30`, [3, 5]),
]);

/** Who finds the reminders of a project in his menu. */
export const mayReceive = (user: Account, pid: number) =>
  !user.status && user.projects.includes(pid) && !hiddenFrom(user).includes('reminders');

export const recipientsOf = (state: State, { scope, by, pid, users, roles }: StoredReminder): Account[] =>
  state.users.filter(user =>
    scope === 'personal'
      ? user.id === by
      : mayReceive(user, pid) && (users.includes(user.id) || roles.includes(roleOf(user))),
  );

/** From 1 for Monday to 7. */
const weekdayOf = (day: string) => new Date(`${day}T12:00Z`).getUTCDay() || 7;

function isDueOn({ freq, weekdays, month_day, once_date, start_date, end_date }: StoredReminder, day: string) {
  if ((start_date && day < start_date) || (end_date && day > end_date)) return false;
  if (freq === 'once') return day === once_date;
  if (freq === 'weekly') return weekdays.includes(weekdayOf(day));
  const isLast = addDays(day, 1).endsWith('-01');
  return freq === 'daily' || Number(day.slice(8)) === month_day || (isLast && month_day > Number(day.slice(8)));
}

export function nextOf(reminder: StoredReminder) {
  for (let ahead = 0; ahead < 400; ahead++) {
    const at = `${addDays(today(), ahead)} ${reminder.at_time}`;
    if (at > stamp() && isDueOn(reminder, at.slice(0, 10))) return at;
  }
  return '';
}

/** Each ticks off his own. */
export const noticesOf = ({ id, people }: Delivery) => people.map(({ user }) => noticeOf(id, user));
export const noticeOf = (delivery: number, user: number) => `reminder ${delivery} ${user}`;

export function deliver(state: State, reminder: StoredReminder, manual: boolean) {
  const people = recipientsOf(state, reminder);
  const all = deliveries(state);
  const id = nextId(all);
  const waiting = people.map(user => ({ user: user.id, done_at: '', snooze_until: '' }));
  all.push({ id, reminder: reminder.id, at: stamp(), manual, people: waiting });
  for (const user of people) {
    notify(state, [user], {
      type: 'reminder',
      title: reminder.title,
      body: reminder.note,
      pid: reminder.pid,
      route: `/reminders.php?occ=${id}`,
      of: noticeOf(id, user.id),
    });
  }
  return people.length;
}

export const waitingFor = (state: State, { id }: Account) =>
  deliveries(state).filter(({ people }) => people.some(({ user, done_at }) => user === id && !done_at));
