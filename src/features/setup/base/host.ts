import type { SetupRecord } from './records';

/** What the page with all steps gives to the parts that stand on it. */
export type SetupHost = {
  pid: number;
  look: () => Promise<SetupRecord>;
  /** Sends a change and shows what comes back; `done` says what was done. */
  onSave: (action: string, body: object, done?: string) => Promise<SetupRecord | undefined>;
};
