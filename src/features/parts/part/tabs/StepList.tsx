import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD, fmtDT } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { percentText } from '@/core/written';
import { ProgBar } from '@/kit/ProgBar';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { isFinished } from '../facts';
import { usePart } from '../host';
import { Dot } from '../kit';
import type { PartStep, StepValue } from '../records';
import { nameIn, PART_PHASES } from '../tables';

/** Top steps with their sub-steps, under the names of their phases. */
export function StepList({ steps, hasPhases }: { steps: readonly PartStep[]; hasPhases?: boolean }) {
  const { derived } = usePart();
  if (!steps.length) return <TrText style={WT.note}>{t('Bu bölümde iş adımı yok.')}</TrText>;
  return (
    <View style={styles.list}>
      {steps.map((step, i) => (
        <Fragment key={step.key}>
          {hasPhases && (!i || step.phase !== steps[i - 1]?.phase) && <PhaseName phase={step.phase} isFirst={!i} />}
          <StepRow step={step} />
          {derived.subsOf(step.key).map(sub => (
            <StepRow key={sub.key} step={sub} isSub />
          ))}
        </Fragment>
      ))}
    </View>
  );
}

const PhaseName = ({ phase, isFirst }: { phase: PartStep['phase']; isFirst: boolean }) => (
  <TrText accessibilityRole="header" style={[WT.h3, !isFirst && styles.later]}>
    {nameIn(PART_PHASES, phase)}
  </TrText>
);

export function StepRow({ step, isSub }: { step: PartStep; isSub?: boolean }) {
  const { data: detail, derived } = usePart();
  const pct = isSub ? derived.ownPct(step.key) : derived.stepPct(step.key);
  const isDone = isFinished(pct);
  const caption = lastChange(detail.pct[step.key] ?? {}, pct);
  return (
    <View style={[styles.step, isSub && styles.sub]}>
      <View style={styles.line}>
        <Dot color={step.color} />
        <TrText numberOfLines={2} style={[isSub ? WT.text : WT.bodyB, styles.name]}>
          {step.name}
        </TrText>
        <TrText style={[WT.bodyB, isDone && styles.done]}>{percentText(pct)}</TrText>
      </View>
      <View style={isSub && styles.thin}>
        <ProgBar pct={pct} />
      </View>
      {!!caption && <TrText style={WT.note}>{caption}</TrText>}
    </View>
  );
}

function lastChange({ done_at, updated_at, updated_by }: StepValue, pct: number): string {
  if (done_at && isFinished(pct)) return dotted(t('{date} bitti', { date: fmtD(done_at) }), updated_by);
  return updated_at && pct > 0 ? dotted(fmtDT(updated_at), updated_by) : '';
}

const styles = StyleSheet.create({
  list: { gap: 12 },
  later: { marginTop: 6 },
  step: { gap: 5 },
  sub: { paddingLeft: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  done: { color: W.ok },
  thin: { height: 4, borderRadius: 2, overflow: 'hidden' },
});
