import type { Lang } from '@/core/texts';
import type { HistoryEntry } from './records';

export type Names = readonly [tr: string, de: string, en: string];

export const pick = (code: Lang, [tr, de, en]: Names) => ({ tr, de, en })[code];

const STEP: Record<string, Names> = {
  adım: ['Adım', 'Schritt', 'Step'],
  yüzde: ['Yüzde', 'Prozent', 'Percent'],
  alan: ['Alan', 'Fläche', 'Area'],
};

const PROJECT: Record<string, Names> = {
  name: ['Ad', 'Name', 'Name'],
  number: ['No', 'Nummer', 'Number'],
  client: ['Müşteri', 'Kunde', 'Client'],
  location: ['Yer', 'Ort', 'Location'],
  phase: ['Aşama', 'Phase', 'Phase'],
  kw_start: ['Başlangıç haftası', 'Startwoche', 'Start week'],
  kw_end: ['Bitiş haftası', 'Endwoche', 'End week'],
  pm_name: ['Proje müdürü', 'Projektleiter', 'Project manager'],
  site_chief_name: ['Şantiye şefi', 'Bauleiter', 'Site supervisor'],
  shop_chief_name: ['Atölye şefi', 'Werkstattleiter', 'Workshop supervisor'],
  work_hours: ['Günlük saat', 'Tägliche Stunden', 'Daily hours'],
  work_days: ['İş günü', 'Arbeitstage', 'Working days'],
};

/** Of recorded fields, by module and kind of record. The same word means different things there. */
const HISTORY_FIELD_LABELS: Record<string, Record<string, Names>> = {
  'progress/position': STEP,
  'progress/group': STEP,
  'daily/day': {
    saat: ['Saat', 'Stunden', 'Hours'],
    kişi: ['Kişi', 'Personen', 'People'],
    kisi: ['Kişi', 'Personen', 'People'],
    'iş sayısı': ['İş sayısı', 'Anzahl der Arbeiten', 'Work count'],
    not: ['Not', 'Notiz', 'Note'],
  },
  'daily/week': {
    günler: ['Günler', 'Tage', 'Days'],
  },
  'stueck/list': {
    özet: ['Özet', 'Zusammenfassung', 'Summary'],
  },
  'project/project': PROJECT,
  'setup/project': {
    ...PROJECT,
    number_de: ['Proje no (TAVIK DE)', 'Projektnummer (TAVIK DE)', 'Project number (TAVIK DE)'],
    tur: ['Proje türü', 'Projektart', 'Project type'],
  },
  'setup/account': {
    name: ['Ad', 'Name', 'Name'],
    email: ['E-posta', 'E-Mail', 'Email'],
    birth_date: ['Doğum tarihi', 'Geburtsdatum', 'Date of birth'],
    company: ['Şirket', 'Firma', 'Company'],
    role: ['Rol', 'Rolle', 'Role'],
    all: ['Tüm projeler', 'Alle Projekte', 'All projects'],
    own: ['Kişiye özel yetkiler', 'Eigene Rechte', 'Own rights'],
  },
  'setup/dates': {
    proje: ['Proje', 'Projekt', 'Project'],
    imalat: ['İmalat', 'Fertigung', 'Fabrication'],
    montaj: ['Montaj', 'Montage', 'Erection'],
    plan_start: ['Başlangıç', 'Beginn', 'Start'],
    plan_end: ['Bitiş', 'Ende', 'End'],
  },
  'daily/manual': {
    kind: ['Tür', 'Art', 'Kind'],
    yr: ['Yıl', 'Jahr', 'Year'],
    kw: ['Hafta', 'Woche', 'Week'],
    area: ['Alan', 'Bereich', 'Area'],
    as_of: ['Bitiş tarihi', 'Enddatum', 'End date'],
    date_from: ['Başlangıç tarihi', 'Startdatum', 'Start date'],
    hours: ['Saat', 'Stunden', 'Hours'],
    note: ['Not', 'Notiz', 'Note'],
  },
  'quality/qual_dossier': {
    qd_exc: ['Uygulama sınıfı', 'Ausführungsklasse', 'Execution class'],
    qd_wpk: ['Üretim kontrolü', 'Werkseigene Produktionskontrolle', 'Factory production control'],
    qd_wcoord: ['Kaynak koordinatörü', 'Schweißaufsicht', 'Welding coordinator'],
    qd_dop: ['Performans beyanı', 'Leistungserklärung', 'Declaration of performance'],
    qd_wps: ['Kaynak talimatları', 'Schweißanweisungen', 'Welding procedures'],
    qd_bolt: ['Cıvata protokolü', 'Schraubenprotokoll', 'Bolting protocol'],
  },
};

/** What a recorded field is called; one that isn't known here keeps the server's name. */
export function historyFieldLabel({ module, entity }: HistoryEntry, key: string, code: Lang): string {
  const label = HISTORY_FIELD_LABELS[`${module}/${entity}`]?.[key];
  return label ? pick(code, label) : key;
}
