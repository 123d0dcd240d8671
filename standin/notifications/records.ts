import type { Words } from '../words';

export type NotificationType =
  'chat' | 'insp' | 'task' | 'task_due' | 'daily' | 'purchase' | 'defect' | 'hse' | 'reminder' | 'other';

export type Notification = {
  id: number;
  /** Whom it tells. */
  user: number;
  type: NotificationType;
  title: string;
  body: string;
  /** 0 when it belongs to no project. */
  pid: number;
  /** A link of the platform. */
  route: string;
  read: boolean;
  created_at: string;
  /** What it tells of, where that can be taken back. */
  of?: string[];
};

/** What users have typed is a text, what the platform says are words. */
export type Text = string | Words;

export type News = Pick<Notification, 'type'> & { title: Text; body?: Text; of?: string } & Partial<
    Pick<Notification, 'pid' | 'route'>
  >;
