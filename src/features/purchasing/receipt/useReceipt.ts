import { useEffect, useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import type { SentFiles } from '@/shared/forms/attachments';
import type { Place } from '../rules/places';
import { uploadAll } from '../rules/requestFiles';
import { hasArrived, withBookers } from './booked';
import {
  incomingBody,
  incomingDraft,
  incomingRecount,
  incomingUploads,
  incomingValidate,
  isBooked,
  isUnchanged,
  type ReceiptDraft,
  type ReceiptLine,
  receivable,
} from './draft';
import { incomingScope, presentOrder } from './orders';
import { type IncomingList, type IncomingOrder, readIncoming } from './records';

/** The receipt under way, of one order at a time. */
type OpenReceipt = {
  /** The order as it was when its goods were counted. */
  order: IncomingOrder;
  draft: ReceiptDraft;
  untouched: ReceiptDraft;
  uploaded: SentFiles;
  /** What has gone out without an answer. */
  sent?: ReceiptDraft;
  /** Nobody has answered: it waits for another try. */
  isUnheard?: boolean;
};

const isTouched = ({ draft, untouched, isUnheard }: OpenReceipt) => !!isUnheard || !isSame(draft, untouched);

const receipts = ownWork<OpenReceipt | null>(
  null,
  'receipt',
  kept => (kept && isTouched(kept) ? { ...kept, uploaded: new Map() } : null),
  (receipt, scope) =>
    receipt?.isUnheard
      ? { n: 1, href: `/gelen_malzemeler.php?${scope}`, text: receipt.order.supplier ?? undefined }
      : null,
);

export const receiptPath = ({ pid, sid }: Place, operation: string) =>
  `/api/buy.php?a=${operation}&${incomingScope(pid, sid)}`;

export const loadIncoming = async (place: Place) => readIncoming(await inWords(api(receiptPath(place, 'list'))));

const nothingLeft = () => t('Bu siparişten teslim alınacak bir şey kalmadı.');

type Query = Pick<DataQuery<IncomingList>, 'data' | 'change' | 'setData' | 'busy'>;

/** Counts what came of an order, and books it. */
export function useReceipt(place: Place, { data, change, setData, busy }: Query) {
  const me = useSession().me?.user.name;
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

  // The form may have stood open overnight. What was counted in the evening came in the evening.
  const today = data?.today;
  useEffect(() => {
    const left = receipt.read();
    if (!today || !left || left.sent || isTouched(left)) return;
    const draft = { ...left.draft, date: today };
    receipt.write({ ...left, draft, untouched: draft });
  }, [today]);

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
    const now = presentOrder(latest, order);
    if (!isUnchanged(draft, order, now)) {
      if (
        now &&
        isSame(sent, draft) &&
        isBooked(draft, order, now) &&
        (await hasArrived(incomingBody(draft, files), me))
      ) {
        finish();
        return { short: now.partial, nocert: now.nocert };
      }
      const recounted = now && (await withBookers(incomingRecount(draft, order, now), sent, me));
      if (!isWanted()) return undefined;
      setData(latest);
      if (!recounted) throw new Error(nothingLeft());
      receipt.write({ ...counted, order: now, draft: recounted });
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
    if (!receivable(counted.order).length) throw new Error(nothingLeft());
    const fault = incomingValidate(counted.draft, counted.order, today);
    if (fault) throw new Error(wt(...fault));
    const result = await inWords(change(() => send(counted))).catch(error => {
      const left = receipt.read();
      const isWaiting = left?.uploaded === counted.uploaded && failureOf(error).kind !== 'reject';
      if (isWaiting) receipt.write({ ...left, isUnheard: true });
      throw error;
    });
    if (!result) return '';
    return wt(result.short ? 'p5.buy.recv_short' : result.nocert ? 'p5.recv.nocert_saved' : 'p5.buy.recv_ok');
  }

  return { open, begin, edit, count, book, close, cancel: () => leave(close), leave };
}

export type Receipt = ReturnType<typeof useReceipt>;
