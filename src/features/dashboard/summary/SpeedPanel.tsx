import { StyleSheet, View } from 'react-native';
import { speedText, unitText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { percentText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import type { OutputRow } from '@/features/dashboard/summaryRecords';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { areaName } from '../sections/areas';
import { AREA_COLORS } from './rules';

type Props = {
  context: SummaryContext;
  areas: Area[];
  onSettings?: () => void;
};

/** What an hour of work brings, beside what was planned. */
export function SpeedPanel({ context: { overview, summary }, areas, onSettings }: Props) {
  const { speed } = summary;
  if (!speed) return null;
  const hasNames = areas.length > 1;
  return (
    <Panel
      title={hasNames ? wt('hg.ov_speed_t') : wt(`hg.ov_speed_t_${areas[0]}`)}
      lead={wt('hg.ov_speed_lead')}
      extra={
        <>
          {speed.can_cfg && overview.speed && onSettings && (
            <Button sm icon="gear" title={wt('ov.sp.cfg')} onPress={onSettings} />
          )}
          {overview.speed?.href && <MoreLink title={wt('ov.s.more')} href={overview.speed.href} />}
        </>
      }
      bodyStyle={styles.body}
    >
      {areas.map(area => (
        <View key={area} style={styles.area}>
          {hasNames && <TrText style={WT.bodyB}>{areaName(area)}</TrText>}
          {speed[area].length ? (
            speed[area].map((row, i) => <SpeedRow key={i} row={row} color={AREA_COLORS[area]} />)
          ) : (
            <TrText style={WT.note}>{wt('ov.s.none')}</TrText>
          )}
        </View>
      ))}
    </Panel>
  );
}

/** The bar is full at this share of the plan. */
const FULL = 1.25;

const percentOf = (ratio: number) => `${(Math.min(ratio, FULL) / FULL) * 100}%` as const;

function SpeedRow({ row: { name, unit, real, plan }, color }: { row: OutputRow; color: string }) {
  const ratio = real != null && plan ? real / plan : null;
  const value = real == null ? '—' : `${speedText(real, unit)} ${wt('ov.s.per_h', { u: unitText(unit) })}`;
  return (
    <View style={styles.row}>
      <TrText style={WT.body}>{name}</TrText>
      <View style={styles.track}>
        <View style={[styles.fill, { width: percentOf(ratio ?? 0), backgroundColor: color }]} />
        {!!plan && <View style={styles.tick} />}
      </View>
      <TrText style={WT.text}>
        <TrText style={styles.bold}>{value}</TrText>
        {`  ${plan ? wt('hg.ov_sp_plan', { v: speedText(plan, unit) }) : wt('hg.ov_sp_noplan')}`}
        {ratio !== null && <Difference percent={Math.round((ratio - 1) * 100)} />}
      </TrText>
    </View>
  );
}

const Difference = ({ percent }: { percent: number }) => (
  <>
    {' · '}
    <TrText style={[styles.bold, { color: percent < 0 ? W.red : W.ok }]}>
      {percent > 0 ? '+' : percent < 0 ? '−' : ''}
      {percentText(Math.abs(percent))}
    </TrText>
  </>
);

const styles = StyleSheet.create({
  bold: { fontFamily: F.sb },
  body: { gap: 18 },
  area: { gap: 12 },
  row: { gap: 4 },
  track: { height: 10, overflow: 'hidden', borderRadius: 3, backgroundColor: W.ln2 },
  fill: { height: 10 },
  // The plan. Its dark edges show it on the empty track too.
  tick: {
    position: 'absolute',
    left: percentOf(1),
    width: 4,
    height: 10,
    marginLeft: -2,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: W.mut,
    backgroundColor: '#FFFFFF',
  },
});
