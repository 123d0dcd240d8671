import { type Figure, reader } from '@/core/data/reader';
import type { Area } from '@/steel/records';
import type { ClientLink, ClientPortalConfig } from '../portal/records';

/** The steps that this page is for; the others have pages of their own. */
export type SheetStep = 'questions' | 'certs' | 'manpower' | 'client';

/** Only those of mode "dlg" are done here. */
type ChecklistStep = { key: string; required: boolean; done: boolean; mode: string };

/** Whether the project needs a certificate. */
export type CertQuestion = {
  key: string;
  /** Its code. */
  cert: string;
  /** The answer until somebody has given one. */
  def: boolean;
  /** So many people, with the scope "some"; else it concerns everybody. */
  n?: Figure;
  scope?: string | null;
};

export type StoredAnswer = { on: boolean | Figure; n: Figure };

/** A certificate that the project asks for. */
export type CertRequirement = {
  cert_code: string;
  area: Area;
  /** "all", else at least `min_count` of the area. */
  scope: string;
  min_count: Figure;
  /** Only "manual" ones can be deleted here. */
  source: string;
  ok: boolean;
  holders: Figure;
  in_area: Figure;
  missing: { name: string }[];
};

/** A week as "2030-07", and its Monday. */
export type PlannedWeek = { w: string; mon: string };

/** People by week. */
type Heads = Record<string, Figure>;
type HeadsByArea = { shop: Heads; site: Heads };

/** GET `/api/setup.php?a=get`, and the reply to its changes but for those of the customer's access. */
export type ChecklistRecord = {
  steps: ChecklistStep[];
  can_write: boolean;
  /** `work_scope` is "shop" or "site" for work in one area only. */
  project: { work_scope: string; phase: string };
  questions: CertQuestion[];
  answers: Record<string, StoredAnswer>;
  /** By code. */
  cert_names: Record<string, string>;
  requirements: CertRequirement[];
  /** How many certificates are lacking. */
  gaps?: Figure;
  weeks: PlannedWeek[];
  plan: HeadsByArea;
  actual: HeadsByArea;
  can_plan: { shop: boolean; site: boolean };
  /** The first meeting of the project, once there is one. */
  kickoff?: {
    id: Figure;
    meeting_date?: string | null;
    meeting_time?: string | null;
    teams_url?: string | null;
  } | null;
  /** `dow` runs from 1 for Monday to 7. */
  weekly?: { on: Figure; dow?: Figure; time?: string | null; teams?: string | null } | null;
  client_links: ClientLink[];
  client_cfg?: ClientPortalConfig;
};

const readHeads = reader<HeadsByArea>({ shop: {}, site: {} });

export const readChecklist = reader<ChecklistRecord>({
  steps: [],
  questions: [],
  answers: {},
  cert_names: {},
  requirements: [reader<CertRequirement>({ missing: [] })],
  weeks: [],
  plan: readHeads,
  actual: readHeads,
  client_links: [],
});
