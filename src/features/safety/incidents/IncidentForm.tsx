import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import type { SafetyHost } from '../host';
import type { HseIncident } from '../records';
import { useNewRecord } from '../useNewRecord';
import { ActionRows } from './ActionRows';
import { type IncidentForm as Form, incidentBody, incidentForm, MERGE, newIncident, OUTSIDE } from './form';
import { IncidentFields } from './IncidentFields';

type Props = {
  host: SafetyHost;
  /** Missing for a new one. */
  incident?: HseIncident;
  onClose: () => void;
};

const nameOf = ({ date, description }: Pick<HseIncident, 'date' | 'description'>) =>
  dotted(fmtD(date), description.trim());

function check({ date, time, description, kind, person, ext_name, lost_days }: Form) {
  if (!date) throw new Error(wt('hse.err_date'));
  timeCheck([[wt('hse.time'), time]]);
  if (!description.trim()) throw new Error(wt('hse.err_desc'));
  const hasPerson = person === OUTSIDE ? ext_name.trim() : person;
  if (['accident', 'first_aid'].includes(kind) && !hasPerson) throw new Error(wt('hse.err_person_req'));
  if (kind === 'accident') numCheck([[wt('hse.lost_days'), lost_days]]);
}

/** Writes down what has happened, or corrects it. */
export function IncidentForm({ host, incident, onClose }: Props) {
  const { data: set, lookFor, send, show } = host;
  const name = `incident ${set.view.pid} ${incident?.id ?? 'new'}`;
  // As it was when he pressed the button: he may take his time to write.
  const [fresh] = useState(() => newIncident(set, host.noProject));
  const stored = incident ? incidentForm(incident) : fresh;
  const draft = useDraft(name, stored, { proposed: !incident });
  const { values, isDirty, newer, edit, save, saveOver, drop, leave } = draft;
  const createOnce = useNewRecord(name, isDirty, host);

  const store = (id: number, form: Form) => send('inc_save', incidentBody(id, form));

  const create = (typed: Partial<Form>) =>
    createOnce({
      values,
      typed,
      date: values.date,
      project_id: values.project_id,
      recordsIn: ({ incidents }) => incidents,
      nameOf,
      store: id => store(id, values),
    });

  const update = (id: number) =>
    saveOver({
      look: () => lookFor('incident', id),
      read({ incidents }) {
        const now = incidents.find(each => each.id === id);
        return now && incidentForm(now);
      },
      merge: MERGE,
      send: form => store(id, form),
    });

  async function saveIncident() {
    if (incident && !isDirty) return onClose();
    check(values);
    const { date, project_id, actions } = values;
    const reply = await (incident ? update(incident.id) : save(create));
    if (!reply) return;
    show('incident', { ...reply, id: reply.id ?? incident?.id }, { date, project_id });
    if (actions.some(({ text, done, owner }) => text.trim() && !done && !owner)) await say(wt('hse.act_owner_warn'));
  }

  return (
    <Sheet
      visible
      title={incident ? wt('hse.dlg_edit', { c: incident.code }) : wt('hse.dlg_new_inc')}
      sub={incident && wt(`hse.kind.${incident.kind}`)}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: saveIncident }]}
    >
      <IncidentFields set={set} incident={incident} draft={draft} />
      <ActionRows
        date={values.date}
        rows={values.actions}
        newer={newer.actions}
        users={set.users}
        onChange={actions => edit({ actions })}
        onDrop={() => drop(['actions'])}
      />
    </Sheet>
  );
}
