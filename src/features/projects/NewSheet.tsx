import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { ClientField, checkPrice, PriceField, QuoteField } from './fields';
import { type NewProject, newFields } from './forms';
import { PROJECTS, type ProjectsHost } from './host';
import { type ProjectActionReply, readProjectList } from './records';

type Props = { first: NewProject; onClose: () => void; host: ProjectsHost };

/** Creates a project, which then goes on to its set-up. */
export function NewSheet({ first, onClose, host: { data: list, send, after } }: Props) {
  const { values: form, edit: set, ...draft } = useDraft('new project', first);
  const createOnce = useCreateOnce<number, ProjectActionReply | undefined>('project', draft.isDirty);
  const close = () => draft.leave(onClose);

  function store() {
    const fields = newFields(form, list.price_new);
    return createOnce({
      known: list.active.map(({ id }) => id),
      body: fields,
      send: () => send('create', fields),
      async find(isMine) {
        const { active } = readProjectList(await api(PROJECTS));
        const made = active.find(({ id, name }) => isMine(id, name));
        return made && { reply: { new_id: made.id, go: `/project_setup.php?pid=${made.id}` } };
      },
    });
  }

  async function create() {
    if (!form.name.trim()) throw new Error(t('Proje adı gerekli.'));
    checkPrice(form.total_price);
    const reply = await draft.save(store);
    if (!reply) return;
    onClose();
    after(reply);
  }

  return (
    <Sheet
      visible
      title={t('Yeni proje')}
      onClose={close}
      actions={[
        { label: t('Vazgeç'), onPress: close },
        { label: t('Oluştur ve kuruluma geç'), primary: true, onPress: create },
      ]}
    >
      <Select
        label={list.L.tur}
        hint={list.L.scope_hint}
        value={form.tur}
        options={list.turs}
        onChange={tur => set({ tur })}
      />
      <TextField label={t('Proje adı *')} value={form.name} onChangeText={name => set({ name })} />
      <Row>
        <TextField
          style={half}
          label={t('Proje no')}
          autoCapitalize="characters"
          value={form.number}
          onChangeText={number => set({ number })}
        />
        <TextField style={half} label={t('Konum')} value={form.location} onChangeText={location => set({ location })} />
      </Row>
      <ClientField
        label={t('İşveren / müşteri')}
        clients={list.clients}
        value={form.client}
        onChange={client => set({ client })}
      />
      <Row>
        {list.price_new && <PriceField value={form.total_price} onChange={total_price => set({ total_price })} />}
        <QuoteField
          label={t('Teklif (varsa)')}
          quotes={list.quotes}
          value={form.quote_id}
          onChange={quote_id => set({ quote_id })}
        />
      </Row>
      <TrText style={WT.note}>{t('Bedel yalnız Kâr / Zarar ekranında görünür.')}</TrText>
    </Sheet>
  );
}
