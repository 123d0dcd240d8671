import { Pressable, StyleSheet } from 'react-native';
import { Icon } from './Icon';
import { TrText } from './TrText';
import { C, F, RAD, S } from './theme';

type Props = { label: string; on?: boolean; onPress?: () => void; tone?: 'red'; disabled?: boolean };

/** Something to switch on and off. */
export function Chip({ label, on = false, onPress, tone, disabled }: Props) {
  const onFill = tone ? C.onTone : C.indT;
  const text = tone ? C.red : C.ink;
  return (
    <Pressable
      role="button"
      aria-selected={on}
      disabled={disabled}
      hitSlop={{ top: 4, bottom: 4 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        tone && styles.red,
        pressed && styles.pressed,
        on && (tone ? styles.redOn : styles.on),
        disabled && styles.disabled,
      ]}
    >
      {on && <Icon name="check" size={16} color={onFill} />}
      <TrText numberOfLines={1} style={[styles.label, { color: on ? onFill : text }]}>
        {label}
      </TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 40,
    maxWidth: '100%',
    paddingHorizontal: S.md,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.chip,
  },
  red: { borderColor: C.redLn },
  redOn: { backgroundColor: C.red, borderColor: C.red },
  on: { backgroundColor: C.sel, borderColor: C.indT },
  pressed: { backgroundColor: C.press },
  disabled: { opacity: 0.6 },
  label: { flexShrink: 1, fontFamily: F.m, fontSize: 15 },
});
