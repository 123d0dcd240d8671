import { type Figure, reader } from '@/core/data/reader';
import { readProject, type SetupRecord } from '../base/records';

/** How much of the contract the work may cost, in %. */
export type SetupBudget = {
  /** Null until somebody has set it. */
  set?: Figure;
  suggest?: Figure;
  /** The contract amount. */
  bed?: Figure;
  /** May set it. */
  w?: boolean;
  steel_fab?: boolean;
  /** When somebody was asked to set it. */
  asked?: string | null;
};

export type BudgetRecord = Pick<SetupRecord, 'project' | 'perm'> & { budget?: SetupBudget | null };

export const readBudget = reader<BudgetRecord>({ project: readProject }, 'project');

/** The reply to a change holds only some of the record. */
export type BudgetReply = Partial<BudgetRecord> & { sent?: boolean };
