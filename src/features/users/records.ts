import { reader } from '@/core/data/reader';

/** Read or write; a section without one has none. */
type Level = 'r' | 'w';

/** As an account has it beside its role: "n" is none. */
export type OwnLevel = Level | 'n';

export type UserRecord = {
  id: number;
  username: string;
  full_name?: string | null;
  email?: string | null;
  birth_date?: string | null;
  role: string;
  company: string;
  /** Management, workshop …: the heading that he stands under. */
  group?: string | null;
  /** Missing for an account in use; "pending" for a sign-up that waits for approval. */
  status?: 'active' | 'pending' | 'disabled' | null;
  /** He may open all projects, also those to come. */
  all?: boolean;
  projects: number[];
  /** Only the sections whose level is another than the role's. */
  own: Record<string, OwnLevel>;
  away?: UserAbsence | null;
  /** The same man in the worker pool. */
  person?: number | null;
  /** Who asks may not change it. */
  locked?: boolean;
  last_seen?: string | null;
  last_login?: string | null;
  signup_at?: string | null;
  created_at?: string | null;
};

export type UserAbsence = {
  from?: string | null;
  to?: string | null;
  /** 0 for none. */
  deputy?: number | null;
  deputy_name?: string | null;
  /** All of it in words. */
  label?: string | null;
};

export type Role = {
  key: string;
  /** In the user's language, as `desc`. */
  name: string;
  desc?: string | null;
  /** Turkish, German, English. */
  names: string[];
  descs: string[];
  /** An old one that should be replaced, or one of the company's own. */
  kind?: 'legacy' | 'custom' | string | null;
  perms: Record<string, Level>;
  /** Accounts that have it. */
  n?: number | null;
  /** Only administrators give it. */
  priv?: boolean;
  /** Who gets it may open all projects. */
  all?: boolean;
};

export type Company = {
  code: string;
  name: string;
  legal_name?: string | null;
  address?: string | null;
  /** "internal" for those of the group. */
  kind?: string | null;
  /** The company of the group that a partner works for. */
  sub_of?: string | null;
};

export type RightSection = { key: string; name: string; group?: string | null };

export type UserProject = { id: number | string; number?: string | null; name?: string | null; phase?: string | null };

/** `list` of `/api/users.php`, and the reply to every change but a new password. */
export type UserAdminData = {
  /** The id of who asks. */
  me: number;
  users: UserRecord[];
  roles: Role[];
  groups: { key: string; name: string }[];
  sections: RightSection[];
  companies: Company[];
  projects: UserProject[];
  can: {
    /** Accounts and companies. */
    write?: boolean;
    /** Roles, own rights, deleting. */
    admin?: boolean;
    /** Sign-ups. */
    root?: boolean;
  };
  /** The account's holder was told by e-mail. */
  mailed?: boolean;
};

export const readUserAdmin = reader<UserAdminData>(
  {
    users: [reader<UserRecord>({ projects: [], own: {} })],
    roles: [reader<Role>({ names: [], descs: [], perms: {} })],
    groups: [],
    sections: [],
    companies: [],
    projects: [],
  },
  'can',
);
