import { type Figure, reader } from '@/core/data/reader';
import { COST_FIELDS, type CostChartData } from '@/shared/charts/costData';
import type { SiteHref } from '@/shell/nav/records';
import type { Area } from '@/steel/records';

type ByArea<T = Figure> = Partial<Record<Area, T>>;

/** `/api/overview.php?a=get`: how a project stands, as the viewer may see it. What he may not see is missing. */
export type ProjectOverview = {
  /** "steel" for a steel project. */
  project: { type: string };
  viewer?: {
    /** What his dashboard begins with. */
    focus?: string;
    /** "project" when that follows his role in this project. */
    focus_by?: string;
    project_role?: string | null;
    can_switch?: boolean | null;
  };
  can: { track?: boolean; hours?: boolean; insp?: boolean; buy?: boolean };
  /** The server's day. */
  today: string;
  week: { kw: number };
  /** Tiles and sections for each focus. */
  layout: { pm: Layout; [focus: string]: Layout | undefined };
  kpi: OverviewKpi;
  curves?: Curves | null;
  costs?: ProjectCosts | null;
  this_week?: ThisWeek | null;
  speed?: ProjectSpeed | null;
  issues?: Issues | null;
  recent?: RecentEvents | null;
  risks?: { red: number; yellow: number } | null;
  ncr_follow?: { n: number; w: number; f: number } | null;
};

export type Layout = { kpi: string[]; blocks: string[] };

export type OverviewKpi = {
  /** In %, weighted by product type. */
  pct?: Figure;
  /** What was planned to be done by today, in %. */
  plan_pct?: Figure;
  /** Progress of each phase, in %. */
  components: { key: string; pct: Figure }[];
  shop_pct?: Figure;
  site_pct?: Figure;
  kg_total?: Figure;
  kg_done?: Figure;
  area_kg_total?: ByArea;
  area_kg_done?: ByArea;
  units_total?: Figure;
  /** More is recorded on site than the workshop has made. */
  site_ahead?: boolean | number;
  /** Null while nobody has planned an end; missing where the end is none of the viewer's business. */
  plan_end?: string | null;
  forecast?: Forecast | null;
  /** How far the planned end has moved: later is positive. */
  slip_days?: Figure;
  hours_week?: (ByArea & { total?: Figure; plan?: Figure; erp_h?: Figure }) | null;
  /** Hours of the whole project: recorded here, and taken over from the company's books. */
  hours_src?: { sys?: Figure; erp?: Figure } | null;
  open?: {
    tasks?: Figure;
    tasks_late?: Figure;
    insp?: Figure;
    insp_late?: Figure;
    ncr?: Figure;
    ncr_late?: Figure;
  } | null;
  /** The progress that fills a part's bar; missing or 0 counts as 100. */
  cap?: Figure;
};

export type Forecast = {
  /** "done", "ok", "too_slow", "no_pace"; anything else: too little is recorded to tell. */
  state?: string;
  /** "plan" while the date is only the planned one. */
  basis?: string;
  date?: string | null;
  late?: boolean;
  days_late?: Figure;
  days_early?: Figure;
  /** In % per week: as it goes, and as it would have to go. */
  pace_week?: Figure;
  need_week?: Figure;
};

/** `k` is the week as in "2030-07". */
export type CurveWeek = { kw: number; yr: number; k: string };

export type Curves = {
  weeks: CurveWeek[];
  /** The current week's place among them. */
  today_idx?: number | null;
  /** Events, by the place of their week. */
  marks: { i: number; label?: string | null }[];
  /** In %. */
  progress?: PlanActual | null;
  /** Summed up from the first week on. */
  hours?: PlanActual | null;
};

/** By week. */
type PlanActual = { plan: Figure[]; actual: Figure[] };

export type ProjectCosts = CostChartData & {
  total?: Figure;
  budget_total?: Figure;
  labour_split?: LabourSplit | null;
  /** Hours that wait for approval, and what they will cost. */
  wait?: { hours?: Figure; cost?: Figure } | null;
};

type LabourSplit = {
  /** No hourly rate at all is set. */
  no_rate?: boolean;
  /** Hours without a rate. */
  missing: { company: string; area: string; hours: Figure }[];
  any_rate?: boolean;
  /** By company. */
  hours?: { tavik_tr?: ByArea; tavik_de?: ByArea };
};

