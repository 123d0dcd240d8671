import { StyleSheet, View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { DateArea } from './records';
import { DATE_AREAS, type DatesForm, timelineOf } from './rules';

export const AREA_COLOURS: Record<DateArea, string> = { plan: W.line.sat, shop: W.line.muh, site: W.line.atl };

/** The plan, the workshop and the site, one below the other, and today. */
export function Timeline({ form, now }: { form: DatesForm; now?: string }) {
  const line = timelineOf(form, now || today());
  if (!line) return <TrText style={WT.note}>{wt('kur.d.tl_none')}</TrText>;
  return (
    <View style={styles.rows}>
      {DATE_AREAS.map((area, i) => {
        const bar = line.bars[i];
        return (
          <View key={area} style={styles.row}>
            <TrText style={[WT.cap, styles.name]}>{wt(`kur.d.${area}`)}</TrText>
            <View style={styles.track}>
              {bar && (
                <View
                  style={[
                    styles.bar,
                    { left: `${bar.left}%`, width: `${bar.width}%`, backgroundColor: AREA_COLOURS[area] },
                  ]}
                />
              )}
              {line.today !== null && (
                <View aria-label={wt('kur.today')} style={[styles.today, { left: `${line.today}%` }]} />
              )}
            </View>
          </View>
        );
      })}
      <View style={styles.ends}>
        <TrText style={WT.cap}>{fmtD(line.start)}</TrText>
        <TrText style={WT.cap}>{fmtD(line.end)}</TrText>
      </View>
      {line.today !== null && <TrText style={WT.cap}>{wt('kur.today_line')}</TrText>}
    </View>
  );
}

const NAME = 80 * letterScale();

const styles = StyleSheet.create({
  rows: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { width: NAME },
  track: { flex: 1, height: 12, borderRadius: 6, backgroundColor: W.ln2 },
  bar: { position: 'absolute', height: 12, borderRadius: 6 },
  today: { position: 'absolute', top: -4, bottom: -4, width: 2, backgroundColor: W.red },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginLeft: NAME + 8 },
});
