import { StyleSheet, View } from 'react-native';
import { dayOfWeek, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, wdShort } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../day/dayForm';
import type { DoubleBooking } from './records';

/** More than that on one day can't be right. */
const LONGEST_DAY = 12;

const hoursText = (hours: unknown) => `${shortHours(toNumber(hours))} ${wt('day.h')}`;

export const Doubles = ({ rows }: { rows: readonly DoubleBooking[] }) => (
  <Panel title={wt('day.dup_t')} lead={wt('day.dup_hint')} bodyStyle={styles.rows}>
    {rows.map(({ name, date, rows: records, total }) => (
      <View key={`${name} ${date}`} style={styles.row}>
        <View style={styles.texts}>
          <TrText style={WT.text}>
            <TrText style={WT.bodyB}>{name || '—'}</TrText>
            {` · ${wdShort(dayOfWeek(date))} ${fmtDM(date)}`}
          </TrText>
          <TrText style={WT.cap}>
            {dotted(...records.map(({ label, area, h }) => dotted(label, `${wt(`common.${area}`)} ${hoursText(h)}`)))}
          </TrText>
        </View>
        <TrText style={[WT.bodyB, toNumber(total) > LONGEST_DAY && styles.tooMany]}>{hoursText(total)}</TrText>
      </View>
    ))}
  </Panel>
);

const styles = StyleSheet.create({
  rows: { gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 2 },
  tooMany: { color: W.red },
});
