import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { DraftText } from '@/shared/forms/DraftText';
import { GROUP_COMPANIES } from '@/shared/rich/companies';
import type { PoolHost } from '../host';

type Props = { host: PoolHost; onClose: () => void };

export function NewCompany({ host, onClose }: Props) {
  const form = useRecordForm({
    name: 'pool company',
    host,
    rows: ({ companies }) => companies,
    idOf: ({ key }) => key,
    formOf: () => ({ short: '', kind: 'sub', legal: '', sub_of: 'tavik_tr', address: '' }),
    textOf: ({ short }) => short,
    check({ short }) {
      if (!short.trim()) throw new Error(`${wt('pl.co_short')}: ${wt('common.required')}`);
    },
    create: typed => host.send('company_add', { ...typed, short: typed.short.trim() }),
    found: ({ short }) => ({ text: short, reply: {} }),
    onClose,
    onStored: () => host.tell(''),
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt('pl.co_add')}
      onClose={form.close}
      actions={[{ label: wt('kur.save'), primary: true, onPress: form.store }]}
    >
      <DraftText draft={form} name="short" label={wt('pl.co_short')} maxLength={60} />
      <Field label={wt('pl.co_kind')}>
        <SegTabs
          full
          options={[
            ['sub', wt('pl.co_sub')],
            ['own', wt('pl.own')],
          ]}
          value={values.kind}
          onChange={kind => edit({ kind })}
        />
      </Field>
      <DraftText draft={form} name="legal" label={wt('pl.co_legal')} maxLength={200} />
      {values.kind === 'sub' && (
        <Field label={wt('pl.co_whose')}>
          <SegTabs
            full
            options={Object.entries(GROUP_COMPANIES)}
            value={values.sub_of}
            onChange={sub_of => edit({ sub_of })}
          />
        </Field>
      )}
      <DraftText draft={form} name="address" label={wt('pl.co_addr')} maxLength={300} />
    </Sheet>
  );
}
