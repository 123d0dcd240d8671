import { type Reader, reader } from '@/core/data/reader';
import type { HistoryFilterSet } from './filters';

/** A recorded change. */
export type HistoryEntry = {
  id: number | string;
  /** "2030-05-03 14:07:09" */
  at: string;
  user?: string | null;
  module: string;
  /** The kind of record within the module. */
  entity?: string | null;
  /** In the module `part` with its kind: "group:17". */
  entity_id?: string | number | null;
  /** `create`, `update`, `delete`, `status`, or one that isn't known here. */
  action: string;
  /** In Turkish, whatever the user speaks. */
  summary?: string | null;
  /** The changed fields. */
  before: Record<string, unknown>;
  after: Record<string, unknown>;
  /** 0 when it belongs to no project. */
  pid?: number | null;
  /** What the project is called. */
  proj?: string | null;
};

export type HistoryReply = {
  /** The latest first. */
  rows: HistoryEntry[];
  /** More fit than were asked for. */
  more?: boolean;
  /** The filters as the server applied them. */
  f?: Partial<HistoryFilterSet> | null;
  /** What can be filtered by. */
  projects: [id: number, label: string][];
  modules: string[];
  users: string[];
  pid?: number | null;
  project?: string | null;
};

const readFields = reader<HistoryEntry>({ before: {}, after: {} });

const readEntry: Reader<HistoryEntry> = reply => {
  const entry = readFields(reply);
  return { ...entry, at: entry.at ?? '' };
};

export const readHistory = reader<HistoryReply>({ rows: [readEntry], projects: [], modules: [], users: [] });
