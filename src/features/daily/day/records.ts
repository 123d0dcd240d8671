import { type Figure, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';

/** What was worked on: a position, an assembly, a job in words, a kind of work, or waiting. */
type ItemKind = 'pos' | 'group' | 'other' | 'type' | 'wait';

/** GET `/api/daily.php?a=day`: who worked on a day, on what and how long. */
export type DayRecord = DayCrewMaps & {
  /** The server's choice when none was asked for. */
  area: Area;
  /** Those that the user may book. */
  areas: Area[];
  date: string;
  /** The server's day. */
  today: string;
  /** The company of the group whose crew is booked; empty where the project doesn't tell them apart. */
  site?: string | null;
  sites: string[];
  my_site?: string | null;
  /** Requests for extra work, with days of their own. */
  subs: { code: string; name?: string | null }[];
  /** Missing until the day has been saved. */
  day?: DayHead | null;
  can_write?: boolean;
  /** May also change an approved day. */
  can_approve?: boolean;
  /** In whose place the user books. */
  on_behalf?: string | null;
  approver?: { text: string } | null;
  team: DayWorker[];
  /** Of the other company. */
  team_other: DayWorker[];
  entries: DayEntry[];
  /** Parts whose progress was recorded for this day. */
  progressed: ProgressedPart[];
  /** Parts booked lately, the latest first. */
  recent: { key: string; date: string }[];
  types: WorkType[];
  /** Hindrances that waiting can be booked against. */
  hinds: { id: string; label: string }[];
  stages: Stage[];
  /** Hours by area, extra work included. */
  day_total?: Partial<Record<Area, number>> | null;
  /** Set where hours entered by hand cover the day. */
  erp_cover?: { msg: string } | null;
};

export type DayHead = {
  /** "approved", or still open. */
  status: string;
  approved_by?: string | null;
  /** "2030-05-03 16:50:12.345": every save has its own. */
  saved_at: string;
  saved_by?: string | null;
  /** In whose place. */
  saved_for?: string | null;
  note?: string | null;
  /** Other than 0 when the hours have yet to be split over the items. */
  split_needed?: Figure;
};

export type DayWorker = {
  worker_id: string;
  name: string;
  trade?: string | null;
  trade_name?: string | null;
  /** His company. */
  site?: string | null;
  inactive?: boolean;
  /** In the register of people. */
  person_id?: number | null;
  /** Comes from `team_other`; set by the app. */
  other?: boolean;
};

/** What one worker did on one item. */
export type DayEntry = {
  worker_id: string;
  item_kind: ItemKind;
  item_id: string;
  item_label: string;
  type_key?: string | null;
  /** Steps, joined by commas. */
  step_key?: string | null;
  stage_key?: string | null;
  hours: number;
};

type ProgressedPart = {
  kind: 'pos' | 'group';
  id: string;
  label: string;
  type_key?: string | null;
  steps: string[];
};

export type WorkType = {
  type_key: string;
  name_tr?: string | null;
  name_de?: string | null;
  name_en?: string | null;
};

export type Stage = { code: string; name?: string | null };

export type AbsencePeriod = { kind: string; from: string; to: string; note?: string | null };

export type CertWarning = {
  /** "bad" when one is missing or has expired, else it soon will. */
  level: string;
  items: { name: string; missing?: boolean; until?: string | null }[];
};

/** Hours of a worker in another record of the day. */
export type BusyElsewhere = {
  pid: number;
  area: Area;
  site?: string | null;
  sub?: string | null;
  /** The other project. */
  label: string;
  h: number;
};

/** What is known of the crew, by worker. */
export type DayCrewMaps = {
  /** How long he was there, split over items or not. */
  worker_hours: Record<string, number>;
  /** Of an ordinary day; 8 when missing or 0. */
  std_hours?: number | null;
  absent: Record<string, AbsencePeriod[]>;
  cert_warn: Record<string, CertWarning>;
  busy: Record<string, BusyElsewhere[]>;
  /** An earlier crew, to be copied. */
  prev_crew?: { date: string; hours: Record<string, number> } | null;
};

export const readDay = reader<DayRecord>({
  areas: [],
  sites: [],
  subs: [],
  team: [],
  team_other: [],
  entries: [],
  progressed: [reader<ProgressedPart>({ steps: [] })],
  recent: [],
  types: [],
  hinds: [],
  stages: [],
  worker_hours: {},
  absent: { each: [] },
  cert_warn: { each: reader<CertWarning>({ items: [] }) },
  busy: { each: [] },
  prev_crew: reader<NonNullable<DayCrewMaps['prev_crew']>>({ hours: {} }),
});

/** GET `/api/daily.php?a=parts`: what can be worked on in an area. */
export type DayPartList = {
  parts: DayPart[];
  /** In the order they are done. */
  steps: DayStep[];
  /** By type key. */
  type_names: Record<string, string>;
  can_progress?: boolean;
};

export type DayPart = {
  kind: 'pos' | 'group';
  id: string;
  label: string;
  descr?: string | null;
  type_key?: string | null;
  kg?: Figure;
  /** How far each step is, in %. */
  pct: Record<string, number>;
  /** Steps that it doesn't have. */
  off: string[];
  /** The company that makes it. */
  site?: string | null;
  stage?: string | null;
};

export type DayStep = { key: string; name: string; color?: string | null; phase_name?: string | null };

export const readParts = reader<DayPartList>({
  parts: [reader<DayPart>({ pct: {}, off: [] })],
  steps: [],
  type_names: {},
});

/** GET `/api/daily.php?a=month`: by day "ok", "miss" (nothing booked) or "wait" (for approval). */
export type MonthStatuses = { area: Area; site?: string | null; days: Record<string, string> };

export const readMonth = reader<MonthStatuses>({ days: {} });

/** POST `/api/daily.php?a=save` */
export type DaySaveBody = {
  date: string;
  area: Area;
  sub: string;
  site: string;
  items: {
    kind: ItemKind;
    /** Of a part, a kind of work or a hindrance; else empty. */
    id: string;
    label: string;
    type_key: string;
    /** Steps that were worked on. */
    steps: string[];
    /** Empty where the part's own stage counts. */
    stage: string;
  }[];
  /** `item` is the place in `items`. */
  alloc: { worker_id: string; item: number; hours: number }[];
  /** Hours present, by worker. */
  work: Record<string, number>;
  note: string;
  /** `saved_at` as it was loaded; empty for a day never saved. */
  base_saved_at: string;
  /** Empties a saved day. */
  clear?: boolean;
  /** The same for every try of one save: it is stored once, and each try gets its reply. */
  client_key?: string;
};

export type DaySaveReply = {
  hours: number;
  people: number;
  unsplit?: number | null;
  warning?: string | null;
  warns: { name?: string | null; label?: string | null }[];
};

export const readSaved = reader<DaySaveReply>({ warns: [] });

/** POST `/api/daily.php?a=approve`: days of one record, or of several in `rows`. */
export type ApproveBody = {
  dates: string[];
  undo?: boolean;
  reason?: string;
} & ({ area: Area; site: string } | { rows: { area: Area; site: string }[] });
