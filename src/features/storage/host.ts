import type { StorageRecord } from './records';

export type StorageDeeds = {
  look: () => Promise<StorageRecord>;
  /** Has the server do something; what it answers is the new record. Fails with what the server has against it. */
  act: (name: string, fields?: object) => Promise<StorageRecord | undefined>;
};
