import { useEffect, useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { readPurchaseDetail } from '../records';
import { detailPath, type Place } from '../rules/places';
import { type Uploaded, uploadAll } from '../rules/requestFiles';
import {
  incomingBody,
  incomingDraft,
  incomingRecount,
  incomingUnchanged,
  incomingUploads,
  incomingValidate,
  isBooked,
  type ReceiptDraft,
  type ReceiptLine,
} from './draft';
import { incomingScope } from './orders';
import { type IncomingList, type IncomingOrder, readIncoming } from './records';

/** The receipt under way, of one order at a time. */
export type OpenReceipt = {
  /** The order as it was when its goods were counted. */
  order: IncomingOrder;
  draft: ReceiptDraft;
  untouched: ReceiptDraft;
  uploaded: Uploaded;
  /** What has gone out without an answer. */
  sent?: ReceiptDraft;
};

const isTouched = ({ draft, untouched }: OpenReceipt) => !isSame(draft, untouched);

const receipts = ownWork<OpenReceipt | null>(null, 'receipt', kept =>
  kept && isTouched(kept) ? { ...kept, uploaded: new Map() } : null,
);

export const receiptPath = ({ pid, sid }: Place, operation: string) =>
  `/api/buy.php?a=${operation}&${incomingScope(pid, sid)}`;

export const loadIncoming = async (place: Place) => readIncoming(await inWords(api(receiptPath(place, 'list'))));

/**
 * Whether the files of a receipt without an answer are there: a colleague may have booked the same goods while this one
 * got lost. Who has none, or may not look, takes it for his own.
 */
async function haveArrived({ lines, photos }: ReturnType<typeof incomingBody>) {
  const line = lines.find(({ certs }) => certs.length) ?? lines.find(({ qty }) => qty !== 0);
  const own = [...(line?.certs ?? []), ...photos];
  if (!line || !own.length) return true;
  const request = await api(detailPath(line.id)).catch(error => {
    if (mayBeDone(error)) throw error;
  });
  if (!request) return true;
  const { deliveries } = readPurchaseDetail(request);
  return deliveries.some(({ certs, photos: shown }) => [...certs, ...shown].some(file => own.includes(file)));
}

type Query = Pick<DataQuery<IncomingList>, 'change' | 'setData' | 'busy'>;

/** Counts what came of an order, and books it. */
export function useReceipt(place: Place, { change, setData, busy }: Query) {
  const [receipt] = useState(() => receipts(incomingScope(place.pid, place.sid)));
  const open = useLive(receipt);
  const close = () => receipt.write(null);
  const leave = useLeaveGuard(!!open && (busy || isTouched(open)), { forget: close });

  useEffect(
    () => () => {
      // The next time, it begins with the day and the order as they are by then.
      const left = receipt.read();
      if (left && !isTouched(left)) receipt.write(null);
    },
    [receipt],
  );

  function begin(order: IncomingOrder, today: string) {
    const draft = incomingDraft(order, today);
    receipt.write({ order, draft, untouched: draft, uploaded: new Map() });
  }

  function edit(values: Partial<ReceiptDraft>) {
    const now = receipt.read();
    if (now) receipt.write({ ...now, draft: { ...now.draft, ...values } });
  }

  const count = (id: number, change: Partial<ReceiptLine>) =>
    edit({ lines: receipt.read()?.draft.lines.map(line => (line.id === id ? { ...line, ...change } : line)) });

  /** Gives undefined when the user has given it up meanwhile. */
  async function send(counted: OpenReceipt) {
    const { order, draft, uploaded, sent } = counted;
    // Whoever gives it up may have begun another one before an answer comes.
    const isWanted = () => receipt.read()?.uploaded === uploaded;
    const finish = () => isWanted() && close();
    const files = await uploadAll(place, incomingUploads(draft), uploaded, isWanted);
    if (!files) return undefined;

    // A colleague may have been faster, or the answer to an earlier try was lost: nothing is booked twice.
    const latest = await loadIncoming(place);
    if (!isWanted()) return undefined;
    const now = latest.orders.find(({ key }) => key === order.key);
    const lines = draft.lines.map(({ id }) => id);
    if (!incomingUnchanged(order, now, lines)) {
      if (
        now &&
        isSame(sent, draft) &&
        isBooked(draft, order, now) &&
        (await haveArrived(incomingBody(draft, files)))
      ) {
        finish();
        return { short: now.partial, nocert: now.nocert };
      }
      setData(latest);
      if (now) receipt.write({ ...counted, order: now, draft: incomingRecount(draft, order, now) });
      throw new Error(wt('p5.buy.err.state'));
    }
    receipt.write({ ...counted, sent: draft });
    const reply = await api<{ result?: { short?: boolean; nocert?: boolean } }>(
      receiptPath(place, 'receive'),
      incomingBody(draft, files),
    );
    finish();
    return reply.result ?? {};
  }

  /** Books what was counted, and says what is still missing. */
  async function book(today: string): Promise<string> {
    const counted = receipt.read();
    if (!counted) return '';
    const fault = incomingValidate(counted.draft, counted.order, today);
    if (fault) throw new Error(wt(...fault));
    const result = await inWords(change(() => send(counted)));
    if (!result) return '';
    return wt(result.short ? 'p5.buy.recv_short' : result.nocert ? 'p5.recv.nocert_saved' : 'p5.buy.recv_ok');
  }

  return { open, begin, edit, count, book, close, cancel: () => leave(close), leave };
}

export type Receipt = ReturnType<typeof useReceipt>;
