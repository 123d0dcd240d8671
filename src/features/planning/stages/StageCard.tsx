import { Pressable, StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { hoursText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { ProgBar } from '@/kit/ProgBar';
import { Tag } from '@/kit/Tag';
import { CONTROL, W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { isColor } from './form';
import type { Stage, StageFigures, StageOverview } from './records';

type Props = {
  figures: StageFigures;
  /** Missing for what has no stage, and for the whole project: they have a title. */
  stage?: Stage;
  title?: string;
  sub?: string;
  why?: StageOverview['none']['why'];
  onParts?: () => void;
  onEdit?: () => void;
};

const datesOf = ({ start, end }: Stage) =>
  start || end ? [start, end].map(day => fmtD(day) || '—').join(' – ') : wt('asm.no_dates');

export function StageCard({ figures, stage, title, sub, why, onParts, onEdit }: Props) {
  const { n, kg, pct: done, h } = figures;
  return (
    <Panel style={!stage && styles.sum} bodyStyle={styles.body}>
      <View style={styles.top}>
        <Pressable
          role={onParts && 'button'}
          accessibilityHint={onParts && wt('asm.row_hint')}
          disabled={!onParts}
          onPress={onParts}
          style={({ pressed }) => [styles.head, pressed && styles.pressed]}
        >
          <View style={styles.title}>
            {stage && <ColorMark color={stage.color} />}
            <TrText style={[WT.h2, styles.name]}>{stage ? dotted(stage.code, stage.name) : title}</TrText>
          </View>
          <View style={[styles.title, !stage && !sub && styles.none]}>
            {!!stage?.status && (
              <Tag text={wt(`asm.st_${stage.status}`)} tone={stage.status === 'late' ? 'bad' : stage.status} />
            )}
            <TrText style={WT.note}>{stage ? datesOf(stage) : sub}</TrText>
          </View>
        </Pressable>
        {onEdit && (
          <Button icon="edit" a11y={`${wt('asm.edit')}: ${stage?.code}`} onPress={onEdit} style={styles.edit} />
        )}
      </View>
      <ProgBar pct={toNumber(done)} text={percentText(done, 1)} behind={stage?.status === 'late'} />
      <TrText style={WT.text}>
        {dotted(wt('asm.n_parts', { n: numberText(toNumber(n)) }), `${numberText(toNumber(kg))} kg`)}
      </TrText>
      <Hours {...figures} />
      {why && toNumber(h) > 0 && (
        <TrText style={WT.note}>
          {wt('asm.none_why', {
            a: hoursText(why.part),
            b: hoursText(why.other),
            c: hoursText(why.wait),
            d: hoursText(why.rest),
          })}
        </TrText>
      )}
    </Panel>
  );
}

function Hours({ pct, h, h_shop, h_site, h_all, plan, hpt, plan_hpt }: StageFigures) {
  const left = toNumber(plan) - toNumber(h);
  const hours = hoursText(Math.abs(left));
  const spared = toNumber(pct) >= 100 && left > 0 && t('Plandan {h} saat az', { h: hours });
  const part = (key: string, hours: unknown) => !!toNumber(hours) && wt(key, { h: hoursText(hours) });
  const perTonne = dotted(
    isSet(hpt) && numberText(hpt),
    isSet(plan_hpt) && wt('asm.plan_hpt', { h: numberText(plan_hpt) }),
  );
  const areas = dotted(part('asm.shop_h', h_shop), part('asm.site_h', h_site), part('asm.erp_both', h_all));
  return (
    <View>
      <TrText style={WT.text}>
        {dotted(`${wt('asm.c_hours')} ${hoursText(h)}`, !!toNumber(plan) && `${wt('asm.c_plan_h')} ${hoursText(plan)}`)}
      </TrText>
      {!!toNumber(plan) && !!toNumber(h) && (
        <TrText style={[WT.note, left < 0 && styles.over]}>
          {spared || wt(left < 0 ? 'asm.over' : 'asm.left', { h: hours })}
        </TrText>
      )}
      {!!areas && <TrText style={WT.note}>{areas}</TrText>}
      {!!perTonne && <TrText style={WT.note}>{`${wt('asm.c_hpt')} ${perTonne}`}</TrText>}
    </View>
  );
}

/** A stage's colour; the brand's where there is none. */
export const ColorMark = ({ color }: { color: string | null }) => (
  <View style={[styles.mark, { backgroundColor: isColor(color ?? '') ? (color ?? '') : W.indT }]} />
);

const styles = StyleSheet.create({
  sum: { backgroundColor: W.quiet },
  body: { gap: 6 },
  top: { flexDirection: 'row', gap: 8 },
  head: { flex: 1, minHeight: CONTROL, justifyContent: 'center', gap: 4, borderRadius: W.r.ctl },
  pressed: { backgroundColor: W.press },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  none: { display: 'none' },
  edit: { alignSelf: 'flex-start' },
  over: { color: W.red },
  mark: { width: 14, height: 14, borderRadius: W.r.tag },
});
