import type { HseAction } from '@/features/safety/records';
import { addDays, today } from '../days';
import { audits } from '../quality/inspections';
import { HALL, PLAIN } from '../sample/projects';
import type { State } from '../state';
import type { Incident } from './records';

const AYSE = 'Ayşe Gülşen Karaosmanoğlu-Öztürk';
const EMRE = { owner_user_id: 3, owner_name: 'Emre Çağlayan' };
const JONAS = { owner_user_id: 7, owner_name: 'Jonas Reuter' };
const TOWER = 12;

/** Days count from the day of the incident. */
type Row = Partial<Omit<Incident, 'actions'>> &
  Pick<Incident, 'id' | 'kind' | 'description'> & {
    /** From today. */
    day: number;
    /** Days until it was written down. */
    after?: number;
    actions?: (Partial<HseAction> & { text: string; due?: number; on?: number })[];
    /** Closed after so many days. */
    end?: number;
  };

const ROWS: Row[] = [
  {
    id: 396,
    day: -405,
    kind: 'accident',
    project_id: 3,
    company: 'tavik_de',
    location: 'Feld 2',
    person_id: 124,
    person_name: 'Dieter Hallmann',
    description: 'Beim Absteigen von der Leiter umgeknickt.',
    injury: 'Bänderdehnung am linken Knöchel',
    lost_days: 9,
    bg_reported_on: addDays(today(), -402),
    end: 30,
  },
  {
    id: 401,
    day: -96,
    kind: 'accident',
    company: 'tavik_tr',
    time: '14:20',
    location: 'Achse 6/B, +6,20',
    person_id: 103,
    person_name: 'İbrahim Şahin',
    description: 'Vinçle indirilen aşık dönünce eli aşık ile kolon arasında kaldı. Yönlendirme halatı bağlanmamıştı.',
    injury: 'Sağ elde iki parmakta ezilme',
    lost_days: 5,
    bg_reported_on: addDays(today(), -95),
    immediate_measures: 'İlk yardım yapıldı, hastaneye götürüldü. Kaldırma işi durduruldu.',
    root_cause: 'Yönlendirme halatı kullanılmadı, sapancı yalnız çalışıyordu.',
    witnesses: 'Lukas Hinterhuber, Çağrı Gündoğdu',
    actions: [
      { text: 'Her kaldırmada iki yönlendirme halatı', ...EMRE, due: 3, on: 2 },
      { text: 'Sapancılara ek eğitim', ...EMRE, due: 14, on: 11 },
    ],
    end: 15,
    closed_note: '',
    photos: ['se-4'],
  },
  {
    id: 405,
    day: -61,
    kind: 'first_aid',
    project_id: TOWER,
    company: 'tavik_tr',
    area: 'shop',
    location: 'Halle B, Schweißerei',
    person_id: 118,
    person_name: 'Barış Taşkıran',
    description: 'Taşlama sırasında koluna kıvılcım geldi.',
    injury: 'Küçük yanık',
    end: 1,
  },
  {
    id: 407,
    day: -40,
    kind: 'property',
    project_id: 0,
    company: 'tavik_de',
    area: 'shop',
    location: 'Hof, Tor 2',
    description: 'Stapler hat beim Rückwärtsfahren den Torpfosten gerammt. Niemand verletzt.',
    actions: [{ text: 'Rückfahrwarner am Stapler 4 reparieren', ...JONAS, due: 10 }],
  },
  // Entered without much care.
  {
    id: 408,
    day: -30,
    kind: 'accident',
    project_id: PLAIN,
    company: null,
    time: null,
    area: '',
    location: null,
    person_id: null,
    person_name: 'Huber',
    description: 'siehe Mail',
    lost_days: null,
    created_by: null,
    actions: [{ text: 'klären', owner_name: 'Huber' }],
  },
  {
    id: 412,
    day: -18,
    kind: 'hazard',
    company: 'tavik_de',
    time: '11:15',
    location: 'Kranstandplatz Nord, Zufahrt über die Osthafenstraße',
    description: 'Platformun bir tarafında ara korkuluk yok',
    source: 'inspection',
    actions: [{ text: 'Platformun bir tarafında ara korkuluk yok', ...EMRE, due: 7 }],
    photos: ['st-9102'],
  },
  {
    id: 409,
    day: -11,
    after: 2,
    kind: 'near_miss',
    company: 'joint',
    time: '09:40',
    location: 'Achse 9–12',
    description:
      'Ein Schraubenschlüssel ist aus etwa acht Metern neben zwei Monteure gefallen. Der Bereich darunter war nicht abgesperrt, und am Werkzeug fehlte die Sicherung.',
    immediate_measures: 'Arbeit unterbrochen, Bereich abgesperrt.',
    source: 'mobile',
    created_by: 'Mehmet Işık',
    actions: [
      { text: 'Werkzeug an Halteleinen führen', ...EMRE, due: 4, on: 3 },
      { text: 'Absperrung unter allen Montagestellen', owner_name: 'Donau Montagebau', due: 21 },
    ],
  },
  {
    id: 410,
    day: -6,
    kind: 'unsafe_act',
    company: 'tavik_tr',
    time: '16:05',
    location: 'Dach',
    person_name: 'Andrei Munteanu',
    person_company: 'Donau Montagebau GmbH & Co. KG',
    description: 'Emniyet kemerini bağlamadan çatı kenarında çalışıyordu.',
    warned: true,
    end: 0,
  },
];

/** The story of the last year, told in days from today. */
export function sampleIncidents(state: State): Incident[] {
  const check = audits(state).find(({ hse_incident_id }) => hse_incident_id === 412);
  const counts: Record<string, number> = {};
  let action = 0;
  return ROWS.map(({ day, after = 0, end, actions = [], ...row }) => {
    const date = addDays(today(), day);
    const on = (days: number) => addDays(date, days);
    const year = date.slice(2, 4);
    counts[year] = (counts[year] ?? 0) + 1;
    return {
      project_id: HALL,
      code: `K-${year}-${String(counts[year]).padStart(3, '0')}`,
      date,
      time: '00:00',
      area: 'site',
      created_by: AYSE,
      created_at: `${on(after)} 16:40`,
      photos: [],
      ...row,
      ...(end === undefined
        ? { status: 'open' as const }
        : { status: 'closed' as const, closed_by: AYSE, closed_at: on(end) }),
      ...(row.source === 'inspection' &&
        check && { inspection_id: check.id, inspection: { seq: check.seq, label: check.location } }),
      actions: actions.map(({ due, on: done, ...known }) => ({
        id: ++action,
        due_on: due === undefined ? '' : on(due),
        ...(done === undefined ? { done: false } : { done: true, done_by: known.owner_name, done_at: on(done) }),
        ...known,
      })),
    };
  });
}
