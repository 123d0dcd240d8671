import { StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { shade } from '@/shared/charts/svgText';

/** Marks a cost category wherever it is named. */
export const Dot = ({ color }: { color: string }) => <View style={[styles.dot, { backgroundColor: shade(color) }]} />;

/** What is used of a budget. What goes beyond it is red, behind a mark where it ended. */
export function BudgetBar({ used, budget }: { used: number; budget: number }) {
  const share = (100 * Math.max(0, Math.min(used, budget))) / (Math.max(used, budget) || 1);
  return (
    <View style={styles.track}>
      {budget > 0 && <View style={{ width: `${share}%`, backgroundColor: W.indT }} />}
      {budget > 0 && used > budget && <View style={styles.over} />}
    </View>
  );
}

const styles = StyleSheet.create({
  dot: { width: 10, height: 10, borderRadius: 5 },
  track: { flexDirection: 'row', height: 8, overflow: 'hidden', borderRadius: 4, backgroundColor: W.ln2 },
  over: { flex: 1, borderLeftWidth: 2, borderLeftColor: W.ink, backgroundColor: W.red },
});
