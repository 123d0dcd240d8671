import { StyleSheet, View } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { ProgBar } from '@/kit/ProgBar';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../day/dayForm';
import type { DailyWeek } from './records';

/** What kinds of products took the hours of the week. */
export function TypeHours({ week: { summary, type_names } }: { week: DailyWeek }) {
  const rows = Object.entries(summary.by_type).map(([key, { shop, site }]) => ({
    key,
    hours: toNumber(shop) + toNumber(site),
  }));
  const all = sum(rows, ({ hours }) => hours);
  if (!rows.length) return null;
  return (
    <Panel title={wt('day.by_type')} bodyStyle={styles.rows}>
      {rows.map(({ key, hours }) => (
        <View key={key} style={styles.row}>
          <View style={styles.line}>
            <TrText style={[WT.text, styles.name]}>
              {key === '_other' ? wt('day.k_other') : (type_names[key] ?? key)}
            </TrText>
            <TrText style={WT.bodyB}>{`${shortHours(hours)} ${wt('day.h')}`}</TrText>
          </View>
          <ProgBar pct={all && (100 * hours) / all} />
        </View>
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 12 },
  row: { gap: 4 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 12 },
  name: { flex: 1 },
});
