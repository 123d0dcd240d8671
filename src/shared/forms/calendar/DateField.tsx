import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { dayDate, today } from '@/core/dates';
import { t } from '@/core/texts';
import { FIELD_MARGIN, Field, fieldBox, readOnlyBox } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { type CalendarOptions, useCalendar } from './useCalendar';

type Props = Omit<CalendarOptions, 'canClear'> & {
  label?: string;
  /** What a screen reader says in place of the label, where several fields have the same. */
  a11y?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
  /** For a day that has been, however long ago: without bounds of its own the field offers none after today. */
  past?: boolean;
  /** The field may be emptied. */
  clear?: boolean;
  disabled?: boolean;
  /** For pages with their own way of writing dates. */
  write?: (day: string) => string;
};

/** A date as "Fr 03.05.2030"; a press opens the calendar. */
export function DateField({
  label,
  a11y = label,
  hint,
  style,
  past,
  clear,
  disabled,
  write = dayDate,
  ...options
}: Props) {
  const { value, onChange } = options;
  const bounds = past ? { min: options.min ?? '2000-01-01', max: options.max ?? today() } : {};
  const [calendar, openCalendar] = useCalendar({ title: a11y, ...options, ...bounds, canClear: clear });
  const date = value ? write(value) : '';
  const isClearable = clear && !!value && !disabled;
  return (
    <>
      <Field label={label} hint={hint} style={style}>
        <View>
          <Pressable
            role="button"
            aria-label={a11y ? `${a11y}: ${date}` : date}
            disabled={disabled}
            hitSlop={FIELD_MARGIN}
            onPress={openCalendar}
            style={({ pressed }) => [fieldBox, pressed && styles.pressed, disabled && readOnlyBox]}
          >
            <TrText numberOfLines={1} style={[WT.text, styles.date, !value && styles.placeholder]}>
              {date || (disabled ? '—' : t('gg.aa.yyyy'))}
            </TrText>
            {!disabled && <WIcon name={isClearable ? 'x' : 'cal'} size={16} color={W.mut} />}
          </Pressable>
          {/* Lies over its icon and not in the box: a screen reader can't reach a button within a button. */}
          {isClearable && (
            <Pressable
              role="button"
              aria-label={t('Temizle')}
              hitSlop={FIELD_MARGIN}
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
  date: { flex: 1 },
  placeholder: { color: W.ph },
  clear: { position: 'absolute', right: 0, width: CONTROL, height: '100%' },
});
