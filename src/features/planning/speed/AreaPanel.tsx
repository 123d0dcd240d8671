import { StyleSheet } from 'react-native';
import { asNumber, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { Svg } from '@/shared/charts/native';
import { spark } from '@/shared/charts/spark';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { SpeedRecord } from './records';
import type { SpeedSeries } from './series';
import { areaName, ofTarget, targetOf, targetText, tonnesOf } from './words';

type Props = { area: Area; record: SpeedRecord; series: SpeedSeries | null };

/** What an hour of work brings in an area, against its target. */
export function AreaPanel({ area, record, series }: Props) {
  const { kg_h, kg, hours, erp_h, unsplit, nohrs_kg } = record.areas[area];
  const speed = asNumber(kg_h);
  const target = targetOf(record, area);
  const isBehind = speed !== null && target !== null && speed < target;
  const unit = wt('sp.kgh');
  const average = series?.areas[area].cum.slice(-12) ?? [];
  const curve = average.some(value => value !== null) && <Svg width={120} svg={spark(average, SPARK(target))} />;
  const notes = [
    toNumber(unsplit) > 0 && wt('sp.unsplit', { h: numberText(unsplit, 1) }),
    speed !== null && toNumber(nohrs_kg) >= 1 && wt('sp.nohrs_area', { t: tonnesOf(nohrs_kg) }),
  ];
  return (
    <Panel compactHeader title={areaName(area)} extra={curve} style={[styles.panel, { borderLeftColor: W.area[area] }]}>
      <TrText style={[styles.unit, speed === null && { color: W.mut }]}>
        <TrText style={[styles.speed, isBehind && styles.behind]}>{numberText(speed, 1)}</TrText>{' '}
        {dotted(unit, speed === null && wt('sp.no_hours'))}
      </TrText>
      <TrText style={WT.text}>
        {dotted(
          wt('sp.kg_done', { t: tonnesOf(kg), h: numberText(hours, 1) }),
          toNumber(erp_h) > 0.01 && wt('sp.erp_in', { h: numberText(erp_h, 1) }),
        )}
      </TrText>
      {target !== null && (
        <TrText style={[WT.text, isBehind && styles.behind]}>
          {dotted(targetText(record, target, unit), speed !== null && target !== 0 && ofTarget(speed, target))}
        </TrText>
      )}
      {notes.map(
        (note, i) =>
          !!note && (
            <TrText key={i} style={WT.note}>
              {note}
            </TrText>
          ),
      )}
    </Panel>
  );
}

const SPARK = (target: number | null) => ({ width: 120, height: 32, target });

const styles = StyleSheet.create({
  panel: { borderLeftWidth: 5 },
  unit: face(F.r, 15, 34, W.ink),
  speed: face(F.cb, 30, 34, W.indT, true),
  behind: { color: W.red },
});
