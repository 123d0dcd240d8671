import { type Figure, optional, reader } from '@/core/data/reader';
import type { CostCategory } from '@/shared/charts/costData';
import type { RiskChip } from '@/shared/rich/records';
import type { SiteHref } from '@/shell/nav/records';

type Text = string | null;
type Flag = boolean | null;
type Amounts = Record<string, Figure>;

/** The reply of `/api/home.php?a=mgmt`. Texts are in the user's language. */
export type PortfolioData = {
  projects: PortfolioProject[];
  totals: PortfolioTotals;
  /** Piping projects that stand still. */
  piping_n?: Figure;
  /** Any project has change orders. */
  any_nt?: Flag;
  /** The user may see money. */
  any_money?: Flag;
  sum?: {
    nt_appr?: Figure;
    nt_sent?: Figure;
    hind_open?: Figure;
    /** What will be left of the projects' income, and of how many that is known. */
    at_end?: Figure;
    at_end_n?: Figure;
  } | null;
  /** How many things all projects lack. */
  miss_n?: Figure;
  cost_cats?: CostCats | null;
  hours: WeekHours;
  ncr: { labels: string[]; new: Figure[]; done: Figure[] };
  cap: Capacity;
  photos: { thumb: string; href: SiteHref; label: string; at: string }[];
};

export type PortfolioTotals = {
  projects: Figure;
  tons: Figure;
  avg_pct?: Figure;
  avg_plan?: Figure;
  risk_high: Figure;
  risk_mid: Figure;
  h_week: Figure;
  h_week_plan?: Figure;
  h_week_plan_known?: Flag;
  heads: Figure;
  crew_plan?: Figure;
  ncr_open: Figure;
  ncr_late?: Figure;
  insp_failed?: Figure;
  insp_total?: Figure;
  tasks_late: Figure;
  tasks_open: Figure;
};

/** `total` is what each category has cost over all projects. */
export type CostCats = { defs: CostCategory[]; total: Amounts; over_color?: Text };

/** By week; `years` is a second line under the weeks. */
type WeekHours = { labels: string[]; years: string[]; shop: Figure[]; site: Figure[]; plan: Figure[] };

export type PortfolioProject = {
  id: number;
  label: string;
  name: string;
  href: SiteHref;
  meta?: Text;
  /** Why it is at risk; `risk` is "high" where it is urgent. */
  why?: Text;
  risk?: Text;
  chip?: RiskChip | null;
  /** Its manager can be asked. */
  ask?: Flag;
  order: Figure;

  pct?: Figure;
  plan_pct?: Figure;
  pct_txt: string;
  plan_txt: string;
  behind?: Flag;
  shop_pct?: Figure;
  site_pct?: Figure;

  sort_end: Figure;
  plan_end?: Text;
  /** "—" without one. */
  fc: string;
  fc_bad?: Flag;
  fc_sub?: Text;

  hours_txt: string;
  hours_src_txt?: Text;
  co_h?: Text;
  eff_txt?: Text;
  eff_bad?: Flag;
  fc_hours_txt?: Text;
  fc_hours_bad?: Flag;

  money?: ProjectMoney | null;
  /** What each category has cost. */
  cat_used?: Amounts | null;
  /** Change orders: `money` says that `appr` is what the client pays. */
  nt?: { money?: Flag; appr: string; sub?: Text } | null;
  hind?: { open: Figure; unnotified?: Figure; days: Figure } | null;

  ncr: Figure;
  ncr_late?: Figure;
  fail_txt: string;
  fail_n?: Figure;
  insp_open: Figure;
  tasks: Figure;
  tasks_late?: Figure;
  buy_open: Figure;

  /** People this week, and by week. */
  crew_now: Figure;
  crew_plan?: Figure;
  crew: Figure[];
  crew_p?: Figure[] | null;

  miss: { t: string; go: string; href: SiteHref }[];
  curve: ProgressCurve;
};

export type ProjectMoney = {
  cost: string;
  cost_raw: Figure;
  rate_warn?: Text;
  cost_sub?: Text;
  co_cost?: Text;
  cost_bud?: Text;
  /** By how much the budget is exceeded. */
  over?: Text;
  per_t?: Text;
  result: string;
  result_bad?: Flag;
  result_sub?: Text;
  budget_total?: Figure;
};

/** In % of the project, added up week by week. */
type ProgressCurve = {
  labels: string[];
  years: string[];
  plan: Figure[];
  actual: Figure[];
  /** The place of the current week. */
  today?: number | null;
};

export type Capacity = {
  pool: { total: Figure; shop: Figure; site: Figure; unassigned: Figure; free: Figure };
  weeks: CapacityRow[];
  no_plan?: Text;
  double: { name: string; projects: { label: string; area?: Text }[]; weeks: (number | string)[] }[];
};

export type CapacityRow = {
  kw: number | string;
  /** Its Monday. */
  mon: string;
  shop: Figure;
  site: Figure;
  need: Figure;
  from_flex?: Figure;
  gap: Figure;
  short?: Flag;
  shop_short?: Flag;
  site_short?: Flag;
};

type DoubleBooked = Capacity['double'][number];

const readCurve = reader<ProgressCurve>({ labels: [], years: [], plan: [], actual: [] });
const readHours = reader<WeekHours>({ labels: [], years: [], shop: [], site: [], plan: [] });
const readNcr = reader<PortfolioData['ncr']>({ labels: [], new: [], done: [] });
const readCapacity = reader<Capacity>({ weeks: [], double: [reader<DoubleBooked>({ projects: [], weeks: [] })] });

export const readPortfolio = reader<PortfolioData>(
  {
    projects: [
      reader<PortfolioProject>({
        cat_used: optional({}),
        crew: [],
        crew_p: optional([]),
        miss: [],
        curve: reply => readCurve(reply ?? {}),
      }),
    ],
    cost_cats: reader<CostCats>({ defs: [], total: {} }),
    hours: reply => readHours(reply ?? {}),
    ncr: reply => readNcr(reply ?? {}),
    cap: reply => readCapacity(reply ?? {}),
    photos: [],
  },
  'totals',
);
