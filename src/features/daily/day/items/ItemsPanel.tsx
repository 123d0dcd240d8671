import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { useDayView } from '../view';

/** What the crew worked on. */
export function ItemsPanel() {
  const { form } = useDayView();
  return <Panel title={wt('day.r_jobs')}>{!form.items.length && <EmptyText>{wt('day.no_items2')}</EmptyText>}</Panel>;
}
