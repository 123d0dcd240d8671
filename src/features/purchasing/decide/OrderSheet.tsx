import { daysBetween, fmtDM } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { pickedQuote } from '../rules/goods';
import { NEW_TYPE, orderBody, orderDraft, orderFault } from '../rules/order';
import { DecisionSheet } from './DecisionSheet';
import { OrderForm } from './OrderForm';
import { isOrdered } from './stored';
import { type DecisionProps, type ShownPurchase, useDecision } from './useDecision';

/** Writes down that something was ordered. */
export function OrderSheet(props: DecisionProps) {
  const { record, boot } = props;
  const { row, can } = record;
  const picked = pickedQuote(row);
  const draft = useDraft(`purchase order ${row.id}`, orderDraft(row, boot, picked));
  const decision = useDecision(props, draft, 'order');
  const { values, edit } = draft;

  const isSure = (question: string) => confirm(wt('p5.buy.order_done'), question, wt('p5.buy.order_done'));

  /** Stored once, also when the order then fails. */
  async function createType() {
    const name = values.new_type.trim();
    const request = () => api<{ code: string }>('/api/buy.php?a=type_save', { name });
    const withType = ({ boot, ...shown }: ShownPurchase, { code }: { code: string }) => ({
      ...shown,
      boot: { ...boot, types: [...boot.types, { code, name }] },
    });
    const type = await inWords(props.query.change(request, withType));
    if (!type?.code) throw new Error(wt('p5.err.save'));
    edit({ ptype: type.code, new_type: '' });
    return type.code;
  }

  async function send() {
    const fault = orderFault(values, boot.today, can, picked);
    if (fault) throw new Error(fault[0] === 'late.future' ? `${wt('late.order_on')} ${wt(...fault)}` : wt(...fault));
    if (can?.noappr && !(await isSure(wt('p5.buy.noappr_q')))) return;
    const { need, rent } = row;
    if (need && !rent && values.eta > need) {
      const late = { n: daysBetween(need, values.eta), d: fmtDM(need) };
      if (!(await isSure(wt('p5.buy.eta_late_q', late)))) return;
    }
    const ptype = values.ptype === NEW_TYPE ? await createType() : values.ptype;
    const order = { ...values, ptype };
    return decision.decide({
      row,
      body: orderBody(order, row, boot.today, can, picked),
      isIn: now => isOrdered(now, order, boot.next_order_no),
      message: wt('p5.buy.ordered'),
    });
  }

  return (
    <DecisionSheet
      record={record}
      boot={boot}
      title={wt(can?.noappr ? 'p5.buy.order_h_noappr' : 'p5.buy.order_h')}
      label={wt('p5.buy.order_done')}
      decision={decision}
      onSend={send}
    >
      <OrderForm record={record} boot={boot} picked={picked} draft={draft} isLocked={decision.isBusy} />
    </DecisionSheet>
  );
}
