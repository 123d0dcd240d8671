import { orEmpty, reader } from '@/core/data/reader';
import { isYes } from '@/core/figures';
import type { Lang } from '@/core/texts';

/** A type of notification, and how it reaches the user. */
export type NoticeRow = { type: string; label: string; phone: boolean; email: boolean };

/** One sign-in. `kind` and `id` together name it. */
export type SessionRow = {
  /** "app" for a phone. */
  kind: string;
  id: string | number;
  device: string;
  /** The one that asks. */
  me?: boolean;
  since?: string | null;
  seen?: string | null;
  /** The network address last seen. */
  ip?: string | null;
};

export type OwnProfile = {
  username: string;
  full_name?: string | null;
  email?: string | null;
  phone?: string | null;
  birth_date?: string | null;
  lang: Lang;
  /** Address of the picture, on the server or anywhere on the web. */
  avatar?: string | null;
  /** When the phone stays silent: one of `quiet_opts`. */
  quiet?: string | null;
  /** The country whose time that is; Germany when missing. */
  tz?: string | null;
  theme?: string | null;
  role_name?: string | null;
};

type OwnAbsence = {
  from?: string | null;
  to?: string | null;
  /** 0 for none. */
  deputy?: number | null;
  deputy_name?: string | null;
  /** The absence in words, while it lasts. */
  now?: string | null;
};

/** `get` of `/api/account.php`: the user's own account. */
export type AccountRecord = {
  me: OwnProfile;
  away: OwnAbsence;
  /** Who may stand in. */
  deps: [id: number, name: string][];
  notify: NoticeRow[];
  quiet_opts: string[];
  sessions: SessionRow[];
  /** Nobody is above him. */
  root?: boolean;
  /** "w" write, "r" read, anything else none. */
  perms: { group: string; rows: { sec: string; name: string; level: string }[] }[];
};

export const readAccount = reader<AccountRecord>(
  {
    root: isYes,
    away: orEmpty,
    deps: [],
    notify: [],
    quiet_opts: [],
    sessions: [],
    perms: [reader<AccountRecord['perms'][number]>({ rows: [] })],
  },
  'me',
);
