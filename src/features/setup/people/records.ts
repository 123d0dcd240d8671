import { reader } from '@/core/data/reader';
import type { NewAccount } from '@/shared/forms/AccountSheet';
import type { SetupLogEntry, SetupRecord } from '../base/records';

type Candidate = { id: number | string; name: string; company: string; co_l?: string | null };

/** Whom a project may be given to: those with an account, and the pool of workers. */
export type SetupCandidates = {
  users: (Candidate & { role: string; role_l?: string | null })[];
  pool: (Candidate & { sub?: string | null; trade?: string | null })[];
};

export const readCandidates = reader<SetupCandidates>({ users: [], pool: [] });

/** The reply to a new responsible person; `created` when he got an account by it. */
export type PersonReply = SetupRecord & { created?: NewAccount };

export type SetupAccessRow = {
  user_id: number | string;
  name: string;
  co_l?: string | null;
  role_l?: string | null;
  active: boolean;
  /** Codes of what he is responsible for. */
  resp: string[];
  team: boolean;
  /** Sees all projects. */
  all: boolean;
  /** May change the setup. */
  edit: boolean;
};

/** GET `/api/kurulum.php?a=get&part=access`, and the reply to each change of it. */
export type SetupAccessList = {
  rows: SetupAccessRow[];
  /** Names of those who see every project. */
  all: string[];
  log: SetupLogEntry[];
  /** May change the list. */
  w: boolean;
};

export const readAccess = reader<SetupAccessList>({
  rows: [reader<SetupAccessRow>({ resp: [] })],
  all: [],
  log: [],
});
