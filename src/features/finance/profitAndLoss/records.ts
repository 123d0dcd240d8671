import { type Figure, optional, reader } from '@/core/data/reader';
import { COST_FIELDS, type CostChartData } from '@/shared/charts/costData';

type Text = string | null;

/** In the order of every list. */
export const COST_CATEGORIES = ['labour', 'material', 'equipment', 'subcontract', 'transport', 'other'] as const;
export const REVENUE_CATEGORIES = ['nachtrag', 'extra', 'other'] as const;

/** Money that came in besides the contract, was spent, or is still to be spent. */
export type PnlItem = {
  id: number | string;
  kind?: Text;
  category?: Text;
  /** How it was called before the categories changed. */
  category_legacy?: Text;
  title?: Text;
  amount?: Figure;
  item_date?: Text;
  supplier?: Text;
  note?: Text;
};

/** What the system counts: hours of work, purchases, and items entered by hand. */
export type CostParts = { hours?: Figure; buy?: Figure; items?: Figure };

export type CentreCost = {
  parts?: CostParts | null;
  /** What the company's books say until `as_of`; it takes the place of all that is counted until then. */
  erp?: Figure;
  as_of?: Text;
  after_parts?: CostParts | null;
  budget?: Figure;
  expected?: Figure;
};

export type ErpEntry = {
  id: number;
  category: string;
  amount: Figure;
  as_of: string;
  note?: Text;
  /** "used", or replaced by one of a later date. */
  state?: Text;
  created_by?: Text;
  updated_by?: Text;
};

export type CostBlock = Omit<CostChartData, 'cats'> & {
  cats?: Record<string, CentreCost | undefined> | null;
  hours?: { total?: Figure; sys?: Figure; erp?: Figure } | null;
  labour_split?: { any_rate?: boolean | 0 | 1 | null } | null;
  /** What an hour costs, where the companies have rates. */
  rate?: Figure;
  /** Spent items that a figure of the books already holds. */
  covered_items: (number | string)[];
  erp_rows: ErpEntry[];
  budget_total?: Figure;
};

export type PnlMeta = {
  totalPrice?: Figure;
  priceUnit?: Text;
  pnlRate?: Figure;
  pnlCrew?: Figure;
  pnlHpd?: Figure;
  pnlDpw?: Figure;
  /** The project's own hours and days, where nothing else is said. */
  workHours?: Figure;
  workDays?: Figure;
  pnlSpentH?: Figure;
  pnlTargets?: unknown;
};

/** `/api.php?action=pnl_load` */
export type PnlReply = { meta?: PnlMeta | null; items: PnlItem[]; costs?: CostBlock | null };

const readCostBlock = reader<CostBlock>({
  defs: COST_FIELDS.defs,
  monthly: COST_FIELDS.monthly,
  cats: optional<CostBlock['cats']>({}),
  covered_items: [],
  erp_rows: [],
});

export const readPnl = reader<PnlReply>({ items: [], costs: readCostBlock });
