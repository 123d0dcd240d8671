import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { TrText } from '@/ui/TrText';
import type { LotResult } from './rules';

type Result = LotResult['result'] | '';

// Most rows are undecided: that is the quietest of the three.
const RESULTS = [
  { result: 'passed', text: 'in.pass', icon: 'check', color: W.ok, ground: W.ok, chosen: W.onTone },
  { result: 'failed', text: 'in.fail', icon: 'x', color: W.red, ground: W.red, chosen: W.onTone },
  { result: '', color: W.mut, ground: W.press, chosen: W.ink },
] as const;

/** Passed, failed or not decided. */
export const ResultButtons = ({ value, onChange }: { value: Result; onChange: (result: Result) => void }) => (
  <View style={styles.row}>
    {RESULTS.map(({ result, color, ground, chosen, ...look }) => {
      const isChosen = value === result;
      const ink = isChosen ? chosen : color;
      return (
        <Pressable
          key={result}
          role="radio"
          aria-checked={isChosen}
          aria-label={'text' in look ? wt(look.text) : '–'}
          onPress={() => onChange(result)}
          style={({ pressed }) => [
            styles.button,
            (pressed || isChosen) && { backgroundColor: isChosen ? ground : W.press },
            isChosen && !!result && { borderColor: ground },
          ]}
        >
          {'icon' in look ? (
            <WIcon name={look.icon} size={20} color={ink} />
          ) : (
            <TrText style={[WT.bodyB, { color: ink }]}>–</TrText>
          )}
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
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
