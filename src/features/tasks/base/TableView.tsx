import { ScrollView, StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** A small table that was pasted into a task or into the minutes, as it was pasted. */
export function TableView({ rows }: { rows?: readonly (readonly string[])[] | null }) {
  if (!rows?.length) return null;
  return (
    <ScrollView horizontal keyboardShouldPersistTaps="handled" style={styles.frame}>
      <View>
        {rows.map((cells, y) => (
          <View key={y} style={[styles.row, y > 0 && styles.below]}>
            {cells.map((cell, x) => (
              <TrText key={x} selectable style={[WT.cap, styles.cell, x > 0 && styles.beside]}>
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
  frame: { flexGrow: 0, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  row: { flexDirection: 'row' },
  below: { borderTopWidth: 1, borderTopColor: W.ln2 },
  cell: { minWidth: 70, maxWidth: 200, padding: 6, color: W.ink },
  beside: { borderLeftWidth: 1, borderLeftColor: W.ln2 },
});
