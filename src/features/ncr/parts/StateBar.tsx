import { StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';

const COLORS = { new: W.fld, fix: '#D9A93A', wait: '#5C8BD8', ok: '#3C9A78' };

/** How many parts are how far, at a glance; the counts stand below in words. */
export const StateBar = ({ counts }: { counts: Record<string, number> }) => (
  <View aria-hidden style={styles.bar}>
    {Object.entries(COLORS).map(([state, backgroundColor]) => (
      <View key={state} style={{ flex: counts[state] ?? 0, backgroundColor }} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: 10, overflow: 'hidden', borderRadius: 5, backgroundColor: W.ln2 },
});
