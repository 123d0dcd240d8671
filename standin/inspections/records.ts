import type { Kind } from '../steel/records';
import type { Words } from '../words';

/** What is looked at, by the key of its stage in the inspection plan. */
export const STAGES = {
  size: { area: 'shop', name: ['Ölçü kontrolü', 'Maßprüfung', 'Dimensions'] },
  weld: { area: 'shop', name: ['Kaynak dikişleri', 'Schweißnahtprüfung (VT, MT)', 'Welds'] },
  paint: { area: 'shop', name: ['Kaplama kalınlığı', 'Schichtdicke der Beschichtung', 'Coating thickness'] },
  bolts: { area: 'site', name: ['Cıvata sıkma momenti', 'Anziehmomente der HV-Verbindungen', 'Bolt torque'] },
  plumb: { area: 'site', name: ['Düşeylik ve hiza', 'Lotrechte Lage und Flucht', 'Plumb and alignment'] },
} satisfies Record<string, { area: 'shop' | 'site'; name: Words }>;

export type Stage = keyof typeof STAGES;

/** The steps that are followed by a check. */
export const AFTER: Record<string, Stage> = {
  cat: 'size',
  kay_tas: 'weld',
  kap_son: 'paint',
  mon_civ: 'bolts',
  mon_hiz: 'plumb',
};

/** Who makes the checks of an area: the id of a user, and his name. */
export const INSPECTORS = { shop: [12, 'Ingrid Löwenstein'], site: [4, 'Petra Schönfelder'] } as const;

/** The check of a part. Fields without a value are missing. */
export type Inspection = {
  id: number;
  /** Shown as "D-17". */
  seq: number;
  type: 'quality';
  area: 'shop' | 'site';
  stage_key: Stage;
  target_kind: Kind;
  target_id: string;
  target_label: string;
  status: 'open' | 'passed' | 'failed' | 'cancelled';
  created_at: string;
  due_on: string;
  assigned_by: string;
  /** The id of a user. */
  assigned_to: number;
  assigned_to_name: string;
  /** For the inspector. */
  instructions?: string;
  done_at?: string;
  done_by?: string;
  result_note?: string;
  failure_type?: string;
  responsible?: string;
  /** The defect that somebody has reported with it. */
  field_report_id?: number;
  /** The failed check that this one repeats. */
  reinspect_of?: number;
  /** Ids of uploads. */
  photos: string[];
  /** Of the phone that began it: the same check sent twice is one. */
  client_key?: string;
};

/** The first stage of the plan that a part has not passed yet. */
export function nextStage(checks: Inspection[]): Stage {
  const stages = Object.keys(STAGES) as Stage[];
  const hasPassed = (stage: Stage) =>
    checks.some(({ stage_key, status }) => stage_key === stage && status === 'passed');
  return stages.find(stage => !hasPassed(stage)) ?? 'size';
}
