import type { PnlLedger, PnlModel, PnlSums } from './model';

/** What the page gives its parts. */
export type PnlHost = {
  pid: number;
  model: PnlModel;
  sums: PnlSums;
  ledger: PnlLedger;
  canEdit: boolean;
  isBusy: boolean;
  money: (value: unknown) => string;
  look: () => Promise<PnlModel>;
  /** Sends a change, and loads the figures again. */
  send: <Reply extends object = object>(action: string, body: object) => Promise<Reply | undefined>;
  tell: (text: string) => void;
};
