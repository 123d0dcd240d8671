import { daysBetween, fmtDM } from '@/core/dates';
import { amountParse, amountText } from '@/core/numbers';
import { type Fault, wt } from '@/core/server/webDict';
import type {
  PurchaseBoot,
  PurchaseDest,
  PurchaseDetailRecord,
  PurchaseQuote,
  PurchaseRow,
  PurchaseType,
} from '../records';
import { priceFault } from './amounts';

/** An order as it is typed. */
export type OrderDraft = {
  supplier: string;
  price: string;
  /** An earlier day for an order that is written down late. */
  order_date: string;
  order_no: string;
  eta: string;
  /** `NEW_TYPE` until the type that is named in `new_type` has been stored. */
  ptype: string;
  new_type: string;
  dest: PurchaseDest;
  kg: string;
  note: string;
};

export const NEW_TYPE = '+';

export const orderDraft = (row: PurchaseRow, boot: PurchaseBoot, picked?: PurchaseQuote): OrderDraft => ({
  supplier: row.ord?.supplier ?? '',
  price: amountText(row.total),
  order_date: boot.today,
  order_no: boot.next_order_no ?? '',
  eta: picked?.date ?? '',
  ptype: row.ptype || row.ptype_guess || '',
  new_type: '',
  dest: row.dest ?? 'shop',
  kg: amountText(row.kg),
  note: '',
});

type Can = PurchaseDetailRecord['can'];

/** An approved quote says from whom and for how much; without one, or without approval, both are typed. */
export const isPriceAsked = (can: Can, picked?: PurchaseQuote) => !picked || !!can?.noappr;

/** `late.future` is worded to follow the name of the field. */
export function orderFault(draft: OrderDraft, today: string, can: Can, picked?: PurchaseQuote): Fault | null {
  if (!draft.eta) return ['p5.buy.err.eta'];
  const fault = isPriceAsked(can, picked) && priceFault(draft.price);
  if (fault) return fault;
  if (draft.order_date > today) return ['late.future'];
  if (draft.ptype === NEW_TYPE && !draft.new_type.trim()) return ['p5.buy.type_new'];
  return (amountParse(draft.kg) ?? 0) >= 0 ? null : ['p5.buy.err.qty', { v: draft.kg }];
}

/** The body of `order`. */
export function orderBody(draft: OrderDraft, row: PurchaseRow, today: string, can: Can, picked?: PurchaseQuote) {
  const { new_type, ...order } = draft;
  const isAsked = isPriceAsked(can, picked);
  return {
    ...order,
    id: row.id,
    seen: row.upd,
    order_date: draft.order_date === today ? '' : draft.order_date,
    supplier: isAsked ? draft.supplier.trim() : '',
    price: isAsked ? draft.price : '',
    noappr: can?.noappr ? 1 : 0,
  };
}

/** How the request reads once it is ordered so. The note stands nowhere in it. */
export const orderFacts = (draft: OrderDraft, today: string) => ({
  st: 'ord' as const,
  supplier: draft.supplier,
  total: amountParse(draft.price) ?? ('' as const),
  no: draft.order_no,
  date: draft.order_date || today,
  eta: draft.eta,
  ptype: draft.ptype,
  dest: draft.dest,
  kg: amountParse(draft.kg) ?? ('' as const),
});

/** What is wrong with an expected delivery that can be stored all the same. */
export function etaWarning({ need, rent }: PurchaseRow, eta: string, today: string): string {
  if (!eta) return '';
  if (need && !rent && eta > need) return wt('p5.buy.eta_late_w', { n: daysBetween(need, eta), d: fmtDM(need) });
  return eta < today ? wt('p5.buy.eta_past_w') : '';
}

/** The types to choose from, with the chosen one whatever has become of it. */
export function typeOptions(types: PurchaseType[], chosen: string): [code: string, name: string][] {
  const offered = types.filter(({ off, code }) => !off || code === chosen);
  const isMissing = chosen && chosen !== NEW_TYPE && !offered.some(({ code }) => code === chosen);
  return [
    ...offered.map(({ code, name }): [string, string] => [code, name || code]),
    ...(isMissing ? [[chosen, chosen] as [string, string]] : []),
  ];
}
