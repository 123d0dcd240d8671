import type { PageHost } from '@/core/data/host';
import type { HseIncident, HseTraining } from './records';
import type { Kind, SafetySet } from './requests';

/** Incidents, trainings, statistics. */
export type Tab = 'inc' | 'tr' | 'stat';

export type Preset = { project_id: number; person_ids: number[] };

/** What lies over the page. Records that are changed there are as they were when the sheet was opened. */
export type Open =
  | { sheet: Kind; id: number }
  | { sheet: 'quick' }
  | { sheet: 'editIncident'; incident?: HseIncident }
  | { sheet: 'editTraining'; training?: HseTraining; isPlan?: boolean; preset?: Preset }
  | { sheet: 'complete'; training: HseTraining };

/** What the sheets work with. */
export type SafetyHost = PageHost<SafetySet, SafetySet> & {
  /** Only records without a project are shown. */
  noProject: boolean;
  /** `look`, or the year and project that this record has been moved to. */
  lookFor: (kind: Kind, id: number) => Promise<SafetySet>;
  open: (sheet: Open) => void;
  /** Opens what was just saved, whatever year and project it belongs to. */
  show: (kind: Kind, reply: SafetySet, of: { date: string; project_id: number }) => void;
};
