import { useState } from 'react';
import { numCheck } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import type { Desk, Preset } from '../desk';
import type { HseTraining } from '../records';
import { askSafety, isShownIn, type SafetySet, viewOf } from '../requests';
import { type TrainingForm as Form, MERGE, newTraining, trainingBody, trainingForm } from './form';
import { TrainingFields } from './TrainingFields';

type Props = {
  desk: Desk;
  /** Missing for a new one. */
  training?: HseTraining;
  /** A new one is still to be held. */
  isPlan?: boolean;
  preset?: Preset;
  onClose: () => void;
};

/** Plans a training, or writes down one that was held. */
export function TrainingForm({ desk, training, isPlan, preset, onClose }: Props) {
  const { set, look, change, show } = desk;
  const isPlanned = training ? training.status === 'planned' : !!isPlan;
  const of = training?.id ?? `${isPlanned ? 'plan' : 'new'} ${preset?.project_id ?? ''}`;
  const name = `training ${set.view.pid} ${of}`;
  const stored = training ? trainingForm(training) : newTraining(set, desk.noProject, preset);
  const { values, isDirty, newer, edit, save, saveOver, drop, leave } = useDraft(name, stored);
  const createOnce = useCreateOnce<number, SafetySet | undefined>(name, isDirty);
  /** The certificate that he agrees to give. */
  const [agreed, agree] = useState('');
  const isNewCert = (code: string, before = training) => !!code && code !== before?.cert_code;

  function check({ held_on, start_time, topic, title, trainer, cert_code, duration_min }: Form) {
    if (!held_on) throw new Error(wt('hse.err_date'));
    timeCheck([[wt('hse.time'), start_time]]);
    numCheck([[wt('hse.duration'), duration_min]]);
    if (topic === 'other' && !title.trim()) throw new Error(wt('hse.err_title'));
    if (!trainer.trim()) throw new Error(wt('hse.err_trainer'));
    if (isNewCert(cert_code) && agreed !== cert_code) throw new Error(wt('hse.err_cert_ok'));
  }

  const store = (id: number, form: Form, before?: HseTraining) =>
    change(view =>
      askSafety(view, 'tr_save', {
        ...trainingBody(id, form, before),
        status: isPlanned ? 'planned' : 'held',
        ...(isNewCert(form.cert_code, before) && agreed === form.cert_code && { cert_ok: 1 }),
      }),
    );

  async function create(changes: Partial<Form>) {
    // It may belong to another year than the page shows.
    const there = viewOf(set, { date: values.held_on, project_id: values.project_id });
    const before = isShownIn(set, there) ? set : await askSafety(there, 'list');
    return createOnce({
      known: before.trainings.map(({ id }) => id),
      body: { ...changes, trainer: values.trainer.trim() },
      send: () => store(0, values),
      async find(isMine) {
        const now = await askSafety(there, 'list');
        const made = now.trainings.find(
          each => each.held_on === values.held_on && each.created_by === set.me && isMine(each.id, each.trainer),
        );
        return made && { reply: { ...now, id: made.id }, amend: () => store(made.id, values, made) };
      },
    });
  }

  const update = (id: number) =>
    saveOver({
      look,
      read({ trainings }) {
        const now = trainings.find(each => each.id === id);
        return now && trainingForm(now);
      },
      merge: MERGE,
      send: (form, _, now) =>
        store(
          id,
          form,
          now.trainings.find(each => each.id === id),
        ),
    });

  async function saveTraining() {
    if (training && !isDirty) return onClose();
    check(values);
    const { held_on, project_id } = values;
    const reply = await (training ? update(training.id) : save(create));
    if (reply) show('training', { ...reply, id: reply.id ?? training?.id }, { date: held_on, project_id });
  }

  const title = isPlanned ? 'hse.dlg_plan_t' : 'hse.dlg_given_t';
  return (
    <Sheet
      visible
      title={training ? wt('hse.dlg_edit', { c: training.code }) : wt(title)}
      sub={training ? wt(`hse.topic.${training.topic}`) : isPlanned ? wt('hse.plan_hint') : undefined}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: saveTraining }]}
    >
      <TrainingFields
        set={set}
        training={training}
        isPlanned={isPlanned}
        values={values}
        newer={newer}
        isNewCert={isNewCert(values.cert_code)}
        isAgreed={agreed === values.cert_code}
        onAgree={isAgreed => agree(isAgreed ? values.cert_code : '')}
        onChange={edit}
        onDrop={drop}
      />
    </Sheet>
  );
}
