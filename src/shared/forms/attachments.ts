import { t } from '@/core/texts';

/** A photo or a document that waits for its upload. Which fields it has depends on where it was picked. */
export type Attachment = {
  uri: string;
  name?: string | null;
  fileName?: string | null;
  mimeType?: string | null;
  size?: number | null;
  fileSize?: number | null;
};

const MB = 1024 * 1024;

/** What the server takes. */
type FileLimits = { count?: number; megabytes?: number };

export const attachmentName = ({ name, fileName }: Attachment) => name || fileName || t('Fotoğraf');

/** The list with the picked files behind it. Fails with a message, and takes none, when one of them can't join. */
export function joinFiles(held: Attachment[], picked: Attachment[], { count = 10, megabytes = 15 }: FileLimits = {}) {
  if (held.length + picked.length > count) throw new Error(t('En fazla {n} dosya seçebilirsiniz.', { n: count }));
  const large = picked.find(({ size, fileSize }) => (size ?? fileSize ?? 0) > megabytes * MB);
  if (large) throw new Error(t('{f} çok büyük, en fazla {m} MB.', { f: attachmentName(large), m: megabytes }));
  return [...held, ...picked];
}

/** The server's ids of the files that have gone up, by their place on the phone: `useSentFiles`, or a map. */
export type SentFiles = { get(uri: string): string | undefined; set(uri: string, id: string): unknown };

/**
 * Sends the files one by one and gives their ids in the same order. Those that have gone up aren't sent again when the
 * form is. `send` gives undefined once nobody waits for them any more: then so does this.
 */
export async function sendEach<File extends Attachment>(
  files: readonly File[],
  sent: SentFiles,
  send: (file: File) => Promise<string | undefined>,
): Promise<string[] | undefined> {
  const ids: string[] = [];
  for (const file of files) {
    const known = sent.get(file.uri);
    const id = known ?? (await send(file));
    if (id === undefined) return undefined;
    if (known === undefined) sent.set(file.uri, id);
    ids.push(id);
  }
  return ids;
}
