import { type Figure, reader } from '@/core/data/reader';
import { GROUP_COMPANIES } from '@/shared/rich/companies';

export const HSE_KINDS = [
  'accident',
  'near_miss',
  'first_aid',
  'property',
  'environment',
  'hazard',
  'unsafe_act',
] as const;

/** Those in which somebody is concerned. */
export const HSE_PERSON_KINDS = ['accident', 'first_aid', 'unsafe_act', 'near_miss'];

export const HSE_AREAS = ['site', 'shop', 'commute', 'other'];

export const HSE_TOPICS = ['general', 'height', 'lifting', 'hotwork', 'ppe', 'emergency', 'other'];

/** `joint` belongs to both. */
export const HSE_COMPANY_LABEL: Record<string, string> = {
  ...GROUP_COMPANIES,
  joint: 'TR + DE',
};

export type HseKind = (typeof HSE_KINDS)[number];

/** What is done so that it doesn't happen again. */
export type HseAction = {
  id: number;
  text: string;
  /** 0 for whoever is no user: then there is only a name. */
  owner_user_id?: number | null;
  owner_name?: string | null;
  due_on?: string | null;
  done?: boolean | number;
  done_by?: string | null;
  done_at?: string | null;
  /** Says that it was ticked later. */
  late_note?: string | null;
};

export type HseIncident = {
  id: number;
  code: string;
  /** 0 when it belongs to the company alone. */
  project_id?: number | null;
  project?: string | null;
  company?: string | null;
  kind: HseKind;
  date: string;
  /** "00:00" when nobody knows. */
  time?: string | null;
  area: string;
  location?: string | null;
  /** Of the pool. For others there are a name and a firm. */
  person_id?: number | null;
  person_name?: string | null;
  person_company?: string | null;
  description: string;
  injury?: string | null;
  lost_days?: number | null;
  /** Working time was lost. */
  lti?: boolean | number;
  /** It must be reported to the accident insurer. */
  bg_required?: boolean | number;
  bg_reported_on?: string | null;
  immediate_measures?: string | null;
  root_cause?: string | null;
  witnesses?: string | null;
  /** On the spot; null when nobody has said. */
  warned?: boolean | null;
  status: 'open' | 'closed';
  closed_by?: string | null;
  closed_at?: string | null;
  closed_note?: string | null;
  created_by?: string | null;
  created_at?: string | null;
  /** Says that it was written down later. */
  late_note?: string | null;
  updated_by?: string | null;
  updated_at?: string | null;
  /** "inspection", "mobile", or written down by hand. */
  source?: string | null;
  inspection_id?: number | null;
  inspection?: { seq: number; label?: string | null } | null;
  actions: HseAction[];
  open_actions?: number;
  late_actions?: number;
  /** Those of the viewer. */
  my_actions?: number;
  photos: string[];
  can_write?: boolean;
  can_photo?: boolean;
  can_delete?: boolean;
};

export type Attendee = {
  /** Of the pool; 0 for a guest. */
  person_id?: number | null;
  name: string;
  company?: string | null;
  trade?: string | null;
};

export type HseTraining = {
  id: number;
  code: string;
  project_id?: number | null;
  project?: string | null;
  company?: string | null;
  topic: string;
  title?: string | null;
  /** Or the day that it is planned for. */
  held_on: string;
  start_time?: string | null;
  duration_min?: number | null;
  trainer: string;
  area: string;
  location?: string | null;
  content?: string | null;
  people: Attendee[];
  /** What the attendees get for it. */
  cert_code?: string | null;
  status: 'planned' | 'held';
  /** The signed list of attendees is stored. */
  signed?: boolean | number;
  created_by?: string | null;
  created_at?: string | null;
  can_write?: boolean;
  can_delete?: boolean;
};

/** Of a project, or of the company with the first fields alone. */
export type SafetyFigures = {
  last_lti?: string | null;
  /** "start": there was none since the work began. */
  since?: string | null;
  days?: number | null;
  lti?: number;
};

export type ProjectFigures = SafetyFigures & {
  project_id: number;
  project: string;
  client?: string | null;
  incidents?: number;
  open_actions?: number;
  late_actions?: number;
  trainings?: number;
  team?: number;
  untrained?: number;
};

export type Untrained = {
  project_id: number;
  project: string;
  people: { person_id?: number | null; name: string; trade?: string | null }[];
};

/** Of the year and the projects that the reply is about. */
export type HseStats = {
  headline?: { days?: number | null } | null;
  open_incidents?: number;
  late_actions?: number;
  open_actions?: number;
  incidents_year?: number;
  by_kind: Record<string, number>;
  lti_year?: number;
  lost_days_year?: number;
  hours_year?: Figure;
  /** Injuries for each million hours. */
  ltif?: Figure;
  trainings_month?: { count?: number; people?: number; person_hours?: Figure } | null;
  trainings_year?: number;
  trained_people_year?: number;
  missing: Untrained[];
  missing_count?: number;
  company?: SafetyFigures | null;
  projects: ProjectFigures[];
};

type HseProject = { id: number; label: string; can_write?: boolean; phase?: string | null };

type PoolPerson = { id: number; name: string; trade?: string | null; company?: string | null };

/** GET `/api/hse.php?a=list`, and the reply to every change. */
export type HseListReply = {
  incidents: HseIncident[];
  trainings: HseTraining[];
  stats: HseStats;
  /** The one that the server has chosen while the user has not. */
  year: number;
  years: number[];
  projects: HseProject[];
  my_company?: string | null;
  sees_general?: boolean;
  can_write?: boolean;
  can_report?: boolean;
  can_month?: boolean;
  can_write_general?: boolean;
  can_unsafe?: boolean;
  today: string;
  now: string;
  /** The viewer's name. */
  me: string;
  me_id: number;
  users: { id: number; name: string }[];
  pool: PoolPerson[];
  /** The ids of the people in each project's team. */
  teams: Record<string, number[]>;
  cert_types: { code: string; name: string; months?: number | null; off?: boolean | number }[];
  /** Of the record that was just saved. */
  id?: number;
  /** How many certificates a training has brought. */
  certs_written?: number;
};

export const readHseList = reader<HseListReply>(
  {
    incidents: [reader<HseIncident>({ actions: [], photos: [] })],
    trainings: [reader<HseTraining>({ people: [] })],
    stats: reader<HseStats>({ by_kind: {}, missing: [reader<Untrained>({ people: [] })], projects: [] }),
    years: [],
    projects: [],
    users: [],
    pool: [],
    teams: { each: [] },
    cert_types: [],
  },
  'stats',
);
