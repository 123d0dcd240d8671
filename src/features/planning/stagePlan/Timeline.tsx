import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { daysBetween, fmtD, isoWeekOf, today, weekText } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { drawnColor, idOf } from './form';
import type { PlannedStage } from './plan';
import { type StageBar, stageTimeline, type Timeline as TimelineOf } from './timeline';

type Props = {
  stages: readonly PlannedStage[];
  canWrite: boolean;
  onOpen: (stage: PlannedStage) => void;
  onAdd: () => void;
  onCreateMissing: () => Promise<void>;
};

/** When each stage runs and how far it is, one below the other. */
export function Timeline({ stages, canWrite, onOpen, onAdd, onCreateMissing }: Props) {
  const timeline = stageTimeline(stages, today());
  return (
    <Panel title={t('Zaman Çizelgesi')}>
      {canWrite && (
        <Row>
          <Button kind="pri" title={t('+ Aşama')} onPress={onAdd} />
          <Button title={t('Eksikleri Oluştur')} onPress={onCreateMissing} />
        </Row>
      )}
      {timeline ? (
        <View style={styles.chart}>
          <Scale {...timeline} />
          {timeline.bars.map(bar => (
            <StageRow key={idOf(bar.stage.row)} {...bar} {...timeline} onPress={canWrite ? onOpen : undefined} />
          ))}
          {timeline.bars.length > FEW && <Scale {...timeline} />}
        </View>
      ) : (
        <EmptyText>
          {canWrite
            ? t(
                'Tarihli aşama yok. "+ Aşama" ile ekleyin veya "Eksikleri Oluştur" ile parçalara atanmış aşamaları otomatik oluşturun.',
              )
            : t('Tarihli aşama yok.')}
        </EmptyText>
      )}
      <TrText style={WT.note}>
        {t(
          'Çubuğun dolu kısmı o aşamanın gerçekleşen ilerlemesidir. Tarih girilmemiş aşamalar çizelgede görünmez — işçi ihtiyacı da hesaplanamaz.',
        )}
      </TrText>
    </Panel>
  );
}

/** Below more of them the scale stands a second time: the first one is out of view. */
const FEW = 6;

/** Some of its weeks, and today. */
function Scale({ ticks, now }: TimelineOf) {
  const hasYears = daysBetween(ticks[0]?.day ?? '', ticks.at(-1)?.day ?? '') > 350;
  return (
    <>
      <View style={[styles.scale, hasYears && styles.withYears]}>
        {ticks.map(({ day, left }) => {
          const { yr, kw } = isoWeekOf(day);
          return (
            <Label key={day} left={left}>
              <TrText style={WT.cap}>{weekText(kw)}</TrText>
              {hasYears && <TrText style={WT.cap}>{yr}</TrText>}
            </Label>
          );
        })}
      </View>
      {now !== null && (
        <View style={styles.scale}>
          <Label left={now}>
            <TrText style={[WT.cap, styles.today]}>{t('Bugün')}</TrText>
          </Label>
        </View>
      )}
    </>
  );
}

/** At an end it stays within the chart. */
function Label({ left, children }: { left: number; children: ReactNode }) {
  const side = left < 15 ? 'start' : left > 70 ? 'end' : 'middle';
  return <View style={[styles.label, { left: `${left}%` }, SIDES[side]]}>{children}</View>;
}

type RowProps = StageBar & TimelineOf & { onPress?: (stage: PlannedStage) => void };

function StageRow({ stage, left, width, ticks, now, onPress }: RowProps) {
  const { code, row, kg } = stage;
  const color = drawnColor(row.color);
  const pct = percentText(stage.pct);
  const days = `${fmtD(row.start_date)} – ${fmtD(row.end_date)}`;
  return (
    <Pressable
      role="button"
      aria-label={dotted(code, row.name, fmtD(row.start_date), fmtD(row.end_date), percentText(stage.pct))}
      disabled={!onPress}
      onPress={() => onPress?.(stage)}
      style={({ pressed }) => [styles.stage, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <TrText style={[WT.text, styles.name]}>
          <TrText style={styles.code}>{code}</TrText> {row.name}
        </TrText>
        <TrText style={WT.bodyB}>{pct}</TrText>
      </View>
      <View style={styles.track}>
        {ticks.map(tick => (
          <View key={tick.day} style={[styles.tick, { left: `${tick.left}%` }]} />
        ))}
        <View style={[styles.bar, { left: `${left}%`, width: `${width}%`, borderColor: color }]}>
          <View style={[StyleSheet.absoluteFill, styles.planned, { backgroundColor: color }]} />
          <View
            style={{ height: '100%', width: `${Math.min(100, Math.max(0, stage.pct))}%`, backgroundColor: color }}
          />
        </View>
        {now !== null && <View style={[styles.now, { left: `${now}%` }]} />}
      </View>
      <View style={styles.line}>
        <TrText style={[WT.cap, styles.name]}>{days}</TrText>
        <TrText style={WT.cap}>{numberText(kg)} kg</TrText>
      </View>
    </Pressable>
  );
}

const LABEL = 100;

const styles = StyleSheet.create({
  chart: { marginVertical: 12 },
  scale: { height: 18 * letterScale() },
  withYears: { height: 36 * letterScale() },
  label: { position: 'absolute', width: LABEL * letterScale() },
  today: { fontFamily: F.sb, color: W.red },
  stage: { minHeight: 44, gap: 2, paddingVertical: 6, borderTopWidth: 1, borderTopColor: W.ln2 },
  pressed: { backgroundColor: W.press },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  name: { flex: 1 },
  code: { fontFamily: F.b, color: W.indT },
  track: { height: 18, backgroundColor: W.quiet },
  tick: { position: 'absolute', top: 0, bottom: 0, width: 1, backgroundColor: W.ln },
  bar: { position: 'absolute', height: '100%', overflow: 'hidden', borderWidth: 1, borderRadius: 3 },
  planned: { opacity: 0.25 },
  now: { position: 'absolute', top: -2, bottom: -2, width: 2, marginLeft: -1, backgroundColor: W.red },
});

/** Where a label stands to its day. */
const SIDES = {
  start: {},
  middle: { marginLeft: (-LABEL / 2) * letterScale(), alignItems: 'center' },
  end: { marginLeft: -LABEL * letterScale(), alignItems: 'flex-end' },
} as const;
