import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { SegLine } from '@/kit/ProgBar';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { areaText, unitName } from '../timesheet/texts';
import type { HoursNorm, HoursSummaryData } from './records';
import { GROUP_COLORS } from './texts';

const AREAS: Area[] = ['shop', 'site'];

/** Where the planned hours come from, folded away. */
export function HowPlanned({ data }: { data: HoursSummaryData }) {
  const [isOpen, setOpen] = useState(false);
  const { norms, plan, weeks_n, per_week } = data;
  const period = (area: Area) => data.dates?.[area]?.map(fmtD).join(' – ') || wt('hg.hs_no_dates_s');
  return (
    <Panel flush>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.toggle, pressed && styles.pressed]}
      >
        <TrText style={[WT.text, styles.title]}>{wt('hg.hs_how', { a: period('shop'), b: period('site') })}</TrText>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={16} />
      </Pressable>
      {isOpen && (
        <View style={styles.body}>
          {norms.map(norm => (
            <Norm key={norm.key} norm={norm} />
          ))}
          <View>
            <TrText style={WT.bodyB}>{wt('hg.pj_total')}</TrText>
            {AREAS.map(area => (
              <Line key={area} area={area}>
                {`${numberText(plan[area])} · ${wt('hg.hs_weeks', { n: toNumber(weeks_n?.[area]), h: numberText(toNumber(per_week?.[area])) })}`}
              </Line>
            ))}
          </View>
          <TrText style={WT.note}>{wt('hg.hs_how_note')}</TrText>
        </View>
      )}
    </Panel>
  );
}

function Norm({ norm }: { norm: HoursNorm }) {
  const unit = unitName(norm.unit ?? '');
  const quantity = toNumber(norm.qty);

  function rateText(area: Area) {
    const rate = toNumber(norm[`rate_${area}`]);
    if (!rate) return wt('hg.hs_no_norm');
    // A staircase takes days.
    const text = numberText(rate, rate < 1 ? 2 : 1);
    return `${wt(`hg.hs_rate_${area}`)}: ${text} ${unit}/${wt('hg.pj_hs')}`;
  }

  return (
    <View>
      <TrText style={WT.bodyB}>{norm.name}</TrText>
      <TrText style={WT.text}>{`${wt('hg.hs_qty')}: ${numberText(quantity, quantity % 1 ? 1 : 0)} ${unit}`}</TrText>
      {AREAS.map(area => (
        <Line key={area} area={area}>
          {`${rateText(area)} · ${wt(`hg.hs_plan_${area}`)}: ${numberText(norm[`plan_${area}`])}`}
        </Line>
      ))}
    </View>
  );
}

const Line = ({ area, children }: { area: Area; children: string }) => (
  <View style={styles.line}>
    <View style={styles.mark}>
      <SegLine color={GROUP_COLORS[area]} w={8} h={14} />
    </View>
    <TrText style={[WT.text, styles.text]}>
      <TrText style={styles.area}>{`${areaText(area)}: `}</TrText>
      {children}
    </TrText>
  </View>
);

const styles = StyleSheet.create({
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: CONTROL,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  pressed: { backgroundColor: W.press },
  title: { flex: 1 },
  body: { gap: 12, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 14 },
  line: { flexDirection: 'row', gap: 6 },
  mark: { height: WT.text.lineHeight, justifyContent: 'center' },
  text: { flex: 1 },
  area: { fontFamily: F.sb },
});
