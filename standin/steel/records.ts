import type { ProgressChange, TrackingSnapshot } from '@/features/production/records';
import type { DateArea } from '@/features/setup/dates/records';
import type { ClientLink, ClientPortalConfig } from '@/features/setup/portal/records';
import type {
  AssemblyGroup,
  ByStep,
  HistoryEntry,
  PackList,
  PackListItem,
  PlannedHeads,
  Position,
  ProductType,
  SteelProject,
  SteelStage,
  Stueckliste,
  WorkStep,
} from '@/steel/records';
import type { ProjectScope } from '@/steel/stepRecords';

/** What is tracked as one: an assembly, or a part outside any. */
export type Kind = 'group' | 'pos';

/** How far a step is. */
export type Mark = {
  pct: number;
  done_at: string | null;
  hist: HistoryEntry[];
  /** What somebody had entered, where it came with a later step. */
  before?: number;
};

/** Parts put into a stage at once, and the stages they had. */
export type Assignment = {
  id: number;
  code: string;
  by: string;
  at: string;
  parts: { part: AssemblyGroup | Position; from: string }[];
  /** How many went back, and how many had been moved since. */
  undone?: { n: number; skip: number };
};

/** Everything that the server keeps of a project's steel. */
export type Steel = {
  project: SteelProject;
  /** What parts count by: "manual" for shares that people set. */
  variant: '' | 'rozuve' | 'manual';
  /** Of parts that name none. */
  coating: string;
  scope: ProjectScope;
  kg_weighted: boolean;
  steps: WorkStep[];
  types: ProductType[];
  /** Planned speeds as they were typed, by "profil:shop"; the hours of the types count. */
  speeds: Record<string, { speed: string; hours: number }>;
  /** First and last day of the plan, the workshop and the site, where somebody has set them. */
  dates: { [Area in DateArea]?: [start: string, end: string] };
  stages: (SteelStage & { id: number })[];
  /** Who works on a stage: "imalat" in the workshop, "montaj" on site. */
  crews: { stage_code: string; area: string; worker_id: string }[];
  /** Who put which parts into a stage, the latest last. */
  assignments: Assignment[];
  groups: AssemblyGroup[];
  positions: Position[];
  listen: Stueckliste[];
  packlists: PackList[];
  packlist_items: Record<string, PackListItem[]>;
  marks: Record<Kind, ByStep<Mark>>;
  /** Oldest first. */
  changes: ProgressChange[];
  /** By token. */
  snapshots: Record<string, TrackingSnapshot['payload']>;
  manpower: PlannedHeads[];
  links: ClientLink[];
  portal: ClientPortalConfig;
};
