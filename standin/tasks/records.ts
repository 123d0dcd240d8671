import type { MeetingTask } from '@/features/tasks/base/records';

export type Task = {
  id: string;
  /** "A-112" */
  no: string;
  pid: number;
  title: string;
  desc: string;
  /** Who answers for it, by the id of his account. */
  who: number;
  /** Empty when it has no date. */
  due: string;
  status: 'open' | 'prog' | 'done';
  done_at?: string;
  /** The meeting where it was given; 0 for none. */
  meeting_id: number;
  topic: string;
  /** The id of the risk that it is to lower. */
  risk?: number;
  created_by: string;
  created_at: string;
} & Partial<Pick<MeetingTask, 'reminder' | 'subs' | 'files' | 'table' | 'hist' | 'notes' | 'ncr' | 'late_note'>> & {
    /** How often it was postponed. */
    post?: number;
  };
