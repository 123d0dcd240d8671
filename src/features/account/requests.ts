import { api } from '@/core/server/client';
import type { AccountRecord } from './records';

/** With a body it is a change. */
export const askAccount = <Reply = object>(action: string, body?: object): Promise<Reply> =>
  api(`/api/account.php?a=${action}`, body);

/** What the panels of the page share. */
export type OwnAccount = {
  data: AccountRecord;
  look: () => Promise<AccountRecord>;
  /** Shows what becomes of a change: `take` puts its reply into the account, else that is loaded again. */
  change: <Reply>(
    request: () => Promise<Reply>,
    take?: (data: AccountRecord, reply: Reply) => AccountRecord,
  ) => Promise<Reply | undefined>;
  /** Says on the page what was done. */
  tell: (text: string) => void;
};
