import { reader } from '@/core/data/reader';
import type { Option } from '@/kit/choices';
import type { ReportModel } from '@/shared/report/records';

/** The details that only the dossier needs, and how many characters each may have. */
export const DOSSIER_META = {
  qd_exc: 10,
  qd_wpk: 300,
  qd_wcoord: 300,
  qd_dop: 1000,
  qd_wps: 3000,
  qd_bolt: 3000,
};

export type DossierMeta = Record<keyof typeof DOSSIER_META, string>;

export type DossierCover = {
  docno: string;
  rev: string;
  /** Prepared and approved by. */
  prep: string;
  appr: string;
  lang: string;
  /** Empty for the whole project, else "ship=…" or "stage=…". */
  scope: string;
  /** The keys of the chosen sections. */
  secs: string[];
};

/** GET `/api/qual_dossier_context.php` */
export type DossierContext = {
  /** May edit, store, hand over. */
  can: boolean;
  completed: boolean;
  project?: { number?: string | null; name?: string | null } | null;
  /** As they were stored last. */
  cover?: Partial<DossierCover> | null;
  meta?: Partial<DossierMeta> | null;
  me?: string | null;
  lang?: string | null;
  made?: { rev?: string | null; at?: string | null; by?: string | null } | null;
  delivered?: Delivery | null;
  /** The server's day. */
  today: string;
};

export type Delivery = { at?: string | null; by?: string | null };

/** GET `/qual_dossier.php?fmt=json` */
export type DossierSummary = {
  /** The label of each section, in the order of the contents. */
  secs: Record<string, string>;
  /** What a section holds, in a few words. */
  cnt: Record<string, string>;
  warn: string[];
  scopes: Option[];
  /** Proposals for the cover; `qm` is the quality manager. */
  docno?: string | null;
  me?: string | null;
  qm?: string | null;
};

/** GET `/qual_dossier.php?fmt=doc`: the flags belong to the platform's own print page. */
export type DossierDoc = ReportModel & { file?: string; noAuto?: unknown; autoPrint?: unknown };

export const readCover = reader<DossierCover>({ secs: [] });
export const readContext = reader<DossierContext>({ cover: readCover }, 'today');
export const readSummary = reader<DossierSummary>({ secs: {}, cnt: {}, warn: [], scopes: [] });
export const readDossier = reader<DossierDoc>({ meta: [], sign: [] });

/** The reply to storing the cover, with what the server has made of it. */
export type CoverReply = { cover?: Partial<DossierCover> | null };

/** The reply to a delivery: open non-conformances and inspections want a second word. */
export type DeliveryReply = { confirm?: boolean | number; ncr?: number; insp?: number; delivered?: Delivery | null };
