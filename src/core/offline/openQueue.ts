import { AppState } from 'react-native';
import { frontPage } from '../frontPage';
import { liveStore } from '../liveStore';
import { oneByOne } from '../oneByOne';
import { failureOf } from '../server/failure';
import { type ApiReply, sendUnrepeatable } from '../server/request';
import { signInTurn } from '../server/signIn';
import { t } from '../texts';
import { withCopies } from './copies';
import type { OfflineItem, OfflineState, UserId, WriteRequest, Written } from './records';
import { advance, afterError, belongsTo, enqueue, inSendingOrder, newItem, olderOf, remainder, retried } from './rules';
import { sendNext } from './sendNext';
import { storedList } from './storedList';

const REPLY_PAUSE_MS = 10_000;

/** A write without an answer for so long is stored, and its user may go on if only others keep it from being sent. */
const PATIENCE_MS = 5_000;

type Caller = {
  resolve(written: Written): void;
  reject(error: Error): void;
  /** His write stands for an older one that its user knows to be on the phone: refused or not, it stays there. */
  isHeir?: boolean;
  /** The sign-in in which he wrote: after it his form is gone. */
  turn: number;
  onKept?: () => void;
};

type SentListener = (item: OfflineItem, replies: ApiReply[]) => void;

/**
 * The queue over the phone's files. Every write has its place in one list, in the order of writing, and only one
 * request is under way at a time: no write overtakes an older one, unless that is a chat message.
 */
