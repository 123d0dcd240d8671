import { memo, useDeferredValue, useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { FilterBar } from '@/shell/kit/FilterBar';
import { LongRows } from '@/shell/kit/LongRows';
import { EmptyText, NoteBox } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { SegTabs } from '@/shell/kit/SegTabs';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { PunchRow } from './PunchRow';
import type { PunchItem, PunchSet } from './records';
import {
  filterPunch,
  NO_FILTERS,
  type PunchFilters,
  responsibleOptions,
  searchable,
  tradeOptions,
  tradeText,
} from './rules';

type Props = {
  set: PunchSet;
  /** Shows an item, or asks what was done to finish it. */
  onOpen: (item: PunchItem, isDone?: boolean) => void;
  onReopen: (item: PunchItem) => Promise<unknown>;
};

export function PunchList({ set: { rows: all, can = false, can_def = false }, onOpen, onReopen }: Props) {
  const [filters, setFilters] = useState(NO_FILTERS);
  const narrow = (change: Partial<PunchFilters>) => setFilters(now => ({ ...now, ...change }));
  const items = useMemo(() => searchable(all), [all]);
  const people = useMemo(() => responsibleOptions(all), [all]);
  // The keys come first, then the rows.
  const asked = useDeferredValue(filters);
  const { rows, counts } = useMemo(() => filterPunch(items, asked), [items, asked]);
  const status = (key: PunchFilters['status']) => [key, `${wt(`rpk.f_${key}`)}  ${counts[key]}`] as const;
  return (
    <>
      <TrText style={WT.r}>{wt('rpk.lead')}</TrText>
      <SegTabs
        full
        options={[status('open'), status('late'), status('all')]}
        value={filters.status}
        onChange={next => narrow({ status: next })}
      />
      <FilterBar
        style={{ marginBottom: 0 }}
        selects={[
          // What no row has any more still shows while it is the filter.
          {
            value: filters.responsible,
            options: people,
            placeholder: filters.responsible || wt('rpk.f_none'),
            onChange: responsible => narrow({ responsible }),
          },
          {
            value: filters.trade,
            options: tradeOptions(all),
            placeholder: tradeText(filters.trade) || wt('rpk.f_none'),
            onChange: trade => narrow({ trade }),
          },
        ]}
        search={filters.search}
        onSearch={search => narrow({ search })}
        placeholder={wt('rpk.search')}
        right={can || can_def ? undefined : <NoteBox>{wt('rpk.readonly')}</NoteBox>}
      />
      <Panel flush>
        {rows.length ? (
          <Rows {...{ rows, can, can_def, onOpen, onReopen }} />
        ) : (
          <EmptyText>{wt(all.length ? 'rpk.empty_f' : 'rpk.empty')}</EmptyText>
        )}
      </Panel>
    </>
  );
}

type RowsProps = Omit<Props, 'set'> & { rows: PunchItem[]; can: boolean; can_def: boolean };

const Rows = memo(({ rows, can, can_def, onOpen, onReopen }: RowsProps) => (
  <LongRows
    rows={rows}
    draw={item => {
      const isDefect = item.src === 'part';
      return (
        <PunchRow
          key={item.key}
          item={item}
          hasBoxes={can || can_def}
          canTick={isDefect ? can_def : can}
          onTick={() => (item.done ? onReopen(item) : onOpen(item, !isDefect))}
          onPress={() => onOpen(item)}
        />
      );
    }}
  />
));
