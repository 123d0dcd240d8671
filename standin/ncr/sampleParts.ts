import { today, workday } from '../days';
import type { Kind, Steel } from '../steel/records';
import { type Ncr, partPhoto, REPAIRS, type StoredPart } from './records';

const INGRID = 'Ingrid Löwenstein';
const JONAS = 'Jonas Reuter';

/** Where a part stands: its stage, and what has happened to it. */
type Standing = Pick<StoredPart, 'stage'> & Partial<StoredPart>;

type Found = { id: string; kind: Kind; label?: string | null; profile?: string | null; kg?: StoredPart['kg'] };

const at = (ago: number, time = '14:25') => `${workday(today(), -ago)} ${time}`;

const asPart = ({ id: uid, kind, label, profile, kg }: Found, i: number, first: number, standing: Standing) => ({
  id: first + i,
  kind,
  uid,
  label: label ?? '',
  profile,
  kg,
  at: at(1 + (i % 6)),
  by: JONAS,
  photos: [],
  ...structuredClone(standing),
});

const loose = ({ positions }: Steel) =>
  positions.map(({ id, pos_no, profile, weight_total_kg }) => ({
    id,
    kind: 'pos' as const,
    label: pos_no,
    profile,
    kg: weight_total_kg,
  }));

const accepted = (ago: number, chk_note?: string) => ({
  stage: 4,
  chk_at: at(ago),
  chk_by: INGRID,
  chk_note,
  photos: [
    partPhoto('pr-9110', { ph: 'b', st: 0, at: at(ago + 5), by: JONAS }),
    partPhoto('pr-9111', { ph: 'a', st: 3, at: at(ago + 1), by: JONAS }),
    partPhoto('pr-9112', { ph: 'a', st: 4, k: true, rv: true, at: at(ago), by: INGRID }),
  ],
});

/** Blasted and painted anew, piece by piece: some are through, some were handed back, one waits since yesterday. */
const COATING: Standing[] = [
  accepted(4),
  accepted(3, 'Schichtdicke 168 µm im Mittel'),
  accepted(3),
  { stage: 4, photos: [partPhoto('pr-9120', { ph: 'a', st: 4, k: true, at: at(1), by: JONAS })] },
  { stage: 4, rej: { note: 'Läufer an der Unterseite', by: INGRID, at: at(3) } },
  {
    stage: 3,
    rej: { note: 'An den Kanten zu dünn, 92 µm statt 160 µm. Bitte vorstreichen.', by: INGRID, at: at(1) },
    photos: [partPhoto('pr-9130', { ph: 'a', st: 4, k: true, rv: true, rj: true, at: at(1), by: INGRID })],
  },
  { stage: 3, note: 'Aufkleber nicht überstreichen' },
  { stage: 2 },
  { stage: 2, photos: [partPhoto('pr-9140', { ph: 'a', at: at(2), by: null })] },
  { stage: 1 },
  { stage: 1, note: 'Liegt hinten im Hof unter den Pfetten, erst umlagern' },
  { stage: 0, photos: [partPhoto('pr-9150', { ph: 'b', st: 0, at: at(9), by: JONAS })] },
  { stage: 0 },
  { stage: 0, at: null, by: undefined },
];

const COATED = ['WR-1', 'WR-2', 'WR-3', 'WR-4', 'WR-5', 'PF-1', 'PF-2', 'PF-3', 'PF-4', 'PF-5', 'AP-1', 'AP-2'];

export function coatingParts(steel: Steel): Pick<Ncr, 'parts' | 'stages'> {
  const own = loose(steel).filter(({ label }) => COATED.includes(label ?? ''));
  own.sort((a, b) => COATED.indexOf(a.label ?? '') - COATED.indexOf(b.label ?? ''));
  const parts = own.map((part, i) => asPart(part, i, 1001, COATING[i] ?? { stage: 0 }));
  return { stages: structuredClone(REPAIRS.paint), parts };
}

/** Every fifth has its certificate, every seventh waits for somebody to look at it. */
const PAPERS = (i: number): Standing => {
  if (i % 5 === 1) return { stage: 2, chk_at: at(2), chk_by: INGRID };
  if (i % 7 === 2) return { stage: 2 };
  return { stage: i % 3 ? 1 : 0 };
};

/** The positions of the first assemblies; beyond those that there are, their pieces are told apart. */
export function paperParts(steel: Steel, count: number): Pick<Ncr, 'parts' | 'stages'> {
  const own = loose({ ...steel, positions: steel.positions.filter(({ group_id }) => group_id) });
  const parts = Array.from({ length: own.length ? count : 0 }, (_, i) => {
    const part = own[i % own.length] as Found;
    const round = Math.floor(i / own.length);
    const piece = round ? { ...part, id: `${part.id}.${round + 1}`, label: `${part.label}.${round + 1}` } : part;
    return asPart(piece, i, 2001, PAPERS(i));
  });
  return { stages: structuredClone(REPAIRS.papers), parts };
}
