import { useCallback, useDeferredValue, useEffect, useMemo, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { Panel } from './Panel';
import { type DataColumn, HeaderLine, Line, type TableVariant } from './tableLines';
import { W, WT } from './tables';
import { useGrow } from './useGrow';
import { type Half, useRowHeights } from './useRowHeights';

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

const idOrPlace = (row: object, index: number) => (row as { id?: string | number | null }).id ?? index;

export function DataTable<Row extends object>(props: Props<Row>) {
  const { onRowPress, keyOf = idOrPlace, sticky = true, empty, style, variant } = props;
  // The search field above a long table answers at once, and the lines follow.
  const columns = useDeferredValue(props.columns);
  const rows = useDeferredValue(props.rows);
  const count = useGrow(rows.length);
  const { levels, report } = useRowHeights();
  const press = useStable(onRowPress);
  const isPressable = !!onRowPress;

  const halves = useMemo(() => {
    const frozen = sticky ? 1 : 0;
    return { frozen: columns.slice(0, frozen), scrolling: columns.slice(frozen) };
  }, [columns, sticky]);

  const lines = useMemo(() => {
    const shown = rows.slice(0, count).map((row, index) => ({ id: `row ${keyOf(row, index)}`, row, index }));
    const draw = (half: Half) => {
      const common = { half, columns: halves[half], report, variant };
      return (
        <>
          <HeaderLine {...common} id="header" minHeight={levels.get('header')} />
          {shown.map(line => (
            <Line
              key={line.id}
              {...common}
              {...line}
              minHeight={levels.get(line.id)}
              onPress={isPressable ? press : undefined}
            />
          ))}
        </>
      );
    };
    return { frozen: sticky && draw('frozen'), scrolling: draw('scrolling') };
  }, [rows, count, halves, levels, variant, isPressable]);

  if (!rows.length) {
    return (
      <Panel flush style={style}>
        <TrText style={[WT.r, styles.empty]}>{empty}</TrText>
      </Panel>
    );
  }
  return (
    <View style={[styles.table, style]}>
      {lines.frozen && <View style={styles.frozen}>{lines.frozen}</View>}
      <ScrollView horizontal style={styles.scrolling} contentContainerStyle={styles.wide}>
        <View style={styles.wide}>{lines.scrolling}</View>
      </ScrollView>
    </View>
  );
}

/** The same function for good, which calls the latest one: callers write theirs anew each time they draw. */
function useStable<Arg>(call?: (arg: Arg) => void) {
  const latest = useRef(call);
  useEffect(() => {
    latest.current = call;
  });
  return useCallback((arg: Arg) => latest.current?.(arg), []);
}

const styles = StyleSheet.create({
  empty: { paddingHorizontal: 16, paddingVertical: 40, textAlign: 'center' },
  table: { flexDirection: 'row', backgroundColor: W.pan },
  frozen: { zIndex: 1, borderRightWidth: 1, borderRightColor: W.ln2, backgroundColor: W.pan },
  scrolling: { flex: 1 },
  wide: { flexGrow: 1 },
});
