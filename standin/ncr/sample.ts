import { today, workday } from '../days';
import { HALL, PLAIN } from '../sample/projects';
import { labelsOf } from '../steel/figures';
import type { Kind, Steel } from '../steel/records';
import { type Ncr, noRepair, rename } from './records';
import { coatingParts, paperParts } from './sampleParts';

/** `unit` is a mark, empty for what is about no part; `ago` and `due` are working days. */
type Row = Partial<Omit<Ncr, 'parts'>> & {
  /** Of one that was first written on paper. */
  no?: number;
  unit: string;
  ago: number;
  due?: number;
  parts?: (steel: Steel) => Pick<Ncr, 'parts' | 'stages'>;
};

const MARKUS = 'Markus Brandstätter';
const EMRE = 'Emre Çağlayan';
const JONAS = 'Jonas Reuter';
const INGRID = 'Ingrid Löwenstein';
const OKAN = 'Okan Şimşek';

const at = (ago: number, time: string) => `${workday(today(), -ago)} ${time}`;

const closed = (ago: number, corrective: string, root_cause = 'fabrication'): Partial<Row> => ({
  status: 'closed',
  corrective,
  root_cause,
  fix_at: at(ago + 3, '15:30'),
  fix_by: JONAS,
  verified_at: at(ago + 1, '09:10'),
  verified_by: INGRID,
  closed_at: at(ago, '11:45'),
  closed_by: MARKUS,
});

