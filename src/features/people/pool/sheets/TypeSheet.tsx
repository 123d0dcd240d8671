import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { CertType } from '../../model/records';
import type { PoolHost } from '../host';

type Props = {
  host: PoolHost;
  /** Missing for a new one. */
  type?: CertType;
  onClose: () => void;
};

const formOf = (type?: CertType) => ({
  tr: type?.tr ?? '',
  de: type?.de ?? '',
  en: type?.en ?? '',
  months: toNumber(type?.months) ? String(type?.months) : '',
  hse: type ? !!type.hse : true,
});

export function TypeSheet({ host, type: opened, onClose }: Props) {
  const store = (typed: ReturnType<typeof formOf>, type?: CertType) =>
    host.send('cert_type_save', { ...type, ...typed, hse: typed.hse ? 1 : 0, code: type?.code ?? '' });
  const form = useRecordForm({
    name: 'pool certificate type',
    host,
    opened,
    rows: ({ cert_types }) => cert_types,
    idOf: ({ code }) => code,
    formOf,
    textOf: ({ tr, de, en }) => tr || de || en,
    check({ tr, de, en }) {
      if (!`${tr}${de}${en}`.trim()) throw new Error(wt('common.required'));
    },
    create: store,
    change: store,
    onClose,
    onStored: () => host.tell(''),
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt(opened ? 'pl.t_edit' : 'pl.t_add')}
      onClose={form.close}
      actions={[{ label: wt('kur.save'), primary: true, onPress: form.store }]}
    >
      {(['tr', 'de', 'en'] as const).map(language => (
        <DraftText key={language} draft={form} name={language} label={wt(`pl.t_${language}`)} maxLength={120} />
      ))}
      <TextField
        label={wt('pl.t_months')}
        maxLength={3}
        keyboardType="number-pad"
        value={values.months}
        onChangeText={typed => edit({ months: typed.replace(/\D/g, '') })}
      />
      {newerNotes(form)('months')}
      <Check label={wt('pl.t_hse')} sub={wt('pl.t_hse_y')} value={values.hse} onChange={hse => edit({ hse })} />
    </Sheet>
  );
}
