import { ScrollView, StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { ProgBar, SegLine } from '@/kit/ProgBar';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { barWidth } from '../barWidth';
import { textTone } from '../levels';
import type { BlockOf, Legend as Series } from '../records';

const COLORS: Record<string, string> = {
  g: W.line.muh,
  c: W.line.atl,
  f: W.line.sat,
  need: W.mut,
  have: W.line.kal,
};

const colorOf = (series: string) => COLORS[series] ?? W.mut;

export const Legend = ({ items }: { items?: Series | null }) =>
  items?.length ? (
    <Row style={styles.legend}>
      {items.map(([series, label]) => (
        <View key={series} style={styles.entry}>
          <SegLine color={colorOf(series)} w={12} h={6} />
          <TrText style={WT.note}>{label}</TrText>
        </View>
      ))}
    </Row>
  ) : null;

/** A few figures of each thing, compared by thin bars. */
export const Compared = ({ items, legend }: BlockOf<'kbars'>) => (
  <View style={styles.list}>
    {items.map(({ label, w, tone, sub }, i) => (
      <View key={i} style={styles.item}>
        <TrText style={WT.bodyB}>{label}</TrText>
        {(['g', 'c', 'f'] as const).map(
          series =>
            w[series] != null && (
              <View key={series} style={styles.track}>
                <View style={[styles.fill, { width: barWidth(w[series]), backgroundColor: colorOf(series) }]} />
              </View>
            ),
        )}
        {!!sub && <TrText style={[WT.note, textTone(tone)]}>{sub}</TrText>}
      </View>
    ))}
    <Legend items={legend} />
  </View>
);

export const Bars = ({ items }: BlockOf<'bars'>) => (
  <View style={styles.list}>
    {items.map(({ label, value, pct, over, sub }, i) => (
      <View key={i} style={styles.item}>
        <View style={styles.line}>
          <TrText style={[WT.bodyB, styles.label]}>{label}</TrText>
          <TrText style={WT.bodyB}>{value}</TrText>
        </View>
        <ProgBar pct={pct} behind={!!over} />
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
      </View>
    ))}
  </View>
);

/** The height of a full bar, whose value is 100. */
const FULL = 70;

const columnHeight = (value: unknown) => Math.max(1, (toNumber(value) * FULL) / 100);

/** The people who are needed and those who are there, week by week. */
export const Capacity = ({ title, sub, weeks }: BlockOf<'cap'>) => (
  <View style={styles.item}>
    <Row>
      <TrText style={WT.bodyB}>{title}</TrText>
      {!!sub && <TrText style={WT.note}>{sub}</TrText>}
    </Row>
    <ScrollView horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={styles.weeks}>
      {weeks.map(({ kw, d, short, h }, i) => (
        <View key={i} style={styles.week}>
          <View style={styles.columns}>
            <View style={[styles.column, { height: columnHeight(h.need), backgroundColor: colorOf('need') }]} />
            <View style={[styles.column, { height: columnHeight(h.have), backgroundColor: colorOf('have') }]} />
          </View>
          <TrText style={WT.note}>{kw}</TrText>
          <TrText style={[WT.note, textTone(short ? 'bad' : 'ok')]}>{d}</TrText>
        </View>
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  legend: { columnGap: 16, rowGap: 4 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  list: { gap: 12 },
  item: { gap: 4 },
  track: { height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: W.ln2 },
  fill: { height: 6, borderRadius: 3 },
  line: { flexDirection: 'row', gap: 8 },
  label: { flex: 1 },
  // A column that is higher than full pushes up the field of its week alone.
  weeks: { alignItems: 'flex-end' },
  week: { minWidth: 34, alignItems: 'center' },
  columns: { minHeight: FULL, flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  column: { width: 10 },
});
