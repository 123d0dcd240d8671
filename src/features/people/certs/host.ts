import type { PageHost } from '@/core/data/host';
import type { CertGap } from '../model/gaps';
import type { Register } from './records';

/** What the register gives the sheets over it: every change is answered with all of it. */
export type RegisterHost = PageHost<Register, Register> & {
  pid: number;
  pathTo: (action: string) => string;
  setTypes: (types: Register['cert_types']) => void;
};

/** What the sheets of a gap work with. */
export type GapHost = {
  pid: number;
  /** The user may enter what somebody needs to apply. */
  mayEnterPersonal: boolean;
  today: string;
  /** Loads the gap afresh; undefined when it is closed by now. */
  look: () => Promise<CertGap | undefined>;
  /** Sends a request or an action, and loads again what it changes. */
  send: <Reply>(request: () => Promise<Reply>) => Promise<Reply | undefined>;
};

export type OpenGap = { kind: 'request' | 'action'; row: CertGap };
