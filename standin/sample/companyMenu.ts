import type { RoleKey } from '../users/records';

/** The rows outside any project. Their labels are the server texts `gn.<k>`. */
type CompanyRow = { k: string; href: string; icon: string; for: RoleKey[]; section?: string };

const OFFICE: RoleKey[] = ['admin', 'management', 'project_manager', 'purchasing'];
const QUALITY: RoleKey[] = ['quality_manager', 'hse_officer'];

export const COMPANY: CompanyRow[] = [
  { k: 'management', href: '/management.php', icon: 'trend', for: ['admin', 'management'], section: 'projects' },
  { k: 'purchase', href: '/purchasing.php', icon: 'order', for: OFFICE, section: 'purchasing' },
  {
    k: 'inspect',
    href: '/inspections.php',
    icon: 'inspect',
    for: [...OFFICE, ...QUALITY, 'quality_inspector'],
    section: 'inspections',
  },
  {
    k: 'people',
    href: '/people.php',
    icon: 'users',
    for: [...OFFICE, 'site_manager', 'fabrication_lead'],
    section: 'people',
  },
  { k: 'certreg', href: '/certs.php', icon: 'train', for: [...OFFICE, ...QUALITY, 'site_manager'], section: 'people' },
  { k: 'customers', href: '/customers.php', icon: 'client', for: [...OFFICE, 'site_manager'], section: 'customers' },
  {
    k: 'library',
    href: '/library.php',
    icon: 'book',
    for: [...OFFICE, ...QUALITY, 'site_manager', 'fabrication_lead', 'field_worker', 'viewer'],
  },
];

export const SYSTEM: CompanyRow[] = [
  { k: 'users', href: '/users.php', icon: 'user', for: ['admin'] },
  { k: 'storage', href: '/storage.php', icon: 'folder', for: ['admin'] },
  { k: 'history', href: '/history.php', icon: 'hist', for: ['admin'] },
  { k: 'mail_preview', href: '/mail_preview.php', icon: 'send', for: ['admin'] },
];
