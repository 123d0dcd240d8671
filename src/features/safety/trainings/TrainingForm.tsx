import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import type { Preset, SafetyHost } from '../host';
import type { HseTraining } from '../records';
import type { SafetySet } from '../requests';
import { useNewRecord } from '../useNewRecord';
import { type TrainingForm as Form, MERGE, newTraining, trainingBody, trainingForm } from './form';
import { TrainingFields } from './TrainingFields';

type Props = {
  host: SafetyHost;
  /** Missing for a new one. */
  training?: HseTraining;
  /** A new one is still to be held. */
  isPlan?: boolean;
  preset?: Preset;
  onClose: () => void;
};

const nameOf = ({ held_on, topic }: Pick<HseTraining, 'held_on' | 'topic'>) =>
  dotted(fmtD(held_on), wt(`hse.topic.${topic}`));

const find = ({ trainings }: SafetySet, id: number) => trainings.find(each => each.id === id);

/** Plans a training, or writes down one that was held. */
export function TrainingForm({ host, training, isPlan, preset, onClose }: Props) {
  const { data: set, lookFor, send, show } = host;
  const isPlanned = training ? training.status === 'planned' : !!isPlan;
  const of = training?.id ?? `${isPlanned ? 'plan' : 'new'} ${preset?.project_id ?? ''}`;
  const name = `training ${set.view.pid} ${of}`;
  const stored = training ? trainingForm(training) : newTraining(set, host.noProject, preset);
  const draft = useDraft(name, stored, { proposed: !training });
  const { values, isDirty, save, saveOver, leave } = draft;
  const createOnce = useNewRecord(name, isDirty, host);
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
    send('tr_save', {
      ...trainingBody(id, form, before),
      status: isPlanned ? 'planned' : 'held',
      ...(isNewCert(form.cert_code, before) && agreed === form.cert_code && { cert_ok: 1 }),
    });

  const create = (typed: Partial<Form>) =>
    createOnce({
      values,
      typed,
      date: values.held_on,
      project_id: values.project_id,
      recordsIn: ({ trainings }) => trainings,
      nameOf,
      store: (id, now) => store(id, values, find(now, id)),
    });

  const update = (id: number) =>
    saveOver({
      look: () => lookFor('training', id),
      read(set) {
        const now = find(set, id);
        return now && trainingForm(now);
      },
      merge: MERGE,
      send: (form, _, now) => store(id, form, find(now, id)),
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
        draft={draft}
        isNewCert={isNewCert(values.cert_code)}
        isAgreed={agreed === values.cert_code}
        onAgree={isAgreed => agree(isAgreed ? values.cert_code : '')}
      />
    </Sheet>
  );
}
