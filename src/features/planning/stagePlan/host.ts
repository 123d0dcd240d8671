import type { SteelBase } from '@/steel/model';
import type { StagePlanQuery } from './useStagePlan';

/** What the user wants to change of a stage. */
export type StageDeed = 'edit' | 'crew' | 'parts';

export type SheetProps = {
  base: SteelBase;
  query: StagePlanQuery;
  /** Closes the sheet and says what was done. */
  onDone: (text: string) => void;
  onClose: () => void;
};
