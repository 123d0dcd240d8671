import { type Figure, orEmpty, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';

type ByArea = Record<Area, number>;

/** GET `/api/hours.php?a=summary`: planned and booked hours of a project. */
export type HoursSummaryData = {
  /** In order. */
  rows: HoursWeek[];
  this_mon: string;
  today: string;
  /** Of the whole project. */
  plan: ByArea;
  /** So far. */
  real: ByArea;
  /** In %. */
  done: ByArea;
  /** Overtime, and that of weekends. */
  ot?: ByArea | null;
  ot_we?: ByArea | null;
  rework?: ByArea | null;
  /** Dismantling. */
  dem?: ByArea | null;
  /** Empty counts as both. */
  areas: Area[];
  /** The user's own. */
  own?: Area | '' | null;
  dates?: HoursDates | null;
  norms: HoursNorm[];
  /** Planned weeks, and the hours of each. */
  weeks_n?: ByArea | null;
  per_week?: ByArea | null;
  /** The timesheet can be opened. */
  puantaj?: boolean;
};

export type HoursWeek = {
  mon: string;
  y: number;
  w: number;
  thu: string;
  plan_shop: number;
  real_shop: number;
  plan_site: number;
  real_site: number;
};

/** When each area works; `src` is "project" when taken from the project's own dates. */
type HoursDates = Partial<Record<Area, Span | null>> & { src?: string | null };

type Span = [from: string, to: string];

/** What a type of work takes; rates are units per hour. */
export type HoursNorm = {
  key: string;
  name: string;
  qty?: Figure;
  unit?: string | null;
  rate_shop?: Figure;
  rate_site?: Figure;
  plan_shop: number;
  plan_site: number;
};

export const readHours = reader<HoursSummaryData>(
  { rows: [], areas: [], norms: [], real: orEmpty, done: orEmpty },
  'plan',
);
