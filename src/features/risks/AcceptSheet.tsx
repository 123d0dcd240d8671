import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { Grades } from './Grades';
import type { RiskHost } from './host';
import type { RiskRegister, RiskSuggestion } from './records';
import { defaultOwner, ownerOptions, riskBody, riskForm } from './rules';

type Props = RiskHost & { suggestion: RiskSuggestion; onClose: () => void };

/** Takes a risk that the server has found into the register. */
export function AcceptSheet({ pid, data: register, look, send, suggestion, onClose }: Props) {
  const { key, title, prob, impact } = suggestion;
  const first = { prob, impact, owner_id: defaultOwner(register), measure: '' };
  const name = `risk ${pid} ${key}`;
  const { values, isDirty, edit, leave, save } = useDraft(name, first, { proposed: true });
  const createOnce = useCreateOnce<number, RiskRegister | undefined>(name, isDirty);

  async function accept() {
    const reply = await save(() =>
      createOnce({
        known: register.rows.map(({ id }) => id),
        body: { title, ...values },
        send: () => send('sg_accept', { key, ...values, measure: values.measure.trim() }),
        async find(isMine) {
          const now = await look();
          const own = now.rows.find(row => isMine(row.id, row.title));
          return own && { reply: now, amend: () => send('save', riskBody({ ...riskForm(own), ...values }, own)) };
        },
      }),
    );
    if (reply) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('risk.sg_accept')}
      sub={title}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('risk.sg_accept'), primary: true, onPress: accept }]}
    >
      <Grades value={values} onChange={edit} />
      <Select
        label={wt('risk.f_owner')}
        value={values.owner_id}
        options={ownerOptions(register)}
        onChange={owner_id => edit({ owner_id })}
      />
      <TextField
        multiline
        label={wt('risk.f_measure')}
        placeholder={wt('risk.f_measure_ph')}
        maxLength={4000}
        value={values.measure}
        onChangeText={measure => edit({ measure })}
      />
    </Sheet>
  );
}
