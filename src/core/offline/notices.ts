import type { ApiReply } from '../server/request';
import type { Note } from './records';

/** Says what of a reply its user should read: a text for each line, or none. It is asked again whenever they are shown. */
type NoticeReader = (reply: ApiReply) => string[];

const readers = new Map<string, NoticeReader>();

/**
 * The replies to waiting requests whose path begins like this are read so. Called while the app loads, from a module that
 * `app/_layout` imports: what is sent may have been written in an earlier run.
 */
export function setNoticeReader(path: string, reader: NoticeReader) {
  readers.set(path, reader);
}

/** Two requests of a write may say the same. */
export const linesOf = (notes: readonly Note[] = []): string[] => [...new Set(notes.flatMap(readNote))];

function readNote({ path, reply }: Note): string[] {
  try {
    return [...readers].flatMap(([start, reader]) => (path.startsWith(start) ? reader(reply) : []));
  } catch {
    // What was stored is stored, whatever its area makes of the reply.
    return [];
  }
}
