import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import type { ShownPurchase } from '../decide/changeAsSeen';
import type { PurchaseDelivery, PurchaseQuote } from '../records';
import type { Purchase } from './usePurchase';

/** From this amount on nobody approves his own request alone, where the server names none. */
const FOUR_EYES = 5000;

/** What is decided with one press, or with one question. Each says what it has done. */
export function deedsOf({ send, remove }: Purchase, shown: ShownPurchase, tell: (message: string) => void) {
  const { record, boot } = shown;
  const { row, deliveries } = record;
  const isOwn = row.by_id === boot.me.id || row.entered_by_id === boot.me.id;

  async function act(done: string, deed: Omit<Parameters<typeof send>[0], 'shown'>) {
    if ((await send({ shown, ...deed })) !== undefined) tell(wt(done));
  }

  return {
    send: () => act('p5.buy.quotes_sent', { operation: 'quote_send', wanted: { st: 'quote' } }),
    recall: () => act('p5.buy.q_recalled', { operation: 'quote_recall', wanted: { st: 'req' } }),

    async unpick() {
      const title = wt('p5.buy.unpick');
      if (!(await confirm(title, wt('p5.buy.unpick_q'), title))) return;
      await act('p5.buy.unpicked', { operation: 'unpick', wanted: { st: 'quote', pick: '' } });
    },

    async pick({ id, price }: PurchaseQuote) {
      const limit = toNumber(boot.four_eyes) || FOUR_EYES;
      const question = wt('p5.buy.fe_q', { v: money(price), l: money(limit) });
      const needsSecond = isOwn && price > limit;
      if (needsSecond && !(await confirm(wt('p5.buy.fe_t'), question, wt('p5.buy.pick_btn')))) return;
      const reply = await send({
        shown,
        operation: 'pick',
        body: { quote: id },
        // Of a first yes, the request shows only that it is no longer his turn.
        ...(needsSecond ? { wanted: { mayPick: false }, follows: [] } : { wanted: { st: 'appr', pick: id } }),
      });
      if (reply === undefined) return;
      tell(wt((reply ? reply.fe : needsSecond) ? 'p5.buy.approved_fe' : 'p5.buy.approved'));
    },

    async remove(quote: PurchaseQuote) {
      const title = wt('common.delete');
      const question = wt('p5.buy.q_del_q', { s: quote.sup, p: money(quote.price) });
      if (!(await confirm(title, question, title, true))) return;
      const quotes = row.quotes.filter(each => each !== quote);
      await act('common.saved', { operation: 'quote_del', body: { quote: quote.id }, wanted: { quotes } });
    },

    check({ id, cert_checked_at: was }: PurchaseDelivery) {
      const checked = deliveries.filter(each => (each.id === id ? !was : each.cert_checked_at)).map(each => each.id);
      const body = { delivery: id, on: was ? 0 : 1 };
      return act('common.saved', { operation: 'cert_check', body, wanted: { checked } });
    },

    async withdraw() {
      const title = wt('p5.buy.withdraw');
      if (!(await confirm(title, wt('p5.buy.withdraw_q', { n: row.no }), title, true))) return;
      await act('p5.buy.withdrawn', { operation: 'withdraw', wanted: { st: 'can' }, right: 'withdraw' });
    },

    /** True once the request is gone. */
    async del() {
      const title = wt('p5.buy.del');
      const isSure = await confirm(title, wt('p5.buy.del_q', { n: row.no }), title, true);
      return isSure && remove(shown);
    },
  };
}
