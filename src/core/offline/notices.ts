import type { ApiReply } from '../server/request';
import type { OfflineItem } from './records';

/** Says what of a reply its user should read: a text for each line, or none. It is asked again whenever they are shown. */
export type NoticeReader = (reply: ApiReply) => string[];

const readers = new Map<string, NoticeReader>();

/** Replies to waiting writes of this kind are read so. Called while the app loads: the write may come from an earlier run. */
export function setNoticeReader(kind: string, reader: NoticeReader) {
  readers.set(kind, reader);
}

export function linesOf({ kind }: OfflineItem, replies: ApiReply[] = []): string[] {
  try {
    return replies.flatMap(reply => readers.get(kind)?.(reply) ?? []);
  } catch {
    // What was stored is stored, whatever its area makes of the reply.
    return [];
  }
}
