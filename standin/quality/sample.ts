import type { InspectionItem } from '@/features/quality/records';
import { today, workday } from '../days';
import { labelsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { INSPECTORS, type Inspection } from './records';
import { checklistOf, type Stage } from './stages';

type Fault = Pick<Inspection, 'failure_type' | 'result_note' | 'responsible'>;

const FAULTS: Record<string, Fault> = {
  size: { failure_type: 'dimension', result_note: 'Bohrbild 8 mm versetzt', responsible: 'Jonas Reuter' },
  weld: { failure_type: 'welding', result_note: 'Poren in der Naht, nachschweißen', responsible: 'Jonas Reuter' },
  paint: { failure_type: 'coating', result_note: 'Schichtdicke 96 µm statt 160 µm', responsible: 'Jonas Reuter' },
  bolts: { failure_type: 'assembly', result_note: 'Drei Schrauben nicht angezogen', responsible: 'Emre Çağlayan' },
  plumb: { failure_type: 'assembly', result_note: '14 mm aus dem Lot', responsible: 'Emre Çağlayan' },
};

/** Working days until a fault is repaired and checked again. */
const REPAIR = 4;

/** Steps call for a check on the next working day. One in fifteen fails, and two were forgotten. */
export function inspected(steel: Steel, stages: Stage[]): Inspection[] {
  const yesterday = workday(today(), -1);
  const checks = planned(steel, stages);
  const due = checks.filter(({ due_on }) => due_on <= yesterday);
  const forgotten = due.filter(({ due_on }) => due_on < yesterday && due_on > workday(yesterday, -10)).slice(-2);
  const sentBack = new Set(steel.changes.map(({ group_id, reason }) => reason && group_id));

  due.forEach((check, i) => {
    if (forgotten.includes(check)) return;
    const { stage_key, target_id, due_on, assigned_to_name: done_by } = check;
    const isHeld = stage_key === 'weld' && sentBack.has(target_id);
    Object.assign(check, { status: 'passed', done_by, done_at: `${due_on} 10:20` });
    if (!isHeld && i % 15 !== 9) return;
    Object.assign(check, { status: 'failed', ...FAULTS[stage_key] });
    const again = workday(due_on, REPAIR);
    if (isHeld || again > yesterday) return;
    const id = checks.length + 1;
    const result = { status: 'passed', done_by, done_at: `${again} 14:05` } as const;
    checks.push({ ...planAgain(check, id, again), ...result });
  });
  numberLots(checks);
  return [...checks, ...dropped(checks)];
}

/** Bolts that were tightened on one day are checked together. A lot is numbered like its first check. */
function numberLots(checks: Inspection[]) {
  const lots = new Map<string, number>();
  for (const check of checks) {
    if (check.stage_key !== 'bolts' || check.status !== 'passed' || check.reinspect_of) continue;
    const lot = lots.get(check.due_on) ?? check.id;
    lots.set(check.due_on, lot);
    check.lot = lot;
  }
}

/** One was called off, and one turned out not to be needed. */
function dropped(checks: Inspection[]): Inspection[] {
  const samples = checks.filter(({ target_kind, status }) => target_kind === 'pos' && status === 'passed').slice(-2);
  return samples.map(({ done_at, done_by, lot, reinspect_of, ...check }, i) => {
    const id = checks.length + i + 1;
    const note = { result_note: i ? '' : 'Teil entfällt laut Index C' };
    return { ...check, ...note, id, seq: id, sample: false, status: i ? 'na' : 'cancelled' };
  });
}

const planAgain = (
  { result_note, failure_type, responsible, ...check }: Inspection,
  id: number,
  due_on: string,
): Inspection => ({ ...check, id, seq: id, due_on, created_at: `${due_on} 08:00`, reinspect_of: check.id });

function planned(steel: Steel, stages: Stage[]) {
  const labels = labelsOf(steel);
  const after = new Map(stages.map(stage => [stage.step_key, stage]));
  const checks: Inspection[] = [];
  for (const { step_key, new_pct, group_id, position_id, work_date, changed_at } of steel.changes) {
    const stage = after.get(step_key);
    const target_id = group_id ?? position_id ?? '';
    // Of the loose parts every second is a sample.
    if (!stage || new_pct !== 100 || (position_id && Number(target_id.slice(1)) % 2)) continue;
    const { area } = stage;
    const [assigned_to, assigned_to_name] = INSPECTORS[area];
    const id = checks.length + 1;
    checks.push({
      id,
      seq: id,
      type: 'quality',
      area,
      stage_key: stage.key,
      stage,
      target_kind: group_id ? 'group' : 'pos',
      target_id,
      target_label: labels.get(target_id) ?? '',
      sample: !!position_id,
      status: 'open',
      created_at: changed_at,
      due_on: workday(work_date ?? '', 1),
      assigned_by: 'Markus Brandstätter',
      assigned_to,
      assigned_to_name,
      checklist: [],
      photos: [],
    });
  }
  return checks;
}

/** Answers the checklist as the result says: what the note has measured stands at the item that failed. */
export function answer(check: Inspection): Inspection {
  const { id, status, stage, result_note = '', done_at } = check;
  const items = checklistOf(stage);
  if (status !== 'passed' && status !== 'failed') return { ...check, checklist: items };
  const measured = Number(/\d+/.exec(result_note)?.[0]);
  const bad = items.findIndex(item => status === 'failed' && (!measured || isOutside(item, measured)));
  const checklist = items.map((item, i): InspectionItem => {
    if (i === bad) return { ...item, ok: false, note: result_note, value: item.meas ? measured || null : null };
    // Now and then somebody leaves one out.
    if (!item.meas) return { ...item, ok: (id + i) % 23 ? true : null };
    return { ...item, ok: true, value: readingOf(item, id + i) };
  });
  return { ...check, checklist, done_entered_at: done_at, ...(stage?.cond && { meas: weatherOf(id) }) };
}

const isOutside = ({ meas, min, max }: InspectionItem, value: number) =>
  !!meas && (value < Number(min ?? value) || value > Number(max ?? value));

/** A reading within the limits, to a tenth. */
function readingOf({ min, max }: InspectionItem, seed: number) {
  const low = Number(min ?? 0);
  const high = Number(max ?? low * 1.2);
  return Math.round((low + ((high - low) * (1 + (seed % 7))) / 9) * 10) / 10;
}

const weatherOf = (seed: number) => ({
  instr: 'Elcometer 456, Nr. 71204',
  temp: `${14 + (seed % 9)}`,
  rh: `${48 + (seed % 20)}`,
  steel: seed % 3 ? `${13 + (seed % 9)}.5` : undefined,
});
