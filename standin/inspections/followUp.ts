import { labelOf } from '../parts/part';
import type { State } from '../state';
import type { Unit } from '../steel/figures';
import { inspections } from './inspections';
import { AFTER, INSPECTORS, STAGES } from './records';
import { add } from './server';

/** Asks for the check that follows a finished step, unless one is open already. Answers whether any follows. */
export function sendToCheck(state: State, pid: number, part: Pick<Unit, 'kind' | 'record'>, step: string) {
  const stage_key = AFTER[step];
  if (!stage_key) return false;
  const all = inspections(state, pid);
  const target = { target_kind: part.kind, target_id: part.record.id, target_label: labelOf(part) };
  const isAsked = all.some(
    each => each.status === 'open' && each.stage_key === stage_key && each.target_id === target.target_id,
  );
  const { area } = STAGES[stage_key];
  const [id, name] = INSPECTORS[area];
  if (!isAsked) add(all, { id, name }, { type: 'quality', area, stage_key, ...target });
  return true;
}
