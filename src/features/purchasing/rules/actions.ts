import { wt } from '@/core/server/webDict';
import type { PurchaseDetailRecord } from '../records';

/** The buttons of a request, in their order. Correcting, withdrawing and deleting stand apart from them. */
export function actionsOf({ can, group, row }: PurchaseDetailRecord) {
  const may = can ?? {};
  const hasQuotes = row.quotes.some(({ old }) => !old);
  const actions = [
    { key: 'quote', isOffered: may.quote, label: wt('p5.buy.quote_add') },
    { key: 'multi', isOffered: may.quote && group.length > 1, label: wt('p5.buy.q_multi', { n: group.length }) },
    { key: 'send', isOffered: may.send && hasQuotes, label: wt('p5.buy.quote_send') },
    { key: 'recall', isOffered: may.recall, label: wt('p5.buy.q_recall') },
    { key: 'order', isOffered: may.order, label: wt(may.noappr ? 'p5.buy.order_h_noappr' : 'p5.buy.order_h') },
    { key: 'short', isOffered: may.short, label: wt('p5.buy.short_btn') },
    { key: 'extend', isOffered: may.rent, label: wt('p5.buy.rent_ext_btn') },
    { key: 'return', isOffered: may.rent, label: wt('p5.buy.rent_ret_btn') },
    { key: 'reject', isOffered: may.reject, label: wt('p5.buy.reject') },
    { key: 'unpick', isOffered: may.unpick, label: wt('p5.buy.unpick') },
    { key: 'recv', isOffered: may.recv, label: wt(row.service ? 'p5.recv.done_btn' : 'p5.buy.recv_btn') },
  ] as const;
  return actions.filter(({ isOffered }) => isOffered);
}