export function openQueue() {
  const state = liveStore<OfflineState>({ pending: [], failed: [], notices: [], busy: false });
  const list = storedList(publish);
  const inTurn = oneByOne();
  /** Those who wait to hear what becomes of their write, by its id. */
  const callers = new Map<string, Caller>();
  /** What the server has answered to each write since the start of the app. */
  const replies = new Map<string, ApiReply[]>();
  const listeners = new Set<SentListener>();

  let user: UserId | null = null;
  /** Whoever was signed in last: what his screens still write after the sign-out is his, not the next user's. */
  let author: UserId | null = null;
  let busy = false;
  let lastStop = Number.NEGATIVE_INFINITY;
  /** How often sending was given up. Whoever asked before the last time needn't try again. */
  let stops = 0;
  /** The write that is being sent. */
  let sending: OfflineItem | undefined;

  function publish() {
    const isShown = ({ id }: OfflineItem) => !callers.has(id) || callers.get(id)?.isHeir;
    const own = list.read().filter(item => belongsTo(user, item) && isShown(item));
    const shown = state.read();
    // Nearly always nothing waits: then nobody is drawn again when that is looked into.
    if (![own, shown.pending, shown.failed, shown.notices].some(items => items.length) && !shown.busy) return;
    const those = (wanted: OfflineItem['state']) => own.filter(item => item.state === wanted);
    try {
      state.write({
        pending: inSendingOrder(those('pending')),
        failed: those('failed'),
        notices: those('notice'),
        busy,
      });
    } catch {
      // A listener's fault must not pass for a write that failed.
    }
  }

  const edit = (id: string, change: (item: OfflineItem) => OfflineItem | undefined) =>
    list.change(items => items.flatMap(item => (item.id === id ? (change(item) ?? []) : item)));

  /** What was written before anybody had signed in goes out at once, or with whoever does. */
  const canGo = (item: OfflineItem) =>
    item.state === 'pending' && (belongsTo(user, item) || (callers.has(item.id) && item.uid === user));

  /** Chosen in the list's own turn: from then on no newer write can take its place. */
  async function next() {
    await list.change(items => {
      [sending] = inSendingOrder(items.filter(canGo));
      return items;
    });
    return sending;
  }

  /** Sends what waits, unless that was tried in vain since it was asked for. */
  async function sendAll(asked: number) {
    busy = true;
    publish();
    // Chosen anew for each request: a sign-out, a removal or a retry counts at once.
    while (asked === stops && (await next())) await send(sending as OfflineItem);
    sending = undefined;
    busy = false;
    publish();
  }

  async function send(item: OfflineItem) {
    const { id, done, ops } = item;
    const results = replies.get(id) ?? [];
    replies.set(id, results);
    try {
      // Not every server knows the key of a chat message.
      const isRepeatable = item.key || (item.kind !== 'chat' && ops[done]?.body?.client_key);
      results[done] = await (isRepeatable ? sendNext(item) : sendUnrepeatable(sendNext(item)));
    } catch (error) {
      return breakOff(item, error as Error, results);
    }
    const reply = results[done];
    const isLast = done + 1 >= ops.length;
    await edit(id, current => {
      const after = advance(current, reply);
      if (!isLast) return after;
      return callers.has(id) ? undefined : remainder(after);
    });
    if (!isLast) return;
    replies.delete(id);
    if (callers.has(id)) answer(id, caller => caller.resolve({ queued: false, data: reply, results }));
    else tell(item, results);
  }

  async function breakOff(item: OfflineItem, error: Error, results: ApiReply[]) {
    const { kind } = failureOf(error);
    const caller = callers.get(item.id);
    const isHis = caller && (kind === 'reject' || (kind === 'server' && !caller.isHeir));
    if (isHis && (await giveBack(item.id, error))) return;
    await edit(item.id, current => afterError(current, error));
    if (afterError(item, error).state === 'failed') {
      if (results.length) tell(item, results);
      return;
    }
    stops++;
    if (!callers.has(item.id)) lastStop = Date.now();
  }

  /**
   * The write is its caller's again, who hears how far it came, in the very moment in which the phone gives it up. False
   * when he has signed out: no form is left to take it back, so it stays.
   */
  async function giveBack(id: string, error: Error): Promise<boolean> {
    const results = replies.get(id) ?? [];
    const failure = Object.assign(error, { done: results.length, results });
    const caller = callers.get(id);
    let isBack = false;
    await edit(id, item => {
      if (caller?.turn !== signInTurn()) return item;
      isBack = true;
      if (caller.isHeir) return afterError(item, error);
      caller.reject(failure);
      return undefined;
    });
    if (!isBack) return false;
    replies.delete(id);
    answer(id, ({ reject }) => reject(failure));
    return true;
  }

  /**
   * Puts a write on the phone and lets its caller go on. He stays while it is being sent, or an older one of the same
   * record: only the answer tells what becomes of it.
   */
  async function keep(id: string) {
    let isUndecided = false;
    await list.change(async items => {
      const at = items.findIndex(item => item.id === id);
      const item = items[at];
      if (!item || !callers.has(id)) return items;
      isUndecided = sending?.id === id || (item.key !== '' && sending?.key === item.key);
      const kept = item.isNew ? await withCopies(item) : item;
      const older = items.slice(0, at);
      return [...(isUndecided ? [...older, kept] : enqueue(older, kept)), ...items.slice(at + 1)];
    }, true);
    if (isUndecided) callers.get(id)?.onKept?.();
    else answer(id, caller => caller.resolve({ queued: true, id }));
  }

  /**
   * Puts a new write into the list. An older one of the same record that waits on the phone makes way at once: sent
   * first, it could have the newer one refused.
   */
  async function add(item: OfflineItem) {
    const caller = callers.get(item.id) as Caller;
    try {
      await list.change(async items => {
        const old = olderOf(
          items.filter(({ id }) => id !== sending?.id && !callers.has(id)),
          item,
        );
        caller.isHeir = !!old;
        return old ? enqueue(items, await withCopies(item), old) : [...items, item];
      }, true);
    } catch {
      // Without room on the phone both are sent, in their order.
      caller.isHeir = false;
      await list.change(items => [...items, item]);
    }
  }

  function answer(id: string, speak: (caller: Caller) => void) {
    const caller = callers.get(id);
    callers.delete(id);
    publish();
    if (caller) speak(caller);
  }

  function tell(item: OfflineItem, results: ApiReply[]) {
    for (const listener of [...listeners]) {
      try {
        listener(item, results);
      } catch {
        // The same.
      }
    }
  }

  /** Sends the chain now when it can go out, else keeps it on the phone until it can. */
  function write<T = ApiReply>(request: WriteRequest): Promise<Written<T>> {
    const item = { ...newItem(request, author), href: request.href ?? frontPage.read(), isNew: true };
    const { id } = item;
    const asked = stops;
    const { onKept } = request;
    const written = new Promise<Written>((resolve, reject) => {
      callers.set(id, { resolve, reject, turn: signInTurn(), onKept });
    });
    const added = add(item);
    const keepNow = () => added.then(() => keep(id)).catch(() => {});
    const patience = setInterval(keepNow, PATIENCE_MS);
    // Behind another app no timer runs, and the system may end this one.
    const leaving = AppState.addEventListener('change', state => state !== 'active' && keepNow());
    inTurn(async () => {
      await added;
      await sendAll(asked);
      clearInterval(patience);
      leaving.remove();
      await keep(id).catch(() =>
        giveBack(
          id,
          new Error(t('Bağlantı yok ve kayıt telefona da yazılamadı (yer yok) — fotoğrafları azaltıp tekrar deneyin.')),
        ),
      );
    });
    return written as Promise<Written<T>>;
  }

  /** It never fails: errors stay with items. */
  function flush(): Promise<void> {
    const asked = stops;
    return inTurn(() => sendAll(asked));
  }

  async function removeItem(id: string): Promise<void> {
    replies.delete(id);
    await edit(id, () => undefined);
  }

  async function retryItem(id: string): Promise<void> {
    await edit(id, retried);
    await flush();
  }

  /** The signed-in user's writes of a record that aren't done with, waiting or refused, the newest last. */
  async function held(key: string): Promise<OfflineItem[]> {
    await list.change(items => items);
    return list.read().filter(item => item.key === key && item.state !== 'notice' && belongsTo(user, item));
  }

  /** How many writes are on the phone and not on the server, whoever is signed in. */
  async function countKept(): Promise<number> {
    await list.change(items => items);
    return list.read().filter(item => item.state !== 'notice').length;
  }

  /**
   * Calls the listener when a write that had waited is through, or was refused after a part of it had gone through. The
   * replies stand at the places of their operations; those from before a restart of the app are missing.
   */
  function onSent(listener: SentListener): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }

  function setUser(id: UserId | null | undefined) {
    if (String(id || null) === String(user)) return;
    user = id || null;
    author = user ?? author;
    publish();
  }

  /** The server has answered something: a good moment to send what waits. */
  function reached() {
    if (busy || !state.read().pending.length || Date.now() - lastStop <= REPLY_PAUSE_MS) return;
    lastStop = Date.now();
    setTimeout(flush, 0);
  }

  return { state, write, flush, removeItem, retryItem, held, countKept, onSent, setUser, reached };
}
