import { createOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { RecordNames } from '@/shared/forms/RecordNames';
import type { Desk } from '../desk';
import type { PoolReply } from '../requests';

type Props = { desk: Desk; onAdded: (code: string) => void; onClose: () => void };

export function TradeSheet({ desk, onAdded, onClose }: Props) {
  async function add(names: Record<'tr' | 'de' | 'en', string>) {
    if (!names.tr && !names.de && !names.en) throw new Error(wt('common.required'));
    const reply = await createOnce<string, PoolReply | undefined>('new trade', {
      known: desk.list.trades.map(({ code }) => code),
      body: names,
      send: () => desk.post('trade_add', names),
      async find(isMine) {
        const stored = (await desk.look()).trades.find(({ code, name }) => isMine(code, name));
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
