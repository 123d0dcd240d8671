import { useEffect, useMemo, useRef } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { waitingWork } from '@/core/session/keptWork';
import { ownWork } from '@/core/session/ownWork';
import { useSession } from '@/core/session/useSession';
import { dotted, t } from '@/core/texts';
import { usePageSheet } from '@/kit/useSheet';
import type { Attachment, SentFiles } from '@/shared/forms/attachments';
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
import { idOf, incomingScope, presentOrder } from './orders';
import { type IncomingList, type IncomingOrder, readIncoming } from './records';

/** The receipt of an order that is under way. One is open at a time. */
type OpenReceipt = {
  /** The order as it was when its goods were counted. */
  order: IncomingOrder;
  draft: ReceiptDraft;
  untouched: ReceiptDraft;
  /** Those of its files that have gone up, with the server's ids. */
  files?: readonly { file?: Attachment; id: string }[];
  /** What has gone out without an answer. */
  sent?: ReceiptDraft;
  /** It was sent and nobody has answered yet, or its form is out of view: the shell leads back to it. */
  isWaiting?: boolean;
  /** An earlier version's word for that. */
  isUnheard?: boolean;
};

const isTouched = ({ draft, untouched, isWaiting, isUnheard }: OpenReceipt) =>
  !!isWaiting || !!isUnheard || !isSame(draft, untouched);

/** What stays when the form is closed, or the app. */
const putAside = (left: OpenReceipt | null) => (left && isTouched(left) ? { ...left, isWaiting: true } : null);

const sheetName = (scope: string) => `receipt ${scope}`;

/** By place and order. An earlier version had one for the whole place: it stands there open until it is sent. */
const receipts = ownWork<OpenReceipt | null>(null, 'receipt', putAside, (receipt, key) => {
  if (!receipt?.isWaiting) return null;
  const [scope = '', id] = key.split(' ');
  const { no, supplier } = receipt.order;
  const sheet = id ? { name: sheetName(scope), subject: { id: Number(id) } } : undefined;
  return { n: 1, href: `/gelen_malzemeler.php?${scope}`, sheet, text: dotted(no, supplier) };
});

export const receiptPath = ({ pid, sid }: Place, operation: string) =>
  `/api/buy.php?a=${operation}&${incomingScope(pid, sid)}`;

export const loadIncoming = async (place: Place) => readIncoming(await inWords(api(receiptPath(place, 'list'))));

const nothingLeft = () => t('Bu siparişten teslim alınacak bir şey kalmadı.');

type Query = Pick<DataQuery<IncomingList>, 'data' | 'change' | 'setData' | 'busy'>;

/** Counts what came of an order, and books it. */
export function useReceipt(place: Place, { data, change, setData, busy }: Query) {
  const me = useSession().me?.user.name;
  const scope = incomingScope(place.pid, place.sid);
  const [form, openForm, close] = usePageSheet<{ id: number }>(sheetName(scope));
  const receiptOf = (id?: number) => receipts(id ? `${scope} ${id}` : scope);
  const receipt = useMemo(() => receiptOf(form?.id), [scope, form?.id]);
  const open = useLive(receipt);
  const forget = () => receipt.write(null);
  const leave = useLeaveGuard(!!open && (busy || isTouched(open)), {
    forget,
    waits: () => !!receipt.read()?.isWaiting,
  });
  // Those that are sent or deleted elsewhere wait no more.
  useLive(waitingWork);

  const inView = useRef<typeof receipt>(null);
  useEffect(() => {
    inView.current = receipt;
    return () => {
      inView.current = null;
      // An untouched one begins with the day and the order as they are by then, the next time.
      receipt.write(putAside(receipt.read()));
    };
  }, [receipt]);

  // The form may have stood open overnight. What was counted in the evening came in the evening.
  const today = data?.today;
  useEffect(() => {
    const left = receipt.read();
    if (!today || !left || left.sent || isTouched(left)) return;
    const draft = { ...left.draft, date: today };
    receipt.write({ ...left, draft, untouched: draft });
  }, [today]);

  function begin(order: IncomingOrder, today: string) {
    const id = idOf(order);
    const own = receiptOf(id);
    const draft = incomingDraft(order, today);
    if (!own.read()) own.write({ order, draft, untouched: draft });
    openForm({ id });
  }

  function put(change: Partial<OpenReceipt>) {
    const now = receipt.read();
    if (now) receipt.write({ ...now, ...change });
  }

  function edit(values: Partial<ReceiptDraft>) {
    const now = receipt.read();
    if (now) put({ draft: { ...now.draft, ...values } });
  }

  const count = (id: number, change: Partial<ReceiptLine>) =>
    edit({ lines: receipt.read()?.draft.lines.map(line => (line.id === id ? { ...line, ...change } : line)) });

  const uploaded: SentFiles = {
    get: uri => receipt.read()?.files?.find(({ file }) => file?.uri === uri)?.id,
    set: (uri, id) => put({ files: [...(receipt.read()?.files ?? []), { file: { uri }, id }] }),
  };

  /** Gives undefined when the user has given it up meanwhile. */
  async function send(counted: OpenReceipt) {
    const { order, draft, untouched, sent } = counted;
    // Whoever gives it up may have begun another one before an answer comes.
    const isWanted = () => receipt.read()?.untouched === untouched;
    function finish() {
      if (!isWanted()) return;
      forget();
      close();
    }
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
      put({ order: now, draft: recounted });
      throw new Error(wt('p5.buy.err.state'));
    }
    put({ sent: draft });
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
    let isUnheard = false;
    put({ isWaiting: true });
    try {
      const result = await inWords(change(() => send(counted)));
      if (!result) return '';
      return wt(result.short ? 'p5.buy.recv_short' : result.nocert ? 'p5.recv.nocert_saved' : 'p5.buy.recv_ok');
    } catch (error) {
      isUnheard = failureOf(error).kind !== 'reject';
      throw error;
    } finally {
      const isSeen = inView.current === receipt && receipt.read()?.untouched === counted.untouched;
      if (isSeen && !isUnheard) put({ isWaiting: counted.isWaiting });
    }
  }

  /** Whether what was counted of the order is still to be sent. */
  const isWaiting = (order: IncomingOrder) => !!receiptOf(idOf(order)).read()?.isWaiting;

  return { open, isWaiting, begin, edit, count, book, close, cancel: () => leave(close), leave };
}

export type Receipt = ReturnType<typeof useReceipt>;
