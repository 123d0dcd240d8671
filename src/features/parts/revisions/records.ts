import { type Figure, reader } from '@/core/data/reader';

/** `/api/partrev.php?a=list&v=2`: what the customer's drawing changes did to parts. */
export type PartRevList = {
  revs: PartRevision[];
  /** The user may edit them on the platform. */
  can?: boolean;
  /** What the customer is charged for an hour, in euros. */
  rate?: Figure;
};

export type PartRevision = {
  id: number;
  rev_label: string;
  description?: string | null;
  rev_date?: string | null;
  /** The customer's own reference. */
  client_ref?: string | null;
  created_by?: string | null;
  items: PartRevItem[];
  /** Weight change, extra hours, and the weight that was scrapped. */
  totals?: { kg_delta?: Figure; hours?: Figure; hurda_kg?: Figure } | null;
};

export type PartRevItem = {
  id: number;
  /** "change", "remove" or "add". */
  kind: string;
  /** The position or assembly. */
  unit_label?: string | null;
  /** The change order that claims it. */
  nachtrag_ref?: string | null;
  applied_at?: string | null;
  created_at?: string | null;
  created_by?: string | null;
  text?: string | null;
  note?: string | null;
  /** What becomes of the part already made; "hurda" for scrap. */
  disposition?: string | null;
  /** The steps that start again. */
  reset: { name: string }[];
  /** Weight of the part already made. */
  disp_kg?: Figure;
  extra_hours?: Figure;
  /** Weight change in kg. */
  delta?: Figure;
};

export const readRevisions = reader<PartRevList>({
  revs: [reader<PartRevision>({ items: [reader<PartRevItem>({ reset: [] })] })],
});
