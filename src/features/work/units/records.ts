import { byPlace, type Figure, reader } from '@/core/data/reader';
import type { Area, ProgressSaveReply } from '@/steel/records';
import type { WorkUnit } from '@/steel/workRecords';

/** GET `/api/work.php?a=get`: how far the parts of a project are in the steps of an area. */
export type WorkDoneData = {
  /** The server's choice when none was asked for. */
  area: Area;
  /** Those that the user may switch between. */
  areas: Area[];
  /** The server's day, and the earliest that work can be entered for. */
  today: string;
  floor: string;
  /** In the order they are done. */
  cols: WorkColumn[];
  /** Keys of steps that the user can't enter here, and of those that a quality check follows. */
  lock: string[];
  chk: string[];
  can: { [Right in WorkRight]?: boolean };
  stages: { code: string; name?: string | null }[];
  /** Product types by their key. */
  types: Record<string, WorkType>;
  summary: WorkSummary;
  manual?: ManualShares | null;
  units: WorkUnit[];
};

type WorkRight =
  /** Enter progress and select parts. */
  | 'write'
  /** Open the page of a part. */
  | 'part'
  | 'ncr'
  | 'ship'
  | 'receive'
  /** Start an inspection of several parts. */
  | 'lot'
  /** Change the shares that were set by hand. */
  | 'pay'
  /** Both set: the timesheet comes next. */
  | 'flow'
  | 'puantaj';

export type WorkColumn = {
  key: string;
  name: string;
  /** What it counts in its area. */
  w: Figure;
  /** The step that this is a part of. */
  top?: string | null;
};

/** `unit` is "kg", "m2", "m" or "adet" (pieces). */
type WorkType = { name: string; unit?: string | null };

/** What was done on the day asked for, by product type: quantity and weight. */
export type WorkSummary = {
  types: { key: string; name: string; unit?: string | null; q: Figure; kg: Figure; color?: string | null }[];
  parts: Figure;
};

export type ManualShares = {
  /** Shares set by hand are in use. */
  on: boolean;
  /** Numbers of the parts without one, and whether those count all the same. */
  missing: string[];
  counted?: boolean;
};

const readUnit = reader<WorkUnit>({ off: [], pct: {}, up: { each: [] }, shop: byPlace, ship: byPlace });
const readTypes = reader<WorkSummary>({ types: [] });
const readSummary = (reply: unknown) => readTypes(reply ?? {});

export const readWorkDone = reader<WorkDoneData>(
  {
    areas: [],
    cols: [],
    lock: [],
    chk: [],
    stages: [],
    types: {},
    summary: readSummary,
    manual: reader<ManualShares>({ missing: [] }),
    units: [readUnit],
  },
  'can',
);

/** POST `/api/work.php?a=rows`: some parts as they stand now. */
export type WorkRowsReply = Pick<WorkDoneData, 'units' | 'summary'>;

export const readWorkRows = reader<WorkRowsReply>({ units: [readUnit], summary: readSummary });

/** Names what it refused, as the other progress writes do. */
export type UnitsSaveReply = ProgressSaveReply & {
  /** Finished steps that now wait for a quality check. */
  pending?: number | null;
};
