import { type ComponentProps, useState } from 'react';
import { StyleSheet } from 'react-native';
import { TextField } from '@/kit/TextField';
import { W } from '@/kit/tables';
import { F } from '@/ui/theme';
import { figureOf } from './useDayDraft';

type Props = Omit<ComponentProps<typeof TextField>, 'value' | 'onChange'> & {
  value: string;
  /** How the form writes what is typed; a slip stays as it is. */
  write: (text: string) => string;
  onChange: (value: string) => void;
};

/** A figure of the day. It stands as it was typed until the field is left: "2," is on its way to "2,5". */
export function FigureField({ value, write, onChange, inputStyle, ...field }: Props) {
  const [typed, setTyped] = useState<{ text: string; value: string } | null>(null);

  function type(text: string) {
    setTyped({ text, value: write(text) });
    onChange(write(text));
  }

  return (
    <TextField
      keyboardType="decimal-pad"
      returnKeyType="done"
      selectTextOnFocus
      placeholder="0"
      {...field}
      value={typed?.value === value ? typed.text : value}
      onChangeText={type}
      onBlur={() => setTyped(null)}
      inputStyle={[styles.input, inputStyle, !(figureOf(value) >= 0) && styles.wrong]}
    />
  );
}

const styles = StyleSheet.create({
  input: { fontFamily: F.sb, fontSize: 18, textAlign: 'center' },
  wrong: { color: W.red },
});
