import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { Legend, Measure, NoChart, Svg } from '@/shared/charts/native';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { areaText } from '../timesheet/texts';
import { chartSvg } from './chartSvg';
import { type HourPeriod, hourValue, periodTitle } from './periods';
import { GROUP_COLORS, planText } from './texts';

type Props = {
  periods: readonly HourPeriod[];
  areas: readonly Area[];
  /** Of this week. */
  monday: string;
};

/** Booked and planned hours by period, and one of the periods in words. */
export function HoursChart({ periods, areas, monday }: Props) {
  const [chosen, setChosen] = useState('');
  const { fontScale } = useWindowDimensions();
  // The plan may go on for weeks in which nobody can have booked anything.
  const current = periods.findLast(({ mon }) => mon <= monday) ?? periods.at(-1);
  const period = periods.find(({ key }) => key === chosen) ?? current;
  if (!period) return <NoChart>{wt('hg.hs_no_data')}</NoChart>;
  return (
    <View style={styles.chart}>
      <Measure style={styles.drawing}>
        {width => <Svg svg={chartSvg({ periods, areas, width: Math.max(240, width), fontScale })} width={width} />}
      </Measure>
      <Legend
        items={[
          ...areas.map(area => ({
            name: wt('hg.hs_real_a', { a: areaText(area) }),
            color: GROUP_COLORS[area],
            box: true,
          })),
          { name: wt('hg.hs_plan'), color: 'ink', dash: false },
        ]}
      />
      <Select
        placeholder={wt('hg.hs_chart_l')}
        value={period.key}
        options={periods.map(each => [each.key, periodTitle(each)])}
        onChange={setChosen}
      />
      <View>
        {areas.map(area => (
          <TrText key={area} style={WT.text}>
            {inWords(period, area)}
          </TrText>
        ))}
      </View>
    </View>
  );
}

function inWords(period: HourPeriod, area: Area): string {
  const [real, plan] = [hourValue(period, area, 'real'), hourValue(period, area, 'plan')];
  const diff = Math.round(real - plan);
  return dotted(
    `${areaText(area)}: ${numberText(real)} ${wt('hg.pj_hs')}`,
    planText(plan),
    wt(diff > 0 ? 'hg.hs_more' : diff < 0 ? 'hg.hs_less' : 'hg.hs_equal', { h: numberText(Math.abs(diff)) }),
    real > 0 && !plan && wt('hg.hs_no_plan'),
  );
}

const styles = StyleSheet.create({
  chart: { gap: 10 },
  drawing: { alignSelf: 'center', width: '100%', maxWidth: 610 },
});
