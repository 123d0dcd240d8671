import type { Account } from '../state';
import type { Words } from '../words';
import type { Levels, OwnLevel, RoleKey } from './records';
import { ROLES, type Role, roleOf } from './roles';

// SECTIONS, GROUPS            what levels are given for
// levelsOfRole(role)          by section; without one it has none
// levelsOf(user)              those of his role, with his own over them; "n" for none
// mayRead(user, section)
// mayWrite(user, section)     also asked by those who answer for the section, so that this table says what is so
// roleIn(user, section)       the built-in role whose rights he has there: his own, until an administrator changes his level;
//                             without a section his own
// rolesIn(user, section)      that role and, unless he has less there than usual, his own
// isOneOf(user, section, roles)
// isCut(user, section)        he has less there than his role usually has
// seesRow(user, k)            whether he has a row in the menu of a project
// hiddenFrom(user)            sections of the main menu that he doesn't see
// rightsOf(user)              what he may do with accounts, roles and companies

export const GROUPS: Record<string, Words> = {
  office: ['Ofis', 'Büro', 'Office'],
  project: ['Proje', 'Projekt', 'Project'],
  work: ['Atölye ve şantiye', 'Werkstatt und Baustelle', 'Shop and site'],
  quality: ['Kalite ve iş güvenliği', 'Qualität und Arbeitssicherheit', 'Quality and safety'],
  system: ['Sistem', 'System', 'System'],
};

const COLUMNS: RoleKey[] = [
  'management',
  'project_manager',
  'site_manager',
  'fabrication_lead',
  'quality_manager',
  'quality_inspector',
  'hse_officer',
  'purchasing',
  'viewer',
  'field_worker',
];

type Section = { key: string; group: keyof typeof GROUPS; name: Words; levels: string; rows?: string[] };

/** The levels stand in the order of `COLUMNS`, "-" for none; `rows` are those of a project's menu that belong to it. */
export const SECTIONS: Section[] = [
  {
    key: 'projects',
    group: 'office',
    name: ['Proje listesi', 'Projektliste', 'Project list'],
    levels: 'wwrrr-rrrr',
    rows: ['finish'],
  },
  { key: 'customers', group: 'office', name: ['Müşteriler', 'Kunden', 'Customers'], levels: 'wwr----r--' },
  {
    key: 'finance',
    group: 'office',
    name: ['Bütçe ve kâr', 'Budget und Ergebnis', 'Budget and profit'],
    levels: 'wr-----r--',
    rows: ['finance', 'budget', 'cost', 'pnl'],
  },
  {
    key: 'purchasing',
    group: 'office',
    name: ['Satın alma', 'Einkauf', 'Purchasing'],
    levels: 'rwwww--w--',
    rows: ['purchase', 'recv', 'stdreq'],
  },
  {
    key: 'people',
    group: 'office',
    name: ['Çalışanlar ve belgeler', 'Personal und Nachweise', 'People and certificates'],
    levels: 'wwrrr-wr--',
    rows: ['team'],
  },
  {
    key: 'setup',
    group: 'project',
    name: ['Proje kurulumu', 'Projekteinrichtung', 'Project setup'],
    levels: 'rw--------',
    rows: ['setup', 'bom', 'scope', 'types', 'board_cfg', 'portal'],
  },
  {
    key: 'planning',
    group: 'project',
    name: ['Zaman planı', 'Terminplan', 'Schedule'],
    levels: 'rwrrr--r--',
    rows: ['stages', 'schedule', 'lookahead', 'speed'],
  },
  {
    key: 'meetings',
    group: 'project',
    name: ['Toplantılar ve görevler', 'Besprechungen und Aufgaben', 'Meetings and tasks'],
    levels: 'wwwrr-rr--',
    rows: ['meetings', 'risks'],
  },
  {
    key: 'claims',
    group: 'project',
    name: ['Ek işler ve engeller', 'Nachträge und Behinderungen', 'Change orders and hindrances'],
    levels: 'www-------',
    rows: ['nt', 'hind'],
  },
  {
    key: 'files',
    group: 'project',
    name: ['Dosyalar', 'Dateien', 'Files'],
    levels: 'rwrrr-rrrr',
    rows: ['photos', 'files'],
  },
  {
    key: 'shop',
    group: 'work',
    name: ['Atölye ilerlemesi', 'Fortschritt Werkstatt', 'Shop progress'],
    levels: 'rwrwr--rr-',
    rows: [
      'bom',
      'partrev',
      'proddash',
      'productivity',
      'yapilan_is',
      'atolye_takip',
      'tracking',
      'progress',
      'progrep',
    ],
  },
  {
    key: 'site',
    group: 'work',
    name: ['Şantiye ilerlemesi', 'Fortschritt Baustelle', 'Site progress'],
    levels: 'rwwrr--rrw',
    rows: ['sr', 'hind_int', 'demontaj', 'tracking', 'progress', 'progrep'],
  },
  {
    key: 'hours',
    group: 'work',
    name: ['Puantaj', 'Stundenerfassung', 'Timesheets'],
    levels: 'rwwwr-rr-r',
    rows: ['puantaj', 'daily', 'hourssum'],
  },
  {
    key: 'shipping',
    group: 'work',
    name: ['Sevkiyat', 'Versand', 'Shipping'],
    levels: 'rwwwr--r--',
    rows: ['shipping'],
  },
  {
    key: 'inspections',
    group: 'quality',
    name: ['Denetimler', 'Prüfungen', 'Inspections'],
    levels: 'wwwrwwwr--',
    rows: ['kalite', 'inspect', 'checklists', 'dossier', 'restpunkte', 'acceptance'],
  },
  {
    key: 'ncr',
    group: 'quality',
    name: ['Uygunsuzluklar', 'Abweichungen', 'Non-conformances'],
    levels: 'wwwww-rr--',
    rows: ['ncr'],
  },
  {
    key: 'hse',
    group: 'quality',
    name: ['İş güvenliği', 'Arbeitssicherheit', 'Safety'],
    levels: 'rwwww-wr-w',
    rows: ['hse'],
  },
  { key: 'users', group: 'system', name: ['Kullanıcılar', 'Benutzer', 'Users'], levels: 'w---------' },
  {
    key: 'history',
    group: 'system',
    name: ['Değişiklik geçmişi', 'Änderungsverlauf', 'Change history'],
    levels: 'rrrrr--r--',
    rows: ['history'],
  },
];

