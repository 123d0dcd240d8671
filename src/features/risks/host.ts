import type { RiskRegister } from './records';

/** What a register's rows and sheets share. */
export type RiskHost = {
  pid: number;
  register: RiskRegister;
  look: () => Promise<RiskRegister>;
  /** Sends a change and shows the register that comes back. */
  post: (action: string, body: object) => Promise<RiskRegister | undefined>;
};
