import type {
  InspectionItem,
  InspectionOutcome,
  InspectionStatus,
  InspectionType,
  Inspection as Shown,
} from '@/features/quality/records';
import { today } from '../days';
import type { Kind } from '../steel/records';
import type { Stage } from './stages';

type Outcome = Omit<InspectionOutcome, 'done_by' | 'done_at' | 'result_note' | 'responsible' | 'late_note'>;

/** As it is kept. Fields without a value are missing. */
type Kept = Outcome & {
  /** Of all projects' only one has it; shown as "D-17". */
  id: number;
  seq: number;
  status: InspectionStatus;
  created_at: string;
  /** Empty: no hurry. */
  due_on: string;
  assigned_by: string;
  /** The id of a user. */
  assigned_to: number;
  assigned_to_name: string;
  /** For the inspector. */
  instructions?: string;
  checklist: InspectionItem[];
  /** Of the items too, named as `photos.ts` tells. */
  photos: string[];
  done_at?: string;
  done_by?: string;
  result_note?: string;
  responsible?: string;
  /** Of the phone that began it: the same check sent twice is one. */
  client_key?: string;
  /** The result as it came, and what was answered: the same again gets the same answer. */
  sent?: { body: string; reply: object };
};

/** The check of a part. */
export type Inspection = Kept & {
  type: 'quality';
  area: 'shop' | 'site';
  /** Of the project's plan; empty without one. */
  stage_key: string;
  /** The stage as it was planned then. */
  stage?: Stage;
  target_kind: Kind;
  target_id: string;
  target_label: string;
  sample?: boolean;
  lot?: number;
  /** Which pieces were finished when it was passed. */
  pieces?: boolean[];
  /** Opened by a step that was finished, not by somebody. */
  isByStep?: boolean;
  /** The failed check that this one repeats. */
  reinspect_of?: number;
};

/** The check of a place. */
export type Audit = Kept & {
  type: InspectionType;
  is_area: true;
  area: Shown['area'];
  location: string;
  /** 0: outside projects. */
  project_id: number;
};

/** As the list of inspections colours them. */
export const isLate = ({ status, due_on }: Kept) => status === 'open' && !!due_on && due_on < today();

/** Who makes the checks of an area: the id of a user, and his name. */
export const INSPECTORS = { shop: [12, 'Ingrid Löwenstein'], site: [4, 'Petra Schönfelder'] } as const;
