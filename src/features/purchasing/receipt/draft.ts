import { isDay } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { quantityParse } from '@/core/quantities';
import type { Fault } from '@/core/server/webDict';
import type { Attachment } from '@/shared/forms/attachments';
import type { IncomingLine, IncomingOrder } from './records';

/** The receipt of one order as it is typed. */
export type ReceiptDraft = {
  date: string;
  note_no: string;
  note: string;
  photos: Attachment[];
  lines: ReceiptLine[];
};

export type ReceiptLine = {
  id: number;
  /** Nothing came when it is blank; of what nobody counts, all did. */
  qty: string;
  /** The certificate came. */
  cert: boolean;
  heat: string;
  certs: Attachment[];
  /** A colleague has booked the line meanwhile, without these papers: who and when, as far as that is known. */
  bookedBy?: string;
  /** Of a service that was ordered together with goods. */
  isDone?: boolean;
};

/** Whoever has picked the certificate needn't say that it came. */
export const hasCertificate = ({ cert, certs }: ReceiptLine) => cert || certs.length > 0;

/** Which lines are booked with this delivery. */
const linesToBook = ({ lines }: ReceiptDraft) =>
  lines.filter(({ bookedBy, isDone }) => bookedBy === undefined && isDone !== false);

/** What is still to come; null for what nobody counts. */
export function incomingRemaining({ qty, got }: Pick<IncomingLine, 'qty' | 'got'>): number | null {
  return qty === null || qty === undefined
    ? null
    : Math.max(0, Math.round((toNumber(qty) - toNumber(got)) * 1000) / 1000);
}

/** What the user may receive of an order now. */
export const receivable = ({ lines }: IncomingOrder) => lines.filter(({ can, status }) => can && status === 'ordered');

const emptyLine = (id: number): ReceiptLine => ({ id, qty: '', cert: false, heat: '', certs: [] });

/** Everything has come, until somebody says otherwise. */
export const incomingDraft = (order: IncomingOrder, today: string): ReceiptDraft => ({
  date: today,
  note_no: '',
  note: '',
  photos: [],
  lines: receivable(order).map(line => ({
    ...emptyLine(line.id),
    qty: line.service ? '' : amountText(incomingRemaining(line)),
    ...(line.service && !order.service && { isDone: false }),
  })),
});

/** Why the draft can't be sent. */
export function incomingValidate(draft: ReceiptDraft, order: IncomingOrder, today: string): Fault | null {
  if (!isDay(draft.date)) return ['p5.err.daterange'];
  if (draft.date > today) return ['p5.buy.err.future'];
  const lines = linesToBook(draft);
  if (!lines.length) return ['p5.buy.err.nolines'];
  const open = new Map(receivable(order).map(line => [line.id, line]));
  for (const { id, qty } of lines) {
    const line = open.get(id);
    if (!line) return ['p5.err.perm'];
    const most = incomingRemaining(line) ?? Number.POSITIVE_INFINITY;
    // What is no number is not within the limit either.
    if (!((quantityParse(qty) ?? 0) <= most + 0.0005)) {
      return ['p5.buy.err.qty', { v: `${line.title}: ${qty}` }];
    }
  }
  return null;
}

/** Whether the lines are still to be received as they were when somebody began to count them. */
export const isUnchanged = (draft: ReceiptDraft, shown: IncomingOrder, now: IncomingOrder | undefined) =>
  incomingUnchanged(
    shown,
    now,
    linesToBook(draft).map(({ id }) => id),
  );

export function incomingUnchanged(shown: IncomingOrder, now: IncomingOrder | undefined, ids: number[]): boolean {
  const lineOf = (order: IncomingOrder | undefined, id: number) => order?.lines.find(line => line.id === id);
  return ids.every(id => {
    const [before, after] = [lineOf(shown, id), lineOf(now, id)];
    if (!before || !after?.can) return false;
    return before.status === after.status && before.got === after.got && before.qty === after.qty;
  });
}

/** Whether exactly what is typed has been booked since the order was shown. */
export const isBooked = (draft: ReceiptDraft, shown: IncomingOrder, now: IncomingOrder) =>
  linesToBook(draft).every(({ id, qty }) => {
    const [before, after] = [shown, now].map(({ lines }) => lines.find(line => line.id === id));
    if (!before || !after) return false;
    const came = quantityParse(qty);
    if (before.service || !isSet(before.qty)) return (after.status === 'delivered') === (came !== 0);
    return Math.abs(toNumber(after.got) - toNumber(before.got) - toNumber(came)) < 0.0005;
  });

/**
 * The draft for an order that a colleague has changed meanwhile. Where he has booked something, the count is left blank:
 * it may have been the same delivery. Papers stay in view, also those of a line that he has finished.
 */
export function incomingRecount(draft: ReceiptDraft, shown: IncomingOrder, now: IncomingOrder): ReceiptDraft {
  const open = incomingDraft(now, draft.date).lines.map(fresh => {
    const typed = draft.lines.find(({ id }) => id === fresh.id);
    if (!typed) return { ...fresh, qty: '' };
    return incomingUnchanged(shown, now, [fresh.id]) ? typed : { ...typed, qty: '' };
  });
  const booked = draft.lines
    .filter(({ id, cert, heat, certs }) => (cert || heat || certs.length) && !open.some(line => line.id === id))
    .map(line => ({ bookedBy: '', ...line, qty: '' }));
  return { ...draft, lines: [...open, ...booked] };
}

/** All that goes up before the receipt does. */
export const incomingUploads = (draft: ReceiptDraft) => [
  ...linesToBook(draft).flatMap(({ certs }) => certs),
  ...draft.photos,
];

/** The body of `receive`; `ids` are the server's, in the order of the uploads. */
export function incomingBody(draft: ReceiptDraft, ids: string[]) {
  const known = new Map(incomingUploads(draft).map((file, i) => [file, ids[i]]));
  const { lines, photos, ...papers } = draft;
  return {
    ...papers,
    lines: linesToBook(draft).map(line => ({
      id: line.id,
      qty: quantityParse(line.qty) ?? '',
      cert: hasCertificate(line),
      heat: line.heat,
      certs: line.certs.map(file => known.get(file)),
    })),
    photos: photos.map(file => known.get(file)),
  };
}
