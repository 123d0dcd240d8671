import { type Figure, reader } from '@/core/data/reader';
import type { SiteHref } from '@/shell/nav/records';

export const PUNCH_TRADES = ['shop', 'site', 'coating', 'material', 'other'];

export const PUNCH_DEFECT_KINDS = ['missing', 'damage', 'dimension', 'assembly', 'coating', 'other'];

/** Something that remains to be done: an item of the list itself, or with `src` "part" a defect reported on a part. */
export type PunchItem = {
  key: string;
  /** Names the record in every change. */
  id: number | string;
  no: number | string;
  src: 'punch' | 'part';
  descr?: string | null;
  /** "A" must be done before the handover. */
  cat?: 'A' | 'B' | null;
  trade?: string | null;
  location?: string | null;
  /** "pos:<id>" or "group:<id>" */
  unit?: string | null;
  unit_label?: string | null;
  /** The name of the chosen user, or whatever was typed. */
  responsible?: string | null;
  /** 0 for whoever is no user. */
  responsible_id?: number | null;
  deadline?: string | null;
  late?: boolean;
  done?: boolean;
  done_by?: string | null;
  done_at?: string | null;
  done_note?: string | null;
  created_by?: string | null;
  created_at?: string | null;
  photos: string[];
  legacy?: boolean;
  // Of a part's defect.
  n_photos?: number;
  url?: SiteHref | null;
  dt?: string | null;
  qty?: Figure | null;
  /** The number of its non-conformance. */
  ncr?: string | null;
};

/** The acceptance record as the server keeps it; all of it may be missing. */
export type StoredAcceptance = {
  /** Who accepts the work. */
  client?: string | null;
  date?: string | null;
  place?: string | null;
  lang?: string | null;
  /** The client's side, and the contractor's. */
  ag?: string | null;
  an?: string | null;
  scope?: string | null;
  /** The parts list is attached. */
  parts?: Figure | null;
  result?: string | null;
  remarks?: string | null;
};

/** GET `/api/restpunkte.php?a=get`, and the reply to every change. */
export type PunchSet = {
  rows: PunchItem[];
  /** May change the list and store the acceptance. */
  can?: boolean;
  /** May close the defects of parts. */
  can_def?: boolean;
  units: [unit: string, label: string][];
  users: { id: number; name: string }[];
  abn?: StoredAcceptance | null;
};

export const readPunchSet = reader<PunchSet>({
  rows: [reader<PunchItem>({ photos: [] })],
  units: [],
  users: [],
});
