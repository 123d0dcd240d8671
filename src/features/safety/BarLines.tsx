import { StyleSheet, View } from 'react-native';
import { ProgBar } from '@/kit/ProgBar';
import { WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';

type Bar = { key: string; label: string; count: number };

/** Counts side by side; the largest fills its line. */
export function BarLines({ bars }: { bars: Bar[] }) {
  const most = Math.max(1, ...bars.map(({ count }) => count));
  return bars.map(({ key, label, count }) => (
    <View key={key} style={styles.line}>
      <TrText numberOfLines={1} style={[WT.text, styles.label]}>
        {label}
      </TrText>
      <View style={styles.bar}>
        <ProgBar pct={count} cap={most} text={String(count)} />
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { width: 130 * letterScale() },
  bar: { flex: 1 },
});
