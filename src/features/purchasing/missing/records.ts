import { reader } from '@/core/data/reader';

/** `missing_list` of `/api/ncr.php`: what people on site have reported as missing. */
export type MissingList = { can?: boolean; missing: MissingItem[] };

export type MissingItem = {
  id: number;
  project_id: number;
  /** Of the part: its mark, and what it is. */
  label?: string | null;
  name?: string | null;
  part_url?: string | null;
  descr?: string | null;
  qty?: number | null;
  created_at?: string | null;
  created_by?: string | null;
  status: 'open' | 'done';
  done_note?: string | null;
  /** The request that is to bring it. */
  pr?: { id: number; code: string; status: RequestState } | null;
  /** The same as typed by somebody. */
  pr_ref?: string | null;
};

export type RequestState = 'requested' | 'approved' | 'ordered' | 'delivered' | 'rejected' | 'cancelled';

export const readMissing = reader<MissingList>({ missing: [] });