const HALL_ROWS: Row[] = [
  {
    ...closed(78, 'Stütze gegen geprüftes Material getauscht, Rest der Charge gesperrt.', 'material'),
    no: 3,
    unit: 'ST-1',
    ago: 92,
    descr: 'Profil HEB 300 ohne Stempelung der Schmelze. Zeugnis nennt S235JR, bestellt war S355J2.',
    dtype: 'other',
    category: 'supplier',
    cause_name: 'Stahlhandel Oberpfalz GmbH',
    preventive: 'Wareneingang prüft den Stempel vor dem Abladen.',
    hours_manual: 11,
    cost: 1840,
    late_note: 'nachgetragen',
  },
  {
    no: 7,
    unit: 'DB-1',
    ago: 88,
    status: 'void',
    descr: 'Bohrbild falsch',
    void_reason: 'Doppelt erfasst, siehe NCR-003',
    late_note: 'nachgetragen',
  },
  {
    ...closed(61, 'Fußplatte untergossen statt unterkeilt.', 'assembly'),
    no: 12,
    origin: 'punch',
    unit: 'ST-2',
    ago: 70,
    area_sel: 'site',
    descr: 'Hohlraum unter der Fußplatte, etwa ein Drittel der Fläche liegt nicht auf.',
    dtype: 'punch_a',
    src_done: true,
    src_done_at: at(62, '16:20'),
    src_done_by: EMRE,
    src_done_note: 'Mit Bauüberwachung abgenommen',
  },
  {
    no: 16,
    unit: 'VB-1',
    ago: 66,
    status: 'verified',
    area_sel: 'site',
    descr: 'Spannschloss lässt sich nicht nachstellen',
    dtype: 'assembly',
    responsible: 'Montage Kowalczyk',
    category: 'sub',
    fix_at: at(20, '10:00'),
    verified_at: at(18, '13:05'),
    verified_by: INGRID,
    corrective: '',
  },
  {
    key: 'fr:9101',
    src: 'fr',
    origin: 'field',
    unit: 'ST-4',
    ago: 40,
    ...closed(31, 'Kante gebrochen und ausgebessert.', 'transport'),
    area_sel: 'site',
    descr: 'Nakliyede köşe ezilmiş, boya 20 cm boyunca kalkmış',
    dtype: 'damage',
    qty: 1,
    stages: undefined,
    cost: 95.5,
  },
  {
    key: 'fr:9102',
    src: 'fr',
    origin: 'field',
    unit: 'DB-2',
    ago: 9,
    due: -2,
    area_sel: 'site',
    responsible: EMRE,
    descr:
      'Binder liegt an der Auflagerknagge nur einseitig auf. Zwischen Knagge und Untergurt sind auf der Westseite 6 mm Luft, auf der Ostseite ist alles satt. Vermutlich ist die Knagge schief angeschweißt oder die Stütze steht nicht im Lot. Bitte vor dem Einbau der Dachpfetten klären, sonst muss die ganze Achse noch einmal entlastet werden.',
    dtype: 'dimension',
    prio: 'critical',
    stages: undefined,
  },
  {
    unit: 'VB-2',
    ago: 14,
    due: 3,
    area_sel: 'site',
    status: 'in_fix',
    category: 'client',
    cause_name: 'Rohbau: Ankerplan Index C lag uns nicht vor',
    responsible: EMRE,
    dtype: 'assembly',
    root_cause: 'design',
    descr: 'Anschlussblech passt nicht auf die einbetonierte Ankerplatte, 35 mm Versatz.',
    corrective: 'Zwischenblech nach Skizze vom Statiker, beidseitig a5 angeschweißt.',
    fix_note: 'Ara levha hazır, yarın vinç boşalınca takılacak.',
    task: { done: false, who: EMRE },
    booked: [
      { d: workday(today(), -6), h: 7.5, n: 2 },
      { d: workday(today(), -5), h: 16, n: 2 },
      { d: workday(today(), -2), h: 4.25, n: 1 },
    ],
    rate_eur: 64.5,
    cost: 412.8,
    followers: [3, 2],
  },
  {
    unit: 'DB-4',
    ago: 22,
    due: 5,
    status: 'verified',
    responsible: JONAS,
    dtype: 'welding',
    root_cause: 'fabrication',
    descr: 'Einbrandkerbe über 180 mm an der Steife',
    corrective: 'Beigeschliffen und nachgeschweißt, MT ohne Befund.',
    fix_at: at(8, '14:10'),
    fix_by: JONAS,
    verified_at: at(7, '08:30'),
    verified_by: INGRID,
    verify_note: 'Auch die Gegenseite angesehen.',
    cost: 60,
  },
  {
    origin: 'punch',
    unit: 'ST-5',
    ago: 5,
    due: 10,
    area_sel: 'site',
    descr: 'Kratzer in der Deckbeschichtung, Höhe etwa 2 m',
    dtype: 'punch_b',
    responsible: 'Malerbetrieb Fuchs & Söhne, Frau Dr. Aigner-Reitmayer',
  },
  {
    unit: '',
    ago: 12,
    due: -4,
    area_sel: 'all',
    descr: 'Schweißer-Prüfbescheinigung lag am Arbeitsplatz nicht aus.',
    responsible: JONAS,
    prio: 'high',
  },
  {
    unit: 'WR-1',
    ago: 16,
    due: 4,
    status: 'in_fix',
    responsible: JONAS,
    dtype: 'coating',
    root_cause: 'fabrication',
    descr: 'Haftung der Grundierung ungenügend (Gitterschnitt 3). Betroffen ist alles, was in KW 41 beschichtet wurde.',
    corrective: 'Strahlen und neu beschichten, jedes Teil einzeln abnehmen.',
    followers: [12, 7],
    hours_manual: 36,
    cost: 780,
    parts: coatingParts,
  },
  {
    unit: '101',
    ago: 11,
    due: 8,
    status: 'in_fix',
    area_sel: 'all',
    responsible: OKAN,
    category: 'supplier',
    cause_name: 'Stahlhandel Oberpfalz GmbH',
    dtype: 'other',
    root_cause: 'material',
    descr: 'Abnahmeprüfzeugnis 3.1 der Charge 48817 fehlt. Jede Position daraus braucht ihren Nachweis.',
    followers: [11, 12],
    in_report: true,
    parts: steel => paperParts(steel, 300),
  },
];

const TOWER_ROWS: Row[] = [
  {
    unit: 'MK-1',
    ago: 10,
    due: 2,
    status: 'in_fix',
    responsible: JONAS,
    dtype: 'dimension',
    root_cause: 'design',
    descr: 'Aşık pabuçları 15 mm içeride kalmış; çizim B revizyonu atölyeye ulaşmamış.',
    hours_manual: 6,
  },
  { unit: 'AS-1', ago: 7, due: 1, responsible: '', dtype: 'coating', descr: 'Boya akmış', qty: 2.5 },
  {
    ...closed(15, 'Levha yeniden kesildi.', 'fabrication'),
    unit: 'MK-2',
    ago: 25,
    dtype: 'dimension',
    descr: 'Uç levhası 4 mm kısa kesilmiş',
    cost: 38.4,
  },
  { unit: 'MK-2', ago: 24, status: 'void', descr: 'deneme', void_reason: 'Deneme kaydı' },
];

