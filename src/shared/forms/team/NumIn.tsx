import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { decimalParse, decimalText } from '@/core/numbers';
import { KInput } from '@/ui/Field';
import { C, F, RAD } from '@/ui/theme';

type Value = number | string | null | undefined;

type Props = {
  value: Value;
  /** Gets a number, or the empty text. */
  onChange: (value: number | '') => void;
  width?: number;
  disabled?: boolean;
  /** What a screen reader calls the box. */
  a11y?: string;
  style?: StyleProp<TextStyle>;
};

/**
 * A small box for a decimal number. The value follows every key: a press on "Save" doesn't take the focus away on a
 * phone, so waiting for that would lose the last entry. A text that is no number leaves the value as it was before.
 */
export function NumIn({ value, onChange, width = 64, disabled, a11y, style }: Props) {
  const [typed, setTyped] = useState<{ text: string; before: number | ''; now: number | '' } | null>(null);

  function type(text: string) {
    const before = typed?.before ?? numberOf(value);
    const number = decimalParse(text);
    const now = Number.isNaN(number) ? before : (number ?? '');
    setTyped({ text, before, now });
    if (now !== numberOf(value)) onChange(now);
  }

  // The form set another value, perhaps because it was saved and begins afresh: the typed text no longer stands for it.
  useEffect(() => {
    if (typed && typed.now !== numberOf(value)) setTyped(null);
  }, [value]);

  return (
    <KInput
      value={typed?.text ?? decimalText(value)}
      onChangeText={type}
      onBlur={() => setTyped(null)}
      editable={!disabled}
      accessibilityLabel={a11y}
      keyboardType="decimal-pad"
      returnKeyType="done"
      selectTextOnFocus
      style={[styles.box, { width }, disabled && styles.disabled, style]}
    />
  );
}

const numberOf = (value: Value) => decimalParse(value) ?? '';

const styles = StyleSheet.create({
  box: {
    height: 34,
    paddingHorizontal: 6,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.ctl,
    backgroundColor: C.pan,
    fontFamily: F.m,
    fontSize: 15,
    textAlign: 'right',
    color: C.ink,
  },
  disabled: { backgroundColor: C.quiet, color: C.mut },
});
