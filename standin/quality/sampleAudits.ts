import type { InspectionItem } from '@/features/quality/records';
import { addDays, today } from '../days';
import { HALL } from '../sample/projects';
import { type Checklists, listCode } from './lists';
import { tokenOf } from './photos';
import type { Audit } from './records';

const AYSE = [5, 'Ayşe Gülşen Karaosmanoğlu-Öztürk'] as const;
const INGRID = [12, 'Ingrid Löwenstein'] as const;
const PETRA = [4, 'Petra Schönfelder'] as const;

/** What was found: the place of its item in the list, and what it led to. */
type Finding = [item: number, note: string, rest?: Partial<InspectionItem>];

type Row = Pick<Audit, 'type' | 'area' | 'project_id' | 'location'> & {
  by: readonly [id: number, name: string];
  /** Days from today: when it was made, or if it is open, when it is due. */
  day: number;
  status?: Audit['status'];
  findings?: Finding[];
  rest?: Partial<Audit>;
};

const ROWS: Row[] = [
  { type: 'hse', area: 'site', project_id: HALL, location: 'Achse 1–8', by: AYSE, day: -46 },
  { type: 'hse', area: 'site', project_id: HALL, location: '', by: AYSE, day: -39 },
  {
    type: 'workshop_audit',
    area: 'shop',
    project_id: 0,
    location: 'Halle B, Schweißerei',
    by: INGRID,
    day: -33,
    findings: [
      [5, 'Schichtdickenmesser: Kalibrierung seit März abgelaufen', { to: '' }],
      [2, 'Hebeband ohne Etikett, ausgesondert', { to: '', photos: [tokenOf('tr-9101')] }],
    ],
  },
  { type: 'hse', area: 'site', project_id: HALL, location: 'Achse 9–12', by: AYSE, day: -32 },
  {
    type: 'hse',
    area: 'site',
    project_id: HALL,
    location: 'Kranstandplatz Nord, Zufahrt über die Osthafenstraße',
    by: AYSE,
    day: -18,
    findings: [
      [
        1,
        'Platformun bir tarafında ara korkuluk yok',
        { to: 'hse', hse_id: 412, owner_user_id: 3, owner_name: 'Emre Çağlayan', photos: [tokenOf('st-9102')] },
      ],
    ],
    rest: { hse_incident_id: 412 },
  },
  {
    type: 'quality',
    area: 'warehouse',
    project_id: HALL,
    location: 'Lager 2',
    by: PETRA,
    day: -12,
    rest: { done_entered_at: `${addDays(today(), -10)} 07:20` },
  },
  { type: 'hse', area: 'site', project_id: HALL, location: 'Dach', by: AYSE, day: -4, rest: { result_note: 'Temiz.' } },
  {
    type: 'workshop_audit',
    area: 'warehouse',
    project_id: 0,
    location: '',
    by: INGRID,
    day: -3,
    status: 'cancelled',
    rest: { result_note: 'Inventur, wird nachgeholt' },
  },
  {
    type: 'quality',
    area: 'site',
    project_id: HALL,
    location: 'Achse 5–8',
    by: PETRA,
    day: 0,
    status: 'open',
    rest: {
      assigned_by: 'Markus Brandstätter',
      instructions: 'Kunde kommt am Nachmittag. Bitte vorher Anschlüsse und Beschichtung ansehen.',
    },
  },
  { type: 'hse', area: 'shop', project_id: 12, location: 'Boyahane', by: AYSE, day: 5, status: 'open' },
  { type: 'workshop_audit', area: 'other', project_id: 0, location: 'Büro', by: INGRID, day: 9, status: 'open' },
];

/** Audits of the last weeks, numbered after the checks of parts. */
export const sampleAudits = (lists: Checklists, before: number): Audit[] =>
  ROWS.map(({ by, day, status, findings = [], rest, ...row }, i) => {
    const [assigned_to, name] = by;
    const id = before + i + 1;
    const on = addDays(today(), day);
    const isDone = !status;
    const photos = findings.flatMap(([, , more]) => more?.photos ?? []);
    const outcome = { done_by: name, done_at: `${on} 11:15`, done_entered_at: `${on} 16:40` };
    return {
      ...row,
      id,
      seq: id,
      is_area: true,
      status: status ?? (findings.length ? 'failed' : 'passed'),
      created_at: `${isDone ? on : addDays(today(), -2)} 08:05`,
      due_on: isDone ? '' : on,
      assigned_by: name,
      assigned_to,
      assigned_to_name: name,
      checklist: (lists.get(listCode(row.type, row.area)) ?? []).map((item, place) => {
        const [, note, more] = findings.find(([each]) => each === place) ?? [];
        if (note) return { ...item, ok: false, note, due_on: addDays(on, 7), ...more };
        // One that doesn't apply, and one that nobody looked at.
        return isDone ? { ...item, ok: place === 7 || place === 8 ? null : true, na: place === 7 } : { ...item };
      }),
      photos,
      ...(isDone && outcome),
      ...rest,
    };
  });
