import { StyleSheet, View } from 'react-native';
import { isoWeekOf } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { longDay, statusText } from '../texts';
import type { Sheet } from '../useTimesheet';
import { groundOf } from './ground';

/** Above the crew of a single day. */
export const DayHead = ({ month, day }: Sheet) => (
  <View style={[styles.head, { backgroundColor: groundOf(month, day) }]}>
    <TrText style={WT.cond}>{`${wt('hg.pj_kw', { w: isoWeekOf(day).kw })} · ${longDay(day)}`}</TrText>
    <TrText style={WT.note}>{statusText(month, day)}</TrText>
  </View>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    minHeight: 40,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderBottomWidth: 2,
    borderBottomColor: W.indT,
  },
});
