import { messageOf } from '@/core/messageOf';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { requestCert } from '../model/requests';
import type { TeamHost } from './host';
import type { TeamData } from './records';
import { companyName, requestOf, typeName, type Wanted } from './rules';

type Props = { host: TeamHost; wanted: Wanted; onClose: () => void };

/** Somebody may have renewed it meanwhile. */
const isHeld = ({ members }: TeamData, person: number, code: string) =>
  members.some(({ person_id, certs }) => person_id === person && certs.some(c => c.code === code && c.state === 'ok'));

/** Asks for a certificate for several people: each request is a purchase, so whoever has one by now is left out. */
export function RequestSheet({ host, wanted: { code, people, short }, onClose }: Props) {
  const { pid, data, look, tell, isBusy } = host;
  const { values, edit, drop, leave, sending } = useDraft(
    `team request ${pid} ${code} ${people.map(({ person_id }) => person_id)}`,
    {
      // Where some are enough, the user says who.
      out: short ? people.map(({ person_id }) => person_id) : [],
      need: '',
      note: '',
    },
  );
  const { out, need, note } = values;
  const picked = people.filter(({ person_id }) => !out.includes(person_id));

  async function send() {
    if (!picked.length) throw new Error(wt('tm2.pick'));
    const now = await look();
    const due = picked.filter(({ person_id }) => !isHeld(now, person_id, code));
    if (!due.length) throw new Error(t('Bu arada başkası kaydetti'));
    const failed: string[] = [];
    let last: unknown;
    const left = new Set(due.filter(({ person_id }) => !requestOf(now, person_id, code)));
    for (const person of [...left]) {
      try {
        await requestCert(pid, { person_id: person.person_id, cert_code: code, needed_by: need, note });
        left.delete(person);
      } catch (error) {
        failed.push(`${person.name}: ${messageOf(error)}`);
        last = error;
        // On a line that is gone the others would only wait as long.
        if (failureOf(error).kind === 'net') break;
      }
    }
    const asked = due.length - left.size;
    if (asked) tell(wt('tm2.br_done', { n: asked }));
    if (failed.length) {
      const open = [...left].map(({ person_id }) => person_id);
      edit({ out: people.map(({ person_id }) => person_id).filter(id => !open.includes(id)) });
    }
    // Who has been asked for shows at once; that this may fail too is no news.
    await look().catch(() => {});
    // Still a failure of the line, if it was one.
    if (failed.length) throw Object.assign(last as Error, { message: failed.join('\n') });
    drop();
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('tm2.br_t', { c: typeName(data, code) })}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('tm2.br_send'), primary: true, disabled: isBusy, onPress: () => sending(send()) }]}
    >
      {!!short && <TrText style={WT.bodyB}>{short}</TrText>}
      <TrText style={WT.note}>{wt('tm2.br_h')}</TrText>
      {people.map(({ person_id, name }) => {
        const member = data.members.find(each => each.person_id === person_id);
        return (
          <Check
            key={person_id}
            label={name}
            sub={member?.sub ? wt('tm2.br_sub', { c: companyName(member) }) : wt('tm2.br_tavik')}
            value={!out.includes(person_id)}
            onChange={isOn => edit({ out: isOn ? out.filter(id => id !== person_id) : [...out, person_id] })}
          />
        );
      })}
      <DateField clear label={wt('tm2.br_need')} value={need} onChange={next => edit({ need: next })} />
      <TextField
        multiline
        label={wt('tm2.br_note')}
        placeholder={wt('tm2.br_note_ph')}
        maxLength={300}
        value={note}
        onChangeText={next => edit({ note: next })}
      />
    </Sheet>
  );
}
