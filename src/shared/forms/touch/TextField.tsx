import { type ComponentProps, useState } from 'react';
import { type StyleProp, StyleSheet, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';
import { Field } from '@/shell/kit/TextField';
import { W } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { KInput } from '@/ui/Field';
import { TOUCH, WT } from './tables';

type Props = Omit<TextInputProps, 'style'> & {
  label?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
  /** Over the input's own: a red border marks a wrong entry. */
  inputStyle?: StyleProp<TextStyle>;
};

export function TextField({ label, hint, style, inputStyle, onFocus, onBlur, ...input }: Props) {
  const [hasFocus, setFocus] = useState(false);
  return (
    <Field label={label} hint={hint} style={style}>
      <KInput
        {...input}
        accessibilityLabel={input.accessibilityLabel || label || input.placeholder}
        onFocus={event => {
          setFocus(true);
          onFocus?.(event);
        }}
        onBlur={event => {
          setFocus(false);
          onBlur?.(event);
        }}
        style={[WT.sm, styles.input, input.multiline && styles.tall, hasFocus && styles.focused, inputStyle]}
      />
    </Field>
  );
}

export const SearchBox = ({ style, ...props }: ComponentProps<typeof TextField>) => (
  <View style={style}>
    <TextField
      autoCorrect={false}
      autoCapitalize="none"
      returnKeyType="search"
      {...props}
      inputStyle={styles.searchText}
    />
    <WIcon name="search" color={W.mut} style={styles.searchIcon} />
  </View>
);

const styles = StyleSheet.create({
  input: {
    minHeight: TOUCH,
    padding: 10,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
    textAlignVertical: 'center',
  },
  tall: { minHeight: 2 * TOUCH, textAlignVertical: 'top' },
  focused: { borderColor: W.indT },
  searchText: { paddingLeft: 36 },
  searchIcon: { position: 'absolute', left: 10, top: 13 },
});
