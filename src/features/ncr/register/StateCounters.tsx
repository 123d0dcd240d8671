import { wt } from '@/core/server/webDict';
import { Counters } from '@/kit/Counters';
import { NCR_STATES } from '../model/tables';
import type { Registered } from './useRegister';

/** How many records are in each state; a press shows only these, and another all again. */
export const StateCounters = ({ register: { filter, narrow, figures } }: { register: Registered }) => (
  <Counters
    style={{ marginTop: 10 }}
    value={filter.st}
    onChange={st => narrow({ st: st === filter.st ? '' : st })}
    items={[...NCR_STATES, 'late' as const].map(state => [
      state,
      figures.states.get(state) ?? 0,
      wt(state === 'late' ? 'ncr.late' : `ncr.st.${state}`),
      state === 'late',
    ])}
  />
);
