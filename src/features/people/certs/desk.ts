import type { Register } from './records';

/** What the register gives the sheets over it. */
export type RegisterDesk = {
  pid: number;
  register: Register;
  look: () => Promise<Register>;
  isBusy: boolean;
  tell: (text: string) => void;
  /** Sends a change to this address, and shows the register that comes back. */
  send: (action: string, request: (path: string) => Promise<unknown>) => Promise<Register | undefined>;
  setTypes: (types: Register['cert_types']) => void;
};
