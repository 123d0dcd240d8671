import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { ClientField, checkPrice, PriceField, QuoteField } from './fields';
import { emptyProject, newFields } from './forms';
import type { ProjectsHost } from './host';

type Props = { onClose: () => void; host: ProjectsHost };

/** Creates a project, which then goes on to its set-up. */
export function NewSheet({ onClose, host }: Props) {
  const { data: list, send, after } = host;
  const form = useRecordForm({
    name: 'project',
    host,
    rows: ({ active }) => active,
    formOf: emptyProject,
    textOf: ({ name }) => name,
    check({ name, total_price }) {
      if (!name.trim()) throw new Error(t('Proje adı gerekli.'));
      checkPrice(total_price);
    },
    create: typed => send('create', newFields(typed, list.price_new)),
    found: ({ id, name }) => ({ text: name, reply: { new_id: id, go: `/project_setup.php?pid=${id}` } }),
    onClose,
    onStored: after,
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={t('Yeni proje')}
      onClose={form.close}
      actions={[
        { label: t('Vazgeç'), onPress: form.close },
        { label: t('Oluştur ve kuruluma geç'), primary: true, onPress: form.store },
      ]}
    >
      <Select
        label={list.L.tur}
        hint={list.L.scope_hint}
        value={values.tur}
        options={list.turs}
        onChange={tur => edit({ tur })}
      />
      <TextField label={t('Proje adı *')} value={values.name} onChangeText={name => edit({ name })} />
      <Row>
        <TextField
          style={half}
          label={t('Proje no')}
          autoCapitalize="characters"
          value={values.number}
          onChangeText={number => edit({ number })}
        />
        <TextField
          style={half}
          label={t('Konum')}
          value={values.location}
          onChangeText={location => edit({ location })}
        />
      </Row>
      <ClientField
        label={t('İşveren / müşteri')}
        clients={list.clients}
        value={values.client}
        onChange={client => edit({ client })}
      />
      <Row>
        {list.price_new && <PriceField value={values.total_price} onChange={total_price => edit({ total_price })} />}
        <QuoteField
          label={t('Teklif (varsa)')}
          quotes={list.quotes}
          value={values.quote_id}
          onChange={quote_id => edit({ quote_id })}
        />
      </Row>
      <TrText style={WT.note}>{t('Bedel yalnız Kâr / Zarar ekranında görünür.')}</TrText>
    </Sheet>
  );
}
