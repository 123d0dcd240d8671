import { type Figure, reader } from '@/core/data/reader';

/** A connection of the server to a cloud drive. Its secret never leaves the server. */
export type CloudDrive = {
  ready?: boolean;
  account?: string | null;
  client_id?: string | null;
  has_secret?: boolean;
  /** What the administrator registers with the provider. */
  redirect?: string | null;
  // Of Google Drive.
  usage?: string | null;
  in_cloud?: Figure;
  pending?: Figure;
  // Of OneDrive.
  connected_at?: string | null;
  /** "consumers" for personal accounts only. */
  tenant?: string | null;
};

/** GET `/storage.php?json=1`, and the reply to every change. Sizes are texts with their unit. */
export type StorageRecord = {
  pct: Figure;
  used: string;
  quota_mb: Figure;
  files: string;
  db: string;
  sections: { name: string; files: Figure; size: string }[];
  tables: { name: string; size: string }[];
  /** The largest files. */
  big: { path: string; date: string; size: string }[];
  /** Whether something lies there. */
  quarantine?: unknown;
  /** What became of the change, and what went wrong with it. */
  msg?: string | null;
  err?: string | null;
  gd: CloudDrive;
  od: CloudDrive;
};

export const readStorage = reader<StorageRecord>({ sections: [], tables: [], big: [] }, 'gd');
