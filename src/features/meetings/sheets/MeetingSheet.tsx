import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { PeopleField } from '@/kit/PeopleField';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { timeCheck } from '@/shared/forms/calendar/when';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { kindOf } from '../../tasks/base/MeetingLink';
import { nameWithAbsence } from '../../tasks/base/members';
import { useHost } from '../host';
import { checkOpen } from '../minutes/deeds';
import { KINDS, type Meeting } from '../records';
import { nameOf } from '../rules';
import { memberOptions, roleText } from '../words';
import { guestsIn, meetingBody, meetingForm, mergePeople, newMeeting } from './forms';

type Reply = { id?: number };

type Props = {
  /** Missing for a new one. */
  meeting?: Meeting;
  onCreated: (id: number) => void;
  onClose: () => void;
};

/** When a meeting takes place, and who comes. */
export function MeetingSheet({ meeting, onCreated, onClose }: Props) {
  const { pid, data: boot, look, send } = useHost();
  const { members, me } = boot;
  const form = useRecordForm({
    name: `meeting ${pid}`,
    host: { data: boot, look },
    opened: meeting,
    rows: ({ meetings }) => meetings,
    by: ({ created_by }) => created_by,
    formOf: (stored, now) => (stored ? meetingForm(stored) : newMeeting(now)),
    textOf: ({ date }) => fmtD(date),
    check({ date, time, teams }) {
      if (!date) throw new Error(wt('common.required'));
      timeCheck([[wt('meet.time'), time]]);
      if (teams.trim() && !/^https:\/\//i.test(teams.trim())) throw new Error(wt('meet.teams_bad'));
    },
    create: values => send<Reply>('meeting_create', meetingBody(values)),
    async change(values, stored) {
      checkOpen(stored);
      return send<Reply>('meeting_update', { id: stored.id, ...meetingBody(values) });
    },
    merge: { people: mergePeople, guests: mergePeople },
    onClose,
    onStored: ({ id }) => !meeting && id && onCreated(id),
  });
  const { edit } = form;
  const { kind, date, time, teams, people, guests, held_by_id, guest, email } = form.values;
  const note = newerNotes(form);

  const holders = members.some(({ id }) => id === me.id) ? members : [...members, me];
  return (
    <Sheet
      visible
      title={wt(meeting ? 'meet.edit_meeting' : 'meet.new')}
      sub={meeting?.no}
      onClose={form.close}
      actions={[{ label: wt(meeting ? 'common.save' : 'meet.create'), primary: true, onPress: form.store }]}
    >
      <Select
        label={wt('meet.kind')}
        value={kind}
        placeholder={kindOf({ kind })}
        options={KINDS.map((kind): Option => [kind, kindOf({ kind })])}
        onChange={kind => edit({ kind })}
      />
      <Row>
        <DateField label={wt('meet.date')} style={half} value={date} onChange={date => edit({ date })} />
        <TimeField label={wt('meet.time')} style={half} value={time} onChange={time => edit({ time })} />
      </Row>
      {note('date', fmtD)}
      {note('time')}
      <TextField
        label={wt('meet.teams')}
        placeholder="https://teams.microsoft.com/…"
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        value={teams}
        onChangeText={teams => edit({ teams })}
      />
      {note('teams')}
      <Select
        label={wt('meet.held_by')}
        value={held_by_id}
        placeholder={held_by_id ? nameOf(boot, held_by_id) : ''}
        options={memberOptions(holders)}
        onChange={held_by_id => edit({ held_by_id })}
      />
      <PeopleField
        label={wt('meet.pick_people')}
        hint={wt('meet.push_hint')}
        people={members.map(each => ({ id: each.id, name: nameWithAbsence(each), role: roleText(each) }))}
        value={people}
        nameOf={id => nameOf(boot, id)}
        onChange={people => edit({ people })}
      />
      <Field label={wt('meet.guests')}>
        {guests.map((each, i) => (
          <View key={i} style={styles.guest}>
            <TrText style={[WT.text, styles.name]}>{dotted(each.name, each.email)}</TrText>
            <Button
              kind="ghost"
              icon="x"
              a11y={`${t('Kaldır')}: ${each.name}`}
              onPress={() => edit({ guests: guests.filter((_, place) => place !== i) })}
            />
          </View>
        ))}
        <TextField placeholder={wt('meet.guest_ph')} value={guest} onChangeText={guest => edit({ guest })} />
        <Row>
          <TextField
            placeholder={wt('meet.guest_mail')}
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            value={email}
            style={half}
            onChangeText={email => edit({ email })}
          />
          <Button
            icon="plus"
            title={wt('meet.add')}
            disabled={!guest.trim()}
            onPress={() => edit({ guests: guestsIn(form.values), guest: '', email: '' })}
          />
        </Row>
      </Field>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  guest: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
