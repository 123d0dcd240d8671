import { newId } from '../newId';
import { failureOf } from '../server/failure';
import type { ApiReply } from '../server/request';
import { t } from '../texts';
import { linesOf } from './notices';
import type { OfflineItem, OfflineOp, UserId, WriteRequest } from './records';

const MOST_TRIES = 5;

/** Whether the item may be sent and shown while this user is signed in. */
export const belongsTo = (user: UserId | null, { uid }: OfflineItem) =>
  user !== null && (uid === null || String(uid) === String(user));

export function newItem(request: WriteRequest, uid: UserId | null, now = new Date()): OfflineItem {
  return {
    id: newId(),
    uid,
    pid: request.pid ?? null,
    kind: request.kind ?? '',
    label: request.label || t('Kayıt'),
    at: now.toISOString(),
    ops: request.ops.map(op => ({ ...op, ...(op.body && { body: { ...op.body } }) })),
    key: request.key ?? '',
    inherit: request.inherit ?? [],
    carry: request.carry ?? false,
    memo: request.memo,
    done: 0,
    res: [],
    state: 'pending',
    error: '',
    tries: 0,
  };
}

/** The body of an operation, with what it takes from earlier replies. */
export function bodyOf(op: OfflineOp, res: OfflineItem['res']): Record<string, unknown> {
  const taken = (op.use ?? []).map(([field, position, replyField]) => [field, res[position]?.[replyField]]);
  return { ...op.body, ...Object.fromEntries(taken) };
}

/**
 * The order of sending: nothing waits for a chat message, which may be too long for the line and never get through. It lets
 * all others pass.
 */
export const inSendingOrder = (items: readonly OfflineItem[]): OfflineItem[] => [
  ...items.filter(({ kind }) => kind !== 'chat'),
  ...items.filter(({ kind }) => kind === 'chat'),
];

/** The item after its next operation went through. A reply is kept for its notice, else only what later ones need. */
export function advance(item: OfflineItem, reply: ApiReply): OfflineItem {
  const used = item.ops.flatMap(op => op.use ?? []).filter(([, position]) => position === item.done);
  const kept = Object.fromEntries(used.map(([, , field]) => [field, reply[field]]));
  const note = { path: item.ops[item.done]?.path ?? '', reply };
  const notes = linesOf([note]).length > 0 && { notes: [...(item.notes ?? []), note] };
  return { ...item, done: item.done + 1, res: [...item.res, kept], ...notes };
}

/** What stays of an item that went through: nothing, or its notice. */
export const remainder = (item: OfflineItem): OfflineItem | undefined =>
  item.notes && { ...item, ops: [], res: [], error: '', state: 'notice' };

/**
 * Whether a request that failed may have been carried out all the same: its answer got lost, or came from something on the
 * way. A new record is looked for before it is sent once more.
 */
export const mayBeDone = (error: unknown) => ['net', 'server'].includes(failureOf(error).kind);

/** The item after an error: it waits on, or it has failed and the user decides. */
export function afterError(item: OfflineItem, error: unknown, now = new Date()): OfflineItem {
  const { kind, message } = failureOf(error);
  if (kind === 'auth' || (kind === 'net' && item.error === message)) return item;
  const tries = item.tries + (kind === 'server' ? 1 : 0);
  if (kind === 'net' || (kind === 'server' && tries < MOST_TRIES)) return { ...item, tries, error: message };
  const reason = message || t('Sunucu kabul etmedi.');
  return { ...item, tries, state: 'failed', error: reason, failedAt: now.toISOString() };
}

/** The item as it waits once more, from the operation that failed. */
export const retried = ({ failedAt, ...item }: OfflineItem): OfflineItem => ({
  ...item,
  state: 'pending',
  error: '',
  tries: 0,
});

/** The waiting item that makes way for a newer one: of the same record, and nothing of either was sent. */
export const olderOf = (items: readonly OfflineItem[], { key, pid, uid, done }: OfflineItem) =>
  key && !done
    ? items.find(
        old => old.key === key && old.pid === pid && old.state === 'pending' && !old.done && belongsTo(uid, old),
      )
    : undefined;

/** The queue with a new item at its end, in the place of an older one. */
export const enqueue = (items: OfflineItem[], item: OfflineItem, old = olderOf(items, item)): OfflineItem[] =>
  old ? [...items.filter(each => each !== old), takeOver(item, old)] : [...items, item];

function takeOver(item: OfflineItem, old: OfflineItem): OfflineItem {
  const [first, ...later] = item.ops.map((op, position) => inherited(op, old.ops[position], item.inherit));
  const carried = item.carry ? old.ops.slice(1).filter(op => !op.files) : [];
  return { ...item, ops: first ? [first, ...carried, ...later] : carried };
}

function inherited(op: OfflineOp, old: OfflineOp | undefined, fields: string[]): OfflineOp {
  const { body: before = {} } = old ?? {};
  const kept = fields.filter(field => Object.hasOwn(before, field)).map(field => [field, before[field]]);
  return op.body ? { ...op, body: { ...op.body, ...Object.fromEntries(kept) } } : op;
}
