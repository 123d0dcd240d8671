import { type Figure, reader } from '@/core/data/reader';

/** One phase of a part, or one activity of the schedule. */
export type LookaheadItem = {
  src: 'part' | 'sch';
  /** Of a part: "pos" or "group". */
  kind?: string | null;
  id: string | number;
  label?: string | null;
  descr?: string | null;
  kg?: Figure;
  stage?: string | number | null;
  type_key?: string | null;
  /** "fab" for the workshop, "mont" for the site. */
  phase?: string | null;
  /** "part" for plan dates of its own. */
  date_src?: string | null;
  sd?: string | null;
  ed?: string | null;
  pct?: Figure;
  /** Decided by the server, as is everything about an item. */
  late_start?: Figure | boolean;
  late_finish?: Figure | boolean;
  /** A milestone. */
  ms?: Figure | boolean;
  plan_start?: string | null;
  plan_end?: string | null;
};

/** `/api/lookahead.php?a=get` */
export type LookaheadData = {
  items: LookaheadItem[];
  /** By week ("2026-05"), and "strategy". */
  notes: Record<string, string>;
  type_names: Record<string, string>;
  /** The server's day: everything counts from it. */
  today: string;
  can_write?: boolean;
};

export const readLookahead = reader<LookaheadData>({ items: [], notes: {}, type_names: {} }, 'today');
