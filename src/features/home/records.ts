import { type Reader, reader } from '@/core/data/reader';
import { isYes, toNumber } from '@/core/figures';
import type { CoCode, KbarItem } from '@/shared/rich/records';
import type { SiteHref } from '@/shell/nav/records';

/** `/api/app_home.php?a=get`: all of the home screen. Every text is in the user's language. */
export type HomeData = {
  hello: string;
  /** The day of the week. */
  dow: string;
  date: string;
  /** The calendar week. */
  kw: string;
  lead: string;
  /** The blocks that not everybody gets. */
  show: { quick: boolean; today: boolean; approve: boolean; alerts: boolean };
  quick: QuickLink[];
  main_pid?: number | null;
  news?: NewsItem | null;
  projects: RunningProject[];
  phases: string[];
  /** Whose figure `val` is: "shop", "site" or the whole project's. */
  lens: string;
  /** Only false hides the link to all projects. */
  all_link?: boolean;
  /** May create projects. */
  admin: boolean;
  done: DoneProject[];
  serials: Series[];
  serial_t?: SeriesTexts;
  weather?: SiteWeather | null;
  today: TodayItem[];
  approve: ApprovalItem[];
  unread: UnreadChat[];
  tasks: OpenTask[];
  alerts: AlertItem[];
  portfolio?: PortfolioData | null;
};

/** `icon` is one of the menu icons. */
export type QuickLink = { label: string; href: SiteHref; icon: string };

export type NewsItem = { id: number; title: string; body: string; imp: boolean };

type Project = { id: number; no: string; name: string; client?: string; href: SiteHref };

export type RunningProject = Project & {
  /** The headline figure, formatted. */
  val?: string;
  note?: string;
  /** "late", "ok" or anything else. */
  note_tone?: string;
  /** Whether it goes through the phases; `phase` is the current one. */
  steel: boolean;
  phase: number;
  /** When it ends by the plan, and by the forecast. */
  end?: string;
  fc?: string;
  fc_bad?: boolean;
};

type DoneProject = Project & { on: string };

/** Stock products of the workshop. */
type Series = {
  id: number;
  code: string;
  name: string;
  desc?: string;
  loc?: string;
  /** The word that opens it. */
  go: string;
  href: SiteHref;
};

type SeriesTexts = {
  tab: string;
  empty: string;
  open: string;
  hint: string;
  /** Shows the tab without series too. */
  mgr: boolean;
};

/** Where the site is: an address that ends with the town. */
export type SiteWeather = { loc: string; tag: string };

type TodayItem = { n: number; bad: boolean; t: string; ctx: string; href: SiteHref };

type ApprovalItem = Omit<TodayItem, 'bad'>;

type UnreadChat = { title: string; sub: string; pid: number };

type OpenTask = { title: string; project: string; href: SiteHref; when: string; late: boolean };

type AlertItem = { t: string; sub: string; href: SiteHref };

export type PortfolioData = {
  /** Shows the switch and the buttons. */
  acts: boolean;
  /** May open the management's dashboard. */
  mgmt: boolean;
  /** The company that the figures are of. */
  co?: CoCode;
  kpis: KbarItem[];
  chart?: NcrChart | HoursChart | null;
};

/** Non-conformance reports, by week. */
export type NcrChart = { kind: 'ncr'; title: string; labels: string[]; new: number[]; done: number[] };

/** Hours worked, by week. */
export type HoursChart = {
  kind: 'hours';
  title: string;
  labels: string[];
  /** A second line under the weeks. */
  years: string[];
  name: string;
  color?: string;
  actual: number[];
  /** Empty where nothing is planned. */
  plan: number[];
};

const readNcrChart = reader<NcrChart>({ labels: [], new: [], done: [] });
const readHoursChart = reader<HoursChart>({ labels: [], years: [], actual: [], plan: [] });
const readChart: Reader<NcrChart | HoursChart> = reply =>
  (reply as NcrChart | null)?.kind === 'ncr' ? readNcrChart(reply) : readHoursChart(reply);

export const readHome = reader<HomeData>(
  {
    quick: [],
    projects: [reader<RunningProject>({ steel: isYes, phase: toNumber })],
    phases: [],
    done: [],
    serials: [],
    today: [],
    approve: [reader<ApprovalItem>({ n: toNumber })],
    unread: [],
    tasks: [],
    alerts: [],
    portfolio: reader<PortfolioData>({ kpis: [], chart: readChart }),
  },
  'show',
);
