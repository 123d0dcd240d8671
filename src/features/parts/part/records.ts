import { type Figure, reader } from '@/core/data/reader';
import { t } from '@/core/texts';
import type { Phase } from '@/steel/records';

/** `/api/part.php?a=get`: a position or an assembly with everything about it. Several changes answer with it too. */
export type PartDetail = {
  unit: PartUnit;
  /** The steps that apply to it, top steps and sub-steps, in order. */
  steps: PartStep[];
  /** By step key. */
  pct: Record<string, StepValue>;
  prog: PartProgress;
  /** The server's day. */
  today: string;
  /** Notes and check results, newest first. */
  comments: PartComment[];
  reports: FieldReport[];
  inspections: PartInspection[];
  /** Non-conformances by what they were raised from: "insp:" or "fr:" and its id. */
  ncr: Record<string, PartNcr>;
  qual?: PartQuality | null;
  log: PartLogEntry[];
  work: PartWorkEntry[];
  ship: PartShipRef[];
  revs: PartRevNote[];
  /** How many of the `n` pieces are at each place. */
  loc?: { c?: Record<string, number> | null; n?: Figure } | null;
  /** Storage places that the project uses. */
  storage_areas: string[];
  /** Only false denies. */
  can_comment?: boolean;
  /** Check results, photos and defects. */
  can_check?: boolean;
  /** Other people's notes may be deleted. */
  can_moderate?: boolean;
  can_storage?: boolean;
  can_plan_fab?: boolean;
  can_plan_mont?: boolean;
};

type PartKind = 'pos' | 'group';

export type PartUnit = {
  id: string;
  kind: PartKind;
  label: string;
  descr?: string | null;
  type_name?: string | null;
  kg?: Figure;
  /** Pieces of a position. */
  qty?: Figure;
  material?: string | null;
  /** As the imported parts list names it. */
  assembly?: string | null;
  stage?: string | number | null;
  zone?: string | null;
  plan_start?: string | null;
  plan_end?: string | null;
  fab_start?: string | null;
  fab_end?: string | null;
  mont_start?: string | null;
  mont_end?: string | null;
  /** "saha" for what is made on site. */
  phase?: string | null;
  /** The assembly in which a position is tracked. */
  group?: { id: string; label: string } | null;
  members: PartMember[];
  /** The list of members may hold fewer. */
  member_count?: Figure;
  /** Why it was cancelled. */
  cancelled?: string | null;
  storage?: string | null;
  note?: string | null;
};

type PartMember = {
  id: string;
  pos_no?: string | null;
  profile?: string | null;
  qty?: Figure;
  weight_total_kg?: Figure;
};

export type PartStep = {
  key: string;
  name: string;
  /** Of a sub-step. */
  parent?: string | null;
  phase?: Phase | '' | null;
  quality?: boolean;
  /** Among the top steps, or within its parent. */
  weight?: Figure;
  color?: string | null;
};

export type StepValue = {
  pct?: Figure;
  done_at?: string | null;
  updated_at?: string | null;
  updated_by?: string | null;
};

type PartProgress = {
  done?: boolean;
  total?: Figure;
  /** Null without steps there. */
  shop?: Figure;
  site?: Figure;
  /** What a part reaches with all its steps done. */
  cap?: Figure;
};

export type PartArea = 'general' | 'shop' | 'site' | 'quality';

export type PartComment = {
  id: number;
  area: PartArea;
  check_result?: 'ok' | 'nok' | '' | null;
  body?: string | null;
  photos: string[];
  created_at: string;
  created_by?: string | null;
  mine?: boolean;
};

/** A defect, or a note from the site when it is of any other kind. */
export type FieldReport = {
  id: number;
  kind: string;
  /** "open" while a defect is open. */
  status?: string | null;
  body?: string | null;
  photos: { id: number | string }[];
  created_at: string;
  created_by?: string | null;
  done_at?: string | null;
  done_by?: string | null;
  done_note?: string | null;
};

export type PartInspection = {
  id: number;
  seq: number | string;
  status: string;
  area?: string | null;
  assigned_by?: string | null;
  assigned_to_name?: string | null;
  instructions?: string | null;
  due_on?: string | null;
  created_at: string;
  done_at?: string | null;
  done_by?: string | null;
  result_note?: string | null;
  failure_type?: string | null;
  responsible?: string | null;
  photos: string[];
  /** The defect that a failed inspection produced. */
  field_report_id?: number | null;
  /** The failed inspection that this one repeats. */
  reinspect_of?: number | null;
};

/** `origin` "ncr": the report was written from the non-conformance, not the other way round. */
export type PartNcr = { code: string; status: string; origin?: string | null };

export type PartQuality = {
  /** "project" when the project has an inspection plan. */
  itp?: string | null;
  stages: QualityStage[];
  /** Open ones; `via` names the group or position through which they touch this part. */
  ncr: { key: string; code: string; text?: string | null; via?: string | null }[];
  /** An open one holds the quality step and shipping. */
  locked?: boolean;
  can_inspect?: boolean;
  /** The stage that a new inspection begins with. */
  suggest?: string | null;
};

export type QualityStage = {
  key: string;
  name: string;
  seq?: number | string | null;
  by?: string | null;
  at?: string | null;
  status: string;
};

export type PartLogEntry = {
  /** Several are joined by commas. */
  step_key?: string | null;
  old_pct?: Figure;
  new_pct?: Figure;
  reason?: string | null;
  work_date?: string | null;
  changed_at: string;
  changed_by?: string | null;
};

export type PartWorkEntry = { date: string; area: string; name: string; hours?: Figure; step?: string | null };

/** A list on which the part left the workshop: to the site ("sevkiyat", also when empty) or to a coater. */
export type PartShipRef = {
  id: string;
  kind?: string | null;
  no?: string | null;
  name?: string | null;
  ship_date?: string | null;
  return_date?: string | null;
  truck?: string | null;
  firm?: string | null;
  status?: string | null;
  /** How many of a group's positions are on it. */
  n?: Figure;
};

export type PartRevNote = {
  rev_id: number;
  label: string;
  /** "onaylandi" when approved. */
  status?: string | null;
  text?: string | null;
  unit?: string | null;
  unit_kind?: string | null;
  disp?: string | null;
  /** Steps that go back to 0. */
  reset: string[];
  date?: string | null;
};

export const isPart = (reply: unknown) => !!(reply as Partial<PartDetail> | null | undefined)?.unit;

/** Fails for an answer without a part: the last one stays in view, and the user may try again. */
export function readPart(reply: unknown): PartDetail {
  if (!isPart(reply)) throw new Error(t('Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.', { s: 200 }));
  return readFields(reply);
}

const readFields = reader<PartDetail>({
  unit: reader<PartUnit>({ members: [] }),
  steps: [],
  pct: {},
  comments: [reader<PartComment>({ photos: [] })],
  reports: [reader<FieldReport>({ photos: [] })],
  inspections: [reader<PartInspection>({ photos: [] })],
  ncr: {},
  qual: reader<PartQuality>({ stages: [], ncr: [] }),
  log: [],
  work: [],
  ship: [],
  revs: [reader<PartRevNote>({ reset: [] })],
  loc: reader<NonNullable<PartDetail['loc']>>({ c: {} }),
  storage_areas: [],
});
