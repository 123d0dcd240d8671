/*
 * Describes what the claim form loads and saves, and reads replies into these shapes. Single
 * fields may be null or missing, while the readers name the lists and maps that the form and
 * document go through without asking.
 */
import { type Figure, optional, reader } from '@/core/data/reader';

type Names = { de?: string | null; tr?: string | null; en?: string | null };

/** `/api/claims.php?a=nt_ctx` */
export type ClaimContext = {
  /**
   * Keyed by the position as a worker's line stores it. One that isn't found here is shown as it
   * was typed.
   */
  trades: Record<string, Names>;
  report_lang?: string | null;
  /** What an hour on site costs: usually, and by the worker's name. */
  rates?: { default?: Figure; workers: Record<string, Figure> } | null;
};

export type ClaimProject = { client?: string | null; name?: string | null; number?: string | null };

export type PoolWorker = { name: string; role_name?: string | null };

export type RateRow = { label: string; rate: Figure };

export type ClaimWorker = { name: string; pos: string; hrs: Figure; rate: Figure };
export type ClaimMaterial = { name: string; qty: Figure; price: Figure };

/** A saved claim, as the form holds it. */
export type NtClaimForm = {
  /** Of its document. Older ones don't tell. */
  lang?: string | null;
  currency?: string | null;
  contractNo?: string | null;
  claimNo?: string | null;
  /**
   * Year, month and day with hyphens, which the document turns round.
   */
  claimDate?: string | null;
  description?: string | null;
  claimType?: string | null;
  endDate?: string | null;
  timeFrom?: string | null;
  timeTo?: string | null;
  contractorName?: string | null;
  contractorPosition?: string | null;
  workers: ClaimWorker[];
  materials: ClaimMaterial[];
  photos: string[];
};

/**
 * Rates may be missing as a whole, but where they exist, names are looked up in workers directly.
 */
export const readContext = reader<ClaimContext>({ trades: {}, rates: optional(reader({ workers: {} })) });

export const readClaim = reader<NtClaimForm>({ workers: [], materials: [], photos: [] });

export type ProjectChoice = { id: number; name: string; number?: string | null };
