import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { ALL_RECORDS, type Filters } from './rules';

type Props = {
  /** There is nothing at all, whatever the filters. */
  isEmpty: boolean;
  none: string;
  onClear: (filters: Partial<Filters>) => void;
};

export const NothingFound = ({ isEmpty, none, onClear }: Props) => (
  <Panel bodyStyle={{ alignItems: 'center', gap: 4 }}>
    <EmptyText>{isEmpty ? none : wt('hse.empty_filter')}</EmptyText>
    {!isEmpty && <Button kind="ghost" title={wt('hse.clear')} onPress={() => onClear(ALL_RECORDS)} />}
  </Panel>
);
