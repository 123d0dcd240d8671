import { type Figure, optional, reader } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import {
  type Flag,
  type MeetingFile,
  type MeetingRef,
  type MeetingTask,
  type MeetingTopic,
  readTask,
  type TaskMember,
} from '../tasks/base/records';

export const KINDS = ['weekly', 'kickoff', 'client', 'coord'];

type ListedTask = Pick<MeetingTask, 'id' | 'no' | 'title' | 'who' | 'due' | 'status' | 'late_in'> & {
  /** The user may open it. */
  seen?: Flag;
};

/** A task as the minutes keep it. */
export type NotedTask = ListedTask & { table: string[][]; files: MeetingFile[] };

const readNoted = reader<NotedTask>({ table: [[]], files: [] });

/** Given in an earlier meeting, and still open. */
export type CarriedTask = ListedTask & { from?: string | null; from_id?: Figure };

/** What stands in the minutes. */
export type MeetingItem = {
  id: number;
  kind: 'task' | 'dec' | 'note';
  topic: string;
  text: string;
  table: string[][];
  files: MeetingFile[];
  /** Stays in view after the meeting. */
  pin?: Flag;
  task?: NotedTask | null;
  /** Who has pinned it, and when, where it belongs to no meeting. */
  by?: string | null;
  at?: string | null;
};

const readItem = reader<MeetingItem>({ table: [[]], files: [], task: readNoted });

export type Guest = { name: string; email: string };

/** What a meeting about a single risk begins with. */
export type RiskBriefing = {
  no?: string | null;
  title?: string | null;
  level?: string | null;
  cat?: string | null;
  score?: Figure;
  owner?: string | null;
  text?: string | null;
  data?: string | null;
  measure?: string | null;
  by?: string | null;
  at?: string | null;
};

export type Meeting = MeetingRef & {
  time?: string | null;
  /** Where it takes place online. */
  teams?: string | null;
  /** By the ids of their accounts. */
  people: number[];
  guests: Guest[];
  held_by_id?: Figure;
  held_by?: string | null;
  created_by?: string | null;
  created_at?: string | null;
  /** Empty while the minutes haven't gone out. */
  sent_at?: string | null;
  sent_by?: string | null;
  sent_lang?: string | null;
  /** False for one that has to stay. */
  can_delete?: Flag;
  items: MeetingItem[];
  carry: CarriedTask[];
  risk?: RiskBriefing | null;
};

/** A risk of the project, as far as meetings talk about it. */
export type MeetingRisk = {
  id: number;
  no: string;
  title: string;
  score?: Figure;
  owner?: string | null;
  measure?: string | null;
  status: string;
  created_at?: string | null;
  closed_at?: string | null;
  meeting_id?: Figure;
  tasks: Pick<MeetingTask, 'id' | 'no' | 'title' | 'who' | 'due' | 'status'>[];
};

export type Member = TaskMember & { role?: string | null };

/** GET `/api/meetings.php?a=boot`, and the reply to nearly every change. */
export type MeetingsBoot = {
  /** The earliest first. */
  meetings: Meeting[];
  /** Those that the user may see. */
  tasks: MeetingTask[];
  topics: MeetingTopic[];
  members: Member[];
  /** Names of those who have left the project, by id. */
  names: Record<string, string>;
  me: { id: number; name: string };
  /** The server's day. */
  today: string;
  /** Looks after topics and tasks. */
  manager?: Flag;
  /** Leads meetings; without it, whoever is a manager does. */
  can_run?: Flag;
  sees_all?: Flag;
  /** Pinned, but from no meeting. */
  pinned_free: MeetingItem[];
  /** Missing where meetings have nothing to do with risks. */
  risks?: MeetingRisk[] | null;
  /** He may write to the risk register. */
  risk_w?: Flag;
};

const readMeeting = reader<Meeting>({
  id: toNumber,
  people: [],
  guests: [],
  items: [readItem],
  carry: [],
});

export const readBoot = reader<MeetingsBoot>({
  meetings: [readMeeting],
  tasks: [readTask],
  topics: [],
  members: [],
  names: {},
  pinned_free: [readItem],
  risks: optional<MeetingRisk[]>([reader<MeetingRisk>({ tasks: [] })]),
});
