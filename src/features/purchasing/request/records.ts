import { reader } from '@/core/data/reader';

/** A line of a new request, as typed. */
export type PurchaseLine = { what: string; spec: string; qty: string; unit: string };

/** `bom` of `/api/buy.php`: the steel of a project by profile and grade. */
export type BomReply = { lines: BomLine[] };

export type BomLine = {
  profile: string;
  grade?: string | null;
  pcs?: number | null;
  /** Metres. */
  m?: number | null;
  kg?: number | null;
};

export const readBom = reader<BomReply>({ lines: [] });
