import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { RecordNames } from '@/shared/forms/RecordNames';
import { nameIn } from '../base/names';
import { EditToggle } from './EditToggle';
import { isActive, isPassive, scopeChange, scopeRemoveGroup, scopeUsage } from './model';
import { NewStep } from './NewStep';
import type { ScopeGroup, ScopeModel, ScopeUses, ScopeWords } from './records';
import { StepCard } from './StepCard';
import type { EditScope } from './useScope';

export type AreaProps = {
  pid: number;
  model: ScopeModel;
  uses: ScopeUses;
  words: ScopeWords;
  mayEdit: boolean;
  edit: EditScope;
};

type Props = AreaProps & {
  group: ScopeGroup;
  /** Of its area in the project. */
  share: number;
};

/** Steps under one heading. */
export function AreaGroup({ pid, group, share, model, uses, words, mayEdit, edit }: Props) {
  const [isOpen, setOpen] = useState(false);
  const [sheet, setSheet] = useState<'' | 'names' | 'step'>('');
  const { key } = group;
  const name = nameIn(group);
  const steps = model.steps.filter(step => step.group === key);
  const shown = steps.filter(step => !isPassive(step, uses));

  const setKg = (kg: boolean) =>
    edit(now => ({
      ...now,
      steps: now.steps.map(step => (step.group === key ? { ...step, kg: kg ? 1 : 0 } : step)),
    }));

  async function remove() {
    const [n, u] = [steps.length, steps.filter(step => scopeUsage(step, uses)).length];
    const question = wt(u ? 'kur.st.grp_del_q2' : 'kur.st.grp_del_q', { n, u });
    if (n && !(await confirm(wt('kur.st.grp_del'), question))) return;
    edit(now => scopeRemoveGroup(now, key, uses));
  }

  return (
    <Sec title={name} right={mayEdit && <EditToggle name={name} isOpen={isOpen} onChange={setOpen} />}>
      {isOpen && (
        <View>
          <Row>
            <Button
              title={dotted(wt('kur.lang_t'), (!group.de || !group.en) && wt('kur.missing_s'))}
              onPress={() => setSheet('names')}
            />
            <Button icon="trash" title={wt('kur.st.grp_del')} onPress={remove} />
          </Row>
          {shown.length > 0 && (
            <Check label={wt('kur.st.grp_kg')} value={shown.filter(isActive).every(step => step.kg)} onChange={setKg} />
          )}
        </View>
      )}
      {shown.map((step, i) => (
        <StepCard
          key={step.key}
          {...{ pid, step, uses, share, mayEdit, edit }}
          isFirst={i === 0}
          isLast={i === shown.length - 1}
        />
      ))}
      {mayEdit && (
        <Button icon="plus" title={wt('kur.st.step_add')} onPress={() => setSheet('step')} style={styles.add} />
      )}
      {sheet === 'step' && <NewStep {...{ pid, group, words, edit }} onClose={() => setSheet('')} />}
      {sheet === 'names' && (
        <RecordNames
          of={`scope ${pid} ${key}`}
          record={group}
          title={wt('kur.lang_t')}
          lead={wt('kur.lang_h')}
          button={wt('kur.ok')}
          needed={['tr']}
          onSave={async names => {
            if (!names.tr) throw new Error(wt('kur.st.grp_name_need'));
            edit(now => scopeChange(now, 'groups', key, names));
            return {};
          }}
          onClose={() => setSheet('')}
        />
      )}
    </Sec>
  );
}

const styles = StyleSheet.create({ add: { alignSelf: 'flex-start', marginTop: 10 } });
