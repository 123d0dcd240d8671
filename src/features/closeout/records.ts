import { reader } from '@/core/data/reader';
import { isYes } from '@/core/figures';
import type { Lang } from '@/core/texts';
import type { SiteHref } from '@/shell/nav/records';

/** What is still to be done in a project that is or will be completed, in numbers. */
export type FollowUpCounts = { rest: number; defect: number; tasks: number };

/** A condition for completing a project. */
export type CloseCheck = { key?: string; label: string; detail?: string; ok: boolean; url?: SiteHref };

/** Under which circumstances a project was completed. */
export type CompletionMemo = {
  at?: string;
  by?: string;
  /** What wasn't met. */
  must: CloseCheck[];
  warn: CloseCheck[];
  reason?: string;
};

/** GET `/api/kapanis.php?a=checks` */
export type CloseOutData = {
  completed: boolean;
  completed_at?: string;
  phase: string;
  /** The server's day. */
  today: string;
  /** Language of the final report. */
  fin_lang?: Lang | null;
  notes?: string | null;
  can: boolean;
  can_reopen: boolean;
  can_delete: boolean;
  must: CloseCheck[];
  warn: CloseCheck[];
  open_warn: number;
  /** The end of the workshop's part: whether it is reached, and whether the workshop is kept open all the same. */
  sh?: { done: boolean; keep: boolean; pct?: number; wait: number };
  cm?: CompletionMemo;
  fu?: FollowUpCounts;
  /** Records that stand against deleting the project. */
  found: string[];
};

export const readCloseOut = reader<CloseOutData>({
  must: [],
  warn: [],
  sh: reader<NonNullable<CloseOutData['sh']>>({ done: isYes, keep: isYes }),
  cm: reader<CompletionMemo>({ must: [], warn: [] }),
  found: [],
});

/** The reply to completing, reopening and deleting. */
export type CloseOutReply = { go?: SiteHref };

/** GET `/proje_ozeti.php?json=1`, with texts in the user's language. */
export type SummaryCardData = {
  /** Of the project's documents. */
  lang?: Lang | null;
  completed: boolean;
  end?: string;
  /** The viewer sees all of it, and may open the project at `home`. */
  full: boolean;
  home?: SiteHref;
  kpis: { k: string; v: string; s?: string; bad?: boolean }[];
  title: string;
  rows: { k: string; v: string; red?: boolean }[];
  fu?: FollowUpCounts;
  /** May open the list of remaining points. */
  rest_read: boolean;
  notes?: string;
  /** There are finance figures for the internal PDF. */
  money: boolean;
};

export const readSummaryCard = reader<SummaryCardData>({ kpis: [], rows: [] });
