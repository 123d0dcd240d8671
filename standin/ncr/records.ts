import type { NcrLogLine, NcrPart, NcrPartPhoto, NcrRecord, NcrStage, NcrState } from '@/features/ncr/records';
import { tokenOf } from '../quality/photos';
import type { Inspection } from '../quality/records';
import type { Kind } from '../steel/records';

/** What people write about one, as the app reads it. */
type Told = Pick<
  NcrRecord,
  | 'src'
  | 'late_note'
  | 'prio'
  | 'qty'
  | 'root_cause'
  | 'corrective'
  | 'preventive'
  | 'fix_note'
  | 'fix_by'
  | 'verified_by'
  | 'verified_at'
  | 'verify_insp_id'
  | 'verify_note'
  | 'closed_by'
  | 'void_reason'
  | 'src_done'
  | 'src_done_at'
  | 'src_done_by'
  | 'src_done_note'
  | 'task'
>;

/** A non-conformance. Fields without a value are missing. */
export type Ncr = Told & {
  /** "insp:" and the check that it comes from, "fr:" and a report from site, or "ncr:" with project and number. */
  key: string;
  code: string;
  origin: 'insp' | 'field' | 'ncr' | 'punch';
  status: NcrState;
  area_sel: 'shop' | 'site' | 'all';
  /** Of several parts, the first. */
  unit_kind: Kind;
  unit_id: string;
  label: string;
  descr: string;
  dtype: string;
  responsible: string;
  due_on: string;
  created_at: string;
  created_by: string;
  /** The repair was reported done: somebody must look at it. */
  fix_at?: string;
  closed_at?: string;
  category?: string;
  cause_name?: string;
  /** Spent on the repair, beside what the timesheets say. */
  hours_manual: number;
  booked?: { d: string; h: number; n: number }[];
  /** Euros for an hour, where it isn't the usual rate. */
  rate_eur?: number;
  /** Other cost, in euros. */
  cost?: number;
  /** The customer reads of it in the weekly report. */
  in_report: boolean;
  /** The check that it comes from. */
  insp?: Pick<Inspection, 'id' | 'seq' | 'stage_key'>;
  piece?: PieceNcr;
  /** Missing on reports from site until somebody fills in what needs them. */
  stages?: NcrStage[];
  /** Empty while it is about a single part. */
  parts: StoredPart[];
  /** Ids of users. */
  followers: number[];
  pinned: number[];
  log: NcrLogLine[];
  /** Of the phone that raised it. */
  client_key?: string;
};

/** Who moved it last is told where it waits. */
export type StoredPart = Omit<NcrPart, 'other' | 'uid'> & { uid: string; by?: string };

/** What somebody has reported of one piece. */
export type PieceNcr = {
  /** From 1. */
  k: number;
  /** Which work, and where it was found: "weld", "site". */
  work: string;
  at: string;
  photos: string[];
  /** Who did it, who had checked it, and with what result. */
  doers: string[];
  qc_by?: string | null;
  qc_res?: string | null;
};

const stage = (tr: string, de: string, en: string): NcrStage => ({ tr, de, en });

const START = stage('Tespit', 'Festgestellt', 'Found');
const CONTROL = stage('Kontrol', 'Kontrolle', 'Check');

/** Until somebody plans the repair. */
export const noRepair = () => [{ ...START }, stage('Tamam', 'Fertig', 'Done')];

/** Where its parts wait for their check. */
export const lastStage = ({ stages }: Pick<Ncr, 'stages'>) => Math.max(1, (stages?.length ?? 0) - 1);

/** How repairs usually go, by the end of their text key. */
export const REPAIRS = {
  weld: [
    START,
    stage('Dikişi aç', 'Naht ausfugen', 'Gouge out'),
    stage('Yeniden kaynak', 'Nachschweißen', 'Reweld'),
    CONTROL,
  ],
  paint: [
    START,
    stage('Raspa', 'Strahlen', 'Blast'),
    stage('Astar', 'Grundieren', 'Prime'),
    stage('Son kat', 'Deckbeschichten', 'Top coat'),
    CONTROL,
  ],
  remake: [START, stage('Yeniden imalat', 'Neu fertigen', 'Remake'), CONTROL],
  papers: [START, stage('Belge iste', 'Zeugnis anfordern', 'Request certificate'), CONTROL],
};

/** A record carries the name of its first part. */
export function rename(ncr: Ncr) {
  const [first, ...others] = ncr.parts;
  ncr.unit_kind = first?.kind ?? 'pos';
  ncr.unit_id = first?.uid ?? '';
  ncr.label = [first?.label, others.length && `+${others.length}`].filter(Boolean).join(' ');
}

/** How the app gets a photo that others know as "se-12" or "up-3". */
export function photoIn(name: string) {
  const id = tokenOf(name);
  return { id, full: `/api/ncr.php?a=photo&t=fp&id=${id}&size=full` };
}

export function partPhoto(name: string, rest: Omit<NcrPartPhoto, 'id' | 'url'>): NcrPartPhoto {
  const { id, full: url } = photoIn(name);
  return { id, url, ...rest };
}
