import { type Figure, reader } from '@/core/data/reader';

/** `steel_productivity`: hours booked between two days; `area` is "imalat" or "montaj". */
export type ProductivityReply = { areas: { area: string; hours: Figure }[] };

export const readProductivity = reader<ProductivityReply>({ areas: [] });

/** A row of `steel_progress_history`. */
export type ProgressChange = {
  id: string | number;
  changed_at: string;
  work_date?: string | null;
  group_id?: string | null;
  position_id?: string | null;
  /** One key, or several joined by commas. */
  step_key: string;
  old_pct?: Figure;
  new_pct?: Figure;
  source?: string | null;
  changed_by?: string | null;
  reason?: string | null;
};

export type ProgressHistoryReply = { rows: ProgressChange[] };

export const readProgressHistory = reader<ProgressHistoryReply>({ rows: [] });

/** `steel_reclassify_types` with `preview`. */
export type ReclassifyPreview = {
  changes: number;
  total: number;
  /** Positions of each type afterwards. */
  counts: Record<string, number>;
  sample: { pos_no: string; text: string; from: string; to: string }[];
};

export const readReclassifyPreview = reader<ReclassifyPreview>({ counts: {}, sample: [] });

/** `steel_reclassify_types` without it. */
export type ReclassifyReply = { changed: number; total: number };

/** `steel_tracking_snapshot`: what an exported tracking sheet held. */
export type TrackingSnapshot = { token: string; payload: Record<string, unknown>; row_count: number };
