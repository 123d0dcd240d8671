import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { sum } from '@/core/figures';
import { W, WT } from '@/kit/tables';
import { useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { plain, type RefTable, type Run } from './panels';

/** What page, panel and table leave free at the sides. */
const SIDES = 50;

export const runs = (text: Run[]) =>
  text.map((run, i) =>
    typeof run === 'string' ? (
      run
    ) : (
      <TrText key={i} style={styles.bold}>
        {plain(run)}
      </TrText>
    ),
  );

/**
 * A small table, always seen as a whole: on a phone too narrow for its columns they stand below each other. Its heads
 * keep their small letters: they are units and signs.
 */
export function RefTableView({ table: { head, rows, num = [], widths } }: { table: RefTable }) {
  const isNarrow = sum(widths, width => width) * useLetterScale() > useWindowDimensions().width - SIDES;
  const cells = (row: Run[], look: object) =>
    row.map((cell, i) => (
      <TrText key={i} style={[styles.cell, look, num.includes(i) && styles.figure, { flex: widths[i] }]}>
        {runs([cell])}
      </TrText>
    ));
  return (
    <View>
      <View style={[styles.line, styles.head]}>{cells(isNarrow ? head.slice(0, 1) : head, styles.title)}</View>
      {rows.map(([first = '', ...others], i) =>
        isNarrow ? (
          <View key={i} style={[styles.line, styles.card]}>
            <TrText style={WT.body}>{runs([{ bold: plain(first) }])}</TrText>
            {others.map((cell, j) => (
              <TrText key={j} style={WT.text}>
                <TrText style={styles.label}>{head[j + 1]}: </TrText>
                {runs([cell])}
              </TrText>
            ))}
          </View>
        ) : (
          <View key={i} style={styles.line}>
            {cells([{ bold: plain(first) }, ...others], WT.text)}
          </View>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', paddingHorizontal: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { alignItems: 'flex-end', backgroundColor: W.quiet },
  card: { flexDirection: 'column', gap: 2, paddingHorizontal: 16, paddingVertical: 10 },
  cell: { minWidth: 0, paddingHorizontal: 4, paddingVertical: 7 },
  title: face(F.csb, 12.5, 16, W.mut),
  label: { color: W.mut },
  bold: { fontFamily: F.b, color: W.ink },
  figure: { textAlign: 'right' },
});
