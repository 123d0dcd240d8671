import { type Figure, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';

/** Values of workers by day. */
type ByWorkerAndDay<T> = Record<string, Record<string, T>>;

/** GET `/api/daily.php?a=puantaj`: a month of an area. Changes name workers by their `worker_id`. */
export type TimesheetMonth = {
  hours: ByWorkerAndDay<Figure>;
  /** Hours by work type. */
  alloc: ByWorkerAndDay<Record<string, Figure>>;
  /** "sick" or "leave". */
  absent: ByWorkerAndDay<string>;
  /** Hours on other projects, by `person_id` and day. */
  xhours: ByWorkerAndDay<OtherHours[]>;
  /** Other projects, by `person_id`. */
  xproj: Record<string, string[]>;
  /** Days that have been saved. */
  days: Record<string, { status?: string | null }>;
  /** Quantities by day and work type. */
  work: Record<string, Record<string, { q?: Figure }>>;
  /** Kilograms dismantled, by day. */
  dem_kg: Record<string, Figure>;
  team: TimesheetWorker[];
  /** The server's day. */
  today: string;
  area: Area;
  areas: Area[];
  /** The company of the group, sent back with every change. */
  site?: string | null;
  /** Without it the user may not even read. */
  screen?: TimesheetRights | null;
  can_write?: boolean;
  can_approve?: boolean;
  approver?: { text: string } | null;
  types: TimesheetWorkType[];
  std_hours: number;
  /** From then on a day without entries is missing. */
  first_day?: string | null;
  own_only?: boolean;
  kg_steps?: { set: boolean } | null;
};

/** A project and the hours there. */
export type OtherHours = [project: string, hours: Figure];

export type TimesheetWorker = {
  worker_id: string;
  person_id?: number | null;
  name: string;
  trade?: string | null;
  inactive?: boolean;
};

/** Parts of the screen that the user gets. */
type TimesheetRights = Partial<Record<'read' | 'write' | 'work' | 'hours' | 'detail' | 'team', boolean>>;

export type TimesheetWorkType = {
  /** "_rework" and "_demontaj" are no output. */
  key: string;
  name: string;
  color?: string | null;
  /** Missing counts as "kg". */
  unit?: string | null;
  /** Only false hides it where nothing was booked on it. */
  has?: boolean;
  rework?: boolean;
  dem?: boolean;
};

export const readTimesheet = reader<TimesheetMonth>({
  hours: { each: {} },
  alloc: { each: { each: {} } },
  absent: { each: {} },
  xhours: { each: { each: [] } },
  xproj: { each: [] },
  days: {},
  work: { each: {} },
  dem_kg: {},
  team: [],
  areas: [],
  types: [],
});

/**
 * What a cell has shown its user, and what he has sent for it since: an absence, else hours, 0 for neither. Where it holds
 * anything else by now, a colleague has changed it, and the server refuses. Older versions of the app don't tell it.
 */
export type SeenCell = { seen?: readonly (number | 'leave' | 'sick')[] };

/** What POST `/api/daily.php?a=<name>` takes besides `area`, `site` and a `reason`. */
export type TimesheetChanges = {
  /** 0 clears. */
  cell: { date: string; worker_id: string; hours: number } & SeenCell;
  /** Empty removes the absence. */
  absence_day: { date: string; worker_id: string; kind: 'leave' | 'sick' | '' } & SeenCell;
  fill8: { date: string };
  copy_prev: { date: string };
  approve: { dates: string[]; undo?: boolean };
  /** Hours by work type, by worker. */
  assign: { date: string; people: Record<string, Record<string, number>> };
  day_done: { date: string };
};

/** How many workers were filled or copied. */
export type TimesheetReply = { n?: number };
