import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { workPercent } from '../units/prefs';

type Props = {
  onPress: (pct: number) => void;
  /** Another value has been typed: its own button is the main one then. */
  isTyped?: boolean;
};

/** The values that nearly everybody enters, large enough for a glove. The last one is what a finished step needs. */
export const PercentButtons = ({ onPress, isTyped }: Props) => (
  <View style={styles.row}>
    {[0, 25, 50, 75, 100].map(pct => (
      <Button
        key={pct}
        kind={pct === 100 && !isTyped ? 'pri' : undefined}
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
