import { StyleSheet, View } from 'react-native';
import { asNumber, toNumber } from '@/core/figures';
import { W } from '@/kit/tables';
import { Svg } from '@/shared/charts/native';
import { spark } from '@/shared/charts/spark';
import { shade } from '@/shared/charts/svgText';
import { barWidth } from '../barWidth';
import type { CostCats, PortfolioProject } from './records';

/** How far it is, with a mark where it should be. */
export const PlanBar = ({ project: { pct, plan_pct, behind } }: { project: PortfolioProject }) => (
  <View>
    <View style={styles.track}>
      <View style={{ width: barWidth(pct), backgroundColor: behind ? W.red : W.indT }} />
    </View>
    {asNumber(plan_pct) !== null && <View style={[styles.mark, { left: barWidth(plan_pct) }]} />}
  </View>
);

type CostProps = { project: PortfolioProject; cats?: CostCats | null };

/** What a project's money went to. */
export function CostBar({ project: { money, cat_used }, cats }: CostProps) {
  const cost = toNumber(money?.cost_raw);
  if (cost <= 0 || !cat_used) return null;
  return (
    <View style={styles.track}>
      {cats?.defs.map(({ code, color }) => {
        const used = toNumber(cat_used[code]);
        return (
          used > 0 && (
            <View key={code} style={{ width: barWidth((100 * used) / cost), backgroundColor: shade(color) }} />
          )
        );
      })}
    </View>
  );
}

const CREW = { type: 'bar', width: 132, height: 26 } as const;

/** The people of each week, red where fewer came than were planned. */
export function CrewBars({ project: { crew, crew_p } }: { project: PortfolioProject }) {
  const isShort = (heads: number, week: number) => heads < (asNumber(crew_p?.[week]) ?? 0);
  return <Svg svg={spark(crew, { ...CREW, color: W.indT, bad: isShort })} width={CREW.width} />;
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: W.ln2 },
  mark: { position: 'absolute', top: -3, width: 2, height: 12, marginLeft: -1, backgroundColor: W.ink },
});
