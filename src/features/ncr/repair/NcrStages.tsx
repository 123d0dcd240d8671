import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted, LANGS, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { stageName, templateName } from '../model/parts';
import type { NcrStagesProps } from '../pieces';
import { type NcrRecord, type NcrStage, readStageTemplates } from '../records';
import { fromTemplate, lostStages, mergeStages, movedUp, type Planned, planOf, stagesBody, withNew } from './plan';

const MOST_LETTERS = 60;

const wayOf = (stages: readonly NcrStage[]) => dotted(...stages.map(stage => stageName(stage)));

const formOf = ({ multi }: NcrRecord) => ({ stages: planOf(multi?.stages ?? []) });

/** The name and the stored values of what is changed here. */
export const stagesDraft = (record: NcrRecord) => [`ncr ${record.key} stages`, formOf(record)] as const;

/** The way that parts take through their repair. The first stage is fixed, the last is their check. */
export function NcrStages({ record, actions, onDone }: NcrStagesProps) {
  const templates = useData(async () => readStageTemplates(await actions.ask('stage_tpl')).tpl).data ?? [];
  const draft = useDraft(...stagesDraft(record));
  const { stages } = draft.values;
  const theirs = draft.newer.stages && wayOf(draft.newer.stages);
  const plan = (next: Planned[]) => draft.edit({ stages: next });

  async function save() {
    const saved = await draft.saveOver({
      look: actions.look,
      read: formOf,
      async send(_, { stages: wanted }, { multi }) {
        if (!wanted) return {};
        const lost = multi ? lostStages(multi, wanted) : [];
        const question = t('Bu adımlar kalkıyor, ama içlerinde parça var: {l}', { l: wayOf(lost) });
        if (lost.length && !(await confirm(question, '', wt('common.save')))) return undefined;
        return actions.change('stages_save', { stages: stagesBody(wanted) });
      },
      merge: { stages: mergeStages },
    });
    if (!saved) return;
    await say(wt('ncr.st_saved'));
    await onDone?.(true);
  }

  function cancel() {
    draft.drop();
    onDone?.(false);
  }

  return (
    <>
      <TrText style={WT.note}>{wt('ncr.stg_hint2')}</TrText>
      {templates.length > 0 && (
        <Select
          label={wt('ncr.stg_tpl')}
          value={-1}
          options={[[-1, '—'], ...templates.map((template, i) => [i, templateName(template)] as const)]}
          onChange={place => {
            const template = templates[place];
            if (template) plan(fromTemplate(template.stages));
          }}
        />
      )}
      <TrText style={WT.body}>
        1 · <TrText style={{ fontFamily: F.b }}>{stageName(stages[0])}</TrText>{' '}
        <TrText style={WT.cap}>· {wt('ncr.stg_first')}</TrText>
      </TrText>
      {stages.slice(1).map((stage, i) => {
        const place = i + 1;
        return (
          <StageFields
            key={stage.key}
            stage={stage}
            place={place}
            onChange={next => plan(stages.map(old => (old === stage ? next : old)))}
            onUp={place > 1 && (() => plan(movedUp(stages, place)))}
            onRemove={stages.length > 2 && (() => plan(stages.filter(old => old !== stage)))}
          />
        );
      })}
      <Button icon="plus" title={wt('ncr.st_add')} onPress={() => plan(withNew(stages))} />
      <NewerNote text={theirs === wayOf(stages) ? undefined : theirs} onDrop={() => draft.drop()} />
      <Row>
        {onDone && <Button kind="ghost" title={wt('common.cancel')} onPress={cancel} />}
        <Button title={wt('common.save')} onPress={save} />
      </Row>
    </>
  );
}

type StageProps = {
  stage: Planned;
  place: number;
  onChange: (stage: Planned) => void;
  onUp: (() => void) | false;
  onRemove: (() => void) | false;
};

const StageFields = ({ stage, place, onChange, onUp, onRemove }: StageProps) => (
  <View style={styles.stage}>
    <Row>
      <TrText style={[WT.bodyB, { flexGrow: 1 }]}>{dotted(String(place + 1), stageName(stage))}</TrText>
      <Row>
        <Button sm title={wt('ncr.stg_up')} disabled={!onUp} onPress={onUp || undefined} />
        <Button sm kind="ghost" title={wt('common.delete')} disabled={!onRemove} onPress={onRemove || undefined} />
      </Row>
    </Row>
    {LANGS.map(([language, name]) => (
      <TextField
        key={language}
        placeholder={name}
        maxLength={MOST_LETTERS}
        value={stage[language]}
        onChangeText={typed => onChange({ ...stage, [language]: typed })}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  stage: { gap: 6, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
});
