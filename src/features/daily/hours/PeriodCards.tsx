import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { SegLine } from '@/kit/ProgBar';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { type Group, type HourPeriod, hourTotal, isLong, latestPeriods, visibleHourYears } from './periods';
import { diffColor, diffText, GROUP_COLORS, groupText } from './texts';

type Props = {
  periods: readonly HourPeriod[];
  groups: readonly Group[];
  /** The Monday of the current week. */
  monday: string;
};

/** The hours of each period, the latest first, with their totals. */
export function PeriodCards({ periods, groups, monday }: Props) {
  const [showsAll, setShowsAll] = useState(false);
  const years = visibleHourYears(periods, showsAll, monday);
  const hasYears = new Set(periods.map(({ year }) => year)).size > 1;
  const hidden = periods.length - latestPeriods(periods, monday).length;
  return (
    <Panel flush title={wt('hg.hs_table')} lead={wt('hg.hs_newest')}>
      {isLong(periods) && showsAll && (
        <Button style={styles.more} title={wt('hg.hs_back12')} onPress={() => setShowsAll(false)} />
      )}
      {years.map(({ year, values, visible, complete }) => (
        <View key={year}>
          {hasYears && (
            <TrText role="heading" style={[WT.h3, styles.year]}>
              {year}
            </TrText>
          )}
          {visible.map(period => (
            <HourCard key={period.key} title={period.label} periods={[period]} groups={groups} />
          ))}
          {hasYears && complete && (
            <HourCard isTotal title={wt('hg.hs_year_total', { y: year })} periods={values} groups={groups} />
          )}
        </View>
      ))}
      {isLong(periods) && !showsAll && (
        <Button style={styles.more} title={wt('hg.hs_show_all', { n: hidden })} onPress={() => setShowsAll(true)} />
      )}
      <HourCard isTotal title={wt('hg.hs_all_total')} periods={periods} groups={groups} />
    </Panel>
  );
}

type CardProps = { title: string; periods: readonly HourPeriod[]; groups: readonly Group[]; isTotal?: boolean };

function HourCard({ title, periods, groups, isTotal }: CardProps) {
  return (
    <View style={[styles.card, isTotal && styles.total]}>
      <View style={styles.line}>
        <TrText style={[WT.bodyB, styles.name]}>{title}</TrText>
        {['hg.hs_plan_c', 'hg.hs_real_c', 'hg.hs_diff_c'].map(key => (
          <TrText key={key} style={[WT.cap, styles.figure]}>
            {wt(key)}
          </TrText>
        ))}
      </View>
      {groups.map(group => {
        const [plan, real] = [hourTotal(periods, group, 'plan'), hourTotal(periods, group, 'real')];
        const text = (hours: number) => (plan || real || isTotal ? numberText(hours) : '—');
        return (
          <View key={group} style={styles.line}>
            <View style={[styles.name, styles.group]}>
              <SegLine color={GROUP_COLORS[group]} w={8} h={14} />
              <TrText style={[WT.cond, styles.word]}>{groupText(group)}</TrText>
            </View>
            <TrText style={[WT.text, styles.figure]}>{text(plan)}</TrText>
            <TrText style={[WT.text, styles.figure]}>{text(real)}</TrText>
            <TrText style={[WT.text, styles.figure, styles.diff, { color: diffColor(real, plan) }]}>
              {diffText(real, plan)}
            </TrText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  more: { margin: 12 },
  year: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 4 },
  card: { gap: 4, paddingHorizontal: 16, paddingVertical: 10, borderTopWidth: 1, borderColor: W.ln2 },
  total: { backgroundColor: W.quiet },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  name: { flex: 3 },
  group: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  word: { flexShrink: 1 },
  figure: { flex: 2, textAlign: 'right' },
  diff: { fontFamily: F.sb },
});
