import { reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';
import type { AbsencePeriod, Stage } from '../day/records';

type ByArea<T = number> = Record<Area, T>;

/** GET `/api/daily.php?a=week` */
export type DailyWeek = {
  mon: string;
  sun: string;
  kw: number;
  yr: number;
  /** The server's day. */
  today: string;
  days: WeekDay[];
  summary: WeekSummary;
  /** Companies of the group that work in the workshop. */
  sites: string[];
  /** Hours and people in the workshop, by day and company. */
  by_site: Record<string, Record<string, { h: number; n: number }>>;
  my_site?: string | null;
  can_approve?: boolean;
  /** Where the user may enter a whole week at once. */
  can_bulk?: Partial<ByArea<boolean>> | null;
  team: WeekWorker[];
  /** Hours entered that way, by area, worker and day. */
  bulk: Record<string, Record<string, Record<string, number>>>;
  /** All hours of the project by worker and day, also of extra work and in another area or company. */
  worked: Record<string, Record<string, number>>;
  /** Days that can't be entered so, by area, and in the workshop by company. */
  bulk_locked: Record<string, string[]>;
  bulk_locked_site: Record<string, string[]>;
  /** By area. */
  erp_cover: Record<string, { msg: string }>;
  /** By worker. */
  absent: Record<string, AbsencePeriod[]>;
  dup: DoubleBooking[];
  stages: Stage[];
  /** Hours of the week. */
  by_stage: SplitRow[];
  by_phase: SplitRow[];
  /** Hours of the whole project. */
  by_stage_project: SplitRow[];
  by_phase_project: SplitRow[];
  /** By type key. */
  type_names: Record<string, string>;
  project_total?: ProjectHours | null;
  /** Who approves. */
  approver?: Partial<ByArea<{ text: string }>> | null;
  manual: ManualHourEntry[];
};

type WeekDay = {
  work_date: string;
  area: Area;
  /** The company of the group; may be empty. */
  fab_site?: string | null;
  /** "approved", or still open. */
  status: string;
};

export type WeekSummary = {
  total: number;
  area?: ByArea | null;
  heads: number;
  /** Not split over items. */
  unsplit?: ByArea | null;
  /** Entered by hand; `all` for both areas together. */
  erp?: Record<Area | 'all', number> | null;
  /** By area, as the rows of the days add up. */
  daily?: ByArea | null;
  by_day: Record<string, DaySums>;
  /** By type key; "_other" for work outside the types. */
  by_type: Record<string, ByArea>;
};

/** Hours, people and hours split over items. */
type DaySums = Record<Area | `heads_${Area}` | `split_${Area}`, number>;

/** `area` and `site` are empty for both areas and for no company. */
export type WeekWorker = {
  worker_id: string;
  name?: string | null;
  trade_name?: string | null;
  area?: string | null;
  site?: string | null;
};

/** Someone who stands in several records of one day. */
export type DoubleBooking = {
  name?: string | null;
  date: string;
  rows: { label: string; area: Area; h: number }[];
  total: number;
};

/** Hours of a stage or phase; a key like "_none" or "_wait" collects what has none. */
export type SplitRow = { key: string; name?: string | null; shop: number; site: number };

type ProjectHours = {
  total: number;
  /** From the days, and entered by hand up to a date. */
  src?: { sys: number; erp: number; erp_to?: string | null } | null;
};

/** Hours entered as one figure: of a week, of a span, or all up to a day. */
export type ManualHourEntry = {
  id: number;
  kind: 'week' | 'range' | 'total';
  kw?: number | null;
  yr?: number | null;
  mon?: string | null;
  sun?: string | null;
  from?: string | null;
  to?: string | null;
  as_of?: string | null;
  /** "all" and empty mean both areas. */
  area?: Area | 'all' | '' | null;
  hours: number;
  note?: string | null;
  /** "used", "replaced", or out of use. */
  state: string;
  /** Why it was replaced: the end of a text key. */
  why?: string | null;
  created_by?: string | null;
  updated_by?: string | null;
  updated_at?: string | null;
};

const readSummary = reader<WeekSummary>({ by_day: {}, by_type: {} });

export const readWeek = reader<DailyWeek>({
  days: [],
  summary: summary => readSummary(summary ?? {}),
  sites: [],
  by_site: { each: {} },
  team: [],
  bulk: { each: { each: {} } },
  worked: { each: {} },
  bulk_locked: { each: [] },
  bulk_locked_site: { each: [] },
  erp_cover: {},
  absent: { each: [] },
  dup: [reader<DoubleBooking>({ rows: [] })],
  stages: [],
  by_stage: [],
  by_phase: [],
  by_stage_project: [],
  by_phase_project: [],
  type_names: {},
  manual: [],
});

/** POST `/api/daily.php?a=week_bulk`: hours by worker and day, 0 for none. */
export type WeekBulkBody = {
  area: Area;
  mon: string;
  hours: Record<string, Record<string, number>>;
  site: string;
  stage: string;
};

/** How many days of workers were stored. */
export type WeekBulkReply = { rows: number; warning?: string | null };

/** POST `/api/daily.php?a=manual_save`: all as texts. */
export type ManualSaveBody = Record<
  'kind' | 'kw' | 'yr' | 'as_of' | 'from' | 'to' | 'area' | 'hours' | 'note',
  string
> & { id?: number };

/** GET `/api/daily.php?a=months`: a year of hours. */
export type DailyMonths = {
  yr: number;
  years: number[];
  /** "2030-05"; those with hours. */
  months: string[];
  people: MonthsPerson[];
  /** By month. */
  totals: Record<string, MonthTotals>;
  stages: MonthsRow[];
  phases: MonthsRow[];
};

type MonthsPerson = {
  name?: string | null;
  trade?: string | null;
  /** By month. */
  m: Record<string, ByArea>;
  shop: number;
  site: number;
  total: number;
};

/** From the days, entered by hand, and in all. */
type MonthTotals = Record<'sys' | 'erp' | 'total' | Area, number>;

export type MonthsRow = SplitRow & { m: Record<string, number> };

export const readMonths = reader<DailyMonths>({
  years: [],
  months: [],
  people: [reader<MonthsPerson>({ m: {} })],
  totals: {},
  stages: [reader<MonthsRow>({ m: {} })],
  phases: [reader<MonthsRow>({ m: {} })],
});

/** GET `/api/daily.php?a=week_report` */
export type WeekReportData = {
  project: { id: number; number?: string | null; name?: string | null; client?: string | null };
  kw: number;
  mon: string;
  sun: string;
  by?: string | null;
  days: ReportDay[];
  /** Null for a week without records. */
  summary: Pick<WeekSummary, 'total' | 'area' | 'unsplit' | 'erp' | 'heads'> | null;
  people: ReportPerson[];
  by_stage: SplitRow[];
  by_phase: SplitRow[];
};

/** In the order of the areas; none on a day without records. */
export type ReportDay = { date: string; areas: Record<string, ReportArea> };

export type ReportArea = {
  /** "approved", otherwise saved; empty when nothing was. */
  status?: string | null;
  approved_by?: string | null;
  hours: number;
  /** What was worked on weighs. */
  kg: number;
  people: { name: string; trade?: string | null; hours: number; items: string[] }[];
  items: ReportItem[];
  unsplit: number;
  note?: string | null;
};

export type ReportItem = {
  key: string;
  label: string;
  descr?: string | null;
  /** How far a step was before and after the day; `new` is null when it didn't change. */
  steps: { name: string; old?: number | null; new?: number | null }[];
  kg: number;
  hours: number;
  workers: string[];
};

/** Hours by day. */
type ReportPerson = { name: string; trade?: string | null; days: Record<string, number>; total: number };

export const readWeekReport = reader<WeekReportData>({
  days: [
    reader<ReportDay>({
      areas: {
        each: reader<ReportArea>({
          people: [reader<ReportArea['people'][number]>({ items: [] })],
          items: [reader<ReportItem>({ steps: [], workers: [] })],
        }),
      },
    }),
  ],
  people: [reader<ReportPerson>({ days: {} })],
  by_stage: [],
  by_phase: [],
});
