import type { ReactNode, Ref } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/texts';
import { Icon } from './Icon';
import { Muted, Txt } from './Txt';
import { C, F, NO_RING, RAD, S } from './theme';
import { useFieldFocus } from './useFieldFocus';

// Android paints the selection opaque behind the text, so it can't have the colour of the text.
const COLORS = { placeholderTextColor: C.ph, selectionColor: C.fld, cursorColor: C.indT, selectionHandleColor: C.indT };

type BareProps = TextInputProps & { ref?: Ref<TextInput> };

/** A text input without a look of its own that stays in view above the keyboard. */
export function KInput(props: BareProps) {
  const { handlers } = useFieldFocus(props);
  return (
    <TextInput
      accessibilityLabel={props.placeholder}
      {...COLORS}
      {...props}
      {...handlers}
      style={[NO_RING, props.style]}
    />
  );
}

type Props = Omit<BareProps, 'style'> & {
  label?: string;
  /** Below the field. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Inside the frame, before and after the text. */
  left?: ReactNode;
  right?: ReactNode;
};

export function Input({ label, hint, style, inputStyle, left, right, ...props }: Props) {
  const { hasFocus, handlers } = useFieldFocus(props);
  return (
    <View style={[styles.field, style]}>
      {label && <Muted>{label}</Muted>}
      <View style={[styles.box, props.multiline && styles.tallBox]}>
        {left}
        <TextInput
          accessibilityLabel={label || props.placeholder}
          {...COLORS}
          {...props}
          {...handlers}
          style={[NO_RING, styles.input, props.multiline && styles.tallInput, inputStyle]}
        />
        {right}
        {hasFocus && <View style={styles.focus} />}
      </View>
      {hint && <Txt v="cap">{hint}</Txt>}
    </View>
  );
}

type SearchProps = Props & { value: string; onChangeText: (text: string) => void };

export function Search({ placeholder = t('Ara…'), ...props }: SearchProps) {
  return (
    <Input
      placeholder={placeholder}
      autoCorrect={false}
      autoCapitalize="none"
      returnKeyType="search"
      left={<Icon name="search" size={18} color={C.mut} style={styles.searchIcon} />}
      right={
        props.value !== '' && (
          <Pressable
            role="button"
            aria-label={t('Temizle')}
            hitSlop={8}
            onPress={() => props.onChangeText('')}
            style={styles.clear}
          >
            <Icon name="x" size={18} color={C.mut} />
          </Pressable>
        )
      }
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  field: { gap: S.hair },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: S.touch,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.ctl,
  },
  tallBox: { alignItems: 'flex-start' },
  // Drawn over the thinner border, so that nothing moves.
  focus: {
    position: 'absolute',
    inset: -1,
    borderWidth: 2,
    borderColor: C.indT,
    borderRadius: RAD.ctl,
    pointerEvents: 'none',
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 46,
    paddingHorizontal: S.md,
    paddingVertical: S.cy,
    fontFamily: F.r,
    fontSize: 16,
    color: C.ink,
  },
  tallInput: { minHeight: 84, paddingTop: S.md, textAlignVertical: 'top' },
  searchIcon: { marginLeft: S.md },
  clear: { width: 44, height: 46, alignItems: 'center', justifyContent: 'center' },
});
