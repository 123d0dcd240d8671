import { confirm } from '@/core/dialogs';
import { n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { ShownPurchase } from '../decide/useDecision';
import type { PurchaseDelivery, PurchaseQuote } from '../records';
import { detailEuro } from '../rules/euro';
import type { Purchase } from './usePurchase';

/** From this amount on nobody approves his own request alone, where the server names none. */
const FOUR_EYES = 5000;

/** What is decided with one press, or with one question. Each says what it has done. */
export function deedsOf({ send, giveUp }: Purchase, { record, boot }: ShownPurchase, tell: (message: string) => void) {
  const { row } = record;
  const isOwn = row.by_id === boot.me.id || row.entered_by_id === boot.me.id;

  async function act(operation: string, done: string, body?: object) {
    if (await send(row, operation, body)) tell(wt(done));
  }

  return {
    send: () => act('quote_send', 'p5.buy.quotes_sent'),
    recall: () => act('quote_recall', 'p5.buy.q_recalled'),

    async unpick() {
      const title = wt('p5.buy.unpick');
      if (await confirm(title, wt('p5.buy.unpick_q'), title)) await act('unpick', 'p5.buy.unpicked');
    },

    async pick({ id, price }: PurchaseQuote) {
      const limit = n0(boot.four_eyes) || FOUR_EYES;
      const question = wt('p5.buy.fe_q', { v: detailEuro(price), l: detailEuro(limit) });
      const needsSecond = isOwn && price > limit;
      if (needsSecond && !(await confirm(wt('p5.buy.fe_t'), question, wt('p5.buy.pick_btn')))) return;
      const reply = await send(row, 'pick', { quote: id });
      if (reply) tell(wt(reply.fe ? 'p5.buy.approved_fe' : 'p5.buy.approved'));
    },

    async remove({ id, sup, price }: PurchaseQuote) {
      const title = wt('common.delete');
      const question = wt('p5.buy.q_del_q', { s: sup, p: detailEuro(price) });
      if (await confirm(title, question, title, true)) await act('quote_del', 'common.saved', { quote: id });
    },

    check: ({ id, cert_checked_at }: PurchaseDelivery) =>
      act('cert_check', 'common.saved', { delivery: id, on: cert_checked_at ? 0 : 1 }),

    async withdraw() {
      const title = wt('p5.buy.withdraw');
      const isSure = await confirm(title, wt('p5.buy.withdraw_q', { n: row.no }), title, true);
      if (isSure && (await giveUp(row, 'withdraw'))) tell(wt('p5.buy.withdrawn'));
    },

    /** True once the request is gone. */
    async del() {
      const title = wt('p5.buy.del');
      const isSure = await confirm(title, wt('p5.buy.del_q', { n: row.no }), title, true);
      return isSure && giveUp(row, 'req_delete');
    },
  };
}
