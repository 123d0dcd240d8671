import type { PartWorkEntry } from '@/features/parts/part/records';
import { days } from '../daily/days';
import { people } from '../people/people';
import type { State } from '../state';
import { areaOf } from '../steel/figures';
import type { Steel } from '../steel/records';

type Change = Steel['changes'][number];

const unitOf = ({ group_id, position_id }: Change) => group_id ?? position_id;

/** Who worked on a part: each day's crew is split among the parts that got ahead, one after the other. */
export function workOn(state: State, pid: number, log: Change[]): PartWorkEntry[] {
  const { changes, steps } = state.steel(pid);
  const phases = new Map(steps.map(({ step_key, phase }) => [step_key, phase]));
  const names = new Map(people(state).map(({ person_id, name }) => [String(person_id), name]));
  return days(state, pid).flatMap(({ work_date, area, worker_hours }) => {
    const isOfDay = (change: Change) => {
      const phase = phases.get(change.step_key);
      return change.work_date === work_date && phase !== 'satinalma' && areaOf(phase) === area;
    };
    const own = log.filter(isOfDay);
    const [first] = own;
    if (!first) return [];
    const units = [...new Set(changes.filter(isOfDay).map(unitOf))];
    const step = own.map(({ step_key }) => step_key).join();
    const crew = Object.entries(worker_hours).filter((_, i) => i % units.length === units.indexOf(unitOf(first)));
    return crew.map(([id, hours]) => ({ date: work_date, area, name: names.get(id) ?? '', hours, step }));
  });
}
