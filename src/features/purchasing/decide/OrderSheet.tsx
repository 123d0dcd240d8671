import { useState } from 'react';
import { daysBetween, fmtDM } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { PurchaseType } from '../records';
import { pickedQuote } from '../rules/goods';
import { NEW_TYPE, orderBody, orderDraft, orderFault } from '../rules/order';
import { sendAsSeen } from './asSeen';
import { DecisionSheet } from './DecisionSheet';
import { OrderForm } from './OrderForm';
import { isOrdered } from './stored';
import { type DecisionProps, useDecision } from './useDecision';

/** Writes down that something was ordered. */
export function OrderSheet(props: DecisionProps) {
  const { record, boot } = props;
  const { row, can } = record;
  const picked = pickedQuote(row);
  const draft = useDraft(`purchase order ${row.id}`, orderDraft(row, boot, picked));
  const decision = useDecision(props, draft);
  const [created, setCreated] = useState<PurchaseType | null>(null);
  const { values, edit } = draft;
  const isNews = created && !boot.types.some(({ code }) => code === created.code);

  const isSure = (question: string) => confirm(wt('p5.buy.order_done'), question, wt('p5.buy.order_done'));

  /** Stored once, also when the order then fails. */
  async function createType(): Promise<string> {
    const name = values.new_type.trim();
    const { code } = await api<{ code: string }>('/api/buy.php?a=type_save', { name });
    setCreated({ code, name });
    edit({ ptype: code, new_type: '' });
    return code;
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
    const order = { ...values };
    return decision.decide({
      async send(answer) {
        if (order.ptype === NEW_TYPE) order.ptype = await createType();
        return sendAsSeen(row, 'order', { ...orderBody(order, row, boot.today, can, picked), ...answer });
      },
      isIn: now => isOrdered(now, order),
      message: wt('p5.buy.ordered'),
    });
  }

  return (
    <DecisionSheet
      record={record}
      boot={boot}
      title={wt(can?.noappr ? 'p5.buy.order_h_noappr' : 'p5.buy.order_h')}
      label={wt('p5.buy.order_done')}
      right="order"
      decision={decision}
      onSend={send}
    >
      <OrderForm
        record={record}
        boot={boot}
        types={isNews ? [...boot.types, created] : boot.types}
        picked={picked}
        draft={draft}
        isLocked={decision.isBusy}
      />
    </DecisionSheet>
  );
}
