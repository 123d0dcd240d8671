import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { numberText, percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { ProgBar } from '@/kit/ProgBar';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { InspectionStats } from '../records';

const rateOf = (total: number, failed: number) => (total ? Math.round((failed / total) * 100) : 0);

/** How much fails: where, why and with whom. */
export const Stats = memo(function Stats({ stats }: { stats?: InspectionStats | null }) {
  if (!stats?.total) return null;
  const { total, failed, by_project, by_type, by_resp } = stats;
  const types = Object.entries(by_type).sort(([, a], [, b]) => b - a);
  return (
    <Panel
      title={`${wt('in.rate')}: ${percentText(rateOf(total, failed))}`}
      lead={`${numberText(failed)} / ${numberText(total)}`}
      bodyStyle={styles.body}
    >
      <Rates title={wt('in.by_project')} rates={by_project} />
      {types.length > 0 && (
        <View style={styles.part}>
          <TrText style={WT.h3}>{wt('in.by_type')}</TrText>
          {types.map(([type, count]) => (
            <TrText key={type} style={WT.text}>
              {wt(`in.ft.${type}`)} {numberText(count)}
            </TrText>
          ))}
        </View>
      )}
      {Object.keys(by_resp).length > 0 && <Rates title={wt('in.by_resp')} rates={by_resp} />}
    </Panel>
  );
});

function Rates({ title, rates }: { title: string; rates: Record<string, [total: number, failed: number]> }) {
  return (
    <View style={styles.part}>
      <TrText style={WT.h3}>{title}</TrText>
      {Object.entries(rates).map(([label, [total, failed]]) => (
        <View key={label} style={styles.rate}>
          <TrText numberOfLines={1} style={[WT.text, styles.label]}>
            {label}
          </TrText>
          <View style={styles.bar}>
            <ProgBar behind pct={rateOf(total, failed)} text={percentText(rateOf(total, failed))} />
          </View>
          <TrText style={WT.cap}>{`(${numberText(failed)}/${numberText(total)})`}</TrText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 14 },
  part: { gap: 6 },
  rate: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { width: 120 },
  bar: { flex: 1 },
});
