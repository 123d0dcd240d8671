import type { PartComment } from '@/features/parts/part/records';

/** A note or a check result. One that was deleted stays as a trace. */
export type Note = Omit<PartComment, 'mine'> & { unit: string; client_key?: string; deleted_by?: string };

export type Revision = {
  id: number;
  rev_label: string;
  description: string;
  rev_date: string;
  client_ref: string;
  created_by: string;
  status: 'taslak' | 'onaylandi';
  lines: RevisionLine[];
};

/** What a revision does to a part. */
export type RevisionLine = {
  id: number;
  kind: 'change' | 'remove' | 'add';
  unit: string;
  text: string;
  note?: string;
  /** What becomes of what was already made: "uyarla" (reworked), "hurda" (scrapped), "stok" (kept for later). */
  disposition?: string;
  /** Keys of the steps that begin anew. */
  reset: string[];
  extra_hours: number;
  /** In kg. */
  delta: number;
  nachtrag_ref?: string;
  applied_at?: string | null;
  created_at: string;
  created_by: string;
};
