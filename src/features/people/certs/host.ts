import type { CertGap } from '../model/gaps';

/** What the sheets of a gap work with. */
export type GapHost = {
  pid: number;
  /** The user may enter what somebody needs to apply. */
  mayEnterPersonal: boolean;
  today: string;
  /** Loads the gap afresh; undefined when it is closed by now. */
  look: () => Promise<CertGap | undefined>;
  /** Sends a request or an action, and loads again what it changes. */
  change: <Reply>(send: () => Promise<Reply>) => Promise<Reply | undefined>;
};

export type OpenGap = { kind: 'request' | 'action'; row: CertGap };
