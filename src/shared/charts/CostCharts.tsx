import { StyleSheet, View } from 'react-native';
import { Txt } from '@/ui/Txt';
import { C, F, face } from '@/ui/theme';
import { barsRender } from './bars';
import { costBudget, costDist, costMonthly } from './cost';
import type { Costs } from './costData';
import { widest } from './markup';
import { Chart, Legend, Measure, NoChart, Svg } from './native';
import { shade } from './svgText';

type Props = { costs?: Costs };

/** What each category has used of its budget. */
export function CostBudget({ costs }: Props) {
  const budget = costBudget(costs);
  if (!budget) return null;
  const { lead, bars, over, overColor } = budget;
  return (
    <Measure>
      {held => (
        <>
          {!!lead && <Txt style={styles.lead}>{lead}</Txt>}
          <Chart
            width={held}
            draw={width => barsRender({ ...bars, labelW: Math.min(150, Math.round(held * 0.36)) }, width)}
          />
          {!!over && <Txt style={[styles.over, { color: shade(overColor) }]}>{over}</Txt>}
        </>
      )}
    </Measure>
  );
}

/** Where the money went. */
export function CostDist({ costs }: Props) {
  const dist = costDist(costs);
  if (!dist) return null;
  if (dist.svg === null) return <NoChart>{dist.empty}</NoChart>;
  const amounts = dist.rows.map(({ money }) => money);
  const width = Math.max(74, widest(amounts, 13, 0.56));
  return (
    <View style={styles.dist}>
      <Svg svg={dist.svg} />
      <View style={styles.rows}>
        {dist.rows.map(({ code, name, color, money, share }) => (
          <View key={code} style={styles.row}>
            <View style={styles.category}>
              <View style={[styles.box, { backgroundColor: shade(color) }]} />
              <Txt style={styles.name}>{name}</Txt>
            </View>
            <Txt style={[styles.money, { width }]}>{money}</Txt>
            <Txt style={styles.share}>{share}</Txt>
          </View>
        ))}
      </View>
    </View>
  );
}

/** The cost so far, month by month. */
export function CostMonthly({ costs }: Props) {
  const { bars, note } = costMonthly(costs);
  const items = (bars.series ?? []).map(series => ({ ...series, box: true }));
  return (
    <Measure>
      {held => (
        <>
          {items.length > 1 && <Legend items={items} />}
          <Chart width={held} draw={width => barsRender(bars, width)} />
          {!!note && <Txt style={styles.note}>{note}</Txt>}
        </>
      )}
    </Measure>
  );
}

const styles = StyleSheet.create({
  note: face(F.r, 12.5, 18, C.mut),
  lead: { ...face(F.r, 13, 18, C.mut), marginBottom: 4 },
  over: { ...face(F.sb, 13, 18, C.red), marginTop: 4 },
  dist: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 22, rowGap: 14 },
  rows: { gap: 5, maxWidth: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  category: { flexDirection: 'row', alignItems: 'center', gap: 7, minWidth: 110, flexGrow: 1, flexShrink: 1 },
  box: { width: 10, height: 10, borderRadius: 2 },
  name: face(F.r, 13, 17, C.ink),
  money: { ...face(F.sb, 13, 17, C.ink, true), textAlign: 'right' },
  share: { ...face(F.r, 13, 17, C.mut, true), minWidth: 34, textAlign: 'right' },
});
