import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { type PoolHost, personIn } from '../host';
import type { PoolReply } from '../requests';
import { absenceText } from '../texts';

type Props = { host: PoolHost; person: Person; onClose: () => void };

export function AbsenceSheet({ host, person, onClose }: Props) {
  const { today } = host.data;
  const name = `pool absence ${person.id}`;
  const { values, isDirty, edit, save, leave } = useDraft(
    name,
    { kind: 'sick', from: today, to: today },
    { proposed: true },
  );
  const createOnce = useCreateOnce<string, PoolReply | undefined>(name, isDirty);

  async function store() {
    if (values.to < values.from) throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
    const reply = await save(() =>
      createOnce({
        // An absence has no other name than what it says.
        known: person.abs.map(absenceText),
        body: { ...values, text: absenceText(values) },
        send: () => host.send('absence', { ...values, person_id: person.id }),
        async find(isMine) {
          const stored = personIn(await host.look(), person.id)?.abs.map(absenceText);
          return stored?.some(text => isMine(text, text)) ? { reply: {} } : undefined;
        },
      }),
    );
    if (!reply) return;
    onClose();
    host.tell('');
  }

  return (
    <Sheet
      visible
      title={wt('pl.abs_add')}
      sub={person.name}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: store }]}
    >
      <TrText style={WT.note}>{wt('pl.abs_dlg_h')}</TrText>
      <Field label={wt('pl.abs_kind')}>
        <SegTabs
          full
          options={[
            ['sick', wt('pl.sick')],
            ['leave', wt('pl.leave')],
          ]}
          value={values.kind}
          onChange={kind => edit({ kind })}
        />
      </Field>
      <Row>
        <DateField
          style={half}
          label={wt('kur.d.start')}
          value={values.from}
          onChange={from => edit({ from, ...(from > values.to && { to: from }) })}
        />
        <DateField
          style={half}
          label={wt('pl.abs_to')}
          min={values.from}
          value={values.to}
          onChange={to => edit({ to })}
        />
      </Row>
    </Sheet>
  );
}
