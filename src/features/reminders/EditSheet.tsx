import { useState } from 'react';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Chips } from '@/kit/Chips';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { timeCheck } from '@/shared/forms/calendar/when';
import { NewerNote } from '@/shared/forms/NewerNote';
import {
  FREQUENCIES,
  LAST_DAY,
  mergeChosen,
  newReminder,
  type ReminderForm,
  reminderBody,
  reminderFault,
  reminderForm,
  SCHEDULE,
  ZONES,
} from './form';
import { Recipients } from './Recipients';
import type { Reminder, ReminderProject } from './records';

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
  const { scope, item, pid, today, tz, projects = [], known, look, onSaved, onClose } = props;
  const name = `reminder ${item?.id ?? `new ${pid}`}`;
  const { values, isDirty, newer, edit, drop, leave, save, saveOver } = useDraft<ReminderForm>(
    name,
    item ? reminderForm(item) : newReminder(scope, pid, tz),
  );
  const createOnce = useCreateOnce<string, Reply>(name, isDirty);
  const [hasRange, setRange] = useState(!!(values.start_date || values.end_date));
  const isShared = values.scope === 'project';
  const creatable = projects.filter(({ create }) => create);

  const post = (form: ReminderForm, id?: string) => api<Reply>('/api/reminders.php?a=save', reminderBody(form, id));

  async function send() {
    const fault = reminderFault(values);
    if (fault) throw new Error(wt(...fault));
    // Elsewhere a time may be left out.
    timeCheck([[wt('rem.f_time'), values.at_time || '?']]);
    const reply = item
      ? await saveOver({
          look,
          read(items) {
            const now = items.find(({ id }) => id === item.id);
            return now && reminderForm(now);
          },
          send: form => post(form, item.id),
          merge: { users: mergeChosen, roles: mergeChosen },
        })
      : await save(() =>
          createOnce({
            known: known.map(({ id }) => id),
            body: values,
            send: () => post(values),
            async find(isMine) {
              const own = (await look()).find(({ id, title }) => isMine(id, title));
              return own && { reply: { id: own.id }, amend: () => post(values, own.id) };
            },
          }),
        );
    if (reply) onSaved(reply.id);
  }

  function choosePid(chosen: number) {
    // Nobody of the last project is reminded of another one.
    edit({ pid: chosen, users: [], roles: [] });
  }

  function chooseScope(next: Reminder['scope']) {
    const isKept = creatable.some(({ id }) => id === values.pid);
    edit({ scope: next, users: [], roles: [], ...(next === 'project' && !isKept && { pid: creatable[0]?.id ?? 0 }) });
  }

  const toggleDay = (day: number) =>
    edit({
      weekdays: values.weekdays.includes(day)
        ? values.weekdays.filter(each => each !== day)
        : [...values.weekdays, day].sort(),
    });
  const title = item ? 'rem.edit_t' : scope === 'personal' ? 'rem.new_t_personal' : 'rem.new_t';
  const zones = ZONES.some(([zone]) => zone === values.tz) ? ZONES : [...ZONES, [values.tz, ''] as const];
  return (
    <Sheet
      visible
      title={wt(title)}
      sub={item?.project ?? ''}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: send }]}
    >
      {!item && creatable.length > 0 && (
        <SegTabs
          full
          options={[
            ['personal', wt('rem.sc_me')],
            ['project', wt('rem.sc_team')],
          ]}
          value={values.scope}
          onChange={chooseScope}
        />
      )}
      <TextField
        label={wt('rem.f_title')}
        placeholder={wt('rem.f_title_ph')}
        maxLength={200}
        value={values.title}
        onChangeText={title => edit({ title })}
      />
      <NewerNote text={newer.title} onDrop={() => drop(['title'])} />
      <TextField
        multiline
        label={wt('rem.f_note')}
        placeholder={wt('rem.f_note_ph')}
        maxLength={2000}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
      <NewerNote text={newer.note} onDrop={() => drop(['note'])} />
      <NewerNote
        text={SCHEDULE.some(field => field in newer) ? known.find(({ id }) => id === item?.id)?.sched : undefined}
        onDrop={() => drop(SCHEDULE)}
      />
      <Field label={wt('rem.f_freq')}>
        <SegTabs
          full
          options={FREQUENCIES.map(freq => [freq, wt(`rem.fq_${freq}`)])}
          value={values.freq}
          onChange={freq => edit({ freq })}
        />
      </Field>
      {values.freq === 'weekly' && (
        <Field label={wt('rem.f_days')}>
          <Chips
            items={[1, 2, 3, 4, 5, 6, 7].map(day => [day, wt(`rem.wd${day}`)])}
            value={values.weekdays}
            onChange={toggleDay}
          />
          <Row>
            <Button
              sm
              kind="ghost"
              title={wt('rem.sch_workdays')}
              onPress={() => edit({ weekdays: [1, 2, 3, 4, 5] })}
            />
          </Row>
        </Field>
      )}
      {values.freq === 'monthly' && (
        <Select
          label={wt('rem.f_mday')}
          value={values.month_day}
          options={Array.from({ length: LAST_DAY }, (_, i) => [
            i + 1,
            i + 1 === LAST_DAY ? wt('rem.mday_last') : `${i + 1}.`,
          ])}
          onChange={month_day => edit({ month_day })}
        />
      )}
      {values.freq === 'once' && (
        <DateField
          label={wt('rem.f_date')}
          min={today}
          value={values.once_date}
          onChange={once_date => edit({ once_date })}
        />
      )}
      <Row>
        <TimeField
          label={wt('rem.f_time')}
          style={half}
          value={values.at_time}
          onChange={at_time => edit({ at_time })}
        />
        <Select
          label={wt('rem.f_tz')}
          style={half}
          value={values.tz}
          options={zones.map(([zone, key]) => [zone, key ? wt(key) : zone])}
          onChange={tz => edit({ tz })}
        />
      </Row>
      <Row>
        <Button
          sm
          kind="ghost"
          iconRight
          icon={hasRange ? 'chev-up' : 'chev-down'}
          title={wt('rem.f_range')}
          onPress={() => setRange(!hasRange)}
        />
      </Row>
      {hasRange && (
        <Row>
          <DateField
            clear
            {...EVER}
            label={wt('rem.f_from')}
            style={half}
            value={values.start_date}
            onChange={start_date => edit({ start_date })}
          />
          <DateField
            clear
            {...EVER}
            label={wt('rem.f_to')}
            style={half}
            value={values.end_date}
            onChange={end_date => edit({ end_date })}
          />
        </Row>
      )}
      {!pid && (
        <Select
          label={wt(isShared ? 'rem.f_proj' : 'rem.f_proj_opt')}
          value={values.pid}
          options={[
            ...(isShared ? [] : [[0, wt('rem.f_proj_none')] as const]),
            ...(isShared ? creatable : projects).map(({ id, label }) => [id, label] as const),
          ]}
          onChange={choosePid}
        />
      )}
      {isShared && <Recipients key={values.pid} pid={values.pid} form={values} item={item} onChange={edit} />}
      {item && <Check label={wt('rem.f_active')} value={values.active} onChange={active => edit({ active })} />}
      <NoteBox>{wt('rem.f_deliv')}</NoteBox>
    </Sheet>
  );
}
