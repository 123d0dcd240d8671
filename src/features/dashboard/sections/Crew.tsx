import { StyleSheet, View } from 'react-native';
import type { Figure } from '@/core/data/reader';
import { toNumber } from '@/core/figures';
import { hoursText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { ThisWeek } from '@/features/dashboard/records';
import { SegLine } from '@/kit/ProgBar';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { areaName, areaOrder } from './areas';

const isPlanned = (area?: { plan?: Figure }) => toNumber(area?.plan) > 0;

/** The people of each area this week, against plan, and where the plan comes from. */
export function Crew({ crew, focus }: { crew: NonNullable<ThisWeek['crew']>; focus: string }) {
  return (
    <View style={styles.crew}>
      {areaOrder(focus).map(area => {
        const { actual, plan, hours } = crew[area] ?? {};
        const hasPlan = isPlanned(crew[area]);
        return (
          <View key={area} style={styles.area}>
            <SegLine color={W.area[area]} />
            <View style={styles.texts}>
              <TrText style={WT.body}>
                {areaName(area)}{' '}
                <TrText style={[styles.figure, hasPlan && toNumber(actual) < toNumber(plan) && styles.short]}>
                  {numberText(actual)}
                </TrText>
                {hasPlan && `  / ${numberText(plan)}`} {wt('ov.w.ppl')}
              </TrText>
              <TrText style={WT.note}>{wt('ov.w.crew_h', { h: hoursText(hours) })}</TrText>
            </View>
          </View>
        );
      })}
      {(isPlanned(crew.shop) || isPlanned(crew.site)) && (
        <TrText style={WT.cap}>{planSource(crew.shop?.plan_src, crew.site?.plan_src)}</TrText>
      )}
    </View>
  );
}

function planSource(shop?: string, site?: string) {
  if (shop !== site) return wt('ov.w.mixed', { a: wt(`ov.w.src_${shop}`), b: wt(`ov.w.src_${site}`) });
  return shop === 'setup' ? wt('ov.w.plan_setup') : wt('ov.w.plan_stages');
}

const styles = StyleSheet.create({
  crew: { gap: 10 },
  area: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1 },
  figure: face(F.cb, 18, 22, W.ink, true),
  short: { color: W.red },
});
