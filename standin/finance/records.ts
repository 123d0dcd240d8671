import type { CostCategory } from '@/shared/charts/costData';

export type CostCode = 'material' | 'subcontract' | 'equipment' | 'transport' | 'other' | 'labour';

/** Where money goes to, in the order of every list. */
export const COST_CATEGORIES: (CostCategory & { code: CostCode })[] = [
  { code: 'material', color: '#2F6FD1', tr: 'Malzeme', de: 'Material', en: 'Material' },
  { code: 'subcontract', color: '#6E4BC4', tr: 'Taşeron', de: 'Nachunternehmer', en: 'Subcontractors' },
  { code: 'equipment', color: '#B98310', tr: 'Vinç ve ekipman', de: 'Kran und Geräte', en: 'Crane and equipment' },
  { code: 'transport', color: '#2E8B6E', tr: 'Nakliye', de: 'Transport', en: 'Transport' },
  { code: 'other', color: '#5E6B7A', tr: 'Diğer', de: 'Sonstiges', en: 'Other' },
  { code: 'labour', color: '#C2611F', tr: 'İşçilik', de: 'Lohnkosten', en: 'Labour' },
];

/** What somebody has entered by hand. Amounts are in euros. */
export type CostItem = {
  id: number;
  kind: 'actual' | 'expected' | 'revenue';
  /** A `CostCode`; for revenue "nachtrag", "extra" or "other". */
  category: string;
  title: string;
  amount: number;
  date: string;
  supplier: string;
  note: string;
};

/** What the company's books say of a category up to a day. It takes the place of all that is counted until then. */
export type ErpFigure = {
  id: number;
  category: CostCode;
  amount: number;
  as_of: string;
  note: string;
  created_by: string;
  updated_by?: string;
};

export type Finances = {
  /** What the client pays; null when nobody has entered it. */
  contract: number | null;
  /** How much of the contract the work may cost, in %; null for the usual share. */
  share: number | null;
  /** Budgets that were set by hand. The others follow from the share. */
  budgets: Partial<Record<CostCode, number>>;
  /** For an hour of work, by company and area: "tavik_de:shop". */
  rates: Record<string, number>;
  /** The rate of a project whose companies have none. */
  rate: number | null;
  items: CostItem[];
  /** In the order they were saved. */
  erp: ErpFigure[];
  /** What each truck has cost, by the id of its packing list. */
  trucks: Record<string, number>;
};
