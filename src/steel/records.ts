import { type Figure, optional, reader } from '@/core/data/reader';

/** The workshop or the construction site. */
export type Area = 'shop' | 'site';

/** Missing counts as "imalat". */
export type Phase = 'satinalma' | 'imalat' | 'kaplama' | 'saha';

/** A production step; with a `parent_key` it is a sub-step of that step. */
export type WorkStep = {
  step_key: string;
  parent_key?: string | null;
  phase?: Phase | '' | null;
  name_tr?: string | null;
  name_de?: string | null;
  name_en?: string | null;
  /** Among the top steps, or among the sub-steps of one step. */
  weight_pct?: Figure;
  /** Only 1 makes the step active. */
  is_active?: Figure;
  /** 0 takes the step out of the scope of every part; missing leaves it in. */
  scope_default?: Figure;
  color?: string | null;
};

export type ProductType = {
  type_key: string;
  name_tr?: string | null;
  name_de?: string | null;
  name_en?: string | null;
  /** "kg", "m2", "m" or "adet" (pieces); missing counts as "kg". */
  unit?: string | null;
  /** "saha" for what is made on site only. */
  scope_area?: string | null;
  /** Only 0 makes the type inactive. */
  is_active?: Figure;
  /** Share of the whole project set by hand, in %. */
  project_weight_pct?: Figure;
  /** Planned hours per unit of quantity. */
  norm_hours?: Figure;
  norm_hours_shop?: Figure;
  norm_hours_site?: Figure;
  kg_per_unit?: Figure;
  color?: string | null;
  fields_json?: string | null;
  sort_order?: Figure;
};

/** Stage codes compare as text. */
export type SteelStage = {
  id?: string | number;
  code: string | number;
  name?: string | null;
  color?: string | null;
  start_date?: string | null;
  end_date?: string | null;
  sort_order?: Figure;
  /** Booked on it so far. */
  actual_hours?: Figure;
};

/** In the crew of a stage: `area` is "imalat" (workshop) or "montaj" (site). Ids compare as text. */
type StageWorker = { stage_code: string | number; area: string; worker_id: string | number };

export type Worker = {
  id: string | number;
  name?: string | null;
  role_id?: string | number | null;
  role_name?: string | null;
  /** Only 0 makes him inactive. */
  active?: Figure;
};

type WorkerRole = {
  id: string | number;
  name?: string | null;
  name_tr?: string | null;
  name_de?: string | null;
  name_en?: string | null;
};

type PlanDates = {
  plan_start?: string | null;
  plan_end?: string | null;
  /** Fabrication and erection. */
  fab_start?: string | null;
  fab_end?: string | null;
  mont_start?: string | null;
  mont_end?: string | null;
};

/** A line of the bill of materials. */
export type Position = PlanDates & {
  id: string;
  group_id?: string | null;
  /** The imported parts list it came from. */
  stueckliste_id?: string | null;
  pos_no?: string | null;
  assembly?: string | null;
  profile?: string | null;
  description?: string | null;
  material?: string | null;
  zone?: string | null;
  note?: string | null;
  stage?: string | number | null;
  type_key?: string | null;
  /** Pieces; length, area and unit weight are those of one. */
  qty?: Figure;
  length_mm?: Figure;
  area_m2?: Figure;
  /** Share of the whole project set by hand, in %. */
  weight_pct_manual?: Figure;
  weight_unit_kg?: Figure;
  weight_total_kg?: Figure;
  cut_incl?: Figure;
  /** "boya" (paint), "galvaniz", "yok" (none); empty takes the project's. */
  coating?: string | null;
  /** JSON texts: a list of step keys, an object, a list of texts. */
  steps_off_json?: string | null;
  params_json?: string | null;
  tags_json?: string | null;
};

/** An assembly: its positions are tracked as one unit. */
export type AssemblyGroup = PlanDates & {
  id: string;
  code?: string | null;
  name?: string | null;
  type_key?: string | null;
  stage?: string | number | null;
  zone?: string | null;
  coating?: string | null;
  /** Assemblies. */
  qty?: Figure;
  /** Set by hand; other than 0 they replace the sums over the positions. */
  scope_kg?: Figure;
  scope_qty?: Figure;
  pos_count?: Figure;
  weight_pct_manual?: Figure;
  steps_off_json?: string | null;
  tags_json?: string | null;
};

/** An imported parts list. */
export type Stueckliste = {
  id: string;
  name?: string | null;
  drawing_no?: string | null;
  revision?: string | null;
  page_count?: Figure;
  total_kg?: Figure;
  created_at?: string | null;
  created_by?: string | null;
};

