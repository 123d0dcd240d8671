export type RoleKey =
  | 'admin'
  | 'management'
  | 'project_manager'
  | 'site_chief'
  | 'fabrication_lead'
  | 'quality_manager'
  | 'quality_inspector'
  | 'hse_officer'
  | 'purchasing'
  | 'viewer'
  | 'field_worker';

type Role = {
  /** Feature rights of `me.can`. */
  can: string[];
  /** The group of the project menu that starts open. */
  opens: string;
  /** The rows of the project menu that the role sees: these alone, or all but these. */
  only?: string[];
  without?: string[];
  /** Sections of the main menu that it doesn't see. */
  hides?: string[];
};

const MONEY = ['finance', 'budget', 'cost', 'pnl'];
const SETUP = ['setup', 'scope', 'types', 'board_cfg', 'portal'];

export const ROLES: Record<RoleKey, Role> = {
  admin: { can: ['audit', 'hse', 'daily'], opens: 'sh.g_overview' },
  management: { can: ['audit', 'hse'], opens: 'sh.g_overview' },
  project_manager: { can: ['audit', 'hse', 'daily'], opens: 'sh.g_track' },
  site_chief: { can: ['audit', 'hse', 'daily'], opens: 'sh.g_site', without: [...MONEY, ...SETUP] },
  fabrication_lead: { can: ['hse', 'daily'], opens: 'sh.g_shop', without: [...MONEY, ...SETUP, 'nt', 'hind', 'sr'] },
  quality_manager: {
    can: ['audit', 'hse'],
    opens: 'sh.g_quality',
    without: [...MONEY, ...SETUP, 'nt', 'hind', 'hind_int', 'progrep', 'yapilan_is'],
  },
  quality_inspector: {
    can: ['audit'],
    opens: 'sh.g_quality',
    only: ['inspect', 'checklists'],
    hides: ['chats', 'tasks', 'reminders', 'projects'],
  },
  hse_officer: {
    can: ['audit', 'hse'],
    opens: 'sh.g_hse',
    only: ['overview', 'photos', 'meetings', 'daily', 'ncr', 'checklists', 'hse', 'team', 'chat'],
    hides: ['tasks'],
  },
  purchasing: { can: [], opens: 'sh.g_buy', without: [...SETUP, 'pnl', 'finish', 'daily', 'puantaj'] },
  viewer: { can: [], opens: 'sh.g_overview', only: ['overview', 'photos', 'progress', 'chat'] },
  field_worker: { can: ['hse'], opens: 'sh.g_site', only: ['overview', 'photos', 'tracking', 'daily', 'hse', 'chat'] },
};

/** As buyers and drivers know them on their phones. */
export const ROLE_CODES: Record<RoleKey, string> = {
  admin: 'ad',
  project_manager: 'pm',
  site_chief: 'ss',
  fabrication_lead: 'as',
  management: 'yo',
  quality_manager: 'ka',
  quality_inspector: 'kp',
  purchasing: 'sa',
  hse_officer: 'is',
  viewer: 'vw',
  field_worker: 'vw',
};
