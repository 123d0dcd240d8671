import type { AwResultCode, AwSavedReport } from '@/features/work/board/records';

export type StoredReport = AwSavedReport & {
  res: AwResultCode;
  by: string;
  date: string;
  /** Its questions stay the same, whatever becomes of the piece. */
  isShort?: boolean;
};
