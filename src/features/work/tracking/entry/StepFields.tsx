import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { stepName } from '@/steel/names';
import type { WorkStep } from '@/steel/records';
import { phaseOf } from '@/steel/workSteps';
import { LARGE_LETTERS } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { phaseTitle } from '../words';
import type { EntryForm } from './useEntry';

/** The steps of a part with a field for each; of the part as a whole also their phases and dates. */
export function StepFields({ form, piece = 0 }: { form: EntryForm; piece?: number }) {
  const { steps, unit, lowered, reason, setReason } = form;
  return (
    <View style={styles.steps}>
      {steps.map((step, i) => {
        const previous = steps[i - 1];
        const isNewPhase = !piece && (!previous || phaseOf(previous) !== phaseOf(step));
        return (
          <Fragment key={step.step_key}>
            {isNewPhase && <TrText style={[WT.h3, styles.phase]}>{phaseTitle(phaseOf(step))}</TrText>}
            <StepField form={form} piece={piece} step={step} date={piece ? '' : fmtD(unit.dates[step.step_key])} />
          </Fragment>
        );
      })}
      {!piece && lowered > 0 && (
        <TextField
          label={t('{n} adımda tamamlanma geri alındı — kısa açıklama (düzeltme olarak kayda geçer)', { n: lowered })}
          value={reason}
          onChangeText={setReason}
        />
      )}
    </View>
  );
}

type FieldProps = { form: EntryForm; piece: number; step: WorkStep; date: string };

function StepField({ form, piece, step, date }: FieldProps) {
  const { text, isFull, type, newer, drop } = form.field(piece, step);
  const name = stepName(step);
  return (
    <View style={styles.step}>
      <View style={styles.row}>
        <View style={styles.name}>
          {/* "Baustellenschweißen" fits beside the field. */}
          <TrText maxFontSizeMultiplier={LARGE_LETTERS} numberOfLines={2} style={WT.body}>
            {name}
          </TrText>
          {!!date && <TrText style={WT.cap}>{date}</TrText>}
        </View>
        <TextField
          accessibilityLabel={name}
          value={text}
          onChangeText={type}
          keyboardType="decimal-pad"
          selectTextOnFocus
          style={styles.field}
          inputStyle={styles.figure}
        />
        <Button title="100" a11y={`${name}: 100`} kind={isFull ? 'chosen' : undefined} onPress={() => type('100')} />
      </View>
      <NewerNote text={newer} onDrop={drop} />
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { gap: 8 },
  phase: { marginTop: 6 },
  step: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  field: { width: 72 },
  figure: { textAlign: 'right' },
});
