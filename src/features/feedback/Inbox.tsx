import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { foldTr } from '@/core/order';
import { t } from '@/core/texts';
import { Counters } from '@/kit/Counters';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { MessageRow } from './MessageRow';
import type { FeedbackList } from './records';
import { type FeedbackFilters, filterFeedback, searchable, statusOptions } from './rules';

const FIRST: FeedbackFilters = { status: 'new', role: '', search: '' };

export function Inbox({ list: { rows: all, counts } }: { list: FeedbackList }) {
  const [filters, setFilters] = useState(FIRST);
  const narrow = (change: Partial<FeedbackFilters>) => setFilters(now => ({ ...now, ...change }));
  const items = useMemo(() => searchable(all), [all]);
  const roles = useMemo(() => [...new Set(all.flatMap(({ role_name }) => role_name || []))].sort(), [all]);
  // The keys come first, then the rows.
  const asked = useDeferredValue(filters);
  const rows = useMemo(() => filterFeedback(items, asked), [items, asked]);
  return (
    <View style={styles.inbox}>
      <Counters
        items={[
          ...statusOptions().map(([key, label]) => [key, toNumber(counts[key]), label] as const),
          ['', sum(Object.values(counts), toNumber), t('Hepsi')],
        ]}
        value={filters.status}
        onChange={status => narrow({ status })}
      />
      <FilterBar
        style={styles.filters}
        selects={
          roles.length
            ? [
                {
                  label: t('Görev (rol)'),
                  value: filters.role,
                  options: [['', t('Hepsi')], ...roles.map(role => [role, role] as const)],
                  // What no message has any more still shows while it is the filter.
                  placeholder: filters.role,
                  onChange: role => narrow({ role }),
                },
              ]
            : []
        }
        search={filters.search}
        onSearch={search => narrow({ search })}
        placeholder={t('Sayfa, metin ya da kişi ara')}
      />
      <Panel flush>
        {rows.length ? (
          <FirstRows
            // Other rows begin with the first ones again.
            key={[asked.status, asked.role, foldTr(asked.search.trim())].join('\n')}
            first={40}
            rows={rows}
            draw={(row, place) => <MessageRow key={row.id} message={row} isFirst={place === 0} />}
          />
        ) : (
          <EmptyList
            none={t('Henüz geri bildirim yok.')}
            noMatch={t('Bu süzgece uyan geri bildirim yok.')}
            done={t('Yeni geri bildirim yok.')}
            hasAny={all.length > 0}
            isFiltered={!isSame(asked, FIRST)}
          />
        )}
      </Panel>
    </View>
  );
}

const styles = StyleSheet.create({ inbox: { gap: 12 }, filters: { marginBottom: 0 } });
