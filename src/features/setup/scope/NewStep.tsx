import { useState } from 'react';
import { newId } from '@/core/newId';
import { wt } from '@/core/server/webDict';
import { NumIn } from '@/kit/NumIn';
import { Field } from '@/kit/TextField';
import { RecordNames } from '@/shared/forms/RecordNames';
import { SCOPE_COLORS } from '../base/colours';
import { scopeNumber, scopeSuggest, stepsIn } from './model';
import type { ScopeGroup, ScopeModel, ScopeStep, ScopeWords } from './records';
import type { EditScope } from './useScope';

type Props = { pid: number; group: ScopeGroup; words: ScopeWords; edit: EditScope; onClose: () => void };

/** Behind the others of its heading. */
function withStep(model: ScopeModel, step: Omit<ScopeStep, 'color'>): ScopeModel {
  const { steps } = model;
  const last = steps.findLastIndex(({ group }) => group === step.group);
  const place = last < 0 ? steps.length : last + 1;
  const color = SCOPE_COLORS[stepsIn(model, step.area).length % SCOPE_COLORS.length] ?? '';
  return { ...model, steps: [...steps.slice(0, place), { ...step, color }, ...steps.slice(place)] };
}

export function NewStep({ pid, group, words, edit, onClose }: Props) {
  const [weight, setWeight] = useState<number | ''>(0);
  return (
    <RecordNames
      of={`new step ${pid} ${group.key}`}
      title={wt('kur.st.step_add')}
      lead={wt('kur.st.add_h')}
      button={wt('kur.add')}
      placeholder={wt('kur.st.add_ph')}
      needed={['tr', 'de', 'en']}
      fill={turkish => ({ de: scopeSuggest(turkish, 0, words), en: scopeSuggest(turkish, 1, words) })}
      onSave={async ({ tr, de, en }) => {
        if (!tr || !de || !en) throw new Error(wt('kur.st.add_need'));
        const { key, area } = group;
        const step = {
          key: newId('u'),
          area,
          group: key,
          tr,
          de,
          en,
          w: scopeNumber(weight),
          on: 1,
          kg: 1,
          subs: [],
        };
        edit(now => withStep(now, step));
        return {};
      }}
      onClose={onClose}
    >
      <Field label={wt('kur.st.weight')}>
        <NumIn a11y={wt('kur.st.weight')} value={weight} onChange={setWeight} width={90} />
      </Field>
    </RecordNames>
  );
}
