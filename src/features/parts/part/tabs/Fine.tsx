import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';

/** In place of an empty list of faults. */
export const Fine = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <WIcon name="check" size={18} color={W.ok} />
    <TrText style={[WT.text, styles.text]}>{text}</TrText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, color: W.ok },
});
