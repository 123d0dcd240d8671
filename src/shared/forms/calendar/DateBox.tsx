import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/texts';
import { Field, fieldBox } from '@/shell/kit/TextField';
import { W, WT } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { type CalendarOptions, useCalendar } from './useCalendar';

/** What every date field takes. */
export type DateFieldProps = Pick<CalendarOptions, 'value' | 'onChange' | 'min' | 'max'> & {
  label?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
  /** The field may be emptied. */
  clear?: boolean;
  disabled?: boolean;
};

type Props = DateFieldProps &
  CalendarOptions & {
    /** How the field writes a date. */
    write: (day: string) => string;
    /** In place of a date. */
    placeholder: string;
  };

/** The box behind the date fields of all kits: a press opens the calendar. */
export function DateBox({ label, hint, style, clear, disabled, write, placeholder, ...options }: Props) {
  const { value, onChange } = options;
  const [calendar, openCalendar] = useCalendar({ ...options, title: options.title ?? label });
  const date = value ? write(value) : '';
  const isClearable = clear && !!value && !disabled;
  return (
    <>
      <Field label={label} hint={hint} style={style}>
        <View>
          <Pressable
            role="button"
            aria-label={label ? `${label}: ${date}` : date}
            disabled={disabled}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={openCalendar}
            style={({ pressed }) => [fieldBox, pressed && styles.pressed, disabled && styles.disabled]}
          >
            <TrText numberOfLines={1} style={[WT.sm, styles.date, !value && styles.placeholder]}>
              {value ? date : placeholder}
            </TrText>
            <WIcon name={isClearable ? 'x' : 'cal'} size={16} color={W.mut} />
          </Pressable>
          {/* Lies over its icon and not in the box: a screen reader can't reach a button within a button. */}
          {isClearable && (
            <Pressable
              role="button"
              aria-label={t('Temizle')}
              hitSlop={{ top: 6, bottom: 6 }}
              onPress={() => onChange('')}
              style={styles.clear}
            />
          )}
        </View>
      </Field>
      {calendar}
    </>
  );
}

const styles = StyleSheet.create({
  pressed: { borderColor: W.fldH },
  disabled: { backgroundColor: W.quiet },
  date: { flex: 1 },
  placeholder: { color: W.ph },
  clear: { position: 'absolute', right: 0, width: 44, height: '100%' },
});
