import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { monthName } from '@/core/texts';
import { money, percentText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { Legend, Measure, Svg } from '@/shared/charts/native';
import { PALETTE } from '@/shared/charts/series';
import { TrText } from '@/ui/TrText';
import { Dot } from './Category';
import { type CostMonth, costMonths } from './months';
import { CHART_HEIGHT, monthsChart } from './monthsChart';
import { COST_CATS, type CostControl } from './records';
import { categoryColor, categoryName } from './rules';

/** How the costs have grown month by month, and how they will. */
export function Months({ data }: { data: CostControl }) {
  const months = costMonths(data);
  const budget = toNumber(data.costs.budget_total);
  const colorOf = (code: string) => categoryColor(data, code);
  if (!months.length) {
    return (
      <Panel>
        <EmptyText>{wt('ml.mon.none')}</EmptyText>
      </Panel>
    );
  }
  return (
    <Panel bodyStyle={styles.body}>
      <View>
        <Legend
          items={[
            ...COST_CATS.map(code => ({ name: categoryName(data, code), color: colorOf(code), box: true })),
            { name: wt('ml.mon.cumline'), color: PALETTE.ink, dash: false },
            budget > 0 && { name: wt('ml.mon.budget'), color: PALETTE.red, dash: true },
          ]}
        />
        {months.some(({ isForecast }) => isForecast) && <TrText style={WT.cap}>{wt('ml.mon.fc_leg')}</TrText>}
      </View>
      <Measure style={styles.chart}>
        {width => <Svg svg={monthsChart({ months, budget, colorOf, width })} width={width} />}
      </Measure>
      <LongRows rows={months} draw={month => <MonthRow key={month.month} {...{ data, month, budget }} />} />
      <TrText style={WT.note}>
        {wt('ml.mon.note', { v: money(data.costs.total, 'whole'), f: money(data.forecast.te, 'whole') })}
      </TrText>
    </Panel>
  );
}

function MonthRow({ data, month, budget }: { data: CostControl; month: CostMonth; budget: number }) {
  const { costs, total, cum, isForecast } = month;
  const largest = COST_CATS.reduce((most, code) => (costs[code] > costs[most] ? code : most));
  const isOver = budget > 0 && cum > budget;
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <TrText style={[WT.bodyB, styles.name]}>
          {monthName(Number(month.month.slice(5)) - 1)} {month.month.slice(0, 4)}
          {isForecast && <TrText style={WT.note}>{`  ${wt('ml.mon.fc')}`}</TrText>}
        </TrText>
        <TrText style={WT.bodyB}>{money(total, 'whole')}</TrText>
      </View>
      {costs[largest] !== 0 && (
        <View style={styles.line}>
          <Dot color={categoryColor(data, largest)} />
          <TrText style={[WT.note, styles.name]}>
            {`${wt('ml.mon.c.big')}: ${categoryName(data, largest)} ${money(costs[largest], 'whole')}`}
          </TrText>
        </View>
      )}
      <TrText style={WT.note}>
        {`${wt('ml.mon.c.cum')}: ${money(cum, 'whole')}`}
        {budget > 0 && <TrText style={isOver && styles.over}>{` · ${percentText((cum / budget) * 100)}`}</TrText>}
      </TrText>
      {isOver && <Tag tone="bad" text={wt('ml.mon.over')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  chart: { minHeight: CHART_HEIGHT },
  row: { gap: 3, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  over: { color: W.red },
});
