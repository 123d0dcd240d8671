import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LongRows } from '@/kit/LongRows';
import { idOrPlace } from '@/kit/lists';
import { CONTROL, W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type CardColumn<Row> = { key: string; title: string; render: (row: Row, index: number) => ReactNode };

type Props<Row> = {
  columns: readonly CardColumn<Row>[];
  rows: readonly Row[];
  /** What tells the rows apart: their `id`, else their place. */
  keyOf?: (row: Row, index: number) => string | number;
  empty?: string;
};

/** About so many are drawn at a time. */
const FIELDS = 25;

/** A table for a narrow screen: each row is a card, headed by its first column. */
export function CardTable<Row extends object>({ columns, rows, keyOf = idOrPlace, empty }: Props<Row>) {
  const [head, ...others] = columns;
  if (!rows.length) return empty ? <TrText style={[WT.note, styles.empty]}>{empty}</TrText> : null;
  return (
    <View>
      <LongRows
        rows={rows}
        stretch={Math.ceil(FIELDS / columns.length)}
        draw={(row, index) => (
          <View key={keyOf(row, index)} style={styles.card}>
            {head && (
              <View style={styles.head}>
                {head.title !== '' && <TrText style={WT.note}>{head.title}</TrText>}
                {head.render(row, index)}
              </View>
            )}
            {others.map(column => (
              <View key={column.key} style={styles.line}>
                <TrText style={[WT.note, styles.title]}>{column.title}</TrText>
                <View style={styles.cell}>{column.render(row, index)}</View>
              </View>
            ))}
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { padding: 16 },
  card: { gap: 10, padding: 16, borderBottomWidth: 1, borderBottomColor: W.ln },
  head: { gap: 4, paddingBottom: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  line: { minHeight: CONTROL, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { flexGrow: 1, flexBasis: '45%' },
  cell: { flexShrink: 1, alignItems: 'flex-end' },
});
