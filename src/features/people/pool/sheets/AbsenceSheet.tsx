import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useFormKey } from '@/core/useFormKey';
import { useRecordForm } from '@/core/useRecordForm';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { type PoolHost, personIn } from '../host';
import { absenceText } from '../texts';

type Props = { host: PoolHost; person: Person; onClose: () => void };

export function AbsenceSheet({ host, person, onClose }: Props) {
  const form = useRecordForm({
    // Another one of his may wait for a line.
    name: useFormKey(`pool absence ${person.id}`),
    isFilled: true,
    host,
    rows: list => personIn(list, person.id)?.abs ?? [],
    // It has no other name than what it says.
    idOf: absenceText,
    formOf: (_, { today }) => ({ kind: 'sick', from: today, to: today }),
    textOf: absenceText,
    check({ from, to }) {
      if (to < from) throw new Error(t('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.'));
    },
    create: typed => host.send('absence', { ...typed, person_id: person.id }),
    found: absence => ({ text: absenceText(absence), reply: {} }),
    onClose,
    onStored: () => host.tell(''),
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt('pl.abs_add')}
      sub={person.name}
      onClose={form.close}
      actions={[{ label: wt('kur.save'), primary: true, onPress: form.store }]}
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
