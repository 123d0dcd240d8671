import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { StepsReply } from '@/steel/stepRecords';
import { PHASES } from '@/steel/workSteps';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { PhaseSteps } from './PhaseSteps';
import { changedNames, topsOf, weightSum, weightText } from './stepList';
import { type StepsEditorProps, useSteps } from './useSteps';

const SCOPES = ['full', 'shop', 'site', 'repair'] as const;

type Props = StepsEditorProps & { query: DataQuery<StepsReply>; reply: StepsReply };

export function StepsForm({ query, reply, ...props }: Props) {
  const { T } = props;
  const editor = useSteps(props, query, reply);
  const { steps, uses, newer, isBusy, edit, onUsed } = editor;
  const { scope, can_write: canWrite } = reply;
  const phases = PHASES.filter(phase => canWrite || scope === 'full' || topsOf(steps, phase).length > 0);
  const tops = steps.filter(step => !step.parent_key);

  return (
    <View style={styles.form}>
      <Panel title={T('steps.scope')} bodyStyle={styles.scope}>
        <SegTabs
          full
          options={SCOPES.map(each => [each, T(`steps.sc.${each}`)] as const)}
          value={scope}
          onChange={editor.setScope}
          disabled={!canWrite || isBusy}
        />
        <Err text={editor.scopeError} />
        <TrText style={WT.note}>{T(`steps.sch.${scope}`)}</TrText>
        <TrText style={WT.note}>{T('steps.no_purchase')}</TrText>
        <Check
          label={T('steps.kg')}
          sub={T('steps.kg_hint')}
          value={editor.kg_weighted}
          onChange={kg_weighted => edit(() => ({ kg_weighted }))}
          disabled={!canWrite}
        />
        {!canWrite && <NoteBox>{T('steps.readonly')}</NoteBox>}
      </Panel>

      {phases.map(phase => (
        <PhaseSteps key={phase} {...{ phase, steps, uses, canWrite, isBusy, edit, onUsed, T }} />
      ))}

      <TrText style={WT.bodyB}>
        {T('steps.total', { w: weightText(weightSum(tops)) })} · {T('steps.total_hint')}
      </TrText>
      <NewerNote text={newer.steps && changedNames(steps, newer.steps)} onDrop={editor.discard} />
      {!!editor.message && (
        <TrText aria-live="polite" style={[WT.text, styles.message]}>
          {editor.message}
        </TrText>
      )}
      {editor.isDirty && (
        <View style={styles.unsaved}>
          <WIcon name="pin" />
          <TrText style={[WT.text, styles.unsavedText]}>{T('steps.unsaved')}</TrText>
          <Button title={T('steps.discard')} onPress={editor.discard} disabled={isBusy} style={styles.half} />
          <Button kind="pri" title={T('common.save')} onPress={editor.save} style={styles.half} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12 },
  scope: { gap: 8 },
  message: { color: W.ok },
  unsaved: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderColor: W.wln,
    borderRadius: W.r.ctl,
    backgroundColor: W.wbg,
  },
  unsavedText: { flexBasis: '80%', flexGrow: 1, flexShrink: 1 },
  half: { flexBasis: '40%', flexGrow: 1 },
});
