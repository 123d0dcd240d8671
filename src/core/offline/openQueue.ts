import { liveStore } from '../liveStore';
import type { ApiReply } from '../server/request';
import { t } from '../texts';
import { deleteCopies, withCopies } from './copies';
import { line, oneByOne } from './oneByOne';
import type { OfflineItem, OfflineState, UserId, WriteRequest, Written } from './records';
import { advance, afterError, belongsTo, classify, enqueue, inFront, newItem, retried } from './rules';
import { sendNext } from './sendNext';
import { storedList } from './storedList';

const REPLY_PAUSE_MS = 10_000;

/** A write that others have kept from being sent for so long is stored, and its user may go on. */
const PATIENCE_MS = 5_000;

/**
 * The queue over the phone's files. Writes and flushes take turns in the order in which they were asked for: with only
 * one chain of requests under way, no write overtakes an older one.
 */
export function openQueue() {
  const state = liveStore<OfflineState>({ pending: [], failed: [], busy: false });
  const list = storedList(publish);
  const inTurn = line(PATIENCE_MS);
  /** Else a write without photos would get into the queue before an older one that is still copying its own. */
  const copyInTurn = oneByOne();

  let user: UserId | null = null;
  /** Whoever was signed in last: what his screens still write after the sign-out is his, not the next user's. */
  let author: UserId | null = null;
  let busy = false;
  let lastFlush = Number.NEGATIVE_INFINITY;
  /** How often sending was given up. Whoever asked before the last time needn't try again. */
  let stops = 0;
  /** The key of the write that is being sent. */
  let sending = '';

  function publish() {
    const own = list.read().filter(item => belongsTo(user, item));
    const pending = own.filter(item => item.state === 'pending');
    const failed = own.filter(item => item.state === 'failed');
    try {
      state.write({ pending, failed, busy });
    } catch {
      // A listener's fault must not pass for a write that failed.
    }
  }

  const firstWaiting = () => state.read().pending[0];

  /** Also true while nobody has signed in at all. */
  const isStillSignedIn = ({ uid }: OfflineItem) => String(uid) === String(user);

  /** An item leaves the queue with its last operation. */
  const edit = (id: string, change: (item: OfflineItem) => OfflineItem) =>
    list.change(items =>
      items.map(item => (item.id === id ? change(item) : item)).filter(item => item.done < item.ops.length),
    );

  async function sendStored(item: OfflineItem) {
    sending = item.key;
    const after = await sendNext(item).then(
      reply => advance(item, reply),
      error => afterError(item, error),
    );
    await edit(item.id, () => after);
    if (after.done === item.done && after.state === 'pending') stops++;
  }

  /** Sends a new write without storing it. If it breaks off before the server has judged it, it waits from there on. */
  async function sendNew(item: OfflineItem): Promise<Written> {
    sending = item.key;
    const results: ApiReply[] = [];
    while (item.done < item.ops.length) {
      if (!isStillSignedIn(item)) return keep(item, inFront);
      try {
        const reply = await sendNext(item);
        results.push(reply);
        item = advance(item, reply);
      } catch (error) {
        const kind = classify(error);
        if (kind === 'server' || kind === 'reject') throw Object.assign(error as Error, { done: item.done, results });
        stops++;
        return keep(afterError(item, error), inFront);
      }
    }
    return { queued: false, data: results.at(-1) as ApiReply, results };
  }

  async function keep(item: OfflineItem, add = enqueue): Promise<Written> {
    const kept = await copyInTurn(() => withCopies(item));
    try {
      await list.change(items => add(items, kept), true);
    } catch {
      await deleteCopies([kept]);
      throw new Error(
        t('Bağlantı yok ve kayıt telefona da yazılamadı (yer yok) — fotoğrafları azaltıp tekrar deneyin.'),
      );
    }
    return { queued: true, id: item.id };
  }

  /** Sends the chain now when it can go out, else keeps it on the phone until it can. */
  function write<T = ApiReply>(request: WriteRequest): Promise<Written<T>> {
    const item = newItem(request, author);
    flush();
    const written = inTurn(
      () => (firstWaiting() || !isStillSignedIn(item) ? keep(item) : sendNew(item)),
      // The answer to an older write of the same record decides what becomes of this one.
      () => (item.key && item.key === sending ? undefined : keep(item)),
    );
    return written as Promise<Written<T>>;
  }

  /** Sends what waits, unless that was tried in vain since it was asked for. It never fails: errors stay with items. */
  function flush(): Promise<void> {
    const asked = stops;
    return inTurn(async () => {
      await list.load();
      if (asked !== stops || !firstWaiting()) return;
      lastFlush = Date.now();
      busy = true;
      publish();
      try {
        // Chosen anew for each request: a sign-out, a removal or a retry counts at once.
        for (let item = firstWaiting(); item && asked === stops; item = firstWaiting()) await sendStored(item);
      } finally {
        busy = false;
        publish();
      }
    }).catch(() => {});
  }

  const removeItem = (id: string) => list.change(items => items.filter(item => item.id !== id));

  async function retryItem(id: string): Promise<void> {
    await edit(id, retried);
    await flush();
  }

  function setUser(id: UserId | null | undefined) {
    if (String(id || null) === String(user)) return;
    user = id || null;
    author = user ?? author;
    publish();
  }

  /** The server has answered something: a good moment to send what waits. */
  function reached() {
    if (busy || !firstWaiting() || Date.now() - lastFlush <= REPLY_PAUSE_MS) return;
    lastFlush = Date.now();
    setTimeout(flush, 0);
  }

  return { state, write, flush, removeItem, retryItem, setUser, reached };
}
