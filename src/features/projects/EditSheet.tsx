import { View } from 'react-native';
import { today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { mergeAs } from '@/core/mergeAs';
import { amountParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { DatePick } from '@/shared/forms/calendar/DatePick';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { ClientField, checkPrice, NameField, PriceField, QuoteField } from './fields';
import { clientName, completes, editFields, editForm } from './forms';
import { loadOpenItems, type ProjectsHost } from './host';
import type { ProjectEdit } from './records';

type Props = { project: ProjectEdit; onClose: () => void; host: ProjectsHost };

const labelIn =
  <Key extends string | number>(options: readonly Option<Key>[]) =>
  (value: Key) =>
    options.find(([key]) => key === value)?.[1] ?? '';

/** The data of a project. A change of its phase may complete it. */
export function EditSheet({ project, onClose, host: { data: list, look, send, after } }: Props) {
  const draft = useDraft(`project ${project.id}`, editForm(project, today()), { proposed: ['completed_on'] });
  const { values: form, edit: set } = draft;
  const note = newerNotes(draft);
  const close = () => draft.leave(onClose);

  async function save() {
    if (!form.name.trim()) throw new Error(t('Proje adı gerekli.'));
    checkPrice(form.total_price);
    // With something open, the server asks for the reason.
    if (completes(form, project) && !(await hasOpenItems(project.id))) {
      if (!(await confirm(wt('pl.cb.confirm'), '', t('Kaydet')))) return;
    }
    const reply = await draft.saveOver({
      look,
      read(now) {
        const row = now.active.find(({ id }) => id === project.id);
        return row && editForm(row.edit, today());
      },
      // A new client has become one of the list once he is stored.
      merge: { client: mergeAs(clientName), total_price: mergeAs(amountParse) },
      send: latest => send('update', { ...editFields(latest, project) }),
    });
    onClose();
    if (reply) after(reply);
  }

  return (
    <Sheet
      visible
      title={t('Proje bilgileri')}
      onClose={close}
      actions={[
        { label: t('Vazgeç'), onPress: close },
        { label: t('Kaydet'), primary: true, onPress: save },
      ]}
    >
      <DraftText draft={draft} name="name" label={t('Proje adı *')} />
      <Row>
        <TextField style={half} label={t('Proje no')} value={form.number} onChangeText={number => set({ number })} />
        <TextField
          style={half}
          label={t('Konum / adres')}
          value={form.location}
          onChangeText={location => set({ location })}
        />
      </Row>
      {note('number')}
      {note('location')}
      <ClientField
        label={t('İşveren / müşteri')}
        clients={list.clients}
        value={form.client}
        onChange={client => set({ client })}
      />
      {note('client', clientName)}
      <DraftText draft={draft} name="company" label={t('Yüklenici firma')} />
      <Row>
        <Select
          style={half}
          label={t('Aşama (proje)')}
          value={form.phase}
          options={list.phases}
          onChange={phase => set({ phase })}
        />
        <NameField
          label={t('Proje müdürü')}
          value={form.pm_name}
          users={list.users}
          onChange={pm_name => set({ pm_name })}
        />
      </Row>
      {note('phase', labelIn(list.phases))}
      {note('pm_name')}
      {completes(form, project) && (
        <Field label={t('Tamamlanma günü (sonradan giriliyorsa gerçek tarih)')}>
          <View style={{ alignItems: 'flex-start' }}>
            <DatePick value={form.completed_on} max={today()} onChange={completed_on => set({ completed_on })} />
          </View>
        </Field>
      )}
      <Row>
        <NameField
          label={t('Şantiye şefi')}
          value={form.site_chief_name}
          users={list.users}
          onChange={site_chief_name => set({ site_chief_name })}
        />
        <NameField
          label={t('Atölye şefi')}
          value={form.shop_chief_name}
          users={list.users}
          onChange={shop_chief_name => set({ shop_chief_name })}
        />
      </Row>
      {note('site_chief_name')}
      {note('shop_chief_name')}
      <Row>
        <QuoteField
          label={t('Teklif')}
          quotes={list.quotes}
          value={form.quote_id}
          onChange={quote_id => set({ quote_id })}
        />
        {project.price_edit && <PriceField value={form.total_price} onChange={total_price => set({ total_price })} />}
      </Row>
      {note('quote_id', labelIn(list.quotes))}
      {note('total_price')}
    </Sheet>
  );
}

/** When it can't be told, the user is asked as if nothing were open. */
async function hasOpenItems(pid: number) {
  try {
    return (await loadOpenItems(pid)).length > 0;
  } catch {
    return false;
  }
}
