import { memo, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { W, WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { stepName } from '@/steel/names';
import type { SteelStage } from '@/steel/records';
import type { TrackingUnit } from '@/steel/units';
import { TrText } from '@/ui/TrText';
import { stageTitle } from '../filter';
import { UnitRow } from '../UnitRow';
import { inWeekOrder, type Line } from './inWeekOrder';
import { WeekSummary } from './WeekSummary';

type Props = {
  base: SteelBase;
  units: readonly TrackingUnit[];
  start: string;
  onStart: (monday: string) => void;
  /** Stays the same function. */
  onPress: (unit: TrackingUnit) => void;
};

/** What is to do next, by stage, under the figures of three weeks. */
export const WeekTab = memo(function WeekTab({ base, units, start, onStart, onPress }: Props) {
  const lines = useMemo(() => inWeekOrder(units), [units]);
  const stages = useMemo(() => new Map(base.stages.map(stage => [String(stage.code), stage])), [base.stages]);
  const draw = useCallback(
    (line: Line) =>
      'parts' in line ? (
        <StageHead key={`stage ${line.stage}`} {...line} record={stages.get(line.stage)} />
      ) : (
        <UnitRow key={line.key} unit={line} facts={stateOf(line)} isFull onPress={onPress} />
      ),
    [stages, onPress],
  );
  if (!units.length)
    return (
      <EmptyList
        none={t('Henüz parça yok.')}
        noMatch={t('Bu süzgeçle parça yok.')}
        done={null}
        hasAny={base.units.length > 0}
      />
    );
  return (
    <>
      <WeekSummary base={base} units={units} start={start} onStart={onStart} />
      <LongRows rows={lines} draw={draw} />
    </>
  );
});

const stateOf = ({ done, next, total, pend }: TrackingUnit) =>
  dotted(
    done ? t('Bitti') : next ? (total > 0 ? stepName(next) : t('Başlamadı')) : '—',
    pend && t('plan bitiş {d}', { d: fmtD(pend) }),
  );

type HeadProps = { stage: string; parts: readonly TrackingUnit[]; record?: SteelStage };

function StageHead({ stage, parts, record }: HeadProps) {
  const { name, start_date: a, end_date: b } = record ?? {};
  return (
    <View style={styles.stage}>
      <TrText role="heading" style={WT.bodyB}>
        {dotted(stageTitle(stage), name)}
      </TrText>
      <TrText style={WT.note}>
        {dotted(
          (a || b) && t('Plan {a} – {b}', { a: fmtD(a), b: fmtD(b) }),
          t('{d}/{n} bitti', { d: parts.filter(({ done }) => done).length, n: parts.length }),
        )}
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { paddingHorizontal: 12, paddingVertical: 10, backgroundColor: W.quiet },
});
