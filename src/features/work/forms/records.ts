import { type Figure, reader } from '@/core/data/reader';
import type { Lang } from '@/core/texts';
import type { Area } from '@/steel/records';

/** GET `/api/work.php?a=sheet`: what a work sheet on paper lists. */
export type WorkSheetData = {
  areas: Area[];
  /** Their names by code, in the order offered. */
  stages: Record<string, string | null>;
  /** Those of an area stand together, in the order of `areas`. */
  cols: SheetColumn[];
  units: SheetUnit[];
  /** The sheet's own texts by language, then by key. */
  docs: Record<string, Record<string, string>>;
  project?: { no?: string | null; name?: string | null } | null;
};

/** In every language: the sheet can be printed in another one than the app's. */
export type ByLanguage = { tr?: string | null; de?: string | null; en?: string | null };

export type SheetColumn = {
  key: string;
  area: Area;
  n: ByLanguage;
  /** Stands before the name. */
  tn?: ByLanguage | null;
};

export type SheetUnit = {
  stage?: string | null;
  no: string;
  name?: string | null;
  prof?: string | null;
  n: Figure;
  kg: Figure;
  /** In %; steps that it doesn't have are missing. */
  p: Record<string, Figure>;
};

export const readWorkSheet = reader<WorkSheetData>({
  areas: [],
  stages: {},
  cols: [],
  units: [reader<SheetUnit>({ p: {} })],
  docs: { each: {} },
});

/** POST `/api/ship.php?a=plan_remove`: without `n` all pieces leave their loads. */
export type ShipUnplanBody = { keys: string[]; lean: 1; n?: number };

/** GET `/api/awform.php?a=check`: who did a kind of work on a piece, and who checked it. */
export type WorkNcrCheck = {
  doers: string[];
  /** People can be named for this kind of work. */
  grp?: boolean;
  /** An empty result: the check isn't complete. */
  qc?: { by?: string | null; res?: string | null } | null;
};

export const readNcrCheck = reader<WorkNcrCheck>({ doers: [] });

/** POST `/api/awform.php?a=ncr_create`; answers with the number of the report in `no`. */
export type NcrBody = { key: string; k: number; work: string; at: string; text: string; photos: string[] };

export type WorkSheetOptions = {
  lang: Lang;
  /** An area of the project, or "both". */
  area: string;
  /** An empty text is all of them. */
  stage: string;
  /** Lists finished parts too. */
  done: boolean;
  /** Writes how far the steps are. */
  pct: boolean;
};
