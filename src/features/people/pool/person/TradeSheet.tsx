import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { useRecordForm } from '@/core/useRecordForm';
import { Sheet } from '@/kit/Sheet';
import { NameFields } from '@/shared/forms/NameFields';
import type { PoolHost } from '../host';

type Props = { host: PoolHost; onAdded: (code: string) => void; onClose: () => void };

export function TradeSheet({ host, onAdded, onClose }: Props) {
  const form = useRecordForm({
    name: 'trade',
    host,
    rows: ({ trades }) => trades,
    idOf: ({ code }) => code,
    formOf: () => ({ tr: '', de: '', en: '' }),
    // The list has it in his language, or in the one that he knows.
    textOf: names => names[lang()] || names.tr || names.de || names.en,
    check({ tr, de, en }) {
      if (!`${tr}${de}${en}`.trim()) throw new Error(wt('common.required'));
    },
    create: names => host.send('trade_add', trimmed(names)),
    found: ({ code, name }) => ({ text: name, reply: { code } }),
    onClose,
    onStored: ({ code }) => code && onAdded(code),
  });

  return (
    <Sheet
      visible
      title={wt('pl.trade_new_t')}
      onClose={form.close}
      actions={[{ label: wt('kur.save'), primary: true, onPress: form.store }]}
    >
      <NameFields names={form.values} onChange={(language, name) => form.edit({ [language]: name })} />
    </Sheet>
  );
}
