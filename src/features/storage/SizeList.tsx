import { StyleSheet, View } from 'react-native';
import { listRow } from '@/kit/lists';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Row = { name: string; sub?: string; size: string };

/** What takes how much room. */
export const SizeList = ({ rows }: { rows: Row[] }) =>
  rows.map(({ name, sub, size }, i) => (
    <View key={i} style={[listRow, i === rows.length - 1 && styles.last]}>
      <View style={styles.name}>
        <TrText style={WT.text}>{name}</TrText>
        {!!sub && <TrText style={WT.cap}>{sub}</TrText>}
      </View>
      <TrText style={WT.cond}>{size}</TrText>
    </View>
  ));

const styles = StyleSheet.create({ name: { flex: 1 }, last: { borderBottomWidth: 0 } });
