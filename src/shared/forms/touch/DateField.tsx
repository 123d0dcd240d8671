import type { StyleProp, ViewStyle } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { Field } from '@/shell/kit/TextField';
import { type CalendarOptions, useCalendar } from '../calendar/useCalendar';
import { Button } from './Button';

type Props = Omit<CalendarOptions, 'title' | 'canClear'> & { label: string; style?: StyleProp<ViewStyle> };

/** A button with the date, for days that have been: without bounds it offers none after today. */
export function DateField({ label, style, min = '2000-01-01', max = today(), start = max, ...props }: Props) {
  const [calendar, openCalendar] = useCalendar({ ...props, min, max, start, title: label });
  return (
    <>
      <Field label={label} style={style}>
        <Button icon="cal" title={fmtD(props.value) || label} onPress={openCalendar} />
      </Field>
      {calendar}
    </>
  );
}
