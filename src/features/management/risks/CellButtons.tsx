import { sendOnce } from '@/core/offline/sendOnce';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import type { ManagementHost } from '../host';
import type { Cell } from '../records';

type Props = { host: ManagementHost; buttons: Cell['btns']; row: string };

/** What can be done from within a table. */
export function CellButtons({ host, buttons, row }: Props) {
  async function remind(key: string | number) {
    const reply = await sendOnce(`management reminder ${key}`, () => host.send<{ txt?: string }>('hatirlat', { key }));
    if (!reply) return;
    host.tell(reply.txt || wt('yn.j.r_done'));
    await host.reload();
  }

  const deeds: Record<string, (key: string | number) => unknown> = {
    kar: key => host.openSheet({ k: 'kar', key: Number(key), of: row }),
    remind,
  };
  return buttons?.map(({ act, key, text }, i) => <Button key={i} sm title={text} onPress={() => deeds[act]?.(key)} />);
}
