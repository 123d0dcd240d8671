import { type Figure, reader } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import type { Lang } from '@/core/texts';
import type { SiteHref } from '@/shell/nav/records';

/** A position or an assembly group of the steel base. */
export type NcrUnit = { kind: 'pos' | 'group'; id: string };

export type NcrState = 'open' | 'in_fix' | 'verified' | 'closed' | 'void';

/** Whose task it is: the workshop's, the site's or everybody's. */
export type NcrArea = 'shop' | 'site' | 'all';

/** What the list and the full record both say of a non-conformance. */
type NcrHead = {
  /** "fr:12" for one that is stored as a field report, "insp:7" for a failed inspection; others occur. */
  key: string;
  /** Its number, as people name it. */
  code: string;
  project_id: number;
  pnum?: string | null;
  pname?: string | null;
  origin: string;
  /** The inspection that raised it. */
  insp?: { seq: number } | null;
  status: NcrState;
  /** Overdue by the server's calendar. */
  late?: boolean;
  /** What the server adds to the day of creation. */
  late_note?: string | null;
  /** Of the part; empty when it is about none. */
  label?: string | null;
  /** The finding. */
  descr?: string | null;
  dtype?: string | null;
  created_at: string;
  created_by?: string | null;
  root_cause?: string | null;
  responsible?: string | null;
  due_on?: string | null;
  /** In euros. */
  cost?: Figure;
  corrective?: string | null;
  preventive?: string | null;
  /** When the repair was reported done. */
  fix_at?: string | null;
};

/** A line of the register. */
export type NcrListItem = NcrHead & {
  unit_kind?: NcrUnit['kind'] | null;
  unit_id?: string | null;
  /** Who caused it; missing counts as "internal". */
  category?: string | null;
  /** How many. */
  photos?: number;
  parts_n?: number;
  parts_done?: number;
  pinned?: boolean;
  /** The user follows it. */
  fol?: boolean;
};

/** A non-conformance with all that is known of it. */
export type NcrRecord = NcrHead & {
  /** "fr": stored as a field report, whose finding may be edited. */
  src?: string | null;
  /** Link to the part's page. */
  part_url?: SiteHref | null;
  prio?: string | null;
  qty?: Figure;
  /** Missing: `multi.area` counts, then "all". */
  area_sel?: NcrArea | '' | null;
  photo_list: NcrPhoto[];
  multi?: NcrMulti | null;
  fix_note?: string | null;
  fix_by?: string | null;
  verified_by?: string | null;
  verified_at?: string | null;
  /** The inspection that proves the repair; 0 for none. */
  verify_insp_id?: number | null;
  verify_note?: string | null;
  /** Inspections that may prove it. */
  verify_opts: { id: number; seq: number; at?: string | null; by?: string | null }[];
  closed_by?: string | null;
  closed_at?: string | null;
  /** What it came from, a punch item for example, was marked done. */
  src_done?: boolean;
  src_done_at?: string | null;
  src_done_by?: string | null;
  src_done_note?: string | null;
  void_reason?: string | null;
  /** Listed in the weekly report; a record with `multi` says it there. */
  in_report?: boolean;
  task?: { done: boolean; who?: string | null } | null;
  /** Who may be responsible. */
  users: { name: string }[];
  inspection?: NcrInspection | null;
  /** The oldest first. */
  log: NcrLogLine[];
  /** The user's own name, as photos carry it. */
  me?: string | null;
  can_edit?: boolean;
  /** May set any state; missing, `can_edit` counts. */
  can_manage?: boolean;
  can_upload?: boolean;
  can_fix?: boolean;
};

export type NcrPhoto = {
  /** Hexadecimal digits and hyphens. */
  id: string;
  /** Where it is stored: "fp" or "mf". */
  t: string;
  /** What it was taken for; those from "ncr" may be removed. */
  from: string;
  /** The picture is there. */
  ok?: boolean;
  /** Path of the picture. */
  full?: string | null;
};

/** What was changed (`f`) from `a` to `b`; events use them for counts, names or JSON. */
export type NcrLogLine = {
  f: string;
  a?: string | number | null;
  b?: string | number | null;
  by?: string | null;
  at: string;
  /** Nobody did it: the system did. */
  auto?: boolean;
};

export type NcrInspection = {
  id: number;
  seq: number;
  checklist: NcrCheckItem[];
  inspector?: string | null;
  done_at?: string | null;
  responsible?: string | null;
  /** Weather and instruments, in words. */
  meas_txt?: string | null;
};

export type NcrCheckItem = {
  text: string;
  note?: string | null;
  /** Has a measured value. */
  meas?: boolean;
  value_txt?: string | null;
  limit_txt?: string | null;
  /** Null while unanswered. */
  ok?: boolean | null;
  na?: boolean;
};

