import { copy, fileIn, remove } from '@/platform/files';
import type { OfflineItem, QueuedFile } from './records';

const FOLDER = 'tavik-offline';

export const ownFiles = (item: OfflineItem) => item.ops.flatMap(op => op.files ?? []).filter(file => file.own);

/** The item with copies of the files it has yet to send: the phone may clean up where the pickers put theirs. */
export async function withCopies(item: OfflineItem): Promise<OfflineItem> {
  const ops = item.ops.map(async (op, i) => {
    if (!op.files || i < item.done) return op;
    const files = op.files.map((file, n) => copied(file, `${item.id}-${i}-${n}`));
    return { ...op, files: await Promise.all(files) };
  });
  return { ...item, ops: await Promise.all(ops) };
}

/** Where there is no room for a copy, the picked file must do. */
async function copied(file: QueuedFile, name: string): Promise<QueuedFile> {
  const extension = (file.fileName ?? '').split('.').at(-1)?.slice(0, 5).replace(/\W/g, '');
  const uri = fileIn('documents', FOLDER, `${name}.${extension || 'jpg'}`);
  try {
    await copy(file.uri, uri);
    return { ...file, uri, own: true };
  } catch {
    await remove(uri).catch(() => {});
    return file;
  }
}

export async function deleteCopies(items: OfflineItem[]): Promise<void> {
  for (const { uri } of items.flatMap(ownFiles)) await remove(uri).catch(() => {});
}
