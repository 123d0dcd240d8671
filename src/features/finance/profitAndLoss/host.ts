import type { PageHost } from '@/core/data/host';
import type { PnlLedger, PnlModel, PnlSums } from './model';

/** What the page gives its parts. */
export type PnlHost = PageHost<PnlModel> & {
  pid: number;
  sums: PnlSums;
  ledger: PnlLedger;
  canEdit: boolean;
  money: (value: unknown) => string;
};
