import { type Figure, reader } from '@/core/data/reader';
import { flags, isYes, toNumber } from '@/core/figures';
import type { PieceShipping } from '@/steel/workRecords';

export type AwCheckKey = 'shape' | 'measure' | 'weld' | 'paint' | 'kk';

/** What people do on a piece: assembly, welding, painting. */
export type AwGroupKey = 'mont' | 'weld' | 'paint';

/** Passed, rejected, not applicable, waiting for non-destructive testing; empty while incomplete. */
export type AwResultCode = 'ok' | 'ret' | 'na' | 'ndt' | '';

/** GET `/api/awform.php?a=get`: every piece of a project on its way through the workshop. */
export type AwBoard = {
  stages: AwStage[];
  counts: { pos: Figure; ok: Figure; ret: Figure; due: Figure };
  can: { [Right in AwRight]?: boolean };
  /** Pieces picked for a closer check. */
  sample?: AwSample | null;
  /** How many are picked, in %. */
  rate?: Figure;
  /** In the order they are done. */
  steps: { key: string; name: string }[];
  /** Keys of steps that can't be entered here, and of those that a quality check follows. */
  lock: string[];
  chk: string[];
};

type AwRight =
  | 'step'
  | 'report'
  | 'ncr'
  /** Set who did the work, and when. */
  | 'people'
  /** Change how many pieces are picked. */
  | 'rate'
  /** Narrow the reports to picked pieces. */
  | 'sample'
  | 'readonly';

export type AwSample = { n: Figure; tot: Figure; plan: { stage?: string | null; picks: string }[] };

export type AwStage = { code: string; name?: string | null; parts: AwPart[] };

export type AwPart = {
  /** "p:" or "g:" with the id. */
  key: string;
  no: string;
  name?: string | null;
  /** Pieces. */
  n: number;
  prof?: string | null;
  kind: 'pos' | 'group';
  id: string;
  /** No step of it can be entered here. */
  cx?: boolean;
  /** The part as a whole, in % by step; steps that it doesn't have are missing. */
  gp: Record<string, Figure>;
  /** Steps that are always kept for each piece. */
  hu: string[];
  /** The first is piece 1. */
  rows: AwPiece[];
};

export type AwPiece = {
  /** From 1. */
  k: number;
  /** What it is called. */
  pos: string;
  /** Why it was picked for a closer check. */
  smp?: string | null;
  ship?: PieceShipping | null;
  /** Its checks are closed. */
  locked?: boolean;
  /** One of its checks should be made. */
  due?: boolean;
  /** By check: it can be made now. */
  ready: Record<string, boolean>;
  /** By check: its result; false where it doesn't apply, missing while nobody has reported. */
  q: Record<string, AwCheck | false>;
  /** By kind of work; missing where there is none. */
  g: Record<string, AwGroupWork>;
  /** In % by step; missing where it doesn't apply. */
  st: Record<string, Figure>;
};

export type AwCheck = {
  res: AwResultCode;
  by?: string | null;
  date?: string | null;
  /** "insp" when an inspection gave the result: its number and its id. */
  src?: string | null;
  seq?: Figure;
  insp?: number | null;
};

export type AwGroupWork = {
  /** Names of those who did it. */
  p: string[];
  /** Start and end in force. */
  s?: string | null;
  e?: string | null;
  /** The same as the recorded work gives them. */
  as?: string | null;
  ae?: string | null;
  /** Set by hand. */
  fix?: boolean;
  pct: Figure;
  w: AwCertWarning[];
};

/** Someone worked without a valid certificate. */
export type AwCertWarning = {
  n: string;
  c: string;
  /** Until when it was valid; empty: there is none. */
  u?: string | null;
  /** Who assigned him, and when: "2030-05-03 14:07". */
  by?: string | null;
  at?: string | null;
};

export const readAwBoard = reader<AwBoard>(
  {
    stages: [
      reader<AwStage>({
        parts: [
          reader<AwPart>({
            gp: {},
            hu: [],
            rows: [reader<AwPiece>({ ready: {}, q: {}, g: { each: reader<AwGroupWork>({ p: [], w: [] }) }, st: {} })],
          }),
        ],
      }),
    ],
    can: flags,
    sample: reader<AwSample>({ plan: [] }),
    steps: [],
    lock: [],
    chk: [],
  },
  'counts',
);

/** GET `/api/awform.php?a=list&v=all`: the reports of checks. */
export type AwReportList = { rows: AwReportRow[] };

export type AwReportRow = {
  key: string;
  k: number;
  check: AwCheckKey;
  pos: string;
  smp?: string | null;
  res: AwResultCode;
  by?: string | null;
  date?: string | null;
  photos?: Figure;
  locked?: boolean;
  /** The user's own. */
  mine?: boolean;
};

