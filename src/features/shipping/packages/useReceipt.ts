import { wt } from '@/core/server/webDict';
import { session } from '@/core/session/session';
import { useDraft } from '@/core/useDraft';
import type { BoardHost } from '../board/host';
import { type Made, useBoardTries } from '../board/useBoard';
import {
  isReceivedSo,
  type ShippingReceiveDraft,
  shippingReceiveBody,
  shippingReceiveDraft,
  shippingReceiveError,
} from '../model/receipt';
import type { ShippingBoot, ShippingPackage } from '../records';
import { isAsSeen } from './deeds';

/** What was counted, for the lines that the package has by now. */
const countedOf = (lines: Record<string, string>, typed: Record<string, string>) =>
  Object.fromEntries(Object.entries(lines).map(([key, all]) => [key, typed[key] ?? all]));

/** The receipt of a package as it is typed, and its booking. */
export function useReceipt(host: BoardHost, pack: ShippingPackage, onClose: () => void) {
  const { pid, data: boot, send, tell } = host;
  const untouched = shippingReceiveDraft(pack, boot.today);
  // Only the counted lines are kept: the others follow the package.
  const name = `shipping receipt ${pid} ${pack.id}`;
  const { values, isDirty, edit, save, drop, leave } = useDraft<ShippingReceiveDraft>(
    name,
    {
      ...untouched,
      got: {},
      std: {},
    },
    { proposed: ['date'] },
  );
  const tries = useBoardTries(name, isDirty);
  const draft = {
    ...values,
    got: countedOf(untouched.got, values.got),
    std: countedOf(untouched.std, values.std),
  };

  const body = shippingReceiveBody(pack, draft);
  const packIn = ({ packs }: ShippingBoot) => packs.find(({ id }) => id === pack.id);
  const isStored = (now: ShippingBoot) => isReceivedSo(packIn(now), body, session.read().me?.user.name);

  async function receive() {
    const fault = shippingReceiveError(pack, draft, boot.today);
    if (fault) throw new Error(wt(...fault));
    const made: Made = { tries, read: now => [Number(isStored(now))], isMade: ([now]) => !!now };
    const reply = await save(() => send('receive', body, isAsSeen(host, pack), made));
    if (!reply) return;
    onClose();
    const { short } = reply.result ?? packIn(reply) ?? {};
    tell(wt(short ? 'p5.ship.recv_short' : 'p5.ship.recv_ok'));
  }

  function close() {
    if (!isStored(boot)) return leave(onClose);
    // Its answer was lost, and the app may have ended since.
    drop();
    onClose();
  }

  return {
    draft,
    edit,
    count: (lines: 'got' | 'std', key: string | number, text: string) =>
      edit({ [lines]: { ...values[lines], [key]: text } }),
    receive,
    close,
  };
}
