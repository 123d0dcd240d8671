import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import type { BoardHost } from '../board/host';
import { shippingPackUnchanged } from '../model/packages';
import type { ShippingBoot, ShippingPackage, ShippingUnit } from '../records';
import { linesOf } from './shortages';
import { arrivalText } from './texts';

type Deed = {
  /** Of `/api/ship.php` */
  action: string;
  title: string;
  question?: string;
  yes?: string;
  done?: string;
  isDanger?: boolean;
};

const DEEDS = {
  send: { action: 'send', title: 'p5.ship.send', done: 'p5.ship.sent' },
  unsend: { action: 'unsend', title: 'p5.ship.unsend', question: 'p5.ship.unsend_q', yes: 'p5.ship.unsend' },
  remove: {
    action: 'delete',
    title: 'common.delete',
    question: 'p5.ship.del_q',
    yes: 'common.delete',
    isDanger: true,
  },
  cancel: {
    action: 'cancel',
    title: 'p5.ship.cancel',
    question: 'p5.ship.cancel_q',
    done: 'p5.ship.cancel_ok',
    isDanger: true,
  },
  takeBack: {
    action: 'unreceive',
    title: 'p5.ship.unrecv',
    question: 'p5.ship.unrecv_q',
    done: 'p5.ship.unrecv_ok',
  },
  late: { action: 'late', title: 'p5.ship.late', done: 'p5.ship.late_ok' },
  resend: {
    action: 'resend',
    title: 'p5.ship.resend',
    question: 'p5.ship.resend_q',
    done: 'p5.ship.resend_ok',
  },
  unpack: {
    action: 'unpack',
    title: 'p5.ship.unpack',
    question: 'p5.ship.unpack_q',
    done: 'p5.ship.unpack_ok',
  },
  wasNotIn: {
    action: 'unpack',
    title: 'p5.ship.unpack_sent',
    question: 'p5.ship.unpack_sent_q',
    done: 'p5.ship.unpack_ok',
  },
} satisfies Record<string, Deed>;

export type DeedName = keyof typeof DEEDS;

export const deedTitle = (name: DeedName) => wt(DEEDS[name].title);

/**
 * Whether the user may still do what he could, and the package is as he sees it. For a deed on one part the others
 * don't count: he ticks several in a row.
 */
export const isAsSeen =
  ({ data: boot }: BoardHost, pack: ShippingPackage, unit?: ShippingUnit) =>
  (now: ShippingBoot) => {
    const fresh = now.packs.find(({ id }) => id === pack.id);
    const part = fresh && linesOf(fresh).find(({ key }) => key === unit?.key);
    const isUnchanged = unit ? isSame([fresh?.st, part], [pack.st, unit]) : shippingPackUnchanged(pack, fresh);
    return isUnchanged && isSame(now.can, boot.can);
  };

/** A deed on a whole package takes its receipt back, too. */
const receiptIn = (pack: ShippingPackage) =>
  pack.st === 'done' ? [arrivalText(pack), t('Teslim notu, fotoğrafları ve eksik kayıtları silinir.')] : [];

/** Does something with a package, or with one of its parts: a receipt that just came in isn't cancelled unseen. */
export async function act(host: BoardHost, name: DeedName, pack: ShippingPackage, unit?: ShippingUnit) {
  const { action, question, yes = 'common.ok', done, isDanger }: Deed = DEEDS[name];
  const about = unit?.label ?? [pack.no, ...receiptIn(pack)].join('\n');
  if (question && !(await confirm(wt(question), about, wt(yes), isDanger))) return;
  const body = { id: pack.id, ...(unit && { key: unit.key }) };
  if (!(await host.send(action, body, isAsSeen(host, pack, unit)))) return;
  if (name === 'remove' || name === 'cancel') {
    forgetSheets<{ pack: ShippingPackage }>(`packages ${host.pid}`, sheet => sheet.pack.id === pack.id);
  }
  if (done) host.tell(wt(done));
}
