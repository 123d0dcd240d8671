import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { workPercent } from '../units/prefs';

/** The values that nearly everybody enters, large enough for a glove. The last one is what a finished step needs. */
export const PercentButtons = ({ onPress }: { onPress: (pct: number) => void }) => (
  <View style={styles.row}>
    {[0, 25, 50, 75, 100].map(pct => (
      <Button
        key={pct}
        kind={pct === 100 ? 'pri' : undefined}
        title={workPercent(pct)}
        onPress={() => onPress(pct)}
        style={[styles.button, pct === 100 && styles.full]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { flexGrow: 1, flexBasis: '20%', minHeight: 56 },
  full: { flexBasis: '100%' },
});
