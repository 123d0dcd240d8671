import { type Figure, reader } from '@/core/data/reader';

export type Reminder = {
  id: string;
  title: string;
  note?: string | null;
  /** The schedule in words. */
  sched: string;
  freq: 'weekly' | 'daily' | 'monthly' | 'once';
  /** From 1 for Monday to 7. */
  weekdays: number[];
  /** 31 is the last day of the month. */
  month_day?: Figure;
  once_date?: string | null;
  at_time: string;
  tz: string;
  start_date?: string | null;
  end_date?: string | null;
  /** For its writer alone, or for people of a project. */
  scope: 'personal' | 'project';
  pid?: Figure;
  project?: string | null;
  users: number[];
  roles: string[];
  /** Whom it goes to, by now. */
  rcp: number[];
  rcp_names: string[];
  active: boolean;
  next?: string | null;
  last?: { at: string; done: number; n: number } | null;
  /** It was made by an older rule. */
  legacy?: boolean;
  by?: string | null;
  can_edit?: boolean;
};

const readReminder = reader<Reminder>({ weekdays: [], users: [], roles: [], rcp: [], rcp_names: [] });

type ReminderMember = { id: number; name: string; role?: string | null; role_l?: string | null };

/** GET `/api/reminders.php?a=list&pid=…` */
export type ReminderList = {
  items: Reminder[];
  today: string;
  tz?: string | null;
  can_create?: boolean;
  members: ReminderMember[];
  roles: { k: string; l: string; n: number }[];
};

export const readList = reader<ReminderList>({ items: [readReminder], members: [], roles: [] });

/** A reminder that has come to the user, or will. */
export type ReminderOccurrence = {
  occ: number;
  title: string;
  note?: string | null;
  at: string;
  /** Short for its time zone. */
  tz_s?: string | null;
  project?: string | null;
  /** Who sent it, when it was somebody else. */
  from?: string | null;
  scope: Reminder['scope'];
  snooze_until?: string | null;
  done_at?: string | null;
  late?: boolean;
};

export type ReminderProject = { id: number; label: string; create?: boolean };

/** GET `/api/reminders.php?a=mine` */
export type MyReminders = {
  date: string;
  today: ReminderOccurrence[];
  upcoming: ReminderOccurrence[];
  own: Reminder[];
  projects: ReminderProject[];
  tz?: string | null;
};

export const readMine = reader<MyReminders>({ today: [], upcoming: [], own: [readReminder], projects: [] });

export type ReminderHistory = {
  occ: {
    at: string;
    manual?: boolean;
    people: { name: string; done_at?: string | null; snooze_until?: string | null }[];
  }[];
};

type Delivery = ReminderHistory['occ'][number];

export const readHistory = reader<ReminderHistory>({ occ: [reader<Delivery>({ people: [] })] });
