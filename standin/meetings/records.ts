import type { Guest, MeetingItem } from '@/features/meetings/records';

/** A decision or a note. What a meeting has given somebody to do is among the tasks. */
export type Entry = Pick<MeetingItem, 'id' | 'topic' | 'text' | 'table' | 'files'> & {
  kind: 'dec' | 'note';
  pin: boolean;
  by: string;
  at: string;
};

export type Meeting = {
  id: number;
  /** "B-05" */
  no: string;
  kind: 'weekly' | 'kickoff' | 'client' | 'coord';
  date: string;
  /** "09:00", or empty. */
  time: string;
  /** Where it takes place online. */
  teams: string;
  /** By the ids of their accounts. */
  people: number[];
  guests: Guest[];
  /** Who leads it, by the id of his account. */
  held_by: number;
  entries: Entry[];
  /** The id of the risk that it is about. */
  risk?: number;
  created_by: string;
  created_at: string;
  /** The minutes are written. */
  closed: boolean;
  /** When they went out, and in which language. */
  sent?: { at: string; by: string; lang: string };
};
