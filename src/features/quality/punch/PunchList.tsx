import { useMemo, useState } from 'react';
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
import { filterPunch, NO_FILTERS, type PunchFilters, responsibleOptions, searchable, tradeOptions } from './rules';

type Props = {
  set: PunchSet;
  onOpen: (item: PunchItem) => void;
  onTick: (item: PunchItem) => unknown;
};

export function PunchList({ set: { rows: all, can, can_def }, onOpen, onTick }: Props) {
  const [filters, setFilters] = useState(NO_FILTERS);
  const narrow = (change: Partial<PunchFilters>) => setFilters(now => ({ ...now, ...change }));
  const items = useMemo(() => searchable(all), [all]);
  const { rows, counts } = useMemo(() => filterPunch(items, filters), [items, filters]);
  const mayDo = ({ src }: PunchItem) => !!(src === 'part' ? can_def : can);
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
          {
            value: filters.responsible,
            options: responsibleOptions(all),
            onChange: responsible => narrow({ responsible }),
          },
          { value: filters.trade, options: tradeOptions(all), onChange: trade => narrow({ trade }) },
        ]}
        search={filters.search}
        onSearch={search => narrow({ search })}
        placeholder={wt('rpk.search')}
        right={!can && !can_def && <NoteBox>{wt('rpk.readonly')}</NoteBox>}
      />
      <Panel flush>
        {rows.length ? (
          <LongRows
            rows={rows}
            draw={item => (
              <PunchRow
                key={item.key}
                item={item}
                hasBoxes={!!(can || can_def)}
                canTick={mayDo(item)}
                onTick={() => onTick(item)}
                onPress={() => onOpen(item)}
              />
            )}
          />
        ) : (
          <EmptyText>{wt(all.length ? 'rpk.empty_f' : 'rpk.empty')}</EmptyText>
        )}
      </Panel>
    </>
  );
}
