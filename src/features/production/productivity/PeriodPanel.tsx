import { StyleSheet, View } from 'react-native';
import { today } from '@/core/dates';
import { t } from '@/core/texts';
import { Chips } from '@/kit/Chips';
import { Panel } from '@/kit/Panel';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DatePick } from '@/shared/forms/calendar/DatePick';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { type Period, quickPeriod } from './period';

type Props = {
  period: Period;
  onChange: (period: Period) => void;
  /** Why the hours of the period aren't there. */
  err: string;
  onRetry: () => Promise<void>;
};

export function PeriodPanel({ period, onChange, err, onRetry }: Props) {
  const { k, from, to } = period;
  return (
    <Panel bodyStyle={styles.body}>
      <Chips
        items={[
          ['7', t('Son 7 gün')],
          ['30', t('Son 30 gün')],
          ['all', t('Tüm proje')],
        ]}
        value={k || undefined}
        onChange={picked => onChange(quickPeriod(picked, today()))}
      />
      <Field label={t('Dönem')}>
        <View style={styles.days}>
          <DatePick
            label={t('Başlangıç')}
            value={k === 'all' ? null : from}
            max={to}
            onChange={day => onChange({ k: '', from: day, to })}
          />
          <TrText style={WT.body}>–</TrText>
          <DatePick
            label={t('Bitiş')}
            value={to}
            min={from}
            max={today()}
            onChange={day => onChange({ k: '', from, to: day })}
          />
        </View>
      </Field>
      <Err text={err} onRetry={onRetry} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  days: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
