import type { State } from '../state';
import { add } from './followUp';
import { inspections } from './inspections';
import { stagesOf } from './stages';

/** Lets thousands of a project's checks wait for somebody, over the parts that were checked before. For tests and benches. */
export function crowd(state: State, pid: number, count = 3000) {
  const user = state.users.find(({ role }) => role === 'quality_inspector') ?? { id: 0, name: '' };
  const stages = stagesOf(state, pid);
  const known = [...inspections(state, pid)];
  for (let i = 0; i < count; i++) {
    const [check, stage] = [known[i % known.length], stages[i % stages.length]];
    if (!check || !stage) return;
    const { target_kind, target_id, target_label } = check;
    add(state, pid, user, { target_kind, target_id, target_label, area: stage.area, stage });
  }
}
