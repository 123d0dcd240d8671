import { type Figure, reader } from '@/core/data/reader';
import type { CostCategory } from '@/shared/charts/costData';

/** The categories of cost, in the order of every list. */
export const COST_CATS = ['material', 'subcontract', 'equipment', 'transport', 'other', 'labour'] as const;

export type CostCat = (typeof COST_CATS)[number];

/** By the code of a category. */
type ByCategory<T> = Record<string, T | undefined>;

/** The reply of `/api/cost.php` to the load and to every change. Amounts are in euros. */
export type CostControl = {
  today: string;
  can: { write?: boolean; mgmt?: boolean };
  revenue: Revenue;
  costs: Costs;
  forecast: Forecast;
  profit?: Profit | null;
  items: CostEntry[];
  /** How the budget is spread, in %, in the order of the server. */
  dist: ByCategory<number>;
};

export type Revenue = {
  contract_set?: boolean;
  contract?: Figure;
  /** All that counts. */
  total?: Figure;
  nt_ok: ChangeOrderIncome[];
  nt_wait: ChangeOrderIncome[];
  hind_ok: NoticeIncome[];
  hind_wait: NoticeIncome[];
  other: { title: string; date?: string | null; amount?: Figure }[];
};

export type ChangeOrderIncome = {
  no: string;
  title: string;
  date?: string | null;
  amount?: Figure;
  approved?: Figure;
  status: string;
};

export type NoticeIncome = { no: string; cat: string; date?: string | null; amount?: Figure; approved?: Figure };

type CategoryCost = {
  used?: Figure;
  /** 0 or missing: none. */
  budget?: Figure;
  budget_pct?: Figure;
  over?: boolean | null;
  expected?: Figure;
};

export type Costs = {
  defs: CostCategory[];
  cats: ByCategory<CategoryCost>;
  total?: Figure;
  budget_total?: Figure;
  labour_split?: { no_rate?: boolean | null } | null;
  ship: Shipment[];
  ship_missing?: Figure;
  /** "manual", or where an automatic budget comes from. */
  budget_src: ByCategory<string>;
  budget_auto: ByCategory<number | null>;
  /** In % of the contract. */
  budget_share?: Figure;
  plan_hours?: Figure;
  monthly: MonthlyCosts;
};

/** The cost so far at the end of each month ("2030-05"). */
type MonthlyCosts = { months: string[]; cum: ByCategory<(number | null)[]> };

export type Shipment = {
  id: string | number;
  no: string;
  name?: string | null;
  d?: string | null;
  gone?: boolean | null;
  /** Null while nobody has entered it. */
  v?: Figure;
};

export type Forecast = {
  /** The total at the end. */
  te?: Figure;
  assumed_other?: boolean | null;
  assumed_pct?: Figure;
  /** An hourly rate that stands in for the project's own. */
  rate_fallback?: Figure;
  months: string[];
  /** The same in each of these months. */
  per_month: ByCategory<number>;
};

type Profit = {
  kar?: Figure;
  /** Why there is none yet. */
  few?: string | null;
  at?: string | null;
};

export type CostEntry = {
  id: string | number;
  src: 'buy' | 'hours' | 'ship' | 'erp' | 'manual';
  /** "actual", "expected", "erp", "erp_old" for a figure that a newer one has replaced. */
  kind: string;
  cat: string;
  title?: string | null;
  v?: Figure;
  d?: string | null;
  supplier?: string | null;
  note?: string | null;
  /** The week of worked hours. */
  wk?: { k: string; shop?: Figure; site?: Figure } | null;
};

const readMonths = reader<MonthlyCosts>({ months: [], cum: { each: [] } });

export const readCostControl = reader<CostControl>(
  {
    revenue: reader<Revenue>({ nt_ok: [], nt_wait: [], hind_ok: [], hind_wait: [], other: [] }),
    costs: reader<Costs>({
      defs: [],
      cats: {},
      ship: [],
      budget_src: {},
      budget_auto: {},
      monthly: reply => readMonths(reply ?? {}),
    }),
    forecast: reader<Forecast>({ months: [], per_month: {} }),
    items: [],
    dist: {},
  },
  'costs',
);
