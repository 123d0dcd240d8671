import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { lang } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import type { Phase, WorkStep } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { StepRow, type StepRowProps } from './StepRow';
import { addStep, isActive, moveStep, subsOf, topsOf, weightSum, weightText } from './stepList';

type Props = Pick<StepRowProps, 'canWrite' | 'isBusy' | 'uses' | 'edit' | 'onUsed' | 'T'> & {
  phase: Phase;
  /** All steps of the project. */
  steps: WorkStep[];
};

/** The steps of a phase with their sub-steps. */
export function PhaseSteps({ phase, steps, ...common }: Props) {
  const { canWrite, edit, T } = common;
  const tops = topsOf(steps, phase);

  function row(step: WorkStep) {
    const place = steps.indexOf(step);
    return (
      <StepRow
        step={step}
        place={place}
        isFirst={moveStep(steps, place, -1) === steps}
        isLast={moveStep(steps, place, 1) === steps}
        hasSubs={subsOf(steps, step).some(isActive)}
        {...common}
      />
    );
  }

  return (
    <Panel
      flush
      compactHeader
      title={T(`steps.ph.${phase}`)}
      extra={<TrText style={WT.text}>{T(`steps.ph_area.${phase === 'saha' ? 'site' : 'shop'}`)}</TrText>}
    >
      {tops.length === 0 && <TrText style={[WT.text, styles.none]}>—</TrText>}
      {tops.map((top, i) => {
        const subs = subsOf(steps, top);
        const weight = weightSum(subs);
        return (
          // Steps have no key until they are saved, so their place has to do.
          <View key={i} style={styles.step}>
            {row(top)}
            {subs.map((sub, k) => (
              <Fragment key={k}>{row(sub)}</Fragment>
            ))}
            {subs.length > 0 && (
              <TrText style={[WT.text, styles.sum, Math.abs(weight - 100) > 0.5 && styles.wrong]}>
                {T('steps.sub_total', { w: weightText(weight) })}
              </TrText>
            )}
          </View>
        );
      })}
      {canWrite && (
        <Button
          icon="plus"
          title={T('steps.add')}
          onPress={() => {
            const name = { lang: lang(), name: T('steps.new_name') };
            edit(now => ({ steps: addStep(now.steps, phase, name) }));
          }}
          style={styles.add}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  none: { padding: 16 },
  step: { gap: 10, padding: 10, borderBottomWidth: 1, borderBottomColor: W.ln },
  sum: { textAlign: 'right' },
  wrong: { color: W.red },
  add: { alignSelf: 'flex-start', margin: 10 },
});
