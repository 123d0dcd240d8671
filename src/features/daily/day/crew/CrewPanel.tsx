import { wt } from '@/core/server/webDict';
import { Panel } from '@/shell/kit/Panel';
import { hh } from '../dayForm';
import { useDayView } from '../view';

/** Who was there, how long, and on what. */
export function CrewPanel() {
  const { record } = useDayView();
  return <Panel title={wt('day.s2n')} lead={wt('day.s2n_hint', { h: hh(Number(record.std_hours) || 8) })} />;
}