export function levelsOfRole({ perms, base }: Pick<Role, 'perms' | 'base'>): Levels {
  if (perms) return perms;
  const column = COLUMNS.indexOf(base);
  const all = SECTIONS.map(({ key, levels }) => [key, base === 'admin' ? 'w' : levels[column]]);
  return Object.fromEntries(all.filter(([, level]) => level === 'r' || level === 'w'));
}

export const levelsOf = (user: Account): Record<string, OwnLevel> => ({
  ...levelsOfRole({ perms: user.levels, base: roleOf(user) }),
  ...(!user.test_role && user.own),
});

const levelIn = (user: Account, section: string): OwnLevel => levelsOf(user)[section] ?? 'n';

const usualLevel = (role: RoleKey, section: string): OwnLevel => levelsOfRole({ base: role })[section] ?? 'n';

export const mayRead = (user: Account, section: string) => levelIn(user, section) !== 'n';

export const mayWrite = (user: Account, section: string) => levelIn(user, section) === 'w';

/**
 * Whose rights go with a level that a role doesn't usually have: the first that has it, and does nothing beyond it. A buyer
 * who is given "w" for the schedule does there what a project manager does.
 */
const STAND_INS: RoleKey[] = ['project_manager', 'management', 'purchasing', 'site_manager'];

export function roleIn(user: Account, section = ''): RoleKey {
  const role = roleOf(user);
  const level = levelIn(user, section);
  if (level === usualLevel(role, section)) return role;
  return (level !== 'n' && STAND_INS.find(each => usualLevel(each, section) === level)) || 'viewer';
}

/** The roles whose rights he has in a section: a higher level takes nothing from what his own may do. */
export const rolesIn = (user: Account, section = ''): RoleKey[] =>
  isCut(user, section) ? [roleIn(user, section)] : [roleOf(user), roleIn(user, section)];

/** Whether he is one of them in a section: with a lower level than usual only if his own role is one, too. */
export const isOneOf = (user: Account, section: string, roles: RoleKey[]) =>
  rolesIn(user, section).some(role => roles.includes(role)) && (!isCut(user, section) || roles.includes(roleOf(user)));

export const isCut = (user: Account, section: string) =>
  'nrw'.indexOf(levelIn(user, section)) < 'nrw'.indexOf(usualLevel(roleOf(user), section));

/** Rows that a level alone opens, whatever the role. */
const BY_LEVEL = ['history', 'demontaj', 'nt', 'hind'];

function hasRow(role: RoleKey, k: string) {
  const { only, without } = ROLES[role];
  return BY_LEVEL.includes(k) || (only ? only.includes(k) : !without?.includes(k));
}

export function seesRow(user: Account, k: string) {
  const role = roleOf(user);
  const sections = SECTIONS.filter(({ rows }) => rows?.includes(k));
  // Less than usual never opens a row that his role lacks.
  const sees = (key: string) => hasRow(roleIn(user, key), k) && (!isCut(user, key) || hasRow(role, k));
  return sections.length ? sections.some(({ key }) => mayRead(user, key) && sees(key)) : hasRow(role, k);
}

/** Sections of the main menu that he doesn't see. */
export const hiddenFrom = (user: Account) => [
  ...(ROLES[roleOf(user)].hides ?? []),
  ...(mayRead(user, 'projects') ? [] : ['projects']),
];

export function rightsOf(user: Account) {
  const admin = roleOf(user) === 'admin';
  const write = admin || mayWrite(user, 'users');
  return { read: write || mayRead(user, 'users'), write, admin, root: admin };
}
