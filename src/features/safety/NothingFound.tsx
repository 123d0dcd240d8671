import { wt } from '@/core/server/webDict';
import { EmptyList } from '@/kit/EmptyList';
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
    <EmptyList
      none={none}
      noMatch={wt('hse.empty_filter')}
      done={null}
      hasAny={!isEmpty}
      onClear={() => onClear(ALL_RECORDS)}
    />
  </Panel>
);
