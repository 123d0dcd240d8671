import { Pressable, StyleSheet, View } from 'react-native';
import { percentText, speedText, unitText } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { SummaryContext } from '@/features/dashboard/model';
import type { OutputRow } from '@/features/dashboard/summaryRecords';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F, S } from '@/ui/theme';
import { HG_AC } from './rules';

type Props = {
  context: SummaryContext;
  areas: Area[];
  /** Opens the settings. */
  onCfg?: () => void;
};

/** What an hour of work brings, beside what was planned. */
export function HgSpeed({ context: { overview, summary }, areas, onCfg }: Props) {
  const { speed } = summary;
  if (!speed) return null;
  const hasNames = areas.length > 1;
  return (
    <Panel
      title={hasNames ? wt('hg.ov_speed_t') : wt(`hg.ov_speed_t_${areas[0]}`)}
      lead={wt('hg.ov_speed_lead')}
      extra={
        <>
          {speed.can_cfg && overview.speed && onCfg && (
            <Pressable role="button" onPress={onCfg} style={({ pressed }) => [styles.cfg, pressed && styles.pressed]}>
              <TrText style={[WT.link, styles.bold]}>{wt('ov.sp.cfg')}</TrText>
            </Pressable>
          )}
          {overview.speed?.href && <MoreLink title={wt('ov.s.more')} href={overview.speed.href} />}
        </>
      }
      bodyStyle={styles.body}
    >
      {areas.map(area => (
        <View key={area} style={styles.area}>
          {hasNames && <TrText style={[WT.bodyB, { color: HG_AC[area] }]}>{wt(`ov.area.${area}`)}</TrText>}
          {speed[area].length ? (
            speed[area].map((row, i) => <SpeedRow key={i} row={row} color={HG_AC[area]} />)
          ) : (
            <TrText style={WT.r}>{wt('ov.s.none')}</TrText>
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
  const value = real == null ? '–' : `${speedText(real, unit)} ${wt('ov.s.per_h', { u: unitText(unit) })}`;
  return (
    <View style={styles.row}>
      <TrText style={WT.body}>{name}</TrText>
      <View style={styles.track}>
        <View style={[styles.fill, { width: percentOf(ratio ?? 0), backgroundColor: color }]} />
        {!!plan && <View style={styles.tick} />}
      </View>
      <TrText style={WT.sm}>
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
  cfg: { minHeight: S.touch, justifyContent: 'center', marginVertical: -S.sm },
  pressed: { opacity: 0.6 },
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
