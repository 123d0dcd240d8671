import { Pressable, StyleSheet, View } from 'react-native';
import { TrText } from './TrText';
import { C, F, RAD, S } from './theme';

export type SegOption<T> = readonly [value: T, label: string, tone?: 'ok' | 'red'];

type Props<T> = {
  options: readonly SegOption<T>[];
  value: T | null | undefined;
  /** Also called for the option that is already selected. */
  onChange: (value: T) => void;
  small?: boolean;
  disabled?: boolean;
  /** What it is about, for a screen reader: on a page with several of the same options. */
  hint?: string;
};

/** One choice of a few, side by side. */
export function Seg<T extends string | number | boolean>({
  options,
  value,
  onChange,
  small,
  disabled,
  hint,
}: Props<T>) {
  return (
    <View style={[styles.frame, disabled && styles.disabled]}>
      {options.map(([option, label, tone], i) => {
        const isSelected = option === value;
        return (
          <Pressable
            key={String(option)}
            role="button"
            accessibilityHint={hint}
            aria-selected={isSelected}
            disabled={disabled}
            onPress={() => onChange(option)}
            style={({ pressed }) => [
              styles.option,
              small && styles.small,
              i > 0 && styles.line,
              pressed && styles.pressed,
              isSelected && { backgroundColor: tone ? C[tone] : C.ind },
            ]}
          >
            <TrText numberOfLines={2} style={[styles.label, isSelected && { color: tone ? C.onTone : C.onInd }]}>
              {label}
            </TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    overflow: 'hidden',
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.ctl,
  },
  disabled: { opacity: 0.6 },
  option: {
    flex: 1,
    minHeight: S.touch,
    paddingHorizontal: 6,
    paddingVertical: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  small: { paddingHorizontal: 4 },
  line: { borderLeftWidth: 1, borderColor: C.fld },
  pressed: { backgroundColor: C.press },
  label: { fontFamily: F.csb, fontSize: 15, color: C.mut, textAlign: 'center' },
});
