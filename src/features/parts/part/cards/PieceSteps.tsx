import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { percentText } from '@/core/written';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import type { WorkStepDetail } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { isFinished } from '../facts';
import { PART_PIECE_VALUES } from '../tables';
import type { PieceFacts } from './pieces';

type Props = {
  piece: number;
  facts: PieceFacts;
  /** The areas where the user may record. */
  editable: readonly string[];
  disabled: boolean;
  onChange: (step: WorkStepDetail, pct: number) => Promise<void>;
};

/** The steps of one piece. */
export const PieceSteps = ({ piece, facts, editable, onChange, disabled }: Props) => (
  <View style={[styles.steps, styles.inset]}>
    {['shop', 'site'].map(area => {
      const steps = facts.stepsIn(area);
      if (!steps.length) return null;
      return (
        <View key={area} style={styles.steps}>
          <TrText accessibilityRole="header" style={WT.h3}>
            {wt(`part.pcs_${area}`) || area}
          </TrText>
          {steps.map(step => (
            <StepValue
              key={step.key}
              name={step.name}
              pct={facts.value(step.key, piece)}
              disabled={disabled}
              onChange={editable.includes(area) ? pct => onChange(step, pct) : undefined}
            />
          ))}
        </View>
      );
    })}
  </View>
);

type ValueProps = { name: string; pct: number; disabled: boolean; onChange?: (pct: number) => Promise<void> };

function StepValue({ name, pct, disabled, onChange }: ValueProps) {
  /** Shows under the thumb while it is being saved. */
  const [chosen, setChosen] = useState<number>();

  async function choose(value: number) {
    setChosen(value);
    await onChange?.(value);
    setChosen(undefined);
  }

  return (
    <View style={styles.step}>
      <View style={styles.line}>
        <TrText style={[WT.text, styles.name]}>{name}</TrText>
        <TrText style={[WT.bodyB, isFinished(pct) && styles.done]}>{percentText(pct)}</TrText>
      </View>
      {onChange && (
        <SegTabs
          sm
          full
          hint={name}
          options={PART_PIECE_VALUES.map(value => [value, String(value)])}
          value={chosen ?? PART_PIECE_VALUES.find(value => Math.abs(value - pct) < 0.01)}
          onChange={choose}
          disabled={disabled}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { gap: 12 },
  inset: { paddingHorizontal: 16, paddingBottom: 16 },
  step: { gap: 6 },
  line: { flexDirection: 'row', gap: 10 },
  name: { flex: 1 },
  done: { color: W.ok },
});
