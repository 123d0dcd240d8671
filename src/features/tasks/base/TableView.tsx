import { ScrollView, StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';

type Rows = readonly (readonly string[])[];

/** As wide as the longest text of a column needs about: the columns stand in line, and what is longer wraps. */
function widthsOf(rows: Rows) {
  const widths: number[] = [];
  for (const cells of rows) {
    for (const [x, cell] of cells.entries()) {
      const needed = Math.min(200, 14 + 6.5 * String(cell ?? '').length);
      widths[x] = Math.max(70, needed, widths[x] ?? 0);
    }
  }
  return widths;
}

/** A small table that was pasted into a task or into the minutes, as it was pasted. */
export function TableView({ rows }: { rows?: Rows | null }) {
  const scale = useLetterScale();
  if (!rows?.length) return null;
  const widths = widthsOf(rows).map(width => ({ width: width * scale }));
  return (
    <ScrollView horizontal keyboardShouldPersistTaps="handled" style={styles.frame}>
      <View>
        {rows.map((cells, y) => (
          <View key={y} style={[styles.row, y > 0 && styles.below]}>
            {cells.map((cell, x) => (
              <TrText key={x} selectable style={[WT.cap, styles.cell, widths[x], x > 0 && styles.beside]}>
                {cell}
              </TrText>
            ))}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // No wider than its columns.
  frame: {
    flexGrow: 0,
    alignSelf: 'flex-start',
    maxWidth: '100%',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  row: { flexDirection: 'row' },
  below: { borderTopWidth: 1, borderTopColor: W.ln2 },
  cell: { padding: 6, color: W.ink },
  beside: { borderLeftWidth: 1, borderLeftColor: W.ln2 },
});
