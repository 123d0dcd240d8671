import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { GROUP_COMPANIES } from '@/shared/rich/companies';
import type { PoolHost } from '../host';
import type { PoolReply } from '../requests';

type Props = { host: PoolHost; onClose: () => void };

const NAME = 'pool new company';
const FIRST = { short: '', kind: 'sub', legal: '', sub_of: 'tavik_tr', address: '' };

export function NewCompany({ host, onClose }: Props) {
  const { values, isDirty, edit, save, leave } = useDraft(NAME, FIRST);
  const createOnce = useCreateOnce<string, PoolReply | undefined>(NAME, isDirty);

  async function store() {
    const body = { ...values, short: values.short.trim() };
    if (!body.short) throw new Error(`${wt('pl.co_short')}: ${wt('common.required')}`);
    const reply = await save(() =>
      createOnce({
        known: host.data.companies.map(({ key }) => key),
        body,
        send: () => host.send('company_add', body),
        find: async isMine =>
          (await host.look()).companies.some(({ key, short }) => isMine(key, short)) ? { reply: {} } : undefined,
      }),
    );
    if (!reply) return;
    onClose();
    host.tell('');
  }

  const text = (name: 'short' | 'legal' | 'address', label: string, maxLength: number) => ({
    label: wt(label),
    maxLength,
    value: values[name],
    onChangeText: (typed: string) => edit({ [name]: typed }),
  });
  return (
    <Sheet
      visible
      title={wt('pl.co_add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: store }]}
    >
      <TextField {...text('short', 'pl.co_short', 60)} />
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
      <TextField {...text('legal', 'pl.co_legal', 200)} />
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
      <TextField {...text('address', 'pl.co_addr', 300)} />
    </Sheet>
  );
}
