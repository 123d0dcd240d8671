export type User = {
  id: number;
  username: string;
  name: string;
  /** What he was called before: older records have that. */
  former?: string[];
  email?: string;
  /** The built-in role: what he may do. */
  role: RoleKey;
  /** The key of the role that he was given, where an administrator has made it. */
  custom_role?: string;
  /** Missing for an account in use. */
  status?: 'pending' | 'disabled';
  /** Without one, the language of the first sign-in. */
  lang?: string;
  theme?: string;
  layout?: string;
  /** Those that he may open. */
  projects: number[];
  /** Those whose setup he may change. */
  edits?: number[];
  /** He gets every project that is made later, too. */
  all?: boolean;
  /** Whose crews he books: the code of one of `companies`. */
  company?: string;
  birth_date?: string;
  phone?: string;
  /** The address of his picture. */
  avatar?: string;
  /** Those of the role that he acts in, where an administrator has changed them: `followRole` keeps them. */
  levels?: Levels;
  /** Where he may do more or less than his role: the level of a section, "n" for none. */
  own?: Record<string, OwnLevel>;
  created_at?: string;
  /** When he asked for the account himself. */
  signup_at?: string;
  /** Of sessions that are over. */
  last_seen?: string;
  /** The same man among the workers, by his `person_id`. */
  person?: number;
  away?: Absence;
  /** The types of notifications that he doesn't want, by channel. */
  muted?: Partial<Record<Channel, string[]>>;
  /** When his phone keeps silent, "20:00-06:00", and in which country. */
  quiet?: string;
  tz?: string;
  must_change_pw?: boolean;
  /** Works on the web platform only. */
  has_no_phone_access?: boolean;
  /** The role that an administrator looks at the app in. */
  test_role?: RoleKey;
};

export type Channel = 'phone' | 'email';

/** From the first to the last day, with the account that decides meanwhile; 0 when nobody does. */
export type Absence = { from: string; to: string; deputy: number };

/** Those that rights are tied to. */
export type RoleKey =
  | 'admin'
  | 'management'
  | 'project_manager'
  | 'site_manager'
  | 'fabrication_lead'
  | 'quality_manager'
  | 'quality_inspector'
  | 'hse_officer'
  | 'purchasing'
  | 'viewer'
  | 'field_worker';

type Level = 'r' | 'w';

export type OwnLevel = Level | 'n';

export type Levels = Record<string, Level>;
