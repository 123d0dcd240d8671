import type { DataQuery } from '@/core/data/useData';
import type { SheetAction } from '@/kit/Sheet';
import type { ChecklistRecord } from './records';

/** What the page of a step gives to its sheet. */
export type StepSheet = {
  pid: number;
  record: ChecklistRecord;
  query: Pick<DataQuery<ChecklistRecord>, 'look' | 'change' | 'reload'>;
  /** Ends the step without its data, where that is offered. */
  skip: SheetAction[];
  /** Asks first when something is unsaved. */
  onClose: () => void;
  /** Closes at once; `isTold` says on the page that it is saved. */
  onSaved: (isTold?: boolean) => void;
};
