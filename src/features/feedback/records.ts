import { type Figure, reader } from '@/core/data/reader';
import type { SiteHref } from '@/shell/nav/records';

/** What a user has reported from the foot of a page. */
export type FeedbackRow = {
  id: number;
  /** One of `STATUSES`. */
  status: string;
  body: string;
  /** What the menu calls the page, and its link. */
  page?: string | null;
  url?: SiteHref | null;
  user_name: string;
  role_name?: string | null;
  /** Number and name of the project; missing when it is about none. */
  pno?: string | null;
  pname?: string | null;
  has_shot?: boolean;
  /** "phone", or whatever stands for a computer. */
  device?: string | null;
  created_at: string;
  updated_at?: string | null;
  /** For the administrator's eyes only. */
  admin_note?: string | null;
  /** What the writer was told. */
  reply?: string | null;
};

/** GET `/api/feedback.php?a=list` */
export type FeedbackList = {
  rows: FeedbackRow[];
  /** By status. */
  counts: Record<string, Figure>;
};

export const readFeedback = reader<FeedbackList>({ rows: [], counts: {} });
