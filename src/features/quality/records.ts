import { type Figure, reader } from '@/core/data/reader';
import { isYes } from '@/core/figures';

export type InspectionType = 'quality' | 'hse' | 'workshop_audit';

export type InspectionArea = 'shop' | 'site' | 'warehouse' | 'other';

/** "na": closed without a look at it, for instance because the part was no sample. */
export type InspectionStatus = 'open' | 'passed' | 'failed' | 'cancelled' | 'na';

export type FailureType = 'missing' | 'damage' | 'dimension' | 'welding' | 'assembly' | 'coating' | 'other';

/** "H": work stops until it is passed; "W": it may be watched; "R": papers are looked at. */
export type StagePoint = 'H' | 'W' | 'R';

/** Somebody who may be chosen. */
export type Person = { id: number; name: string };

/** Under which conditions was measured; in °C and %, as typed. `dew` is the dew point, `steel` the surface. */
export type MeasuringConditions = {
  instr?: string | null;
  temp?: string | null;
  rh?: string | null;
  dew?: string | null;
  steel?: string | null;
};

/** A check of one part, or with `is_area` an audit of a place. */
export type Inspection = InspectionOutcome & {
  id: number;
  /** Shown as "D-17". */
  seq: number;
  type: InspectionType;
  type_label?: string | null;
  is_area?: boolean;
  area: InspectionArea;
  area_label?: string | null;
  /** Where in the area. */
  location?: string | null;
  /** 0 or missing: an audit outside projects. */
  project_id?: number | null;
  pnum?: string | null;
  pname?: string | null;
  target_kind?: 'pos' | 'group' | null;
  target_id?: string | null;
  target_label?: string | null;
  /** The stage of the inspection plan. */
  stage_name?: string | null;
  stage_point?: StagePoint | '' | null;
  /** The stage asks for the measuring conditions. */
  stage_cond?: boolean;
  /** The part was picked as a sample. */
  sample?: boolean | number | string | null;
  /** Number of the lot that it was recorded with. */
  lot?: Figure;
  /** The failed inspection that this one repeats. */
  reinspect_of?: number | null;
  status: InspectionStatus;
  due_on?: string | null;
  assigned_by?: string | null;
  assigned_to?: number | null;
  assigned_to_name?: string | null;
  created_at: string;
  instructions?: string | null;
  checklist: InspectionItem[];
  /** All of them, those of the items too. */
  photos: string[];
  /** May record the result. */
  can_do?: boolean;
  /** May give it to somebody else, move its due date and cancel it. */
  can_manage?: boolean;
};

/** What a result adds to its inspection. */
export type InspectionOutcome = {
  done_by?: string | null;
  /** When it was made, and when that was entered: "2030-05-03 14:07". */
  done_at?: string | null;
  done_entered_at?: string | null;
  /** The server's words for an entry made later. */
  late_note?: string | null;
  result_note?: string | null;
  failure_type?: FailureType | '' | null;
  responsible?: string | null;
  /** The defect that a failed part led to; `defect_status` is "done" once it is mended. */
  field_report_id?: number | null;
  defect_status?: string | null;
  hse_incident_id?: number | null;
  meas?: MeasuringConditions | null;
};

export type InspectionItem = {
  text: string;
  text_de?: string | null;
  text_en?: string | null;
  /** Answered by a measured value in `unit`, within limits that belong to what is allowed. */
  meas?: boolean;
  unit?: string | null;
  min?: Figure;
  max?: Figure;
  value?: Figure;
  /** Null: not answered, or not applicable. */
  ok?: boolean | null;
  na?: boolean;
  /** What was found. */
  note?: string | null;
  /** What a finding of an audit leads to; empty: it is only recorded. */
  to?: 'ncr' | 'hse' | '' | null;
  owner_user_id?: number | null;
  owner_name?: string | null;
  due_on?: string | null;
  photos: string[];
  /** To be reported as a safety matter too. */
  hse?: boolean;
  /** The non-conformance and the safety record that came of it. */
  ncr?: string | null;
  hse_id?: number | null;
};

/** GET `/api/inspections.php?a=list`. Replies to changes bring some of its fields anew. */
export type InspectionList = {
  inspections: Inspection[];
  role: string;
  /** Shown by project. */
  manager_view?: boolean;
  groups: InspectionGroup[];
  stats?: InspectionStats | null;
  /** For inspections of parts. */
  projects: InspectionProject[];
  /** For audits; "tamamlandi" is a completed project. */
  projects_all: (InspectionProject & { phase?: string | null })[];
  checklists: StandardChecklist[];
  /** What the user may start himself, and assign to others. */
  self_types: InspectionType[];
  assign_types: InspectionType[];
  inspectors: (Person & { role?: string | null })[];
  /** The inspector to begin with. */
  inspector_first?: number | null;
  /** Who can be asked to mend something. */
  users: Person[];
  /** The server's day. */
  today: string;
  /** The user's last measuring conditions. */
  meas_draft?: MeasuringConditions | null;
  /** Missing doesn't deny it. */
  can_self?: boolean;
  can_assign?: boolean;
  can_sample?: boolean;
  can_dossier?: boolean;
  can_edit_lists?: boolean;
  can_itp?: boolean;
  /** Audits outside projects. */
  can_general?: boolean;
};

