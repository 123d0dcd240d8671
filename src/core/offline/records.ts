import type { PickedFile } from '../server/client';
import type { ApiReply } from '../server/request';

export type UserId = string | number;

/** A file to upload. `own` marks the queue's own copies: only those may it delete. */
export type QueuedFile = PickedFile & {
  own?: boolean;
  /** The field of the body that takes its content as Base64, behind `head`. As text it would swell the queue's list. */
  field?: string;
  head?: string;
};

/** One request of a write: a JSON body, which may hold files as text, or an upload of files. */
export type OfflineOp = {
  path: string;
  body?: Record<string, unknown>;
  files?: QueuedFile[];
  /** Body fields filled from earlier replies: body field, position of the earlier operation, reply field. */
  use?: [field: string, position: number, replyField: string][];
  /** The text in the body that tells day and time of writing if it is sent on another day. */
  dated?: string;
};

export type WriteRequest = {
  /** Sent in this order; what belongs together arrives together or is taken up where it stopped. */
  ops: OfflineOp[];
  /** Chooses the icon in the list of waiting writes. */
  kind?: string;
  /** The line that names the write in that list. */
  label?: string;
  pid?: number | null;
  /** Where its user finds it, unless it is the page in front as its address has it. */
  href?: string;
  /** The record that is saved, whole: a newer write of it takes the place of one that still waits. */
  key?: string;
  /** Body fields that keep the value they had in the write whose place is taken. */
  inherit?: string[];
  /** What its area wants to know of it when it finds it waiting, be it after a restart. */
  memo?: unknown;
  /** Also send the later operations of the write whose place is taken. They move this one's: `use` may not count them. */
  carry?: boolean;
  /** The phone has it, and sends it also after a restart, though its caller still waits for the answer. */
  onKept?: () => void;
};

/** The reply to a request, which its user should read something of. */
export type Note = { path: string; reply: ApiReply };

/** A write as it waits on the phone. The queue file holds a list of these. */
export type OfflineItem = {
  id: string;
  /** Who wrote it; null when nobody had signed in yet: it then goes out for whoever does. */
  uid: UserId | null;
  pid: number | null;
  kind: string;
  label: string;
  at: string;
  ops: OfflineOp[];
  key: string;
  inherit: string[];
  carry: boolean;
  memo?: unknown;
  /** The page on which it was written. */
  href?: string;
  /** How many operations went through. */
  done: number;
  /** The fields of their replies that later operations use. */
  res: Record<string, unknown>[];
  /** "notice": it went through, and its user has still to read what the server said. "sent": in older files only. */
  state: 'pending' | 'failed' | 'notice' | 'sent';
  error: string;
  /** What its user should read something of. */
  notes?: Note[];
  /** Server faults so far. */
  tries: number;
  failedAt?: string;
  /** It was never on the phone yet: its caller waits for the answer. */
  isNew?: boolean;
};

export type OfflineState = {
  /** The signed-in user's writes that wait, in the order of sending. */
  pending: OfflineItem[];
  /** Those that the server refused. */
  failed: OfflineItem[];
  /** Those that went through, with something in the replies that he should read. */
  notices: OfflineItem[];
  /** Waiting writes are being sent. */
  busy: boolean;
};

export type Written<T = ApiReply> =
  | { queued: true; id: string }
  /** Everything went through: all replies, and the last one as `data`. */
  | { queued: false; data: T; results: ApiReply[] };
