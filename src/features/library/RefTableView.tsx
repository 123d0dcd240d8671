import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { sum } from '@/core/figures';
import { W, WT } from '@/kit/tables';
import { useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { plain, type RefTable, type Run } from './panels';

/** What page, panel and table leave free at the sides. */
const SIDES = 46;
const EDGE = 10;

/**
 * A small table that is seen as a whole where the phone allows it, and otherwise scrolls sideways. Its heads keep their
 * small letters: they are units and signs.
 */
export function RefTableView({ table: { head, rows, num = [], widths } }: { table: RefTable }) {
  const scale = useLetterScale();
  const least = sum(widths, width => width) * scale;
  const isWide = least > useWindowDimensions().width - SIDES;
  const line = (cells: Run[], isHead: boolean) =>
    cells.map((cell, i) => (
      <TrText
        key={i}
        style={[
          styles.cell,
          isHead ? styles.title : WT.sm,
          !isHead && (i === 0 || typeof cell === 'object') && styles.bold,
          num.includes(i) && styles.figure,
          { flexBasis: (widths[i] ?? 0) * scale, flexGrow: widths[i] },
        ]}
      >
        {plain(cell)}
      </TrText>
    ));
  const lines = (
    <View style={isWide && { width: least + 2 * EDGE }}>
      <View style={[styles.line, styles.head]}>{line(head, true)}</View>
      {rows.map((row, i) => (
        <View key={i} style={styles.line}>
          {line(row, false)}
        </View>
      ))}
    </View>
  );
  if (!isWide) return lines;
  return <ScrollView horizontal>{lines}</ScrollView>;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', paddingHorizontal: EDGE, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { alignItems: 'flex-end', backgroundColor: W.quiet },
  cell: { flexShrink: 1, minWidth: 0, paddingHorizontal: 6, paddingVertical: 7 },
  title: face(F.csb, 12.5, 16, W.mut),
  bold: { fontFamily: F.b },
  figure: { textAlign: 'right' },
});
