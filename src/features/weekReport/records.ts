import { orBlank, orEmpty, reader } from '@/core/data/reader';
import { isYes, toNumber } from '@/core/figures';

/** `int` is the company's own report, `ext` the one for the customer. */
export type ReportKind = 'ext' | 'int';

/** The languages a report can be written in. */
export const REPORT_LANGS = ['de', 'tr', 'en'] as const;
export type ReportLang = (typeof REPORT_LANGS)[number];

/** The server sends an empty map as an empty list, which reads the same. */
type ByLang<T = string> = { [lang in ReportLang]?: T };

export type ReportWeek = { yr: number; kw: number };

/** The user's choice for all projects; a kind without one has its defaults. */
export type ReportSectionChoice = { [kind in ReportKind]?: ReportSection[] };

export type AutoSendPlan = {
  on: boolean;
  /** 1 for Monday. */
  day: number;
  /** "16:00" */
  time: string;
  /** Addresses, in the order they were chosen. */
  to: string[];
  /** Empty for the customer's. */
  lang: ReportLang | '';
};

/** What stands in the signature block: company and signer of both sides. */
export type ReportSignature = { our_co: string; our_name: string; cl_co: string; cl_name: string };

export type NcrChoice = {
  key: string;
  code: string;
  label: string;
  descr: string;
  status: string;
  in_report: boolean;
};

export type SendingEntry = {
  /** "2030-07": year and week. */
  period: string;
  created_at: string;
  kind: string;
  /** "fail" when it didn't arrive. */
  status: string;
  lang: string;
  to_list?: string;
  by_name?: string;
};

/** `/api/progrep.php?a=get`: the report of one week and kind. */
export type ProgressReportData = {
  can: { write: boolean; send: boolean; int: boolean };
  customer: { lang?: ReportLang; contacts: { name: string; email: string }[] };
  weeks: (ReportWeek & { mon: string })[];
  texts: {
    sum: ByLang;
    next: ByLang;
    /** Ids of the photos left out. */
    phx: string[];
    /** The stored summary is older than the figures it speaks of. */
    stale: ByLang<boolean>;
  };
  /** What the server writes when nobody else does. */
  auto_sum: ByLang;
  auto?: AutoSendPlan | null;
  sign?: ReportSignature | null;
  party?: { name: string } | null;
  pm?: string;
  project: { client?: string };
  kpi: { fc_diff: boolean; fc: string; end_conf: string };
  /** Dismantling, hours and non-conformities: here it only counts whether there are any. */
  dem?: object | null;
  hrs?: object | null;
  ncr?: object | null;
  ncr_pick: NcrChoice[];
  photos: { id: string; d: string }[];
  log: SendingEntry[];
};

export const readReport = reader<ProgressReportData>(
  {
    project: orEmpty,
    customer: reader<ProgressReportData['customer']>({ contacts: [] }),
    weeks: [],
    texts: reader<ProgressReportData['texts']>({ phx: [] }),
    auto: reader<AutoSendPlan>({ on: isYes, day: toNumber, to: [] }),
    ncr_pick: [],
    photos: [],
    log: [reader<SendingEntry>({ period: orBlank, lang: orBlank })],
  },
  'texts',
);

export const REPORT_SECTIONS = [
  'sum',
  'kpi',
  'curve',
  'hrs',
  'ph',
  'parts',
  'week',
  'dem',
  'ncr',
  'beh',
  'wait',
  'qual',
  'foto',
  'sign',
  'int',
] as const;

export type ReportSection = (typeof REPORT_SECTIONS)[number];
