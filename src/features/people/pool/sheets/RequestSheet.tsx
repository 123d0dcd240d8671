import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { requestCert } from '../../model/requests';
import { isInOrder, openRequest, poolTypeName } from '../../model/rules';
import { certIn, type PoolHost } from '../host';

type Props = { host: PoolHost; person: Person; code: string; pid: number; onClose: () => void };

/** Each request is a purchase: whoever has one by now gets no second one. */
export function RequestSheet({ host, person, code, pid, onClose }: Props) {
  const { data: list, look, sendElsewhere, tell } = host;
  const { id: person_id, name, employer } = person;
  const { values, edit, save, leave } = useDraft(`pool request ${person_id} ${code}`, { needed_by: '', note: '' });

  async function send() {
    await save(() =>
      asSeen({
        shown: list,
        look,
        read(now) {
          const held = certIn(now, person_id, code);
          // Somebody has renewed it.
          if (held && isInOrder(held)) return { isAsked: true, need: null };
          const request = openRequest(now, person_id, code);
          return { isAsked: !!request, need: request?.need ?? '' };
        },
        wanted: { isAsked: true, need: values.needed_by },
        async send(left) {
          // Somebody else has asked, for another day.
          if (!left.includes('isAsked')) throw new Error(t('Bu arada başkası kaydetti'));
          return sendElsewhere(() => requestCert(pid, { ...values, person_id, cert_code: code }));
        },
      }),
    );
    onClose();
    tell(wt('tm2.br_done', { n: 1 }));
  }

  return (
    <Sheet
      visible
      title={wt('tm2.br_t', { c: poolTypeName(list, code) })}
      sub={name}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('tm2.br_send'), primary: true, onPress: send }]}
    >
      <TrText style={WT.note}>{wt(employer === 'sub' ? 'pl.br_sub' : 'pl.br_tavik')}</TrText>
      <DateField
        clear
        min={list.today}
        label={wt('tm2.br_need')}
        value={values.needed_by}
        onChange={needed_by => edit({ needed_by })}
      />
      <TextField
        multiline
        label={wt('tm2.br_note')}
        maxLength={300}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
    </Sheet>
  );
}