/** Parts that leave the workshop together: to the site ("sevkiyat", also when empty) or to a coater ("kaplama"). */
export type PackList = {
  id: string;
  kind?: string | null;
  no?: string | null;
  name?: string | null;
  ship_date?: string | null;
  truck?: string | null;
  status?: string | null;
  firm?: string | null;
  spec?: string | null;
  return_date?: string | null;
  /** "2030-05-03 14:07" */
  received_at?: string | null;
  received_by?: string | null;
  delivery_note_no?: string | null;
  receipt_note?: string | null;
};

export type PackListItem = {
  position_id: string;
  qty?: Figure;
  note?: string | null;
  /** "ok", "missing", "damaged"; empty while not received. */
  recv_status?: string | null;
};

/** By record id, then by step key. */
export type ByStep<T> = Record<string, Record<string, T>>;

/** The first element is the day of the change. */
export type HistoryEntry = [day: string | null, ...rest: unknown[]];

export type ProgressMaps = {
  progress?: ByStep<Figure>;
  /** When each step was finished. */
  progress_dates?: ByStep<string | null>;
  progress_start?: Record<string, string | null>;
  progress_hist?: ByStep<HistoryEntry[]>;
};

type GroupProgressMaps = { [K in keyof ProgressMaps as `group_${K}`]: ProgressMaps[K] };

export type SteelProject = {
  name?: string | null;
  quoteLabour?: Figure;
  quoteMaterial?: Figure;
  meta?: { priceUnit?: string | null; [setting: string]: unknown } | null;
};

/** `steel_get_all`: everything a steel project has. Whatever is missing counts as empty. */
export type SteelBaseReply = ProgressMaps &
  GroupProgressMaps & {
    steps?: WorkStep[];
    types?: ProductType[];
    stages?: SteelStage[];
    positions?: Position[];
    groups?: AssemblyGroup[];
    listen?: Stueckliste[];
    packlists?: PackList[];
    /** By the id of their list. */
    packlist_items?: Record<string, PackListItem[]>;
    project?: SteelProject | null;
    meta?: { steel_progress_variant?: string | null; steel_default_coating?: string | null } | null;
    /** "", "rozuve" or "manual". */
    steel_progress_variant?: string | null;
    /** The project's progress when the server decides it. */
    progress_pct?: Figure;
    /** Where this user may enter progress; missing means everywhere. */
    progress_phases?: Phase[] | null;
    /** Only false denies. */
    can_edit?: boolean;
    can_progress?: boolean;
    /** Working days in a week, hours in a day. */
    work_days?: Figure;
    work_hours?: Figure;
    weekly_hours?: WeeklyHeads[];
    manpower?: PlannedHeads[];
    roles?: WorkerRole[];
    workers?: Worker[];
    stage_workers?: StageWorker[];
  };

export const readSteel = reader<SteelBaseReply>({
  steps: [],
  types: [],
  stages: [],
  positions: [],
  groups: [],
  listen: [],
  packlists: [],
  packlist_items: { each: [] },
  project: reader<SteelProject>({ meta: {} }),
  progress: {},
  progress_dates: {},
  progress_start: {},
  progress_hist: {},
  group_progress: {},
  group_progress_dates: {},
  group_progress_start: {},
  group_progress_hist: {},
  progress_phases: optional([]),
  weekly_hours: [],
  manpower: [],
  roles: [],
  workers: [],
  stage_workers: [],
});

/** People who worked in a week: `yw` is the year and the two-digit week, "203018". */
type WeeklyHeads = { area: string; yw: string | number; heads: Figure };

/** People planned for a week: `area` "site" or the workshop, `week` as in "2030-18". */
export type PlannedHeads = { area: string; week: string; planned: Figure };

/** One step value of a position or a group. Without the field `done_at` the server keeps the date it has. */
export type ProgressItem = ({ position_id: string } | { group_id: string }) & {
  step_key: string;
  pct: number;
  work_date: string;
  done_at?: string | null;
  /** Why a value went down. */
  reason?: string;
  /** What the user saw before the change: tells the server whether someone else was faster. */
  base_pct?: number | null;
};

/** `steel_save_progress`, `steel_save_group_progress`. */
export type ProgressBody = { items: ProgressItem[]; source?: string; token?: string };

/** What the server did not save; the lists hold texts ready to show. */
export type ProgressSaveReply = {
  skipped_n?: number;
  skipped?: string[];
  /** Quality steps, which only quality staff may enter. */
  skipped_lock?: string[];
  /** Held back by an open non-conformance report. */
  skipped_ncr?: string[];
  /** Steps changed by someone else meanwhile: only their number is certain. */
  conflicts?: unknown[];
};

/** `steel_save_positions`: lists and objects instead of their JSON texts. */
export type PositionForm = Omit<Position, 'tags_json' | 'params_json'> & {
  tags?: string[];
  params?: Record<string, unknown>;
};

/** `steel_save_group`: a new group has an empty id. */
export type GroupForm = Omit<AssemblyGroup, 'tags_json' | 'steps_off_json'> & {
  unit?: string;
  tags?: string[];
  steps_off?: string[];
};
