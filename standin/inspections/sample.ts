import { today, workday } from '../steel/days';
import { labelsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { AFTER, INSPECTORS, type Inspection, STAGES, type Stage } from './records';

type Fault = Pick<Inspection, 'failure_type' | 'result_note' | 'responsible'>;

const FAULTS: Record<Stage, Fault> = {
  size: { failure_type: 'dimension', result_note: 'Bohrbild 8 mm versetzt', responsible: 'Jonas Reuter' },
  weld: { failure_type: 'welding', result_note: 'Poren in der Naht, nachschweißen', responsible: 'Jonas Reuter' },
  paint: { failure_type: 'coating', result_note: 'Schichtdicke 96 µm statt 160 µm', responsible: 'Jonas Reuter' },
  bolts: { failure_type: 'assembly', result_note: 'Drei Schrauben nicht angezogen', responsible: 'Emre Çağlayan' },
  plumb: { failure_type: 'assembly', result_note: '14 mm aus dem Lot', responsible: 'Emre Çağlayan' },
};

/** Working days until a fault is repaired and checked again. */
const REPAIR = 4;

/** Steps call for a check on the next working day. One in fifteen fails, and two were forgotten. */
export function inspected(steel: Steel): Inspection[] {
  const yesterday = workday(today(), -1);
  const checks = planned(steel);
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
  return checks;
}

const planAgain = (
  { result_note, failure_type, responsible, ...check }: Inspection,
  id: number,
  due_on: string,
): Inspection => ({ ...check, id, seq: id, due_on, created_at: `${due_on} 08:00`, reinspect_of: check.id });

function planned(steel: Steel) {
  const labels = labelsOf(steel);
  const checks: Inspection[] = [];
  for (const { step_key, new_pct, group_id, position_id, work_date, changed_at } of steel.changes) {
    const stage_key = AFTER[step_key];
    const target_id = group_id ?? position_id ?? '';
    // Of the loose parts every second is a sample.
    if (!stage_key || new_pct !== 100 || (position_id && Number(target_id.slice(1)) % 2)) continue;
    const { area } = STAGES[stage_key];
    const [assigned_to, assigned_to_name] = INSPECTORS[area];
    const id = checks.length + 1;
    checks.push({
      id,
      seq: id,
      type: 'quality',
      area,
      stage_key,
      target_kind: group_id ? 'group' : 'pos',
      target_id,
      target_label: labels.get(target_id) ?? '',
      status: 'open',
      created_at: changed_at,
      due_on: workday(work_date ?? '', 1),
      assigned_by: 'Markus Brandstätter',
      assigned_to,
      assigned_to_name,
      photos: [],
    });
  }
  return checks;
}
