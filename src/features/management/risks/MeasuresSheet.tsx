import { useState } from 'react';
import { View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
// biome-ignore lint/plugin: it sends a mail, which no page can show, and only sometimes sets up a meeting.
import { createOnce } from '@/core/offline/useCreateOnce';
import { triesOf } from '@/core/offline/useTries';
import { lower } from '@/core/order';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { openAddress } from '@/platform/links';
import { TrText } from '@/ui/TrText';
import { readBoot } from '../../meetings/records';
import type { ManagementHost } from '../host';
import type { ProjectRisk, ProjectWarning } from '../records';
import { MeetingFields } from './MeetingFields';
import { addressesIn, nextWorkday } from './measures';
import { useWarningDeed } from './useWarningDeed';

type Reply = {
  url?: string | null;
  mno?: string | null;
  /** The answer got lost, and with it the `url` that it may have had. */
  isFound?: boolean;
};

type Sent = { meeting: boolean };

type Props = { host: ManagementHost; risk: ProjectRisk; warning: ProjectWarning; onClose: () => void };

/** Writes to those who can do something about a warning, and sets up a meeting where it is wanted. */
export function MeasuresSheet({ host, risk, warning, onClose }: Props) {
  const { pid, label: p, meets } = risk;
  const { k, t: title, v, o, def } = warning;
  const area = wt(`yn.a.${warning.a}`);
  const name = `measures ${pid} ${k}`;
  const doAbout = useWarningDeed(host, k);
  const draft = useDraft(
    name,
    {
      to: def,
      extra: '',
      subject: wt('yn.j.o_subject', { p, a: area, t: title }),
      /** Null for the usual text, which depends on whether there is a meeting. */
      body: null as string | null,
      meeting: true,
      date: nextWorkday(today()),
      time: '10:00',
      dur: 60,
      loc: wt('yn.j.o_loc_teams'),
    },
    { proposed: true },
  );
  const { values, edit } = draft;
  const { meeting } = values;
  // Whoever was chosen already stands first, and stays there when he is unticked: the list may be long.
  const [first] = useState(values.to);
  const people = [...risk.to].sort((a, b) => Number(first.includes(b.id)) - Number(first.includes(a.id)));
  const idsOf = (isAsked: (id: number) => boolean) => people.map(({ id }) => id).filter(isAsked);
  const to = idsOf(id => values.to.includes(id));
  const usual = wt(meeting ? 'yn.j.o_body' : 'yn.j.o_body_mail', {
    p,
    n: risk.name,
    a: lower(area),
    t: title,
    v,
    o,
    me: host.state.user,
  });
  const body = values.body ?? usual;

  function check() {
    const { all, wrong } = addressesIn(values.extra);
    if (wrong) throw new Error(t('Geçerli bir e-posta adresi yazın: {d}', { d: wrong }));
    if (meeting && values.date < today()) throw new Error(wt('yn.e.when'));
    if (!meeting && !all.length && !people.some(({ id, email }) => email && to.includes(id))) {
      throw new Error(t('Seçilenlerin hiçbirinin e-posta adresi yok.'));
    }
  }

  /** After a lost answer a meeting can be looked for; a mail can't. */
  async function send() {
    const before = triesOf<{ body: Sent }>(name).unheard();
    const question = t('Belki gitti bile. Yine de gönderilsin mi?');
    if (before.some(sent => !sent.body.meeting) && !(await confirm(question, '', t('Gönder')))) return;
    const form = { pid, k, ...values, to, body };
    return createOnce<string, Reply | null | undefined>(name, {
      known: meets.map(({ no }) => no),
      body: { ...form, when: meeting && `${fmtD(values.date)} ${values.time}` },
      // Nothing in the view tells of a mail.
      send: () => doAbout({ isSent: true }, () => host.send<Reply>('onlem', form)),
      // A colleague may have called a meeting for the same hour: only the minutes say whose it is.
      async find(isMine) {
        const { meetings, me } = readBoot(await api(`/api/meetings.php?a=boot&pid=${pid}`));
        const own = meetings.find(
          ({ no, date, time, created_by }) => created_by === me.name && isMine(no, `${fmtD(date)} ${time}`),
        );
        return own && { reply: { mno: own.no, isFound: true } };
      },
    });
  }

  async function store() {
    check();
    const reply = await draft.save(send);
    if (!reply) return;
    onClose();
    const done = meeting ? wt('yn.j.o_done_meet', { n: reply.mno }) : wt('yn.j.o_done_mail');
    const toCheck = t('Önlem kaydedildi. Herkesin haberi olduğundan emin olun.');
    if (reply.isFound) say(done, toCheck);
    else if (await isOpened(reply.url)) host.tell(done);
    else say(t('Hazırlanan ileti açılamadı'), toCheck);
    await host.reload();
  }

  return (
    <Sheet
      visible
      title={wt('yn.j.o_title', { p })}
      sub={dotted(area, wt(`yn.lv.${warning.lv}`))}
      onClose={() => draft.leave(onClose)}
      actions={[{ label: wt('yn.j.o_btn'), primary: true, onPress: store }]}
    >
      <TrText style={WT.bodyB}>{title}</TrText>
      <TrText style={WT.note}>{`${wt('yn.j.o_to')} ${wt('yn.j.o_def')}`}</TrText>
      <View>
        <FirstRows
          rows={people}
          first={Math.max(8, first.length)}
          draw={({ id, name, role, role_l, email }) => (
            <Check
              key={id}
              label={name}
              sub={dotted(role_l || wt(`yn.role.${role}`), email || wt('yn.j.o_noemail'))}
              disabled={!email}
              value={to.includes(id)}
              onChange={isOn => edit({ to: idsOf(each => (each === id ? isOn : to.includes(each))) })}
            />
          )}
        />
      </View>
      {!people.length && <EmptyList none={wt('yn.j.o_nobody')} noMatch={null} done={null} />}
      <TextField
        placeholder={wt('yn.j.o_extra')}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="email-address"
        value={values.extra}
        onChangeText={extra => edit({ extra })}
      />
      <TextField label={wt('yn.j.o_subj')} value={values.subject} onChangeText={subject => edit({ subject })} />
      <TextField
        multiline
        label={wt('yn.j.o_text')}
        value={body}
        inputStyle={{ minHeight: 300 }}
        onChangeText={text => edit({ body: text === usual ? null : text })}
      />
      <Check
        label={wt('yn.j.o_meet')}
        sub={wt('yn.j.o_meet_sub', { p })}
        value={meeting}
        onChange={isOn => edit({ meeting: isOn })}
      />
      {meeting && <MeetingFields meets={meets} values={values} onChange={edit} />}
      <TrText style={WT.note}>{wt('yn.j.o_hint')}</TrText>
    </Sheet>
  );
}

/** The server may have prepared a message, for the phone to send. */
const isOpened = async (url?: string | null) =>
  !url ||
  openAddress(url).then(
    () => true,
    () => false,
  );