const BRIDGE_ROWS: Row[] = [
  {
    ...closed(280, 'Geländer ausgerichtet, Langlöcher verschweißt.', 'assembly'),
    unit: 'GL-1',
    ago: 290,
    area_sel: 'site',
    dtype: 'assembly',
    descr: 'Geländerstoß 9 mm versetzt',
  },
  {
    ...closed(262, 'Fehlstellen nachgestrichen.', 'transport'),
    origin: 'punch',
    unit: 'HT-2',
    ago: 275,
    area_sel: 'site',
    dtype: 'punch_b',
    descr: 'Beschichtung am Untergurt beschädigt',
  },
  {
    unit: 'GR-2',
    ago: 60,
    due: 40,
    area_sel: 'site',
    origin: 'field',
    dtype: 'coating',
    category: 'client',
    responsible: EMRE,
    descr: 'Rost an den Klemmen der Gitterroste, von der Stadt bei der Frühjahrsbegehung gemeldet',
  },
];

// Hardly anything is filled in.
const PLAIN_ROWS: Row[] = [
  { unit: '7', ago: 3, descr: 'krumm', dtype: '', created_by: '' },
  { unit: 'R1', ago: 30, status: 'verified', descr: '', dtype: 'welding', qty: '2', cost: 120.5 },
];

const ROWS: Record<number, Row[]> = { [HALL]: HALL_ROWS, 12: TOWER_ROWS, 3: BRIDGE_ROWS, [PLAIN]: PLAIN_ROWS };

/** What people have reported, numbered after those that came before. */
export function reported(steel: Steel, pid: number, before: number): Ncr[] {
  const ids = new Map([...labelsOf(steel)].map(([id, label]) => [label, id]));
  let last = before;
  const rows = [...(ROWS[pid] ?? [])].sort((a, b) => b.ago - a.ago);
  return rows.map(({ no = ++last, unit, ago, due, parts, ...row }): Ncr => {
    const unit_id = ids.get(unit) ?? '';
    const unit_kind: Kind = unit_id.startsWith('g') ? 'group' : 'pos';
    const created = { created_at: at(ago, '08:40'), created_by: row.created_by ?? INGRID };
    const ncr: Ncr = {
      key: `ncr:${pid}-${no}`,
      code: `NCR-${String(no).padStart(3, '0')}`,
      origin: 'ncr',
      status: 'open',
      area_sel: 'shop',
      unit_kind,
      unit_id,
      label: unit,
      descr: '',
      dtype: 'other',
      responsible: '',
      due_on: due === undefined ? '' : workday(today(), due),
      hours_manual: 0,
      in_report: false,
      stages: noRepair(),
      followers: [],
      pinned: [],
      ...created,
      ...row,
      parts: [],
      ...parts?.(steel),
      log: [],
    };
    if (ncr.parts.length) rename(ncr);
    return ncr;
  });
}

/** The lines that its dates tell. */
export function storyOf(ncr: Ncr): Ncr['log'] {
  const { created_at, created_by, fix_at, fix_by, verified_at, verified_by, closed_at, closed_by, status } = ncr;
  const moved = (a: string, b: string, by?: string | null, when?: string | null) =>
    when ? [{ f: 'status', a, b, by, at: when }] : [];
  return [
    { f: 'created', by: created_by, at: created_at },
    ...(ncr.parts.length ? [{ f: 'parts_add', a: ncr.parts.length, b: 0, by: created_by, at: created_at }] : []),
    ...(fix_at || status === 'in_fix' ? moved('open', 'in_fix', JONAS, created_at) : []),
    ...(fix_at ? [{ f: 'fix_done', by: fix_by, at: fix_at }] : []),
    ...moved('in_fix', 'verified', verified_by, verified_at),
    ...moved('verified', 'closed', closed_by, closed_at),
    ...(ncr.void_reason ? [{ f: 'void', b: ncr.void_reason, by: MARKUS, at: created_at }] : []),
  ];
}
