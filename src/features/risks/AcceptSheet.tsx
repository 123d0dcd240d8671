import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { Grades, ownerOptions } from './Grades';
import type { RiskHost } from './host';
import type { RiskSuggestion } from './records';
import { defaultOwner } from './rules';

type Props = RiskHost & { suggestion: RiskSuggestion; onClose: () => void };

/** Takes a risk that the server has found into the register. */
export function AcceptSheet({ register, look, post, suggestion, onClose }: Props) {
  const { key, title, prob, impact } = suggestion;
  const first = { prob, impact, owner_id: defaultOwner(register), measure: '' };
  const { values, edit, leave, save } = useDraft(`risk accept ${key}`, first);

  async function accept() {
    const body = { key, ...values, measure: values.measure.trim() };
    const reply = await save(() =>
      asSeen({
        shown: register,
        look,
        read: ({ suggestions }) => ({ isOffered: suggestions.some(each => each.key === key) }),
        wanted: { isOffered: false },
        send: () => post('sg_accept', body),
      }),
    );
    if (reply !== undefined) onClose();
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
