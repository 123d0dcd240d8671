import type { ProgressChange } from '@/features/production/records';
import type { Kind, Steel } from './records';

type Change = Pick<ProgressChange, 'step_key' | 'changed_at' | 'changed_by' | 'source' | 'reason'> & {
  pct: number;
  work_date: string;
  done_at: string | null;
  /** It comes with a later step. */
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
  steps[change.step_key] = { ...mark, pct, done_at, before: isImplied ? mark.pct : undefined };
}

/** What the days of a period ("2030-05", "2030-05-03") have changed by their end: what was taken back the same day is none. */
export function netChanges({ changes }: Pick<Steel, 'changes'>, period: string): ProgressChange[] {
  const net = new Map<string, ProgressChange>();
  for (const change of changes) {
    const { work_date, group_id, position_id, step_key } = change;
    if (!work_date?.startsWith(period)) continue;
    const key = [work_date, group_id, position_id, step_key].join();
    // What was entered for other days in between belongs to them.
    const before = net.get(key);
    const gained = before ? Number(before.new_pct) - Number(before.old_pct) : 0;
    net.set(key, { ...change, old_pct: Number(change.old_pct) - gained });
  }
  return [...net.values()].filter(({ old_pct, new_pct }) => Math.abs(Number(new_pct) - Number(old_pct)) > 1e-6);
}
