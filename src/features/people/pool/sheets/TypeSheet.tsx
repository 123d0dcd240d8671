import { toNumber } from '@/core/figures';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { CertType, PoolList } from '../../model/records';
import type { PoolHost } from '../host';
import type { PoolReply } from '../requests';

type Props = {
  host: PoolHost;
  /** Missing for a new one. */
  code?: string;
  onClose: () => void;
};

const typeIn = ({ cert_types }: PoolList, code?: string) => cert_types.find(type => type.code === code);

const formOf = (type?: CertType) => ({
  tr: type?.tr ?? '',
  de: type?.de ?? '',
  en: type?.en ?? '',
  months: toNumber(type?.months) ? String(type?.months) : '',
  hse: type ? !!type.hse : true,
});

type Form = ReturnType<typeof formOf>;

export function TypeSheet({ host, code, onClose }: Props) {
  const { data: list } = host;
  const name = `pool certificate type ${code ?? 'new'}`;
  const { values, newer, isDirty, edit, save, saveOver, drop, leave } = useDraft(name, formOf(typeIn(list, code)));
  const createOnce = useCreateOnce<string, PoolReply | undefined>(name, isDirty);
  const send = (form: Form, type?: CertType) =>
    host.send('cert_type_save', { ...type, ...form, hse: form.hse ? 1 : 0, code: code ?? '' });

  const create = () =>
    createOnce({
      known: list.cert_types.map(each => each.code),
      body: values,
      send: () => send(values),
      find: async isMine =>
        (await host.look()).cert_types.some(each => isMine(each.code, each.name)) ? { reply: {} } : undefined,
    });

  const update = () =>
    saveOver({
      look: host.look,
      read(now) {
        const type = typeIn(now, code);
        return type && formOf(type);
      },
      send: (form, _, now) => send(form, typeIn(now, code)),
    });

  async function store() {
    if (![values.tr, values.de, values.en].some(text => text.trim())) throw new Error(wt('common.required'));
    const reply = code ? !isDirty || (await update()) : await save(create);
    if (!reply) return;
    onClose();
    host.tell('');
  }

  const text = (field: 'tr' | 'de' | 'en' | 'months', label: string) => (
    <>
      <TextField
        label={wt(label)}
        maxLength={field === 'months' ? 3 : 120}
        keyboardType={field === 'months' ? 'number-pad' : undefined}
        value={values[field]}
        onChangeText={typed => edit({ [field]: field === 'months' ? typed.replace(/\D/g, '') : typed })}
      />
      <NewerNote text={newer[field]} onDrop={() => drop([field])} />
    </>
  );
  return (
    <Sheet
      visible
      title={wt(code ? 'pl.t_edit' : 'pl.t_add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: store }]}
    >
      {text('tr', 'pl.t_tr')}
      {text('de', 'pl.t_de')}
      {text('en', 'pl.t_en')}
      {text('months', 'pl.t_months')}
      <Check label={wt('pl.t_hse')} sub={wt('pl.t_hse_y')} value={values.hse} onChange={hse => edit({ hse })} />
    </Sheet>
  );
}
