import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { lang } from '@/core/texts';
import { Button } from '@/shell/kit/Button';
import { Panel } from '@/shell/kit/Panel';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Phase } from '../records';
import type { EditedStep } from '../screenRecords';
import { StepRow } from './StepRow';
import type { StepsEditorProps } from './StepsEditor';
import { addStep, addSubStep, changeStep, moveStep, subsOf, topsOf, weightSum, weightText } from './stepList';

type Props = Pick<StepsEditorProps, 'T'> & {
  phase: Phase;
  /** All steps of the project. */
  steps: EditedStep[];
  canWrite: boolean;
  /** Nothing can be typed for the moment. */
  isBusy: boolean;
  onChange: (steps: EditedStep[]) => void;
  onRemove: (step: EditedStep) => void;
};

/** The steps of a phase with their sub-steps. */
export function PhaseSteps({ phase, steps, canWrite, isBusy, T, onChange, onRemove }: Props) {
  const tops = topsOf(steps, phase);
  const newName = () => ({ lang: lang(), name: T('steps.new_name') });

  function mover(step: EditedStep, by: -1 | 1) {
    const moved = moveStep(steps, step, by);
    return moved === steps ? undefined : () => onChange(moved);
  }

  const row = (step: EditedStep, onAddSub?: () => void) => (
    <StepRow
      step={step}
      canWrite={canWrite}
      isBusy={isBusy}
      T={T}
      onChange={change => onChange(changeStep(steps, step, change))}
      onUp={mover(step, -1)}
      onDown={mover(step, 1)}
      onAddSub={onAddSub}
      onRemove={() => onRemove(step)}
    />
  );

  return (
    <Panel
      flush
      compactHeader
      title={T(`steps.ph.${phase}`)}
      extra={<TrText style={WT.sm}>{T(`steps.ph_area.${phase === 'saha' ? 'site' : 'shop'}`)}</TrText>}
    >
      {tops.length === 0 && <TrText style={[WT.sm, styles.line]}>—</TrText>}
      {tops.map((top, i) => {
        const subs = subsOf(steps, top);
        const weight = weightSum(subs);
        return (
          // A new step has no key yet, and every change makes another record of it.
          <View key={i} style={styles.step}>
            {row(top, () => onChange(addSubStep(steps, top, newName(), `u${Math.random().toString(36).slice(2, 9)}`)))}
            {subs.map((sub, k) => (
              <Fragment key={k}>{row(sub)}</Fragment>
            ))}
            {subs.length > 0 && (
              <TrText style={[WT.sm, styles.sum, Math.abs(weight - 100) > 0.5 && styles.wrong]}>
                {T('steps.sub_total', { w: weightText(weight) })}
              </TrText>
            )}
          </View>
        );
      })}
      {canWrite && (
        <Button
          wrap
          icon="plus"
          title={T('steps.add')}
          onPress={() => onChange(addStep(steps, phase, newName()))}
          style={styles.add}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  line: { padding: 16 },
  step: { gap: 10, padding: 10, borderBottomWidth: 1, borderBottomColor: W.ln },
  sum: { textAlign: 'right' },
  wrong: { color: W.red },
  add: { alignSelf: 'flex-start', margin: 10 },
});
