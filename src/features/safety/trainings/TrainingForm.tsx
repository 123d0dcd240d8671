import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import type { Preset, SafetyHost } from '../host';
import type { HseTraining } from '../records';
import { elsewhere } from '../requests';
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

/** Plans a training, or writes down one that was held. */
export function TrainingForm({ host, training: opened, isPlan, preset, onClose }: Props) {
  const { data: set, look, lookFor, send, show } = host;
  const isPlanned = opened ? opened.status === 'planned' : !!isPlan;
  /** The certificate that he agrees to give. */
  const [agreed, agree] = useState('');
  const isNewCert = (code: string, before = opened) => !!code && code !== before?.cert_code;

  const store = (form: Form, before?: HseTraining) =>
    send('tr_save', {
      ...trainingBody(before?.id ?? 0, form, before),
      status: before?.status ?? (isPlanned ? 'planned' : 'held'),
      ...(isNewCert(form.cert_code, before) && agreed === form.cert_code && { cert_ok: 1 }),
    });

  const form = useRecordForm({
    name: ['training', set.view.pid, !opened && isPlanned ? 'plan' : '', preset?.project_id].join(' '),
    isFilled: !!preset,
    host: { data: set, look: () => (opened ? lookFor('training', opened.id) : look()) },
    opened,
    rows: ({ trainings }) => trainings,
    by: ({ created_by }) => created_by,
    formOf: row => (row ? trainingForm(row) : newTraining(set, host.noProject, preset)),
    textOf: ({ held_on, topic }) => dotted(fmtD(held_on), wt(`hse.topic.${topic}`)),
    check({ held_on, start_time, topic, title, trainer, cert_code, duration_min }) {
      if (!held_on) throw new Error(wt('hse.err_date'));
      timeCheck([[wt('hse.time'), start_time]]);
      numCheck([[wt('hse.duration'), duration_min]]);
      if (topic === 'other' && !title.trim()) throw new Error(wt('hse.err_title'));
      if (!trainer.trim()) throw new Error(wt('hse.err_trainer'));
      if (isNewCert(cert_code) && agreed !== cert_code) throw new Error(wt('hse.err_cert_ok'));
    },
    elsewhere: ({ held_on, project_id }) => elsewhere(set, { date: held_on, project_id }),
    create: store,
    change: store,
    merge: MERGE,
    onClose,
    onStored: (reply, { held_on, project_id }) =>
      show('training', { ...reply, id: reply.id ?? opened?.id }, { date: held_on, project_id }),
  });
  const { values, record: training } = form;

  const title = isPlanned ? 'hse.dlg_plan_t' : 'hse.dlg_given_t';
  return (
    <Sheet
      visible
      title={training ? wt('hse.dlg_edit', { c: training.code }) : wt(title)}
      sub={training ? wt(`hse.topic.${training.topic}`) : isPlanned ? wt('hse.plan_hint') : undefined}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
    >
      <TrainingFields
        set={set}
        training={training}
        isPlanned={isPlanned}
        draft={form}
        isNewCert={isNewCert(values.cert_code)}
        isAgreed={agreed === values.cert_code}
        onAgree={isAgreed => agree(isAgreed ? values.cert_code : '')}
      />
    </Sheet>
  );
}
