import { StyleSheet, View } from 'react-native';
import { addDays, fmtD } from '@/core/dates';
import { t } from '@/core/texts';
import { DatePick } from '@/shared/forms/calendar/DatePick';
import { Chip } from '@/ui/Chip';
import { Muted } from '@/ui/Txt';
import { S } from '@/ui/theme';

type Props = { value?: string | null; onChange: (day: string) => void; base: string };

/** Until when something is to be done: in some days from `base`, or on a day of its own. */
export function DueChips({ value, onChange, base }: Props) {
  const days = [3, 7, 14].map(n => ({ n, day: addDays(base, n) }));
  return (
    <>
      <Muted>
        {t('Termin')}: {fmtD(value) || '—'}
      </Muted>
      <View style={styles.chips}>
        {days.map(({ n, day }) => (
          <Chip key={n} label={t('+{n} gün', { n })} on={value === day} onPress={() => onChange(day)} />
        ))}
        <DatePick
          value={value}
          onChange={onChange}
          min={base}
          title={t('Termin')}
          on={!!value && !days.some(({ day }) => day === value)}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: S.sm } });