export const readAwReports = reader<AwReportList>({
  rows: [reader<AwReportRow>({ photos: toNumber, locked: isYes, mine: isYes })],
});

/** GET `/api/awform.php?a=list&v=ncr`: non-conformances of the workshop. */
export type AwNcrList = {
  list: AwNcr[];
  open?: number | null;
  /** How many name a person, as the one who did the work or who had checked it. */
  by_doer: Record<string, number>;
  by_qc: Record<string, number>;
};

export type AwNcr = {
  no: string;
  open?: boolean;
  /** The part and its piece. */
  key: string;
  k: number;
  pos: string;
  /** A check, or "mont" or "other". */
  work: string;
  /** Where it was found: "shop", "site" or "client". */
  at: string;
  text?: string | null;
  doers: string[];
  qc_by?: string | null;
  qc_res?: string | null;
  /** Set when the piece has a report of that check. */
  qc_id?: string | number | null;
  by?: string | null;
  date?: string | null;
};

export const readAwNcrs = reader<AwNcrList>({ list: [reader<AwNcr>({ doers: [] })], by_doer: {}, by_qc: {} });

export type AwAnswer = 'ok' | 'ret' | 'na';

/** GET `/api/awform.php?a=report`: one check of one piece. */
export type AwReport = {
  /** Empty until it is first saved. */
  report?: AwSavedReport | null;
  /** The user may change it; else why he can't: "locked", "owner" or "quality". */
  edit: boolean;
  why_ro?: string | null;
  /** Asks `short_idx` alone instead of items 0 to `items_n` − 1. */
  short?: boolean;
  short_idx: number[];
  items_n: number;
  /** By item: the heading that it stands under. */
  groups: Record<string, string>;
  sample?: string | null;
  stage?: string | null;
  part: string;
  pos: string;
  /** The server's day. */
  today: string;
  /** The user's name. */
  me: string;
};

export type AwSavedReport = {
  /** By item. */
  items: Record<string, AwAnswer>;
  /** Of a weld: `req` is "var" when it needs testing, "yok" when not, empty while unanswered. */
  ndt?: AwNdt | null;
  /** Of a coating. */
  dft: AwDftRow[];
  note?: string | null;
  date?: string | null;
  /** Confirmed by whoever reports. */
  ok?: boolean;
  photos: string[];
  by?: string | null;
};

export type AwNdt = { req: '' | 'yok' | 'var'; rows: AwNdtRow[] };

export type AwNdtRow = { m: '' | 'VT' | 'MT' | 'PT' | 'UT' | 'RT'; st: '' | 'ok' | 'ret' | 'wait' };

/** A coat with its target and its readings, as typed. */
export type AwDftRow = {
  coat: string;
  t: string;
  /** Number, lowest, highest and mean. */
  n: string;
  mn: string;
  mx: string;
  av: string;
  st: '' | 'ok' | 'ret';
};

export const readAwReport = reader<AwReport>({
  report: reader<AwSavedReport>({ items: {}, ndt: reader<AwNdt>({ rows: [] }), dft: [], photos: [] }),
  short_idx: [],
  groups: {},
});

/** POST `/api/awform.php?a=report_save` */
export type AwReportBody = {
  key: string;
  k: number;
  check: AwCheckKey;
  items: Record<string, AwAnswer>;
  ndt: AwNdt;
  dft: AwDftRow[];
  note: string;
  date: string;
  ok: boolean;
  photos: string[];
};

/** The result that the server recorded, and the non-conformance that it opened. */
export type AwReportSaved = { res: AwResultCode; ncr?: { no: string } | null };

/** GET `/api/awform.php?a=team`: who could have done a kind of work. */
export type AwTeam = { fit: AwPerson[]; other: AwPerson[]; can_request?: boolean };

export type AwPerson = {
  pid: number;
  n: string;
  /** His trade. */
  t?: string | null;
  /** The certificate that he lacks, or until when he had it. */
  w?: { c: string; u?: string | null } | null;
};

export const readAwTeam = reader<AwTeam>({ fit: [], other: [] });

/** POST `/api/awform.php?a=dates_save`: pieces of a part, and the dates set by hand. */
export type AwDatesBody = { key: string; units: number[]; grp: AwGroupKey; start: string | null; end: string | null };

/** POST `/api/awform.php?a=people_save` */
export type AwPeopleBody = AwDatesBody & { people: number[] };

export type AwPeopleSaved = { cert_warn: AwMissingCert[] };

/** Of someone who was just assigned. */
export type AwMissingCert = { pid: number; code: string; n: string; c: string; u?: string | null };

export const readAwPeopleSaved = reader<AwPeopleSaved>({ cert_warn: [] });
