import { daysBetween, fmtDM } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { pickedQuote } from '../rules/goods';
import { isPriceAsked, NEW_TYPE, type OrderDraft, orderBody, orderDraft, orderFacts, orderFault } from '../rules/order';
import { type Answer, registeredName } from '../rules/supplierNames';
import type { ShownPurchase } from './changeAsSeen';
import { DecisionSheet } from './DecisionSheet';
import { OrderForm } from './OrderForm';
import { type DecisionProps, useDecisionForm } from './useDecisionForm';

/** Writes down that something was ordered. */
export function OrderSheet(props: DecisionProps) {
  const { record, boot } = props;
  const { row, can } = record;
  const picked = pickedQuote(row);
  // The day of the order and its number follow until the button is pressed.
  const draft = useDraft(`purchase order ${row.id}`, orderDraft(row, boot, picked));
  const decision = useDecisionForm(props, draft, 'order');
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
    return decision.decide(wt('p5.buy.ordered'), async typed => {
      if (values.ptype !== NEW_TYPE) return order(typed, values);
      const type = { ptype: await createType(), new_type: '' };
      return order({ ...typed, ...type }, { ...values, ...type });
    });
  }

  async function order(
    typed: Partial<OrderDraft>,
    sent: OrderDraft,
    answer?: Answer,
  ): Promise<object | null | undefined> {
    const isPriceTyped = isPriceAsked(can, picked);
    const isNumberTyped = sent.order_no !== boot.next_order_no;
    const supplier = registeredName(boot.suppliers, sent.supplier);
    const reply = await decision.change(typed, {
      // The proposed number may be taken by now.
      body(now, { boot: { next_order_no } }) {
        const order_no = isNumberTyped ? sent.order_no : (next_order_no ?? '');
        return { ...orderBody({ ...sent, order_no }, now, boot.today, can, picked), ...answer };
      },
      wanted: orderFacts({ ...sent, supplier }, boot.today),
      follows: [...(isPriceTyped ? [] : (['supplier', 'total'] as const)), ...(isNumberTyped ? [] : (['no'] as const))],
    });
    return decision.orAsked(reply, chosen => {
      edit({ supplier: chosen.supplier });
      return order({ ...typed, supplier: chosen.supplier }, { ...sent, supplier: chosen.supplier }, chosen);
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
