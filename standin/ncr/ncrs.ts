import { inspections } from '../inspections/inspections';
import type { Inspection } from '../inspections/records';
import type { State } from '../state';
import { stamp, today, workday } from '../steel/days';
import type { Kind } from '../steel/records';
import { store } from '../store';

/** A non-conformance. Fields without a value are missing. */
export type Ncr = {
  /** "insp:" and the check that it comes from, or "ncr:" and a number. */
  key: string;
  code: string;
  origin: 'insp' | 'field' | 'ncr' | 'punch';
  status: 'open' | 'in_fix' | 'verified' | 'closed' | 'void';
  area_sel: 'shop' | 'site' | 'all';
  unit_kind: Kind;
  unit_id: string;
  label: string;
  descr: string;
  dtype: string;
  responsible: string;
  due_on: string;
  created_at: string;
  created_by: string;
  /** The repair was reported done: somebody must look at it. */
  fix_at?: string;
  closed_at?: string;
  /** Spent on the repair. */
  hours_manual: number;
  /** The customer reads of it in the weekly report. */
  in_report: boolean;
  /** The check that it comes from. */
  insp?: Pick<Inspection, 'id' | 'seq' | 'stage_key'>;
  piece?: PieceNcr;
};

/** What somebody has reported of one piece. */
export type PieceNcr = {
  /** From 1. */
  k: number;
  /** Which work, and where it was found: "weld", "site". */
  work: string;
  at: string;
  photos: string[];
  /** Who did it, who had checked it, and with what result. */
  doers: string[];
  qc_by?: string | null;
  qc_res?: string | null;
};

/** Reports of the first weeks were written on paper. */
const ON_PAPER = 18;

/** What failed checks have found, the oldest first: closed when the check was repeated. */
export const ncrs = store((state, pid: number): Ncr[] => {
  const checks = inspections(state, pid);
  const repeated = new Map(checks.map(({ reinspect_of, done_at }) => [reinspect_of, done_at]));
  const failed = checks.filter(({ status }) => status === 'failed');
  // One is repaired, one is being repaired, and nobody has begun with the others.
  const [repaired, begun] = failed.filter(({ id }) => !repeated.has(id));
  return failed.map((check, i) => {
    const { id, seq, stage_key, area, target_kind, target_id, target_label, done_at = '', done_by = '' } = check;
    const closed_at = repeated.get(id);
    return {
      key: `insp:${id}`,
      code: codeOf(ON_PAPER + i + 1),
      origin: 'insp',
      status: closed_at ? 'closed' : check === repaired || check === begun ? 'in_fix' : 'open',
      area_sel: area,
      unit_kind: target_kind,
      unit_id: target_id,
      label: target_label,
      descr: check.result_note ?? '',
      dtype: check.failure_type ?? '',
      responsible: check.responsible ?? '',
      due_on: workday(done_at.slice(0, 10), 8),
      created_at: done_at,
      created_by: done_by,
      fix_at: check === repaired ? workday(done_at.slice(0, 10), 2) : closed_at,
      closed_at,
      hours_manual: 2 + (i % 4) * 1.5,
      in_report: check.responsible === 'Emre Çağlayan' && !closed_at,
      insp: { id, seq, stage_key },
    };
  });
});

type Found = Pick<Ncr, 'unit_kind' | 'unit_id' | 'label' | 'descr' | 'created_by'> & { piece: PieceNcr };

/** Opens a report on a piece. The same words by the same person are the same report, sent twice. */
export function raise(state: State, pid: number, found: Found): Ncr {
  const all = ncrs(state, pid);
  const { unit_id, descr, created_by, piece } = found;
  const known = all.find(
    ncr =>
      isOpen(ncr) &&
      ncr.unit_id === unit_id &&
      ncr.piece?.k === piece.k &&
      ncr.piece.work === piece.work &&
      ncr.descr === descr &&
      ncr.created_by === created_by,
  );
  if (known) return known;
  const number = ON_PAPER + all.length + 1;
  const ncr: Ncr = {
    ...found,
    key: `ncr:${number}`,
    code: codeOf(number),
    origin: 'ncr',
    status: 'open',
    area_sel: piece.at === 'shop' ? 'shop' : 'site',
    dtype: piece.work,
    responsible: '',
    due_on: workday(today(), 8),
    created_at: stamp(),
    hours_manual: 0,
    in_report: false,
  };
  all.push(ncr);
  return ncr;
}

const codeOf = (number: number) => `NCR-${String(number).padStart(3, '0')}`;

export const isOpen = ({ status }: Ncr) => status === 'open' || status === 'in_fix';

/** While one is open, its part can't pass and isn't shipped. */
export const isHeld = (state: State, pid: number, kind: Kind, id: string) =>
  ncrs(state, pid).some(ncr => isOpen(ncr) && ncr.unit_kind === kind && ncr.unit_id === id);
