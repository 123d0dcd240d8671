import type { HseIncident, HseTraining } from '@/features/safety/records';

type Derived =
  | 'project'
  | 'lti'
  | 'bg_required'
  | 'late_note'
  | 'open_actions'
  | 'late_actions'
  | 'my_actions'
  | 'can_write'
  | 'can_photo'
  | 'can_delete';

export type Incident = Omit<HseIncident, Derived> & {
  project_id: number;
  /** Of the phone that reported it: the same report sent twice is one. */
  client_key?: string;
};

export type Training = Omit<HseTraining, 'project' | 'signed' | 'can_write' | 'can_delete'> & {
  project_id: number;
  /** The signed list: its place among the uploads. */
  file?: number;
};
