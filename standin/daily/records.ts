import type { DayEntry } from '@/features/daily/day/records';
import type { Area } from '@/steel/records';
import type { Person } from '../people/records';

/** A day has a record for each area; in a workshop of two companies for each of them, and for each extra request. */
export type DayKey = {
  work_date: string;
  area: Area;
  /** The company of the crew; empty where all book together. */
  site: string;
  /** The request for extra work; empty for the main one. */
  sub: string;
};

/** What a foreman has booked. */
export type Day = DayKey & {
  /** It counts in either state. */
  status: 'saved' | 'approved';
  saved_at: string;
  saved_by: string;
  saved_for?: string;
  approved_by?: string;
  note: string;
  /** By worker: how long he was there. */
  worker_hours: Record<string, number>;
  /** What he did, as far as his hours are split. */
  entries: DayEntry[];
  /** Entered with its whole week, and can be changed so. */
  bulk?: boolean;
  /** Of the request that saved it last. */
  client_key?: string;
};

export type Job = Omit<DayEntry, 'worker_id' | 'hours'>;

/** Someone and his hours. */
export type Shift = [person: Person, hours: number];
