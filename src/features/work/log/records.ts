import { type Figure, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';

/** GET `/api/work.php?a=log`: a page of the progress that people have entered, the latest first. */
export type WorkLogReply = {
  rows: WorkLogEntry[];
  /** On all pages. */
  total: number;
  page: number;
  pages: number;
  /** What the log can be narrowed to. */
  steps: { key: string; name: string; area: Area }[];
  areas: Area[];
  people: string[];
  /** There is a choice of areas. */
  both?: boolean;
  /** The server's day. */
  today: string;
};

export type WorkLogEntry = {
  id: string | number;
  no?: string | null;
  /** The part doesn't exist any more. */
  gone?: boolean;
  /** What the part is called. */
  sub?: string | null;
  step: string;
  reason?: string | null;
  old: Figure;
  new: Figure;
  /** When it was entered: "2030-05-03 14:07". */
  at?: string | null;
  /** The day that it was entered for. */
  day?: string | null;
  by?: string | null;
  /** What it counts, with its sign; null when it doesn't. */
  kg: Figure;
  /** Why it doesn't: "src" for figures that came in with a spreadsheet, else the part isn't counted by itself. */
  nc?: string | null;
  area?: string | null;
};

export const readWorkLog = reader<WorkLogReply>({ rows: [], steps: [], areas: [], people: [] });
