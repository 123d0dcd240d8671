import { type Figure, orEmpty, reader } from '@/core/data/reader';
import type { SiteHref } from '@/shell/nav/records';

type Deed = { by?: string | null; at?: string | null };

/** A piece, or several alike, that a crew has taken down on a day. */
export type DismantlingRow = {
  id: number;
  d: string;
  pos: string;
  /** The server has given the position number. */
  pos_auto?: boolean;
  /** As the crew has written it. */
  profile: string;
  /** The size of the library that it is. */
  lib?: string | null;
  /** Millimetres; 0 when nobody has measured. */
  len?: Figure;
  qty: Figure;
  /** Of all pieces together; 0 when unknown. */
  kg?: Figure;
  /** What a metre weighs, where the weight rests on that. */
  kg_m?: Figure;
  /** The weight was typed by hand. */
  manual?: boolean;
  /** Somebody should look at it. */
  check?: boolean;
  /** The library doesn't know the profile. */
  undef?: boolean;
  checked?: Deed | null;
  photo?: boolean;
  note?: string | null;
  by?: string | null;
  at?: string | null;
  upd?: Deed | null;
};

type Amount = { kg: Figure; qty: Figure };

export type DismantlingWeek = Amount & {
  /** "2030-W07" */
  k: string;
  mon: string;
  /** Entries. */
  n: Figure;
  /** Hours. */
  h?: Figure;
};

/** GET `/api/demontaj.php?a=get`, and the reply to every change. */
export type DismantlingLog = {
  /** The oldest first. */
  rows: DismantlingRow[];
  sum: { day: Amount; week: Amount; all: Amount; check: Figure };
  /** The current week. */
  mon: string;
  sun: string;
  today: string;
  /** The position number of the next entry that comes without one. */
  next_pos: string;
  /** May change the log. */
  can?: boolean;
  hours: { all: { h: Figure }; week: { h: Figure; people: Figure } };
  /** Where the hours are booked. */
  puantaj?: SiteHref | null;
  weeks: DismantlingWeek[];
};

/** What `a=save` adds: the stored entry, and whether its position number was taken already. */
export type SavedLog = DismantlingLog & { id: number; pos: string; dup?: boolean; check?: boolean };

export const readLog = reader<DismantlingLog>(
  { rows: [], weeks: [], sum: reader<DismantlingLog['sum']>({ day: orEmpty, week: orEmpty, all: orEmpty }) },
  'sum',
);
