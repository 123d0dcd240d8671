import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import { NoteBox } from '@/kit/notices';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import { DraftText } from '@/shared/forms/DraftText';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import { NewerNote } from '@/shared/forms/NewerNote';
import {
  clockIn,
  neverFault,
  newReminder,
  type ReminderForm,
  reminderBody,
  reminderFault,
  reminderForm,
  SCHEDULE,
} from './form';
import { Recipients } from './Recipients';
import type { Reminder, ReminderProject } from './records';
import { ScheduleFields } from './ScheduleFields';

/** What the editor is opened for: a new one without an item. */
export type Editing = { scope: Reminder['scope']; item?: Reminder };

type Reply = { id?: string };

type Props = Editing & {
  /** Of the page; 0 for the user's own. */
  pid: number;
  today: string;
  tz?: string | null;
  /** Those that a reminder of his own may belong to. */
  projects?: ReminderProject[];
  known: Reminder[];
  look: () => Promise<Reminder[]>;
  onSaved: (id?: string) => void;
  onClose: () => void;
};

export function EditSheet(props: Props) {
  const { scope, item: opened, pid, today, tz, projects = [], known, look, onSaved, onClose } = props;
  const creatable = projects.filter(({ create }) => create);
  const post = (values: ReminderForm, id?: string) =>
    api<Reply>('/api/reminders.php?a=save', reminderBody(withProject(values), id));
  const draft = useRecordForm({
    name: `reminder ${pid}`,
    host: { data: known, look },
    opened,
    rows: all => all,
    by: ({ by }) => by,
    formOf: stored => (stored ? reminderForm(stored) : newReminder(scope, pid, tz)),
    textOf: ({ title }) => title,
    check,
    create: values => post(values),
    change: (values, { id }) => post(values, id),
    merge: { users: mergeChosen, roles: mergeChosen },
    onClose,
    onStored: ({ id }) => onSaved(id),
  });
  const { values, newer, record: item, edit, drop } = draft;
  const isShared = values.scope === 'project';
  const form = withProject(values);

  /** A team's reminder needs a project. What is proposed isn't his choice: it goes with the team. */
  function withProject(values: ReminderForm): ReminderForm {
    const isChosen = opened || values.scope === 'personal' || creatable.some(({ id }) => id === values.pid);
    return isChosen ? values : { ...values, pid: creatable[0]?.id ?? values.pid };
  }

  function check(values: ReminderForm): void {
    const stored = item && reminderForm(item);
    const isPlanned = !stored || SCHEDULE.some(field => !isSame(stored[field], values[field]));
    const fault = reminderFault(withProject(values));
    const never = isPlanned && neverFault(values, clockIn(values.tz));
    if (fault || never) throw new Error(fault ? wt(...fault) : never || '');
    // Elsewhere a time may be left out.
    timeCheck([[wt('rem.f_time'), values.at_time || '?']]);
  }

  function choosePid(chosen: number) {
    // Nobody of the last project is reminded of another one.
    edit({ pid: chosen, users: [], roles: [] });
  }

  const title = item ? 'rem.edit_t' : scope === 'personal' ? 'rem.new_t_personal' : 'rem.new_t';
  return (
    <Sheet
      visible
      title={wt(title)}
      sub={item?.project ?? ''}
      onClose={draft.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: draft.store }]}
    >
      {!item && creatable.length > 0 && (
        <SegTabs
          full
          options={[
            ['personal', wt('rem.sc_me')],
            ['project', wt('rem.sc_team')],
          ]}
          value={values.scope}
          onChange={next => edit({ scope: next, users: [], roles: [] })}
        />
      )}
      <DraftText
        draft={draft}
        name="title"
        label={wt('rem.f_title')}
        placeholder={wt('rem.f_title_ph')}
        maxLength={200}
      />
      <DraftText
        draft={draft}
        name="note"
        multiline
        label={wt('rem.f_note')}
        placeholder={wt('rem.f_note_ph')}
        maxLength={2000}
      />
      <NewerNote
        text={SCHEDULE.some(field => field in newer) ? item?.sched : undefined}
        onDrop={() => drop(SCHEDULE)}
      />
      <ScheduleFields form={values} today={today} onChange={edit} />
      {!pid && (
        <Select
          label={wt(isShared ? 'rem.f_proj' : 'rem.f_proj_opt')}
          value={form.pid}
          options={[
            ...(isShared ? [] : [[0, wt('rem.f_proj_none')] as const]),
            ...(isShared ? creatable : projects).map(({ id, label }) => [id, label] as const),
          ]}
          onChange={choosePid}
        />
      )}
      {isShared && <Recipients key={form.pid} pid={form.pid} form={form} item={item} onChange={edit} />}
      {item && <Check label={wt('rem.f_active')} value={values.active} onChange={active => edit({ active })} />}
      <NoteBox>{wt('rem.f_deliv')}</NoteBox>
    </Sheet>
  );
}
