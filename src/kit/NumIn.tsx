import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { decimalParse, decimalText } from '@/core/numbers';
import { KInput } from '@/ui/Field';
import { F } from '@/ui/theme';
import { CONTROL, W } from './tables';

type Value = number | string | null | undefined;

type Props = {
  value: Value;
  /** Gets a number, the empty text, or NaN for what is no number: a form refuses that with `numCheck`. */
  onChange: (value: number | '') => void;
  /**
   * What a form makes of an entry at once, such as full quarters. The typed text stays until the box is left. This form
   * gets numbers only: while the text is none, the last one counts.
   */
  limit?: (value: number | '') => number | '';
  width?: number;
  disabled?: boolean;
  /** What a screen reader calls the box. */
  a11y?: string;
  style?: StyleProp<TextStyle>;
};

/**
 * A small box for a decimal number. The value follows every key: a press on "Save" doesn't take the focus away on a
 * phone, so waiting for that would lose the last entry.
 */
export function NumIn({ value, onChange, limit, width = 64, disabled, a11y, style }: Props) {
  const [typed, setTyped] = useState<{ text: string; number: number | '' } | null>(null);
  const held = numberOf(value);
  /** What the form has by now: in long lists it shows here a moment later. */
  const last = useRef(held);
  const isWrong = Number.isNaN(typed ? typed.number : held);

  function type(text: string) {
    const entry = numberOf(text);
    const number = limit ? limit(entry) : entry;
    setTyped({ text, number });
    if (Object.is(number, last.current) || (limit && Number.isNaN(number))) return;
    last.current = number;
    onChange(number);
  }

  // The form set another value, perhaps because it was saved and begins afresh: the typed text no longer stands for it.
  useEffect(() => {
    last.current = held;
    if (typed && !Object.is(typed.number, held)) setTyped(null);
  }, [value]);

  return (
    <KInput
      value={typed?.text ?? (isWrong ? '' : decimalText(value))}
      onChangeText={type}
      onBlur={() => !isWrong && setTyped(null)}
      editable={!disabled}
      accessibilityLabel={a11y}
      keyboardType="decimal-pad"
      returnKeyType="done"
      selectTextOnFocus
      style={[styles.box, { width }, disabled && styles.disabled, isWrong && styles.wrong, style]}
    />
  );
}

const numberOf = (value: Value) => decimalParse(value) ?? '';

const styles = StyleSheet.create({
  box: {
    height: CONTROL,
    paddingHorizontal: 6,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
    fontFamily: F.m,
    fontSize: 15,
    textAlign: 'right',
    color: W.ink,
  },
  disabled: { borderColor: 'transparent', backgroundColor: 'transparent' },
  wrong: { borderColor: W.red, backgroundColor: W.redBg },
});
