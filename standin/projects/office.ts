import type { ProjectEntry } from '@/core/session/records';
import type { ProjectEdit } from '@/features/projects/records';
import type { Contact, Customer } from '../customers/records';
import { addDays, today } from '../days';
import { tell } from '../notifications/deeds';
import { HALL, PLAIN } from '../sample/projects';
import type { Account, State } from '../state';
import { store } from '../store';
import { COMPANIES } from '../users/companies';
import { joined, type Words } from '../words';
import { progressOf } from './progress';

type Facts = Omit<ProjectEdit, 'id' | 'name' | 'number' | 'phase' | 'total_price' | 'price_edit'>;

/** How much was open when a project was completed, by condition, who completed it and why. */
export type Memo = { at: string; by: string; open: Record<string, number>; reason?: string };

/** What the office knows of a project beside its entry in the menus. */
export type ProjectFile = Facts & {
  entry: ProjectEntry;
  tur: string;
  /** Its number at the German company. */
  number_de?: string;
  /** Of its documents; without one the client's. */
  doc_lang?: Customer['report_lang'];
  /** Those of the client who have to do with it; missing for all. */
  contacts?: Contact[];
  completed_on?: string;
  /** The phase it goes back to when it is opened again. */
  before?: string;
  memo?: Memo;
  notes?: string;
  /** The workshop goes on recording though its part is done. */
  shop_kept?: boolean;
  archived_on?: string;
  deleted?: { at: string; by: string };
};

const FACTS: Record<number, Partial<Facts>> = {
  [HALL]: {
    client: 'Donaulogistik Grundbesitz GmbH & Co. KG',
    location: 'Osthafenstraße 14, 93055 Regensburg',
    company: COMPANIES.tavik_de,
    pm_name: 'Markus Brandstätter',
    site_chief_name: 'Emre Çağlayan',
    shop_chief_name: 'Jonas Reuter',
    quote_id: 311,
  },
  12: {
    client: 'Boğaziçi Gayrimenkul Yatırım A.Ş.',
    location: 'Büyükdere Caddesi 112, Şişli, İstanbul',
    company: COMPANIES.tavik_tr,
    pm_name: 'Markus Brandstätter',
    shop_chief_name: 'Jonas Reuter',
    quote_id: 327,
  },
  3: {
    client: 'Stadt Würzburg, Fachbereich Tiefbau',
    location: 'Mainkai 3, 97070 Würzburg',
    company: COMPANIES.tavik_de,
    pm_name: 'Markus Brandstätter',
    site_chief_name: 'Emre Çağlayan',
  },
  [PLAIN]: {
    client: null,
    location: null,
    company: null,
    pm_name: null,
    site_chief_name: null,
    shop_chief_name: null,
  },
};

export const QUOTES: [id: number, label: string][] = [
  [311, 'A-2024-311 · Logistikzentrum Regensburg'],
  [327, 'A-2025-327 · Şişli Ofis Kulesi'],
  [340, 'A-2026-340 · Parkhaus Ingolstadt Nord'],
];

export const fileOf = (entry: ProjectEntry, facts: Partial<Facts> = {}): ProjectFile => ({
  entry,
  tur: 'celik',
  client: '',
  location: '',
  company: '',
  pm_name: '',
  site_chief_name: '',
  shop_chief_name: '',
  quote_id: null,
  ...facts,
});

/** The sample's completed projects were all closed with something left to do. */
const closed = (end: string): Partial<ProjectFile> => ({
  completed_on: end,
  before: 'montaj',
  memo: {
    at: end,
    by: 'Dr.-Ing. Friederike von Hohenstein-Waldenburg',
    open: { rest: 5, nt: 1 },
    reason: 'Geländer Südrampe wird nach dem Hochwasser nachgestrichen, Termin mit der Stadt vereinbart.',
  },
  notes: 'Übergabeunterlagen liegen im Ordner „Abnahme“. Gewährleistung vier Jahre ab Abnahme.',
});

/** Projects that are out of the menus. */
function putAway(): ProjectFile[] {
  const entry = { phase: 'hazirlik', type: 'steel', completed: false };
  return [
    {
      ...fileOf({ ...entry, id: 18, number: '2602', name: 'Parkhaus Ingolstadt Nord – Rampen und Fassade' }),
      client: 'Stadtwerke Ingolstadt Parkraum GmbH',
      location: 'Ingolstadt',
      quote_id: 340,
      archived_on: addDays(today(), -75),
    },
    {
      ...fileOf({ ...entry, id: 21, number: '2599', name: 'Deneme projesi' }),
      deleted: { at: addDays(today(), -4), by: 'Selin Aydın' },
    },
  ];
}

/** All projects of a stand-in. Those in the menus share their entry with them. */
export const filesOf = store((state): ProjectFile[] => {
  const files = state.projects.map(entry => fileOf(entry, FACTS[entry.id]));
  for (const file of files.filter(({ entry }) => entry.completed)) {
    Object.assign(file, closed(progressOf(state, file.entry.id).end));
  }
  files.push(...putAway());
  return files;
});

/** From now on they can record nothing there, or can again. */
const tellTeam = (state: State, by: Account, { entry }: ProjectFile, title: Words) =>
  tell(state, {
    by: by.name,
    posts: ['pm', 'shop', 'site', 'ka', 'kp', 'is', 'sa'],
    people: state.users.flatMap(({ id, role }) => (role === 'management' ? id : [])),
    type: 'other',
    title,
    body: joined(entry.number, entry.name),
    pid: entry.id,
    route: `/project_overview.php?pid=${entry.id}`,
  });

/** Once: sent again, it would forget the phase and the memo of the first time. */
export function complete(state: State, by: Account, file: ProjectFile, on: string, memo?: Memo) {
  if (file.entry.completed) return;
  Object.assign(file, { before: file.entry.phase, completed_on: on, memo });
  Object.assign(file.entry, { completed: true, phase: 'tamamlandi' });
  tellTeam(state, by, file, ['Proje tamamlandı', 'Projekt abgeschlossen', 'Project completed']);
}

export function reopen(state: State, by: Account, file: ProjectFile) {
  if (!file.entry.completed) return;
  Object.assign(file.entry, { completed: false, phase: file.before });
  tellTeam(state, by, file, ['Proje yeniden açıldı', 'Projekt wieder geöffnet', 'Project reopened']);
}

/** Brings the menus in line after a project was put away or taken out again. */
export function updateMenus(state: State) {
  state.projects = filesOf(state)
    .filter(file => !file.archived_on && !file.deleted)
    .map(file => file.entry);
}
