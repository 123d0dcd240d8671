import { byPlace, type Figure, reader } from '@/core/data/reader';
import type { Area } from './records';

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
  ship: byPlace,
  sub: [],
  rev: [],
  hist: [],
});

/** POST `/api/work.php?a=units_save` takes a list of these, always after the part's own progress was saved. */
export type PieceProgressItem = {
  /** Of the part. */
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
