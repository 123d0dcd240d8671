import { StyleSheet, View } from 'react-native';
import { addDays, fmtD, nowHM, today } from '@/core/dates';
import { t } from '@/core/texts';
import { Btn, IconBtn } from '@/ui/Btn';
import { Chip } from '@/ui/Chip';
import { letterScale } from '@/ui/letterScale';
import { Txt } from '@/ui/Txt';
import { S } from '@/ui/theme';
import { TimeField } from './TimeField';
import { useCalendar } from './useCalendar';
import { momentAt, stepTime } from './when';

type Props = {
  /** Empty for now; else a date with its time ("2030-05-03 14:07"), or the date alone without `time`. */
  value?: string | null;
  onChange: (value: string) => void;
  label?: string;
  /** Off where the day is enough. */
  time?: boolean;
  /** The last day that can be chosen; today unless the server says otherwise. */
  base?: string;
  min?: string;
  /** Shown while the entry is dated back. */
  hint?: string;
};

/** When it happened, for entries that are made later than the event. */
export function WhenRow({ value, onChange, label = t('Ne zaman?'), time = true, base, min, hint }: Props) {
  const latest = { day: base || today(), time: nowHM() };
  const yesterday = addDays(latest.day, -1);
  const date = value?.slice(0, 10) ?? '';
  const clock = time && value ? value.slice(11, 16) || '12:00' : '';

  function setDay(day: string) {
    if (time) onChange(momentAt(day, clock || nowHM(), { ...latest, time: nowHM() }));
    else onChange(day === latest.day ? '' : day);
  }
  const step = (minutes: number) => onChange(momentAt(date, stepTime(clock, minutes), { ...latest, time: nowHM() }));

  const [calendar, openCalendar] = useCalendar({
    value: date,
    onChange: setDay,
    start: latest.day,
    min,
    max: latest.day,
    title: label,
  });
  const isOtherDay = date !== '' && date !== yesterday && !(time && date === latest.day);

  return (
    <View style={styles.column}>
      <Txt>
        {label} <Txt v="bodyB">{date ? `${fmtD(date)} ${clock}` : time ? t('şimdi') : t('bugün')}</Txt>
      </Txt>
      <View style={styles.row}>
        <Chip label={time ? t('Şimdi') : t('Bugün')} on={!value} onPress={() => onChange('')} />
        <Chip
          label={t('Dün')}
          on={date === yesterday}
          disabled={yesterday < (min ?? '').slice(0, 10)}
          onPress={() => setDay(yesterday)}
        />
        <Chip label={isOtherDay ? fmtD(date) : t('Tarih seç')} on={isOtherDay} onPress={openCalendar} />
      </View>
      {calendar}
      {clock !== '' && (
        <View style={styles.row}>
          <Txt>{t('Saat')}</Txt>
          <IconBtn icon="minus" a11y={t('15 dakika geri')} onPress={() => step(-15)} />
          <TimeField
            accessibilityLabel={t('Saat')}
            value={clock}
            limit={typed => momentAt(date, typed, { ...latest, time: nowHM() }).slice(11)}
            onChange={typed => onChange(`${date} ${typed}`)}
            style={styles.clock}
            inputStyle={styles.time}
          />
          <IconBtn
            icon="plus"
            a11y={t('15 dakika ileri')}
            disabled={date === latest.day && clock >= latest.time}
            onPress={() => step(15)}
          />
          <Btn small style={styles.hour} title={t('−1 saat')} onPress={() => step(-60)} />
        </View>
      )}
      {!!value && !!hint && <Txt v="cap">{hint}</Txt>}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: S.sm },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: S.sm },
  clock: { width: 72 * letterScale() },
  time: { textAlign: 'center' },
  hour: { flexGrow: 1 },
});
