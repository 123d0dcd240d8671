import { orEmpty, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';

/** `/api/overview.php?a=summary`: what each role needs of a steel project, worked out by the server. */
export type ProjectSummary = {
  view: SummaryView;
  head?: ProjectHead | null;
  /** Parts without hours of their own; `counted` when they are in the progress all the same. */
  manual?: { missing: number; counted?: boolean } | null;
  rk?: Partial<Record<Area, AreaProgress>> | null;
  /** When the area is planned to work: first and last day. */
  dates?: Partial<Record<Area, readonly [start: string, end: string]>> | null;
  curves: SummaryCurves;
  speed?: SummarySpeed | null;
  qual?: SummaryQuality | null;
  /** There whenever the viewer's focus is purchasing. */
  buy?: SummaryBuying;
  /** There whenever the viewer's focus is health and safety. */
  hse?: SummarySafety;
};

type SummaryView = {
  can_switch: boolean;
  /** Where the viewer stays who can't switch: also "buy" or "hse". */
  focus: string;
  /** Empty: both. */
  areas: Area[];
  money?: boolean;
  /** Only false takes the report away. */
  pdf?: boolean;
  /** The pages that the viewer may open from here. */
  links: { work?: boolean; hours?: boolean; quality?: boolean };
};

type SummarySpeed = { can_cfg?: boolean } & Record<Area, OutputRow[]>;

type SummaryQuality = Partial<Record<Area, AreaQuality>> & { pending?: Partial<Record<Area, number>> };

type SummaryBuying = {
  k: { open: number; late: number; week: number; choose: number; month: number; month_got: number };
  rows: Purchase[];
};

type SummarySafety = {
  k: {
    audits: number;
    findings: number;
    incidents: number;
    accidents: number;
    /** Since the last accident; null when there never was one. */
    days: number | null;
    certs: number;
  };
  rows: { key: string; month: number; open: number; prev: number; last?: string | null }[];
};

export type ProjectHead = {
  /** "prep", "done" or a status of a project that runs. */
  status: string;
  nos?: string | null;
  client?: string | null;
  location?: string | null;
  start?: string | null;
  end?: string | null;
  /** Names of the project managers. */
  pms: string[];
};

/** Weights in kg, progress and pace in %. */
export type AreaProgress = {
  pct: number | null;
  /** What was planned to be done by today. */
  plan: number | null;
  /** "done", "slow", the day on which it will be finished, or empty. */
  fc?: string | null;
  end?: string | null;
  kg_done: number;
  kg_total: number;
  pace: number | null;
  need: number | null;
  hours_week: number;
  /** 0 in a week outside the area's plan; missing without a plan. */
  plan_week?: number | null;
  ship: {
    /** Packed, and planned to be sent. */
    pk: number;
    plan: number;
    /** Shipments on the way; number, weight and arrival of the next one. */
    way: number;
    no?: string | null;
    way_kg: number;
    eta?: string | null;
    /** The weight from which a lift counts as heavy. */
    heavy: number;
  };
};

type Everywhere<T> = Record<'all' | Area, T>;

export type SummaryCurves = {
  /** In order; `w` is the ISO week, `mon` its Monday. `real` is null for weeks without a value. */
  weeks: { w: number; mon: string; plan: Everywhere<number | null>; real: Everywhere<number> | null }[];
  today_idx: number | null;
  now: Everywhere<number>;
  /** How much of the project each area is, in %. */
  share: Record<Area, number>;
};

/** What an hour brings, reached and planned. */
export type OutputRow = { name: string; unit?: string | null; real: number | null; plan: number | null };

export type AreaQuality = { rows: QualityRow[]; rework_h: number; open_total: number };

export type QualityRow = {
  name: string;
  /** Checked and rejected. */
  n: number;
  bad: number;
  /** The same in the latest four weeks, and in the four before. */
  n4: number;
  bad4: number;
  np: number;
  badp: number;
  /** Open non-conformities. */
  open?: number;
};

export type Purchase = {
  no: string | number;
  title: string;
  qty: number;
  unit: string;
  status: string;
  late?: boolean;
  need?: string | null;
  supplier?: string | null;
  eta?: string | null;
};

export const readAreaQuality = reader<AreaQuality>({ rows: [] });

export const readSummary = reader<ProjectSummary>({
  view: reader<SummaryView>({ areas: [] }),
  head: reader<ProjectHead>({ pms: [] }),
  curves: reader<SummaryCurves>({ weeks: [], share: orEmpty }),
  speed: reader<SummarySpeed>({ shop: [], site: [] }),
  qual: reader<SummaryQuality>({ shop: readAreaQuality, site: readAreaQuality }),
  buy: reader<SummaryBuying>({ rows: [] }),
  hse: reader<SummarySafety>({ rows: [] }),
});
