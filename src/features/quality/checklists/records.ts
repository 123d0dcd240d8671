import { reader } from '@/core/data/reader';

export type CheckItem = {
  id: number;
  /** In the user's language. */
  label: string;
  /** Chooses a warning; "torque" also leads to the table of bolt torques. */
  hint?: string | null;
  /** Stands in the lists of all projects. */
  std?: boolean;
};

/** That an item was checked. */
export type CheckTick = {
  by?: string | null;
  /** When it was checked, and when that was recorded. */
  at?: string | null;
  entered?: string | null;
  /** Read or measured, as typed. */
  value?: string | null;
  note?: string | null;
  photos: string[];
};

/** GET `/api/checklist.php?a=get`, and the reply to every change. */
export type Checklists = {
  stages: { code: string; name?: string | null }[];
  /** The lists in their order: "fab_…" of the workshop, "site_…" of the site. */
  lists: string[];
  /** By list. */
  items: Record<string, CheckItem[]>;
  /** By stage and item. */
  ticks: Record<string, Record<string, CheckTick>>;
  /** The lists that the user works on. */
  can: Record<string, boolean>;
  /** By hint. */
  warn: Record<string, string>;
  /** Deleting a standard item is nothing special for the user. */
  pmq?: boolean;
  /** The server's day. */
  today: string;
};

export const readChecklists = reader<Checklists>({
  stages: [],
  lists: [],
  items: { each: [] },
  ticks: { each: { each: reader<CheckTick>({ photos: [] }) } },
  can: {},
  warn: {},
});
