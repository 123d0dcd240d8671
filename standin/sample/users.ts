import { HALL, PLAIN } from './projects';
import type { RoleKey } from './roles';

export type User = {
  id: number;
  username: string;
  name: string;
  role: RoleKey;
  /** Without one, the language of the first sign-in. */
  lang?: string;
  theme?: string;
  layout?: string;
  projects: number[];
  /** Whose crews he books. */
  company?: 'tavik_de' | 'tavik_tr';
  must_change_pw?: boolean;
  /** Works on the web platform only. */
  has_no_phone_access?: boolean;
  /** The role that an administrator looks at the app in. */
  test_role?: RoleKey;
};

/** Opens every account of the sample, and nothing else. */
export const PASSWORD = 'stahl2030';

const ALL = [HALL, 12, 3, PLAIN];

export const USERS: User[] = [
  { id: 1, username: 'selin', name: 'Selin Aydın', role: 'admin', projects: ALL, company: 'tavik_tr' },
  {
    id: 2,
    username: 'markus',
    name: 'Markus Brandstätter',
    role: 'project_manager',
    theme: 'light',
    projects: [HALL, 12],
    company: 'tavik_de',
  },
  {
    id: 3,
    username: 'emre',
    name: 'Emre Çağlayan',
    role: 'site_chief',
    lang: 'tr',
    theme: 'auto',
    projects: [HALL],
    company: 'tavik_tr',
  },
  {
    id: 4,
    username: 'petra',
    name: 'Petra Schönfelder',
    role: 'quality_inspector',
    lang: 'de',
    theme: 'dark',
    layout: 'quality',
    projects: [HALL, 12],
  },
  {
    id: 5,
    username: 'ayse',
    name: 'Ayşe Gülşen Karaosmanoğlu-Öztürk',
    role: 'hse_officer',
    lang: 'tr',
    layout: 'hse',
    projects: ALL,
  },
  {
    id: 6,
    username: 'mehmet',
    name: 'Mehmet Işık',
    role: 'field_worker',
    lang: 'tr',
    layout: 'site',
    projects: [HALL],
  },
  {
    id: 7,
    username: 'jonas',
    name: 'Jonas Reuter',
    role: 'fabrication_lead',
    lang: 'de',
    layout: 'shop',
    projects: [HALL, 12],
    company: 'tavik_de',
    must_change_pw: true,
  },
  { id: 8, username: 'fatma', name: 'Fatma İnce', role: 'viewer', lang: 'tr', projects: [] },
  {
    id: 9,
    username: 'klaus',
    name: 'Klaus Obermüller',
    role: 'viewer',
    lang: 'de',
    projects: [HALL],
    has_no_phone_access: true,
  },
  {
    id: 10,
    username: 'friederike',
    name: 'Dr.-Ing. Friederike von Hohenstein-Waldenburg',
    role: 'management',
    lang: 'de',
    theme: 'light',
    projects: ALL,
  },
  {
    id: 11,
    username: 'okan',
    name: 'Okan Şimşek',
    role: 'purchasing',
    lang: 'tr',
    theme: 'light',
    projects: [HALL, 12],
  },
  {
    id: 12,
    username: 'ingrid',
    name: 'Ingrid Löwenstein',
    role: 'quality_manager',
    lang: 'de',
    theme: 'light',
    layout: 'quality',
    projects: [HALL, 12],
  },
];
