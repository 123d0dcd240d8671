import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { t } from '@/core/texts';
import { Counters } from '@/kit/Counters';
import { FilterBar } from '@/kit/FilterBar';
import { FirstRows } from '@/kit/FirstRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { MessageRow } from './MessageRow';
import type { FeedbackList } from './records';
import { type FeedbackFilters, filterFeedback, searchable, statusOptions } from './rules';

export function Inbox({ list: { rows: all, counts } }: { list: FeedbackList }) {
  const [filters, setFilters] = useState<FeedbackFilters>({ status: 'new', role: '', search: '' });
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
          <EmptyText>{t('Bu süzgece uyan geri bildirim yok.')}</EmptyText>
        )}
      </Panel>
    </View>
  );
}

const styles = StyleSheet.create({ inbox: { gap: 12 }, filters: { marginBottom: 0 } });
