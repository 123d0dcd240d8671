import { isDay } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { quantityParse } from '@/core/quantities';
import type { Fault } from '@/core/server/webDict';
import type { ShippingPackage, ShippingReceiptBody } from '../records';

/** The receipt as it is typed. */
export type ShippingReceiveDraft = {
  /** By part. Nothing came of what is left blank. */
  got: Record<string, string>;
  /** By product. */
  std: Record<string, string>;
  date: string;
  note_no: string;
  note: string;
};

/** Everything has arrived, until somebody says otherwise. */
export const shippingReceiveDraft = ({ units, std }: ShippingPackage, date: string): ShippingReceiveDraft => ({
  got: Object.fromEntries(units.map(({ key, n }) => [key, amountText(toNumber(n))])),
  std: Object.fromEntries(std.map(({ product_id, n }) => [product_id, amountText(toNumber(n))])),
  date,
  note_no: '',
  note: '',
});

export function shippingReceiveError(
  { units, std }: ShippingPackage,
  { date, ...draft }: ShippingReceiveDraft,
  today: string,
): Fault | null {
  if (!isDay(date) || date > today) return ['p5.err.daterange'];
  const lines = [
    ...std.map(({ product_id, code, n }) => ({ name: code, typed: draft.std[product_id] ?? '', n })),
    ...units.map(({ key, label, n }) => ({ name: label, typed: draft.got[key] ?? '', n })),
  ];
  const wrong = lines.find(({ typed, n }) => !((quantityParse(typed) ?? 0) <= toNumber(n) + 0.0005));
  return wrong ? ['p5.buy.err.qty', { v: `${wrong.name}: ${wrong.typed}` }] : null;
}

const numbers = (typed: Record<string, string>) =>
  Object.fromEntries(Object.entries(typed).map(([key, text]) => [key, quantityParse(text) ?? ('' as const)]));

export const shippingReceiveBody = (
  { id }: ShippingPackage,
  { got, std, date, note_no, note }: ShippingReceiveDraft,
): ShippingReceiptBody => ({
  id,
  got: numbers(got),
  std: numbers(std),
  date,
  note_no: note_no.trim(),
  note: note.trim(),
});

const isCount = (stored: unknown, sent: unknown) => Math.abs(toNumber(stored) - toNumber(sent)) < 0.0005;

/** Whether this user has received a package with just these counts. A colleague's receipt lacks his note. */
export const isReceivedSo = (pack: ShippingPackage | undefined, sent: ShippingReceiptBody, user: string | undefined) =>
  pack?.st === 'done' &&
  pack.received_by === user &&
  pack.units.every(({ key, got }) => isCount(got, sent.got[key])) &&
  pack.std.every(({ product_id, got }) => isCount(got, sent.std[product_id]));
