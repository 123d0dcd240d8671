import { createOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { RecordNames } from '@/shared/forms/RecordNames';
import type { PoolHost } from '../host';
import type { PoolReply } from '../requests';

type Props = { host: PoolHost; onAdded: (code: string) => void; onClose: () => void };

export function TradeSheet({ host, onAdded, onClose }: Props) {
  async function add(names: Record<'tr' | 'de' | 'en', string>) {
    if (!names.tr && !names.de && !names.en) throw new Error(wt('common.required'));
    const reply = await createOnce<string, PoolReply | undefined>('new trade', {
      known: host.data.trades.map(({ code }) => code),
      body: names,
      send: () => host.send('trade_add', names),
      async find(isMine) {
        const stored = (await host.look()).trades.find(({ code, name }) => isMine(code, name));
        return stored && { reply: { code: stored.code } };
      },
    });
    if (reply?.code) onAdded(reply.code);
    return reply;
  }

  return (
    <RecordNames of="new trade" title={wt('pl.trade_new_t')} button={wt('kur.save')} onSave={add} onClose={onClose} />
  );
}
