import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { PurchaseRow } from '../records';
import { trackOf } from '../rules/state';

/** The steps of a request's way, and how far it has come. */
export const Track = ({ row }: { row: PurchaseRow }) => (
  <View style={styles.track}>
    {trackOf(row).map(({ key, label, sub, state }) => (
      <View key={key} style={[styles.step, state === 'on' && styles.now]}>
        <TrText style={[WT.cap, state === 'on' && styles.nowText]}>{label}</TrText>
        {!!sub && <TrText style={WT.cap}>{sub}</TrText>}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  track: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  // Two beside each other.
  step: {
    flexGrow: 1,
    flexBasis: '43%',
    minWidth: 105,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.tag,
  },
  now: { backgroundColor: W.textSel },
  nowText: { fontFamily: F.b, color: W.ink },
});
