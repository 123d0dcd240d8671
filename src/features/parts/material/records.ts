import { type Figure, reader } from '@/core/data/reader';

/** An import, a new revision or the end of a parts list. */
export type ListRevision = {
  id: string | number;
  stueckliste_id: string;
  /** As the list was called then. */
  liste_name?: string | null;
  file_name?: string | null;
  /** "initial", "revision" or "delete". */
  kind: string;
  rev_label?: string | null;
  prev_rev_label?: string | null;
  /** Positions. */
  n_added?: Figure;
  n_removed?: Figure;
  n_changed?: Figure;
  n_kept?: Figure;
  kg_before?: Figure;
  kg_after?: Figure;
  created_at?: string | null;
  created_by?: string | null;
};

/** `steel_rev_list` */
export const readRevisions = reader<{ revs: ListRevision[] }>({ revs: [] });
