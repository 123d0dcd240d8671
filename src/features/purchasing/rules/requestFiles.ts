import { wt } from '@/core/server/webDict';
import { postFiles } from '@/shared/forms/postFiles';
import { type IncomingFile, incomingFileName, withIncomingFiles } from '../receipt/files';
import { buyPath, type Place } from './places';

export type RequestFile = IncomingFile & { lastModified?: number | null };

/** The server's ids of the files that have gone up: a second try sends only the others. */
export type Uploaded = Map<string, string>;

const keyOf = (file: RequestFile) =>
  [file.uri, incomingFileName(file, ''), file.size ?? file.fileSize, file.lastModified].join('|');

const ALLOWED = /\.(pdf|xlsx?|csv|dxf|zip|jpe?g|png|gif|webp|hei[cf])$/i;

const isAllowed = (file: RequestFile) =>
  !!file.mimeType?.startsWith('image/') || ALLOWED.test(incomingFileName(file, ''));

/** The list with those of the picked files that it doesn't hold yet. Fails, and takes none, where one can't be taken. */
export function withFiles(held: RequestFile[], picked: RequestFile[]): RequestFile[] {
  const known = new Map([...held, ...picked].map(file => [keyOf(file), file]));
  const added = [...known.values()].slice(held.length);
  const files = withIncomingFiles(held, added, '');
  const wrong = added.find(file => !isAllowed(file));
  if (wrong) throw new Error(wt('p5.err.filetype', { f: incomingFileName(wrong, '') }));
  return files;
}

/** Sends the files one by one and gives their ids in the same order; undefined once nobody waits for them any more. */
export async function uploadAll(place: Place, files: RequestFile[], uploaded: Uploaded, isShown: () => boolean) {
  for (const file of files) {
    if (!isShown()) return undefined;
    if (uploaded.has(keyOf(file))) continue;
    const reply = await postFiles<{ ok?: boolean; files?: { id: string }[] }>(buyPath(place, 'upload'), {}, [file]);
    const id = reply.ok && reply.files?.[0]?.id;
    if (!id) throw new Error(wt('p5.err.nofile'));
    uploaded.set(keyOf(file), id);
  }
  return isShown() ? files.map(file => uploaded.get(keyOf(file)) ?? '') : undefined;
}
