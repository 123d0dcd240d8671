import { memo, useDeferredValue, useMemo, useState } from 'react';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { PunchRow, type PunchRowDeeds } from './PunchRow';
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

type Props = PunchRowDeeds & { set: PunchSet };

/** Apart from the sheets over the page: opening one draws nothing here again. */
export const PunchList = memo(function PunchList({ set, ...deeds }: Props) {
  const { rows: all, can = false, can_def = false } = set;
  const [filters, setFilters] = useState(NO_FILTERS);
  const narrow = (change: Partial<PunchFilters>) => setFilters(now => ({ ...now, ...change }));
  const items = useMemo(() => searchable(all), [all]);
  const people = useMemo(() => responsibleOptions(all), [all]);
  // The keys come first, then the rows.
  const asked = useDeferredValue(filters);
  const { rows, counts } = useMemo(() => filterPunch(items, asked), [items, asked]);
  const status = (key: PunchFilters['status']) => [key, `${wt(`rpk.f_${key}`)}  ${numberText(counts[key])}`] as const;
  return (
    <>
      <TrText style={WT.note}>{wt('rpk.lead')}</TrText>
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
      />
      {!can && !can_def && <ReadOnlyNote />}
      <Panel flush>
        {rows.length ? (
          <Rows {...{ rows, can, can_def }} {...deeds} />
        ) : (
          <EmptyList
            none={wt('rpk.empty')}
            noMatch={wt('rpk.empty_f')}
            done={t('Kalan işlerin hepsi bitti.')}
            hasAny={all.length > 0}
            isFiltered={!isSame(asked, NO_FILTERS)}
          />
        )}
      </Panel>
    </>
  );
});

type RowsProps = PunchRowDeeds & { rows: PunchItem[]; can: boolean; can_def: boolean };

const Rows = memo(({ rows, can, can_def, ...deeds }: RowsProps) => (
  <LongRows
    rows={rows}
    draw={item => (
      <PunchRow
        key={item.key}
        item={item}
        hasBoxes={can || can_def}
        canTick={item.src === 'part' ? can_def : can}
        {...deeds}
      />
    )}
  />
));
