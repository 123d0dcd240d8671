import { StyleSheet, View } from 'react-native';
import { numberText } from '@/core/written';
import { ProgBar } from '@/kit/ProgBar';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = { label: string; value: number; max?: number; extra?: string };

/** One of several numbers that are compared. */
export const Bar = ({ label, value, max, extra }: Props) => (
  <View style={styles.bar}>
    <View style={styles.head}>
      <TrText style={[WT.text, styles.label]}>{label}</TrText>
      {!!extra && <TrText style={WT.cap}>{extra}</TrText>}
    </View>
    <ProgBar pct={value} cap={max} text={numberText(value)} />
  </View>
);

const styles = StyleSheet.create({
  bar: { gap: 2 },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  label: { flex: 1 },
});
