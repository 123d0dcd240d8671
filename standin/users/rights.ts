import type { Account, State } from '../state';
import type { Words } from '../words';
import type { Levels, OwnLevel, RoleKey } from './records';
import { type Role, roleOf, roles } from './roles';

// SECTIONS, GROUPS                  what levels are given for
// levelsOfRole(role)                by section; without one it has none
// levelsOf(state, user)             those of his role, with his own over them; "n" for none
// mayRead(state, user, section)
// mayWrite(state, user, section)    also asked by those who answer for the section, so that this table says what is so
// rightsOf(state, user)             what he may do with accounts, roles and companies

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

/** The levels stand in the order of `COLUMNS`, "-" for none. */
export const SECTIONS: { key: string; group: keyof typeof GROUPS; name: Words; levels: string }[] = [
  { key: 'projects', group: 'office', name: ['Proje listesi', 'Projektliste', 'Project list'], levels: 'wwrrr-rrrr' },
  { key: 'customers', group: 'office', name: ['Müşteriler', 'Kunden', 'Customers'], levels: 'wwr----r--' },
  {
    key: 'finance',
    group: 'office',
    name: ['Bütçe ve kâr', 'Budget und Ergebnis', 'Budget and profit'],
    levels: 'wr-----r--',
  },
  { key: 'purchasing', group: 'office', name: ['Satın alma', 'Einkauf', 'Purchasing'], levels: 'wwrrr--w--' },
  {
    key: 'people',
    group: 'office',
    name: ['Çalışanlar ve belgeler', 'Personal und Nachweise', 'People and certificates'],
    levels: 'wwrrr-wr--',
  },
  {
    key: 'setup',
    group: 'project',
    name: ['Proje kurulumu', 'Projekteinrichtung', 'Project setup'],
    levels: 'rw--------',
  },
  { key: 'planning', group: 'project', name: ['Zaman planı', 'Terminplan', 'Schedule'], levels: 'rwrrr--rr-' },
  {
    key: 'meetings',
    group: 'project',
    name: ['Toplantılar ve görevler', 'Besprechungen und Aufgaben', 'Meetings and tasks'],
    levels: 'wwwrr-rr--',
  },
  {
    key: 'claims',
    group: 'project',
    name: ['Ek işler ve engeller', 'Nachträge und Behinderungen', 'Change orders and hindrances'],
    levels: 'wwr-------',
  },
  { key: 'files', group: 'project', name: ['Dosyalar', 'Dateien', 'Files'], levels: 'rwrrrrrrrr' },
  {
    key: 'shop',
    group: 'work',
    name: ['Atölye ilerlemesi', 'Fortschritt Werkstatt', 'Shop progress'],
    levels: 'rwrwr--rr-',
  },
  {
    key: 'site',
    group: 'work',
    name: ['Şantiye ilerlemesi', 'Fortschritt Baustelle', 'Site progress'],
    levels: 'rwwrr--rrw',
  },
  { key: 'hours', group: 'work', name: ['Puantaj', 'Stundenerfassung', 'Timesheets'], levels: 'rwww-----r' },
  { key: 'shipping', group: 'work', name: ['Sevkiyat', 'Versand', 'Shipping'], levels: 'rwwwr--r--' },
  { key: 'inspections', group: 'quality', name: ['Denetimler', 'Prüfungen', 'Inspections'], levels: 'rwrrwwr---' },
  { key: 'ncr', group: 'quality', name: ['Uygunsuzluklar', 'Abweichungen', 'Non-conformances'], levels: 'wwwww-rr--' },
  { key: 'hse', group: 'quality', name: ['İş güvenliği', 'Arbeitssicherheit', 'Safety'], levels: 'rwwww-w--w' },
  { key: 'users', group: 'system', name: ['Kullanıcılar', 'Benutzer', 'Users'], levels: 'w---------' },
  {
    key: 'history',
    group: 'system',
    name: ['Değişiklik geçmişi', 'Änderungsverlauf', 'Change history'],
    levels: 'rrrrr--r--',
  },
];

export function levelsOfRole({ perms, base }: Pick<Role, 'perms' | 'base'>): Levels {
  if (perms) return perms;
  const column = COLUMNS.indexOf(base);
  const all = SECTIONS.map(({ key, levels }) => [key, base === 'admin' ? 'w' : levels[column]]);
  return Object.fromEntries(all.filter(([, level]) => level === 'r' || level === 'w'));
}

export function levelsOf(state: State, user: Account): Record<string, OwnLevel> {
  const key = user.test_role ?? user.custom_role ?? user.role;
  const role = roles(state).find(each => each.key === key);
  return { ...(role && levelsOfRole(role)), ...(!user.test_role && user.own) };
}

const isOpen = (level: OwnLevel = 'n') => level !== 'n';

export const mayRead = (state: State, user: Account, section: string) => isOpen(levelsOf(state, user)[section]);

export const mayWrite = (state: State, user: Account, section: string) => levelsOf(state, user)[section] === 'w';

export function rightsOf(state: State, user: Account) {
  const admin = roleOf(user) === 'admin';
  const write = admin || levelsOf(state, user).users === 'w';
  return { read: write || mayRead(state, user, 'users'), write, admin, root: admin };
}
