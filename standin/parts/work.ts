import type { PartWorkEntry } from '@/features/parts/part/records';
import { days } from '../daily/days';
import { people } from '../people/people';
import type { State } from '../state';
import type { Part } from './part';

/** Who worked on a part. */
export function workOn(state: State, pid: number, { kind, record }: Part): PartWorkEntry[] {
  const names = new Map(people(state).map(({ worker_id, name }) => [worker_id, name]));
  return days(state, pid).flatMap(({ work_date: date, area, entries }) =>
    entries
      .filter(({ item_kind, item_id }) => item_kind === kind && item_id === record.id)
      .map(({ worker_id, hours, step_key }) => ({
        date,
        area,
        name: names.get(worker_id) ?? '',
        hours,
        step: step_key,
      })),
  );
}
