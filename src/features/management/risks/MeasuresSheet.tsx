import { View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { fmtD, today } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { createOnce } from '@/core/offline/useCreateOnce';
import { triesOf } from '@/core/offline/useTries';
import { lower } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { EmptyText } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { openAddress } from '@/platform/links';
import { TrText } from '@/ui/TrText';
import type { Host } from '../host';
import type { ProjectRisk, ProjectWarning, ViewState } from '../records';
import { MeetingFields } from './MeetingFields';
import { addressesIn, nextWorkday } from './measures';

type Reply = { url?: string | null; mno?: string | null };

type Sent = { meeting: boolean };

type Props = { host: Host; risk: ProjectRisk; warning: ProjectWarning; onClose: () => void };

/** Writes to those who can do something about a warning, and sets up a meeting where it is wanted. */
export function MeasuresSheet({ host, risk, warning, onClose }: Props) {
  const { pid, label: p, to: people, meets } = risk;
  const { k, t: title, v, o } = warning;
  const area = wt(`yn.a.${warning.a}`);
  const name = `measures ${pid} ${k}`;
  const draft = useDraft(name, {
    to: warning.def,
    extra: '',
    subject: wt('yn.j.o_subject', { p, a: area, t: title }),
    /** Null for the usual text, which depends on whether there is a meeting. */
    body: null as string | null,
    meeting: true,
    date: nextWorkday(today()),
    time: '10:00',
    dur: 60,
    loc: wt('yn.j.o_loc_teams'),
  });
  const { values, edit } = draft;
  const { meeting } = values;
  const to = people.filter(({ id }) => values.to.includes(id)).map(({ id }) => id);
  const usual = wt(meeting ? 'yn.j.o_body' : 'yn.j.o_body_mail', {
    ...{ p, n: risk.name, a: lower(area), t: title, v, o, me: host.state.user },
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
    return createOnce<string, Reply | null>(name, {
      known: meets.map(({ no }) => no),
      body: { ...form, when: meeting && `${fmtD(values.date)} ${values.time}` },
      send: () =>
        asSeen({
          shown: host.state,
          look: async () => (await host.look()).js,
          read: ({ risk }: ViewState) => ({ isOpen: !!risk?.w[k], meeting: risk?.w[k]?.mno }),
          // Nothing in the view tells of a mail.
          wanted: { isSent: true },
          send: () => host.post<Reply>('onlem', form),
          tell(_, { risk }) {
            const { mno: n, md: d } = risk?.w[k] ?? {};
            return dotted(t('Bu arada başkası kaydetti'), n && wt('yn.oz.meeting', { n, d }));
          },
        }),
      async find(isMine) {
        const now = (await host.look()).js.risk;
        const own = now?.meets.find(each => each.no === now.w[k]?.mno);
        return own && isMine(own.no, `${fmtD(own.d)} ${own.t}`) ? { reply: { mno: own.no } } : undefined;
      },
    });
  }

  async function store() {
    check();
    const reply = await draft.save(send);
    if (!reply) return;
    onClose();
    const isOpened =
      !reply.url ||
      (await openAddress(reply.url).then(
        () => true,
        () => false,
      ));
    if (isOpened) host.tell(meeting ? wt('yn.j.o_done_meet', { n: reply.mno }) : wt('yn.j.o_done_mail'));
    else say(t('Hazırlanan ileti açılamadı'), t('Önlem kaydedildi. Herkesin haberi olduğundan emin olun.'));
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
      <TrText style={WT.r}>{`${wt('yn.j.o_to')} ${wt('yn.j.o_def')}`}</TrText>
      <View>
        {people.map(({ id, name, role, role_l, email }) => (
          <Check
            key={id}
            label={name}
            sub={dotted(role_l || wt(`yn.role.${role}`), email || wt('yn.j.o_noemail'))}
            disabled={!email}
            value={to.includes(id)}
            onChange={isOn => edit({ to: isOn ? [...to, id] : to.filter(each => each !== id) })}
          />
        ))}
      </View>
      {!people.length && <EmptyText>{wt('yn.j.o_nobody')}</EmptyText>}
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
        inputStyle={{ minHeight: 240 }}
        onChangeText={text => edit({ body: text === usual ? null : text })}
      />
      <Check
        label={wt('yn.j.o_meet')}
        sub={wt('yn.j.o_meet_sub', { p })}
        value={meeting}
        onChange={isOn => edit({ meeting: isOn })}
      />
      {meeting && <MeetingFields meets={meets} values={values} onChange={edit} />}
      <TrText style={WT.r}>{wt('yn.j.o_hint')}</TrText>
    </Sheet>
  );
}