export type ThisWeek = {
  kw: number;
  mon?: string | null;
  sun?: string | null;
  starts: WeekItem[];
  finishes: WeekItem[];
  lookahead_href?: SiteHref;
  /** People; `plan_src` is "setup" or where else the plan comes from. */
  crew?: ByArea<{ plan_src?: string; plan?: Figure; actual?: Figure; hours?: Figure }>;
  late_start?: Figure;
  late_finish?: Figure;
};

export type WeekItem = {
  /** "stage", "part", or "sch" for an entry of the schedule. */
  kind: string;
  /** A milestone of the schedule. */
  ms?: boolean;
  label?: string | null;
  descr?: string | null;
  /** Parts of a stage. */
  n?: Figure;
  kg?: Figure;
  date?: string | null;
  done?: boolean;
  pct?: Figure;
  href?: SiteHref;
};

/** How much of a product type an hour of work brings; `speed` and `target` are per hour. */
export type SpeedRow = {
  area: Area;
  type: string;
  name?: string | null;
  /** "m2", "adet", "kg" …; empty counts as kg. */
  unit?: string | null;
  speed?: Figure;
  target?: Figure;
  qty?: Figure;
  hours?: Figure;
};

/** How hours without a product type are spread over the types. */
export type SpeedMode = 'off' | 'kg' | 'manual';

/** `split`: each row's share in %, by "type:area". */
type SpeedSettings = { mode?: SpeedMode; split: Record<string, Figure> };

export type ProjectSpeed = {
  cfg?: SpeedSettings | null;
  /** `ratio` is speed over target; `erp_off`: the company's books hold hours of the row that aren't spread. */
  rows: (SpeedRow & { ratio?: Figure; erp_off?: boolean })[];
  /** Hours without a product type. */
  pool?: ByArea;
  /** Those of them that come from the company's books. */
  erp_h?: ByArea;
  /** Those of them that stay general work. */
  general?: ByArea;
  can_edit?: boolean;
  href?: SiteHref;
};

export type IssueGroup = 'tasks' | 'insp' | 'ncr';
export type Issues = Partial<Record<IssueGroup, IssueList | null>>;

type IssueList = { open: Figure; late?: Figure; href?: SiteHref; items: IssueItem[] };

export type IssueItem = {
  no?: string | number | null;
  /** Of a task. */
  title?: string | null;
  /** Of an inspection or a non-conformity. */
  label?: string | null;
  who?: string | null;
  area?: string | null;
  descr?: string | null;
  /** "in_fix" while somebody works on it. */
  status?: string | null;
  due?: string | null;
  late?: boolean;
  href?: SiteHref;
};

export type RecentEvents = {
  /** Length of the window; missing counts as 14. */
  days?: number;
  items: RecentItem[];
  photos: { thumb: string; label?: string | null; at?: string | null; href?: SiteHref }[];
};

export type RecentItem = {
  /** "daily", "comment", "insp", "field", "delivery", "ship" … */
  kind: string;
  /** "shop", "site", "quality" or nothing. */
  area?: string | null;
  /** "ok", "nok" or nothing. */
  state?: string | null;
  title?: string | null;
  /** The day that a daily record is for. */
  day?: string | null;
  sub?: string | null;
  /** "2030-05-06 09:15" */
  at?: string | null;
  date_only?: boolean;
  href?: SiteHref;
  photos: { thumb: string; full: string }[];
};

const readLines = reader<PlanActual>({ plan: [], actual: [] });
const readIssues = reader<IssueList>({ items: [] });

export const readOverview = reader<ProjectOverview>(
  {
    layout: { each: reader<Layout>({ kpi: [], blocks: [] }) },
    kpi: reader<OverviewKpi>({ components: [] }),
    curves: reader<Curves>({ weeks: [], marks: [], progress: readLines, hours: readLines }),
    costs: reader<ProjectCosts>({ ...COST_FIELDS, labour_split: reader<LabourSplit>({ missing: [] }) }),
    this_week: reader<ThisWeek>({ starts: [], finishes: [] }),
    speed: reader<ProjectSpeed>({ cfg: reader<SpeedSettings>({ split: {} }), rows: [] }),
    issues: reader<Issues>({ tasks: readIssues, insp: readIssues, ncr: readIssues }),
    recent: reader<RecentEvents>({ items: [reader<RecentItem>({ photos: [] })], photos: [] }),
  },
  'project',
);
