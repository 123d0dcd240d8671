import { Pressable, StyleSheet, View } from 'react-native';
import type { Choice, Option } from '@/shell/kit/choices';
import { TrText } from '@/ui/TrText';
import { C, F, face, RAD } from '@/ui/theme';

type Props<V extends Choice> = {
  options: readonly Option<V>[];
  value?: V;
  onChange: (value: V) => void;
  disabled?: boolean;
};

/** One of a few, all in view. */
export function Pills<V extends Choice>({ options, value, onChange, disabled }: Props<V>) {
  return (
    <View role="radiogroup" style={styles.row}>
      {options.map(([option, label]) => {
        const isChosen = option === value;
        return (
          <Pressable
            key={String(option)}
            role="radio"
            aria-checked={isChosen}
            disabled={disabled}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => onChange(option)}
            style={({ pressed }) => [
              styles.pill,
              pressed && styles.pressed,
              isChosen && styles.chosen,
              disabled && !isChosen && styles.disabled,
            ]}
          >
            <View style={[styles.ring, isChosen && styles.chosenRing]}>{isChosen && <View style={styles.dot} />}</View>
            <TrText style={[styles.label, isChosen && styles.chosenLabel]}>{label}</TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  // Room between the lines for a thumb in a glove.
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, rowGap: 12 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.chip,
    backgroundColor: C.pan,
  },
  pressed: { backgroundColor: C.press },
  chosen: { borderColor: C.ind, backgroundColor: C.ind },
  disabled: { opacity: 0.55 },
  ring: {
    width: 14,
    height: 14,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: C.fld,
    borderRadius: 7,
  },
  chosenRing: { borderColor: C.onInd },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: C.onInd },
  label: { ...face(F.csb, 14, 18, C.ink), flexShrink: 1 },
  chosenLabel: { color: C.onInd },
});
