import { type Figure, orBlank, reader } from '@/core/data/reader';
import type { SiteHref } from '@/shell/nav/records';

export type Flag = boolean | Figure;

/** An attachment, as the server keeps it. */
export type MeetingFile = {
  id: string;
  name: string;
  size?: Figure;
  /** "30": until 30 days after the task is done; "1g": a day; "kal": for good. */
  keep?: string | null;
  expires_at?: string | null;
  /** 1 when the server has removed it. */
  gone?: Figure;
};

type SubTask = readonly [text: string, isDone: Flag];

export type TaskEvent = {
  t: string;
  /** With its time of day; else only the day, in `d`. */
  at?: string | null;
  d?: string | null;
  by?: string | null;
  k?: string | null;
  c?: string | null;
};

/** Something that a meeting has given somebody to do; it may also stand without a meeting. */
export type MeetingTask = {
  id: string;
  no: string;
  title: string;
  desc?: string | null;
  status: 'open' | 'prog' | 'done';
  due?: string | null;
  /** How often it was postponed. */
  post?: Figure;
  late_in?: Flag;
  /** How long before its day a mail reminds of it: "d1+late". */
  reminder?: string | null;
  who?: string | null;
  who_id?: Figure;
  /** The code of a topic. */
  topic?: string | null;
  meeting_id?: Figure;
  subs: SubTask[];
  files: MeetingFile[];
  table: string[][];
  /** The oldest first. */
  hist: TaskEvent[];
  notes?: string | null;
  ncr?: { url: SiteHref; code?: string | null } | null;
  /** The user answers for it. */
  mine?: Flag;
  created_by?: string | null;
  created_at?: string | null;
  done_at?: string | null;
  late_note?: string | null;
};

export const readTask = reader<MeetingTask>({
  no: orBlank,
  title: orBlank,
  subs: [],
  files: [],
  table: [[]],
  hist: [],
});

export type MeetingTopic = { code: string; name: string; color: string };

/** What a task shows of its meeting. */
export type MeetingRef = { id: number; no: string; kind: string; date: string; closed?: Flag };

export type TaskMember = {
  id: number;
  name: string;
  /** Says that he is absent, and until when. */
  away?: string | null;
};

/** A task with what is needed to work on it. Without a task the user may not see it. */
export type TaskContext = {
  task?: MeetingTask | null;
  meeting?: MeetingRef | null;
  topics: MeetingTopic[];
  members: TaskMember[];
  /** Leads the meetings of the project. */
  manager?: Flag;
  sees_all?: Flag;
  /** The server's day. */
  today?: string;
  pid: number;
  project?: { number?: string | null; name: string } | null;
  /** The reply to a change that took the task away. */
  deleted?: Flag;
};

export const readContext = reader<TaskContext>({ task: readTask, topics: [], members: [] });

/** A change of a task, as the server takes it. */
export type TaskOp =
  | { op: 'status'; status: MeetingTask['status']; done_on?: string }
  | { op: 'postpone'; date: string; reason: string }
  | { op: 'edit'; who_id?: number; due?: string; topic?: string; title?: string; desc?: string }
  | { op: 'reminder'; reminder: string }
  | { op: 'subs'; subs: SubTask[] }
  | { op: 'update'; text: string }
  | { op: 'delete' };
