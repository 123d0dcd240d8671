import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import { RowLink } from '@/shared/rich/RowLink';
import type { CustomerRow } from './records';
import { found } from './rules';

type Props = {
  customers: CustomerRow[];
  /** The one that was opened before. */
  last: number;
  search: string;
  onSearch: (text: string) => void;
  onOpen: (id: number) => void;
};

export function CustomerList({ customers, last, search, onSearch, onOpen }: Props) {
  const rows = found(customers, search);
  return (
    <Panel bodyStyle={styles.body}>
      <SearchBox placeholder={wt('cu.search')} value={search} onChangeText={onSearch} />
      <LongRows
        rows={rows}
        isSought={({ id }) => id === last}
        draw={({ id, name, city, country, n_active, n_done }, place) => (
          <RowLink
            key={id}
            isFirst={!place}
            isSought={id === last}
            title={name}
            sub={dotted(
              [city, country].filter(Boolean).join(', '),
              wt('cu.n_ad', { a: n_active ?? 0, d: n_done ?? 0 }),
            )}
            subLines={2}
            onPress={() => onOpen(id)}
          />
        )}
      />
      {!rows.length && (
        <EmptyList none={wt('cu.none')} noMatch={wt('cu.none_filter')} done={null} hasAny={customers.length > 0} />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 6 } });