/** The parts of a non-conformance, each repaired and checked on its own, and what the repair costs. */
export type NcrMulti = {
  /** The first is where parts start, the last where they wait for their check; the repair lies between. */
  stages: NcrStage[];
  parts: NcrPart[];
  /** Parts by state: new, fix, wait, ok, rej. */
  state_n: Record<string, number>;
  /** Parts by stage. */
  stage_n: number[];
  /** Accepted parts. */
  checked_n?: number;
  followers: { id: number; name: string }[];
  /** May accept and reject parts. */
  can_check?: boolean;
  can_follow?: boolean;
  category?: string | null;
  cause_name?: string | null;
  area?: NcrArea | null;
  in_report?: boolean;
  /** From the timesheets. */
  hours_pj?: NcrHours | null;
  hours_manual?: Figure;
  /** Euros for an hour, and whether it is this record's own rate. */
  rate?: Figure;
  rate_set?: boolean;
  other_cost?: Figure;
  hours_total?: Figure;
  labour?: Figure;
  total_cost?: Figure;
};

export type NcrHours = {
  h: Figure;
  days: number;
  people: number;
  list: { d: string; h: Figure; n: number }[];
};

export type NcrStage = { [language in Lang]?: string | null };

export type NcrPart = {
  id: number;
  kind: NcrUnit['kind'];
  /** Of the position or group. */
  uid: string;
  label: string;
  profile?: string | null;
  kg?: Figure;
  /** Place in `stages`. */
  stage: number;
  /** The server's word; missing, it follows from the rest. */
  state?: string | null;
  /** Of the latest change. */
  at?: string | null;
  /** When, by whom and with which words it was accepted. */
  chk_at?: string | null;
  chk_by?: string | null;
  chk_note?: string | null;
  /** The latest rejection; it stays when the part has moved on. */
  rej?: { note?: string | null; by?: string | null; at?: string | null } | null;
  note?: string | null;
  /** Codes of other non-conformances of the same piece. */
  other: string[];
  photos: NcrPartPhoto[];
};

export type NcrPartPhoto = {
  id: string;
  url: string;
  /** Before or after the repair. */
  ph: 'b' | 'a';
  /** Taken for the check, and whether the checker has seen it. */
  k?: boolean;
  rv?: boolean;
  /** Shows why the part was rejected. */
  rj?: boolean;
  /** The stage it belongs to. */
  st?: number | null;
  at?: string | null;
  by?: string | null;
};

const readPart = reader<NcrPart>({ other: [], photos: [] });
const readMulti = reader<NcrMulti>({
  stages: [],
  parts: [readPart],
  state_n: {},
  stage_n: [],
  followers: [],
  hours_pj: reader<NcrHours>({ list: [] }),
});
export const readNcr = reader<NcrRecord>({
  photo_list: [],
  multi: readMulti,
  verify_opts: [],
  users: [],
  inspection: reader<NcrInspection>({ checklist: [] }),
  log: [],
});

/** The reply to `get` and to every change of a record. */
export type NcrReply = { item?: NcrRecord | null };
export const readNcrReply = reader<NcrReply>({ item: readNcr });

export type NcrProject = {
  id: number;
  number?: string | null;
  name?: string | null;
  client?: string | null;
  location?: string | null;
};

/** A part that waits for its check or is under repair. */
export type NcrWaiting = {
  /** Of the non-conformance. */
  key: string;
  code: string;
  /** What it is about. */
  ncr?: string | null;
  id: number;
  /** Missing counts as "wait". */
  st?: string | null;
  rej?: boolean;
  by?: string | null;
  at?: string | null;
};

/** GET `/api/ncr.php?a=list` */
export type NcrListReply = {
  items: NcrListItem[];
  projects: NcrProject[];
  /** Projects in which the user may raise one. */
  creatable: number[];
  can_inspections?: boolean;
  can_dossier?: boolean;
  wait: NcrWaiting[];
  /** Failed and all inspections, by project. */
  insp_rate: Record<string, [failed: number, all: number]>;
  /** The server's day. */
  today: string;
  me_id: number;
  me?: string | null;
};

export const readNcrList = reader<NcrListReply>({
  items: [reader<NcrListItem>({ photos: toNumber })],
  projects: [],
  creatable: [],
  wait: [],
  insp_rate: {},
});

/** One project or all (0), and of one the whole or what concerns an area. */
export type NcrScope = { pid: number; area: 'shop' | 'site' | 'mine' | '' };

/** What the register shows, as its sheets and documents need it. */
export type NcrView = NcrScope & { list: NcrListReply };

/** Empty fields let everything pass. */
export type NcrFilter = {
  /** A state, or "late". */
  st: NcrState | 'late' | '';
  /** Where it was raised. */
  src: string;
  /** A project's id. */
  proj: string;
  /** A root cause, or "-" for those without one. */
  rc: string;
  q: string;
  /** Who caused it. */
  cat: string;
  /** "pos:12" */
  part: string;
};

/** Repair stages to choose from; the first is where parts start. */
export type NcrStageTemplate = {
  /** End of a text key. */
  name?: string | null;
  code?: string | null;
  stages: NcrStage[];
};
/** GET `stage_tpl` */
export type NcrStageTemplates = { tpl: NcrStageTemplate[] };
export const readStageTemplates = reader<NcrStageTemplates>({ tpl: [reader<NcrStageTemplate>({ stages: [] })] });
