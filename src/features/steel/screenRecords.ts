import { type Figure, optional, reader } from '@/core/data/reader';
import type { WorkStep } from '@/steel/records';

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

export type ProjectScope = 'full' | 'shop' | 'site' | 'repair';

/** A step with the number of its uses; one in use can't be removed. */
export type EditedStep = WorkStep & { used?: Figure };

/** `/api/steps.php`. */
export type StepsReply = {
  project_type: string;
  scope: ProjectScope;
  steps: EditedStep[];
  kg_weighted: boolean | number;
  can_write: boolean;
};

export const readSteps = reader<StepsReply>({ steps: [] });

/** A change of scope that the user must confirm first. */
export type ScopeQuestion = { needs_confirm: true; used: number };

/** A link to the customer portal. */
export type ClientLink = {
  id: string | number;
  label?: string | null;
  /** Only "active" ones can be renewed or revoked. */
  state: string;
  lang?: string | null;
  /** Missing for old links, which are known by their `hint`. */
  url?: string | null;
  hint?: string | null;
  expires_on?: string | null;
  created_at?: string | null;
  created_by?: string | null;
  last_viewed_at?: string | null;
  views?: Figure;
  revoked_at?: string | null;
  revoked_by?: string | null;
};

export type ClientPortalConfig = {
  note?: string | null;
  end?: string | null;
  /** Only false hides the contact person. */
  contact?: boolean | null;
  contact_name?: string | null;
  contact_phone?: string | null;
  contact_mail?: string | null;
  /** The project manager, who stands for empty contact fields. */
  pm?: { name?: string | null; phone?: string | null; mail?: string | null };
};

/** `cl_create`, `cl_rotate`, `cl_revoke` of `/api/setup.php`; the last has no `new`. */
export type ClientLinksReply = {
  links?: ClientLink[];
  new?: { url: string; mail: { s: string; b: string } };
};

/** Without links, those that were there stay. */
export const readClientLinks = reader<ClientLinksReply>({ links: optional([]) });

/** `cl_settings`. */
export type ClientSettingsReply = { client_cfg?: ClientPortalConfig };
