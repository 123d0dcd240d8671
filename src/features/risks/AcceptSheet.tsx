import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { Grades } from './Grades';
import type { RiskHost } from './host';
import type { RiskSuggestion } from './records';
import { newRisk, ownerOptions, riskBody, riskForm } from './rules';

type Props = RiskHost & { suggestion: RiskSuggestion; onClose: () => void };

/** Takes a risk that the server has found into the register. */
export function AcceptSheet({ pid, data: register, look, send, suggestion, onClose }: Props) {
  const { key, title, cat, prob, impact } = suggestion;
  const { values, edit, store, close } = useRecordForm({
    name: `risk ${pid} ${key}`,
    isFilled: true,
    host: { data: register, look },
    rows: ({ rows }) => rows,
    by: ({ created_by }) => created_by,
    formOf: (row, now) => (row ? riskForm(row) : { ...newRisk(now), title, cat, prob, impact }),
    textOf: risk => risk.title,
    create: ({ prob, impact, owner_id, measure }) =>
      send('sg_accept', { key, prob, impact, owner_id, measure: measure.trim() }),
    change: (values, row) => send('save', riskBody(values, row)),
    onClose,
  });

  return (
    <Sheet
      visible
      title={wt('risk.sg_accept')}
      sub={title}
      onClose={close}
      actions={[{ label: wt('risk.sg_accept'), primary: true, onPress: store }]}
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
