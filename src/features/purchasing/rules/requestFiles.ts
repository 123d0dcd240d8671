import { wt } from '@/core/server/webDict';
import { type Attachment, attachmentName, joinFiles, type SentFiles, sendEach } from '@/shared/forms/attachments';
import { postFiles } from '@/shared/forms/postFiles';
import { buyPath, type Place } from './places';

export type RequestFile = Attachment & { lastModified?: number | null };

const keyOf = (file: RequestFile) =>
  [file.uri, attachmentName(file), file.size ?? file.fileSize, file.lastModified].join('|');

const ALLOWED = /\.(pdf|xlsx?|csv|dxf|zip|jpe?g|png|gif|webp|hei[cf])$/i;

const isAllowed = (file: RequestFile) => !!file.mimeType?.startsWith('image/') || ALLOWED.test(attachmentName(file));

/** The list with those of the picked files that it doesn't hold yet. Fails, and takes none, where one can't be taken. */
export function withFiles(held: RequestFile[], picked: RequestFile[]): RequestFile[] {
  const known = new Map([...held, ...picked].map(file => [keyOf(file), file]));
  const added = [...known.values()].slice(held.length);
  const files = joinFiles(held, added);
  const wrong = added.find(file => !isAllowed(file));
  if (wrong) throw new Error(wt('p5.err.filetype', { f: attachmentName(wrong) }));
  return files;
}

/** Gives the server's ids of the files; undefined once nobody waits for them any more. */
export async function uploadAll(place: Place, files: RequestFile[], sent: SentFiles, isShown: () => boolean) {
  const ids = await sendEach(files, sent, async file => {
    if (!isShown()) return undefined;
    const reply = await postFiles<{ ok?: boolean; files?: { id: string }[] }>(buyPath(place, 'upload'), {}, [file]);
    const id = reply.ok && reply.files?.[0]?.id;
    if (!id) throw new Error(wt('p5.err.nofile'));
    return id;
  });
  return isShown() ? ids : undefined;
}
