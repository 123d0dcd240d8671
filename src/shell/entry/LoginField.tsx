import type { ReactNode, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, NO_RING } from '@/ui/theme';
import { useFieldFocus } from '@/ui/useFieldFocus';
import { INK } from './loginColors';

type Props = TextInputProps & { label: string; right?: ReactNode; ref?: Ref<TextInput> };

export function LoginField({ label, right, ...input }: Props) {
  const { hasFocus, handlers } = useFieldFocus(input);
  return (
    <View style={styles.field}>
      <TrText style={styles.label}>{label}</TrText>
      <View style={[styles.box, hasFocus && styles.focused]}>
        <TextInput
          aria-label={label}
          autoCapitalize="none"
          autoCorrect={false}
          selectionColor={INK.ink}
          {...input}
          {...handlers}
          style={[NO_RING, styles.input]}
        />
        {right}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 4 },
  label: { fontFamily: F.m, fontSize: 14, lineHeight: 18, color: INK.muted },
  box: {
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: INK.field,
    borderRadius: 4,
    backgroundColor: INK.input,
  },
  focused: { borderColor: INK.ink },
  input: {
    flex: 1,
    minWidth: 0,
    height: 46,
    paddingVertical: 0,
    paddingHorizontal: 12,
    fontFamily: F.r,
    fontSize: 16,
    color: INK.ink,
  },
});
