import { type Figure, reader } from '@/core/data/reader';

/** GET `/api/steps.php?a=weights`: what each part counts in its project, set by hand. */
export type PayWeights = { rows: PayWeightRow[]; can_write: boolean };

export type PayWeightRow = {
  kind: 'pos' | 'group';
  id: string;
  no: string;
  descr?: string | null;
  type?: string | null;
  kg: Figure;
  /** Its share in %; null while nobody has set one: then it counts by its weight. */
  w: Figure;
};

export const readPayWeights = reader<PayWeights>({ rows: [] });

/** POST `/api/steps.php?a=weights_save`: with a decimal point; empty for what counts by weight. */
export type PayWeightsBody = { items: (Pick<PayWeightRow, 'kind' | 'id'> & { w: string })[] };
