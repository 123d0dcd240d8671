import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, NO_RING } from '@/ui/theme';
import { useFieldFocus } from '@/ui/useFieldFocus';
import { W, WT } from './tables';
import { WIcon } from './WIcon';

type FieldProps = { label?: string; hint?: string; children?: ReactNode; style?: StyleProp<ViewStyle> };

/** A form field: its label, the control, and a hint under it. */
export function Field({ label, hint, children, style }: FieldProps) {
  return (
    <View style={[styles.field, style]}>
      {!!label && <TrText style={WT.r}>{label}</TrText>}
      {children}
      {!!hint && <TrText style={WT.cap}>{hint}</TrText>}
    </View>
  );
}

type TextFieldProps = Omit<ComponentProps<typeof TextInput>, 'style'> & {
  label?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Stands before the text, inside the box. */
  left?: ReactNode;
};

export function TextField({ label, hint, style, inputStyle, left, onFocus, onBlur, ...input }: TextFieldProps) {
  const { hasFocus, handlers } = useFieldFocus({ onFocus, onBlur });
  const { multiline } = input;
  return (
    <Field label={label} hint={hint} style={style}>
      <View style={[fieldBox, multiline && styles.tallBox, hasFocus && { borderColor: W.indT }]}>
        {left}
        <TextInput
          placeholderTextColor={W.ph}
          // Android paints the selection opaque behind the text: `ind` would hide it.
          selectionColor={W.fld}
          selectionHandleColor={W.indT}
          cursorColor={W.red}
          {...input}
          {...handlers}
          aria-label={input.accessibilityLabel || label || input.placeholder}
          style={[NO_RING, styles.input, multiline && styles.tallInput, inputStyle]}
        />
      </View>
    </Field>
  );
}

type SearchProps = Pick<TextFieldProps, 'value' | 'onChangeText' | 'placeholder' | 'style' | 'onSubmitEditing'>;

export function SearchBox({ value, onChangeText, placeholder, style, onSubmitEditing }: SearchProps) {
  return (
    <TextField
      value={value}
      onChangeText={onChangeText}
      placeholder={placeholder}
      style={style}
      onSubmitEditing={onSubmitEditing}
      left={<WIcon name="search" color={W.mut} />}
      autoCorrect={false}
      autoCapitalize="none"
      returnKeyType="search"
    />
  );
}

/** The frame of everything that is filled in. */
export const fieldBox: ViewStyle = {
  height: 36,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  paddingHorizontal: 10,
  borderWidth: 1,
  borderColor: W.fld,
  borderRadius: W.r.ctl,
  backgroundColor: W.pan,
};

const styles = StyleSheet.create({
  field: { gap: 4 },
  tallBox: { height: 'auto', minHeight: 72, alignItems: 'flex-start', paddingVertical: 8 },
  input: {
    flex: 1,
    alignSelf: 'stretch',
    minWidth: 0,
    padding: 0,
    fontFamily: F.r,
    fontSize: 15,
    color: W.ink,
  },
  tallInput: { textAlignVertical: 'top' },
});
