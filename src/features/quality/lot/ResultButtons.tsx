import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import type { LotResult } from './rules';

type Result = LotResult['result'] | '';

const RESULTS = [
  { result: 'passed', text: 'in.pass', icon: 'check', color: W.ok },
  { result: 'failed', text: 'in.fail', icon: 'x', color: W.red },
] as const;

/** Passed, failed or not decided. */
export const ResultButtons = ({ value, onChange }: { value: Result; onChange: (result: Result) => void }) => (
  <View style={styles.row}>
    {RESULTS.map(({ result, text, icon, color }) => {
      const isChosen = value === result;
      return (
        <Pressable
          key={result}
          role="radio"
          aria-checked={isChosen}
          aria-label={wt(text)}
          onPress={() => onChange(result)}
          style={({ pressed }) => [
            styles.button,
            pressed && styles.quiet,
            isChosen && { backgroundColor: color, borderColor: color },
          ]}
        >
          <WIcon name={icon} size={20} color={isChosen ? W.onTone : color} />
        </Pressable>
      );
    })}
    {/* Most rows are undecided: that is the quietest of the three. */}
    <Pressable
      role="radio"
      aria-checked={!value}
      aria-label="–"
      onPress={() => onChange('')}
      style={({ pressed }) => [styles.button, (pressed || !value) && styles.quiet]}
    >
      <TrText style={WT.bodyB}>–</TrText>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  quiet: { backgroundColor: W.press },
  button: {
    width: 46,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
});
