import { reader } from '@/core/data/reader';
import type { Area } from '@/features/daily/day/records';
import type { Figure, ProgressSaveReply } from '@/steel/records';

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

export type WorkRight =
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
export type WorkType = { name: string; unit?: string | null };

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

/** A position or an assembly, as one area sees it. */
export type WorkUnit = {
  /** "p:" or "g:" with the id. */
  key: string;
  kind: 'pos' | 'group';
  id: string;
  no: string;
  name?: string | null;
  prof?: string | null;
  /** The mark of its assembly. */
  asm?: string | null;
  stage?: string | null;
  type?: string | null;
  /** Names, joined by commas. */
  zone?: string | null;
  /** Pieces. */
  n: number;
  /** Too many to be followed one by one. */
  many?: boolean;
  /** Keys of steps that it doesn't have. */
  off: string[];
  /** Why it isn't made any more. */
  cancelled?: string | null;
  /** In %, by step. */
  pct: Record<string, Figure>;
  /** The same of each piece, where somebody told them apart. */
  up: Record<string, Figure[]>;
  has_shop?: boolean;
  /** On site: how far the workshop is with each piece. Missing entries are finished. */
  shop: { p: Figure; now?: string | null }[];
  /** Where each piece is. Missing entries are in the workshop. */
  ship: (PieceShipping | null)[];
  /** Of the project, in %. */
  share?: Figure;
  pay_missing?: boolean;
  /** Of all pieces, in the unit of its type. */
  amt?: Figure;
};

export type ShippingState = 'shop' | 'plan' | 'pk' | 'yolda' | 'miss' | 'site';

export type PieceShipping = {
  st: ShippingState;
  /** Of the package or the load. */
  no?: string | null;
  date?: string | null;
};

const readUnit = reader<WorkUnit>({ off: [], pct: {}, up: { each: [] }, shop: [], ship: [] });
const readTypes = reader<WorkSummary>({ types: [] });
const readSummary = (reply: unknown) => readTypes(reply ?? {});

export const readWorkDone = reader<WorkDoneData>({
  areas: [],
  cols: [],
  lock: [],
  chk: [],
  stages: [],
  types: {},
  summary: readSummary,
  manual: reader<ManualShares>({ missing: [] }),
  units: [readUnit],
});

/** POST `/api/work.php?a=rows`: some parts as they stand now. */
export type WorkRowsReply = Pick<WorkDoneData, 'units' | 'summary'>;

export const readWorkRows = reader<WorkRowsReply>({ units: [readUnit], summary: readSummary });

/** GET `/api/work.php?a=unit`: everything about one part. */
export type WorkUnitDetail = Pick<WorkUnit, 'key' | 'no' | 'name' | 'n' | 'amt' | 'share' | 'ship'> & {
  type_name?: string | null;
  unit?: string | null;
  stage_name?: string | null;
  areas: Record<string, WorkStepDetail[]>;
  /** Where the user may record. */
  w_areas: Area[];
  /** The parts that it is made of. */
  sub: { no: string; name?: string | null; qty: Figure }[];
  /** `status` is "taslak" before its approval and "onaylandi" after it. */
  rev: { label: string; note?: string | null; date?: string | null; status: string }[];
  /** The latest first. */
  hist: { step: string; old: Figure; new: Figure; by?: string | null; date?: string | null; reason?: string | null }[];
};

export type WorkStepDetail = {
  key: string;
  name: string;
  off?: boolean;
  pct: Figure;
  /** Of each piece; empty until somebody tells them apart. */
  units: Figure[];
};

export const readWorkUnit = reader<WorkUnitDetail>({
  areas: { each: [reader<WorkStepDetail>({ units: [] })] },
  w_areas: [],
  ship: [],
  sub: [],
  rev: [],
  hist: [],
});

/** POST `/api/work.php?a=units_save` takes a list of these, always after the part's own progress was saved. */
export type PieceProgressItem = {
  key: string;
  step: string;
  /** Of every piece. Null: all stand at `group_pct`, and the server keeps no values for them. */
  pcts: number[] | null;
  /** The mean, with two decimals. */
  group_pct: number;
  /** What the pieces had before; where they aren't followed one by one, the part's only value. */
  prev: number[];
  date: string;
};

/** Names what it refused, as the other progress writes do. */
export type UnitsSaveReply = ProgressSaveReply & {
  /** Finished steps that now wait for a quality check. */
  pending?: number | null;
};
