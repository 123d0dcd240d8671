import { useDeferredValue, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { idOrPlace } from './lists';
import { Panel } from './Panel';
import { SideScroll } from './SideScroll';
import { type DataColumn, HeaderLine, Lines, type TableVariant } from './tableLines';
import { W, WT } from './tables';
import { useGrow } from './useGrow';
import { useNearby } from './useNearby';
import { type Half, useRowHeights } from './useRowHeights';
import { useStable } from './useStable';

type Props<Row> = {
  /** All lines are drawn again when this list is another one: for a long table, keep it in a `useMemo`. */
  columns: readonly DataColumn<Row>[];
  rows: readonly Row[];
  onRowPress?: (row: Row) => void;
  /** What tells the rows apart: their `id`, else their place. */
  keyOf?: (row: Row, index: number) => string | number;
  /** Whether the first column stays in place while the others scroll sideways. */
  sticky?: boolean;
  empty?: string;
  style?: StyleProp<ViewStyle>;
  variant?: TableVariant;
};

/** Rows are drawn in stretches that fit the steps in which `useGrow` adds them. */
const STRETCH = 30;

/** A table of more rows keeps only those drawn that are near the window. */
const LONG = 150;

export function ScrollTable<Row extends object>(props: Props<Row>) {
  const { onRowPress, keyOf = idOrPlace, sticky = true, empty, style, variant } = props;
  // The search field above a long table answers at once, and the lines follow.
  const columns = useDeferredValue(props.columns);
  const rows = useDeferredValue(props.rows);
  const heights = useRowHeights();
  const [names] = useState(() => new Map<string, string>());
  const { table, look, from, to, keep, room } = useNearby(rows.length > LONG);
  // Once it is known which are near, nothing has to grow.
  const isPlaced = Number.isFinite(to);
  const count = useGrow(isPlaced ? 0 : rows.length);
  const press = useStable((row: Row) => onRowPress?.(row));
  const scale = useLetterScale();

  const halves = useMemo(() => {
    // Where the phone is set to larger letters, a figure would otherwise break over two lines.
    const scaled = columns.map(column => ({ ...column, width: (column.width ?? 120) * scale }));
    const frozen = sticky ? 1 : 0;
    return { frozen: scaled.slice(0, frozen), scrolling: scaled.slice(frozen) };
  }, [columns, sticky, scale]);

  const stretches = useMemo(() => {
    const all = rows.map((row, index) => ({ id: `row ${keyOf(row, index)}`, row, index }));
    return Array.from({ length: Math.ceil(all.length / STRETCH) }, (_, i) => all.slice(i * STRETCH, (i + 1) * STRETCH));
  }, [rows]);

  if (!rows.length) {
    return (
      <Panel flush style={style}>
        <TrText style={[WT.note, styles.empty]}>{empty}</TrText>
      </Panel>
    );
  }

  const shown = isPlaced ? stretches.length : Math.ceil(count / STRETCH);
  const draw = (half: Half) => {
    const common = { half, columns: halves[half], heights, variant };
    return (
      <>
        <HeaderLine {...common} />
        <View style={{ height: room(0, Math.min(from, shown)) }} />
        {stretches.slice(from, Math.min(to, shown)).map((stretch, i) => (
          <View key={from + i} onLayout={event => keep(from + i, event.nativeEvent.layout.height)}>
            <Lines {...common} names={names} rows={stretch} onPress={onRowPress && press} />
          </View>
        ))}
        <View style={{ height: room(to, shown) }} />
      </>
    );
  };

  return (
    <View ref={table} onLayout={look} style={[styles.table, style]}>
      {sticky && <View style={styles.frozen}>{draw('frozen')}</View>}
      <SideScroll ground={W.quiet} arrowTop={12} style={styles.scrolling}>
        <View style={styles.wide}>{draw('scrolling')}</View>
      </SideScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { paddingHorizontal: 16, paddingVertical: 40, textAlign: 'center' },
  table: { flexDirection: 'row', backgroundColor: W.pan },
  frozen: { zIndex: 1, borderRightWidth: 1, borderRightColor: W.ln2, backgroundColor: W.pan },
  scrolling: { flex: 1 },
  wide: { flexGrow: 1 },
});
