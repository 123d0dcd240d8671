import { type Figure, reader } from '@/core/data/reader';
import type { WorkStep } from './records';

export type ProjectScope = 'full' | 'shop' | 'site' | 'repair';

/** A step with the number of its uses; one in use can't be removed. */
export type EditedStep = WorkStep & { used?: Figure };

/** `/api/steps.php`. */
export type StepsReply = {
  project_type: string;
  scope: ProjectScope;
  steps: EditedStep[];
  kg_weighted: boolean | number;
  can_write: boolean;
};

/** In place of a `StepsReply`: steps with so many entries would drop out of the new scope. */
export type ScopeQuestion = { needs_confirm: true; used: number };

export const readSteps = reader<StepsReply>({ steps: [] });
