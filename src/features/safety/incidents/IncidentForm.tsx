import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import type { SafetyHost } from '../host';
import type { HseIncident } from '../records';
import { elsewhere } from '../requests';
import { ActionRows } from './ActionRows';
import { type IncidentForm as Form, incidentBody, incidentForm, MERGE, newIncident, OUTSIDE } from './form';
import { IncidentFields } from './IncidentFields';

type Props = {
  host: SafetyHost;
  /** Missing for a new one. */
  incident?: HseIncident;
  onClose: () => void;
};

function check({ date, time, description, kind, person, ext_name, lost_days }: Form) {
  if (!date) throw new Error(wt('hse.err_date'));
  timeCheck([[wt('hse.time'), time]]);
  if (!description.trim()) throw new Error(wt('hse.err_desc'));
  const hasPerson = person === OUTSIDE ? ext_name.trim() : person;
  if (['accident', 'first_aid'].includes(kind) && !hasPerson) throw new Error(wt('hse.err_person_req'));
  if (kind === 'accident') numCheck([[wt('hse.lost_days'), lost_days]]);
}

/** Writes down what has happened, or corrects it. */
export function IncidentForm({ host, incident: opened, onClose }: Props) {
  const { data: set, look, lookFor, send, show } = host;
  // As it was when he pressed the button: he may take his time to write.
  const [fresh] = useState(() => newIncident(set, host.noProject));
  const store = (typed: Form, now?: HseIncident) => send('inc_save', incidentBody(now?.id ?? 0, typed));
  const form = useRecordForm({
    name: `incident ${set.view.pid}`,
    host: { data: set, look: () => (opened ? lookFor('incident', opened.id) : look()) },
    opened,
    rows: ({ incidents }) => incidents,
    by: ({ created_by }) => created_by,
    formOf: row => (row ? incidentForm(row) : fresh),
    textOf: ({ date, description }) => dotted(fmtD(date), description.trim()),
    check,
    elsewhere: typed => elsewhere(set, typed),
    create: store,
    change: store,
    merge: MERGE,
    onClose,
    async onStored(reply, { date, project_id, actions }) {
      show('incident', { ...reply, id: reply.id ?? opened?.id }, { date, project_id });
      if (actions.some(({ text, done, owner }) => text.trim() && !done && !owner)) await say(wt('hse.act_owner_warn'));
    },
  });
  const { values, newer, record: incident, edit, drop } = form;

  return (
    <Sheet
      visible
      title={incident ? wt('hse.dlg_edit', { c: incident.code }) : wt('hse.dlg_new_inc')}
      sub={incident && wt(`hse.kind.${incident.kind}`)}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
    >
      <IncidentFields set={set} incident={incident} draft={form} />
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
