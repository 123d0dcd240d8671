import type { DataQuery } from '@/core/data/useData';
import type { ClaimsData } from './model/records';

/** What a register of claims gives its sheets. */
export type ClaimsHost = {
  pid: number;
  data: ClaimsData;
  query: DataQuery<ClaimsData>;
  /** Says that something is done. */
  tell: (text: string) => void;
};
