import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { PeopleField } from '@/kit/PeopleField';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { asTrimmed } from '@/shared/forms/asTrimmed';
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
import { guestsIn, type MeetingForm, meetingBody, meetingForm, mergePeople, newMeeting } from './forms';

type Reply = { id?: number };

type Props = {
  /** Missing for a new one. */
  meeting?: Meeting;
  onCreated: (id: number) => void;
  onClose: () => void;
};

/** When a meeting takes place, and who comes. */
export function MeetingSheet({ meeting, onCreated, onClose }: Props) {
  const { pid, data: boot, index, look, send } = useHost();
  const { members, me } = boot;
  const name = `meeting ${pid} ${meeting?.id ?? 'new'}`;
  const stored = meeting ? meetingForm(index.meetings.get(meeting.id) ?? meeting) : newMeeting(boot);
  const draft = useDraft<MeetingForm>(name, stored, { proposed: !meeting });
  const { values, isDirty, edit, drop, leave, save, saveOver } = draft;
  // What a new one begins with is nobody's change.
  const note = newerNotes({ newer: meeting ? draft.newer : {}, drop });
  const createOnce = useCreateOnce<number, Reply | undefined>(name, isDirty);
  const { kind, date, time, teams, people, guests, held_by_id, guest, email } = values;

  const create = () =>
    createOnce({
      known: boot.meetings.map(({ id }) => id),
      // The day as he reads it: that is how he is asked about it.
      body: { ...values, day: fmtD(date) },
      send: () => send<Reply>('meeting_create', meetingBody(values)),
      async find(isMine) {
        const now = await look();
        const own = now.meetings.find(each => each.created_by === me.name && isMine(each.id, fmtD(each.date)));
        return (
          own && {
            reply: { id: own.id },
            amend: () => send<Reply>('meeting_update', { id: own.id, ...meetingBody(values) }),
          }
        );
      },
    });

  const update = ({ id }: Meeting) =>
    saveOver({
      look,
      read(now) {
        const latest = now.meetings.find(each => each.id === id);
        return latest && meetingForm(latest);
      },
      merge: { people: mergePeople, guests: mergePeople, teams: asTrimmed },
      send(form, _, now) {
        checkOpen(now.meetings.find(each => each.id === id));
        return send<Reply>('meeting_update', { id, ...meetingBody(form) });
      },
    });

  async function store() {
    if (!date) throw new Error(wt('common.required'));
    timeCheck([[wt('meet.time'), time]]);
    if (teams.trim() && !/^https:\/\//i.test(teams.trim())) throw new Error(wt('meet.teams_bad'));
    if (!meeting) {
      const reply = await save(create);
      if (!reply) return;
      if (reply.id) onCreated(reply.id);
    } else if (isDirty) await update(meeting);
    onClose();
  }

  const holders = members.some(({ id }) => id === me.id) ? members : [...members, me];
  return (
    <Sheet
      visible
      title={wt(meeting ? 'meet.edit_meeting' : 'meet.new')}
      sub={meeting?.no}
      onClose={() => leave(onClose)}
      actions={[{ label: wt(meeting ? 'common.save' : 'meet.create'), primary: true, onPress: store }]}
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
            onPress={() => edit({ guests: guestsIn(values), guest: '', email: '' })}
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
