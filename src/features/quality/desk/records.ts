import { type Figure, reader } from '@/core/data/reader';
import { type AreaQuality, readAreaQuality } from '@/features/dashboard/summaryRecords';
import { type AwCheckKey, type AwNcrList, readAwNcrs } from '@/features/work/board/records';

/** GET `/api/quality_context.php`: who stands at the quality desk of a project, and what he may do there. */
export type QualityContext = {
  /** "ka" engineers, "kp" inspectors, "ss" site managers; others have none of their own. */
  role?: string | null;
  me?: string | null;
  proj?: { number?: string | null; name?: string | null } | null;
  /** Report non-conformances. */
  ncr?: boolean;
  links?: { dossier?: boolean; insp?: boolean; ncr?: boolean } | null;
};

/** GET `/api/awform.php?a=list&v=pending`: checks that somebody should make. */
export type DueList = { rows: DueCheck[]; rate?: Figure; can?: { rate?: boolean } | null };

export type DueCheck = {
  /** The part and its piece. */
  key: string;
  k: number;
  check: AwCheckKey;
  pos: string;
  smp?: string | null;
  name?: string | null;
  stage?: string | null;
  /** Rejected before, and mended since. */
  again?: boolean;
  /** Since its work was finished. */
  days: number;
};

export const readDueList = reader<DueList>({ rows: [] });

/** GET `/api/awform.php?a=list&v=rates`: how much is rejected. */
export type QualityRates = {
  shop?: AreaQuality | null;
  site?: AreaQuality | null;
  ncr: AwNcrList;
  /** Checks that are due. */
  pending: Figure;
  /** Pieces, and how many of them are samples. */
  sample?: { tot: Figure; n: Figure } | null;
  /** How many should be, in %. */
  rate: Figure;
};

export const readQualityRates = reader<QualityRates>({
  shop: readAreaQuality,
  site: readAreaQuality,
  ncr: reply => readAwNcrs(reply ?? {}),
});