export type InspectionProject = { id: number; number?: string | null; name: string };

/** Group 0 holds what belongs to no project. */
export type InspectionGroup = InspectionProject & { client?: string | null; active?: boolean };

/** Counted by name: all inspections and the failed ones; by kind of failure: the failed ones. */
export type InspectionStats = {
  total: number;
  failed: number;
  by_project: Record<string, [total: number, failed: number]>;
  by_type: Record<string, number>;
  by_resp: Record<string, [total: number, failed: number]>;
};

/** `items_json` is a list of texts. */
export type StandardChecklist = { code: string; name: string; items_json?: string | null };

export const readInspection = reader<Inspection>({
  can_do: isYes,
  can_manage: isYes,
  checklist: [reader<InspectionItem>({ photos: [] })],
  photos: [],
});

export const readInspectionList = reader<InspectionList>(
  {
    inspections: [readInspection],
    groups: [],
    stats: reader<InspectionStats>({ by_project: {}, by_type: {}, by_resp: {} }),
    projects: [],
    projects_all: [],
    checklists: [],
    self_types: [],
    assign_types: [],
    inspectors: [],
    users: [],
  },
  'today',
);

/** POST `/api/inspections.php?a=result`. An audit sends no `result`: the server works it out from the items. */
export type InspectionResultBody = {
  id?: number;
  /** In place of the `id`, for an audit that the server may not have seen yet. */
  client_key?: string;
  result?: 'passed' | 'failed';
  checklist: InspectionResultItem[];
  failure_type?: FailureType | '';
  responsible?: string;
  note: string;
  /** "2030-05-03 14:07"; empty: when it arrives. */
  performed_at: string;
  meas?: MeasuringConditions;
  mine?: boolean | 1;
};

/** The server keeps the photos of items: a list sent along could miss one that has just arrived. */
export type InspectionResultItem = Omit<InspectionItem, 'photos'>;

/** What comes of a result, beside fields of the list. */
export type InspectionResultReply = {
  /** Of an audit. */
  status?: 'passed' | 'failed';
  /** How many non-conformances were opened. */
  ncr?: number | null;
  hse_incident_id?: number | null;
  /** Of a part: 100 or 0 when its quality step was set to that. */
  kal?: Figure;
  /** What the plan asks for next. */
  next?: { stage: string; seq: number } | null;
};

/** POST `/api/inspections.php?a=upload`: all photos of the inspection, and those just added. */
export type InspectionUploadReply = { photos: string[]; added: string[]; warning?: string | null };

export const readInspectionUpload = reader<InspectionUploadReply>({ photos: [], added: [] });

/** GET `/api/qual.php?a=itp`: at which stages parts are inspected, in a project or as a template for all of them. */
export type ItpPlan = {
  stages: ItpStage[];
  /** The production steps that a stage can follow. */
  steps: { key: string; name: string }[];
  can_edit?: boolean;
  source?: 'project' | 'template' | 'default' | null;
};

export type ItpStage = {
  /** Empty until it is first saved. */
  key: string;
  name: string;
  name_de?: string | null;
  name_en?: string | null;
  step_key?: string | null;
  area?: 'shop' | 'site' | '' | null;
  point?: StagePoint | '' | null;
  norm?: string | null;
  /** The checklist, one item a line. */
  lines?: string | null;
  lines_de?: string | null;
  lines_en?: string | null;
  /** The same as a list. */
  items: Pick<InspectionItem, 'text' | 'text_de' | 'text_en'>[];
  active?: boolean;
  /** Measuring conditions are recorded. */
  cond?: boolean;
  /** Once it is passed, the next stage opens by itself. */
  auto_next?: boolean;
};

const readStage = reader<ItpStage>({ items: [] });

/** Checklists may come as lists of their lines, too. */
const linesOf = (value: unknown) => (value === undefined || value === null ? null : [value].flat().join('\n'));

export const readItpPlan = reader<ItpPlan>({
  stages: [
    reply => {
      const stage = readStage(reply);
      const { lines, lines_de, lines_en } = stage;
      return { ...stage, lines: linesOf(lines), lines_de: linesOf(lines_de), lines_en: linesOf(lines_en) };
    },
  ],
  steps: [],
});
