import { addDays, mondayOf, today } from '../days';
import { HALL } from '../sample/projects';
import type { Entry, Meeting } from './records';

const TEAM = [2, 3, 7, 11];
const MARKUS = 'Markus Brandstätter';

/** `day` counts from the Monday of this week. */
type Row = [kind: Meeting['kind'], day: number, closed: boolean, rest?: Partial<Meeting>];

type Note = [kind: Entry['kind'], topic: string, text: string, rest?: Partial<Entry>];

const entries = (id: number, day: string, notes: Note[]): Entry[] =>
  notes.map(([kind, topic, text, rest], i) => ({
    id: id * 100 + i,
    kind,
    topic,
    text,
    table: [],
    files: [],
    pin: false,
    by: MARKUS,
    at: `${day} 09:20`,
    ...rest,
  }));

const CRANES = [
  ['Kran', 'Von', 'Bis'],
  ['Mobilkran 130 t', '07:00', '16:00'],
  ['Ladekran', '07:00', '12:00'],
];

/** The weekly meeting is on Tuesdays, and the latest of all: the next one copies it. */
const ROWS: Row[] = [
  ['kickoff', -307, true, { time: '10:00', people: [1, ...TEAM, 12] }],
  ['client', -41, true, { time: '14:00', people: [2], guests: [{ name: 'Hedwig Steinmayr', email: '' }] }],
  // Nobody was put down: its minutes went to nobody.
  ['weekly', -13, true, { people: [], sent: undefined }],
  ['weekly', -6, true],
  ['weekly', 1, false],
  ['coord', 0, false, { time: '13:30', people: [2, 3], risk: 1 }],
];

/** By the place of the meeting. */
const NOTES: Record<number, Note[]> = {
  0: [['dec', 'site', 'Montage nur bei Wind unter 40 km/h.', { pin: true }]],
  1: [['dec', 'client', 'Der Bauherr stellt die Lagerfläche an der Südseite.']],
  3: [
    ['dec', 'site', 'Die Kräne stehen bis Monatsende.', { pin: true, table: CRANES }],
    ['note', 'tech', 'Der Prüfstatiker kommt am Donnerstag.'],
  ],
};

export function sampleMeetings(pid: number): Meeting[] {
  const all = (pid === HALL ? ROWS : []).map(([kind, day, closed, rest], i): Meeting => {
    const date = addDays(mondayOf(today()), day);
    return {
      id: i + 1,
      no: `B-${String(i + 1).padStart(2, '0')}`,
      kind,
      date,
      time: '09:00',
      teams: '',
      people: TEAM,
      guests: [],
      held_by: 2,
      entries: entries(i + 1, date, NOTES[i] ?? []),
      created_by: MARKUS,
      created_at: `${addDays(date, -5)} 08:15`,
      closed,
      sent: closed ? { at: `${date} 11:05`, by: MARKUS, lang: 'de' } : undefined,
      ...rest,
    };
  });
  return all.sort((a, b) => (a.date < b.date ? -1 : 1));
}

export const samplePins = (pid: number) =>
  pid === HALL
    ? entries(90, addDays(today(), -60), [
        ['note', 'site', 'Zufahrt nur über das Südtor, Schlüssel beim Pförtner.', { pin: true }],
      ])
    : [];
