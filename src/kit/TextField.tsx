import { type ComponentProps, type ReactNode, type RefObject, useRef } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, NO_RING, touchMargin } from '@/ui/theme';
import { useFieldFocus } from '@/ui/useFieldFocus';
import { CONTROL, W, WT } from './tables';
import { WIcon } from './WIcon';

type FieldProps = { label?: string; hint?: string; children?: ReactNode; style?: StyleProp<ViewStyle> };

/** A form field: its label, the control, and a hint under it. */
export function Field({ label, hint, children, style }: FieldProps) {
  return (
    <View style={[styles.field, style]}>
      {!!label && <TrText style={WT.note}>{label}</TrText>}
      {children}
      {!!hint && <TrText style={WT.cap}>{hint}</TrText>}
    </View>
  );
}

type TextFieldProps = Omit<ComponentProps<typeof TextInput>, 'style' | 'ref'> & {
  label?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Stands before the text, inside the box. */
  left?: ReactNode;
  /** For a button that leads here. */
  ref?: RefObject<TextInput | null>;
};

export function TextField({ label, hint, style, inputStyle, left, ref, ...input }: TextFieldProps) {
  const { hasFocus, handlers } = useFieldFocus(input);
  const { editable, value } = input;
  const { width, fontScale } = useWindowDimensions();
  // In a field that can only be read nobody gets to the end of a line that is cut off.
  const isCut = editable === false && (value?.length ?? 0) > (width - 72) / (7.5 * fontScale);
  const multiline = input.multiline || isCut;
  const own = useRef<TextInput>(null);
  const field = ref ?? own;
  return (
    <Field label={label} hint={hint} style={style}>
      {/* What stands around the text belongs to the field too. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={editable === false}
        hitSlop={FIELD_MARGIN}
        onPress={() => field.current?.focus()}
        style={[
          fieldBox,
          multiline && styles.tallBox,
          hasFocus && { borderColor: W.indT },
          editable === false && readOnlyBox,
        ]}
      >
        {left}
        <TextInput
          ref={field}
          placeholderTextColor={W.ph}
          // Android paints the selection opaque behind the text: `ind` would hide it.
          selectionColor={W.fld}
          selectionHandleColor={W.indT}
          cursorColor={W.red}
          {...input}
          {...handlers}
          multiline={multiline}
          placeholder={editable === false ? '—' : input.placeholder}
          aria-label={input.accessibilityLabel || label || input.placeholder}
          style={[NO_RING, styles.input, multiline && styles.tallInput, inputStyle]}
        />
      </Pressable>
    </Field>
  );
}

export const SearchBox = (props: TextFieldProps) => (
  <TextField
    left={<WIcon name="search" color={W.mut} />}
    autoCorrect={false}
    autoCapitalize="none"
    returnKeyType="search"
    {...props}
  />
);

/** The frame of everything that is filled in. */
export const fieldBox: ViewStyle = {
  minHeight: CONTROL,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  paddingHorizontal: 10,
  borderWidth: 1,
  borderColor: W.fld,
  borderRadius: W.r.ctl,
  backgroundColor: W.pan,
};

/** Plain text, as high as the field: nothing moves when it can be filled in again. */
export const readOnlyBox: ViewStyle = {
  paddingHorizontal: 0,
  borderColor: 'transparent',
  backgroundColor: 'transparent',
};

export const FIELD_MARGIN = { top: touchMargin(CONTROL), bottom: touchMargin(CONTROL) };

const styles = StyleSheet.create({
  field: { gap: 4 },
  tallBox: { minHeight: 2 * CONTROL, alignItems: 'flex-start', paddingVertical: 8 },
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
