import type { ProgressChange } from '@/features/production/records';
import type { Kind, Steel } from './records';

type Change = Pick<ProgressChange, 'step_key' | 'changed_at' | 'changed_by' | 'source' | 'reason'> & {
  pct: number;
  work_date: string;
  done_at: string | null;
  isImplied?: boolean;
};

/** Writes down how far a step of an assembly or a loose part is. */
export function record(steel: Steel, kind: Kind, id: string, { pct, done_at, isImplied, ...change }: Change) {
  const { marks, changes } = steel;
  marks[kind][id] ??= {};
  const steps = marks[kind][id];
  const mark = steps[change.step_key] ?? { pct: 0, done_at: null, hist: [] };
  const of = kind === 'group' ? { group_id: id } : { position_id: id };
  changes.push({ id: changes.length + 1, ...of, ...change, old_pct: mark.pct, new_pct: pct });
  mark.hist.push([change.work_date, pct]);
  steps[change.step_key] = { ...mark, pct, done_at, isImplied };
}
