import { reader } from '@/core/data/reader';
import type { Supplier } from '../records';

/** `summary` of `/api/buy.php`: what was ordered in a year, or for a project. */
export type SpendSummary = {
  total?: number | null;
  types: SpendByType[];
  suppliers: SupplierSpend[];
  /** By the code of a cost category. */
  budget: Record<string, number | null>;
  by_cat: Record<string, number | null>;
  /** Of one project alone. */
  pid?: number | null;
  /** What it was asked for with. */
  path?: string;
};

type SpendByType = {
  code: string;
  sum: number;
  /** Orders. */
  cnt: number;
  /** Where most of it was bought. */
  top?: string | null;
};

export type SupplierSpend = Supplier & {
  /** By the code of a purchase type. */
  t: Record<string, number>;
  sum?: number | null;
  cnt?: number | null;
  /** The day of the last order, whenever that was. */
  last?: string | null;
};

export const readSpendSummary = reader<SpendSummary>({
  types: [],
  suppliers: [reader<SupplierSpend>({ t: {} })],
  budget: {},
  by_cat: {},
});

/** `history` of `/api/buy.php`: what a supplier was given to deliver, the newest first. */
export type SupplierHistory = { orders: PastOrder[] };

type PastOrder = {
  no?: string | null;
  what?: string | null;
  ptype?: string | null;
  total?: number | null;
  date?: string | null;
  project?: string | null;
};

export const readSupplierHistory = reader<SupplierHistory>({ orders: [] });
