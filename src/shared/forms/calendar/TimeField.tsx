import { type ComponentProps, useEffect, useState } from 'react';
import { t } from '@/core/texts';
import { TextField } from '@/kit/TextField';
import { W } from '@/kit/tables';
import { timeParse } from './when';

type Props = Omit<ComponentProps<typeof TextField>, 'value' | 'onChangeText' | 'onChange' | 'onBlur'> & {
  /** "09:30", or what was typed when it is no time: a form refuses that with `timeCheck`. */
  value: string;
  onChange: (value: string) => void;
  /** What a form makes of a time at once. This form gets times only: while the text is none, the one before counts. */
  limit?: (time: string) => string;
};

/** A time of day. The value follows every key; the typed text stays until the field is left. */
export function TimeField({ value, onChange, limit, hint, ...field }: Props) {
  const [typed, setTyped] = useState<{ text: string; time: string; before: string } | null>(null);
  const isWrong = !typed && timeParse(value) === null;

  function type(text: string) {
    const read = timeParse(text);
    const before = typed?.before ?? value;
    const time = limit ? (read ? limit(read) : before) : (read ?? text);
    setTyped({ text, time, before });
    if (time !== value) onChange(time);
  }

  // The form set another time: the typed text no longer stands for it.
  useEffect(() => {
    if (typed && typed.time !== value) setTyped(null);
  }, [value]);

  return (
    <TextField
      placeholder={t('ss:dd')}
      keyboardType="number-pad"
      returnKeyType="done"
      selectTextOnFocus
      maxLength={5}
      {...field}
      hint={isWrong ? t('Saat okunamadı. Örnek: 09:30') : hint}
      inputStyle={[isWrong && { color: W.red }, field.inputStyle]}
      value={typed?.text ?? value}
      onChangeText={type}
      onBlur={() => setTyped(null)}
    />
  );
}
